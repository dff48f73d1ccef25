#pragma once
#include "runtime/record.h"

class Node;

// What it does in a fight, in three lines: 名称 用法 效果.
void explain_art(Node& sheet, Rec art);
void explain_thing(Node& sheet, Rec thing);
