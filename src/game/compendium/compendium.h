#pragma once
#include "game/codes.h"

class Node;

// The book of everything: who lives in this world, what there is, and how one fights.

// Each fills the sheet of its kind.
void tell_of_person(Node& sheet, Person);
void tell_of_thing(Node& sheet, Rec item);
void tell_of_art(Node& sheet, Rec art);

// ---- What can be done with somebody while his page is open

void strengthen(Person);
void weaken(Person);
void restore_nature(Person);  // as he was when this game was first loaded
void restore_all_natures();
// The hero wears his face until he is seen as himself again. It costs a mask.
void disguise_as(Person);
void take_off_the_mask();
