#pragma once
#include <array>
#include <functional>
#include <span>
#include <utility>

#include "game/dialogue/story.h"

// The sects of the wide world. A stranger may try their people or conquer them, a conqueror is paid every month, and
// whoever grew up there goes home.
//
// What is handed over, a gift or a sum, stands in its speech as %.

struct Defence {
  std::vector<Person> people = {};
  double difficulty = 200;
};

struct Gate {
  int view = 0;  // the place before it, unless one arrives elsewhere
  Person guard;
  const char* asks;
  std::vector<Person> pupils;  // for a friendly bout; without them there is none
  const char *spars, *beaten = "", *beats = "";
  Defence defence = {};  // of the pupils, if nobody is named
  const char *scoffs, *fetches;
};
Defence defence_of(const Gate&);

// What strangers wear to pass for one of the sect.
struct Disguise {
  const char* answer = "(乔装混进直接找掌门)";
  int slot = 外衣;
  Item worn = {};                           // nothing fools them, if it is none
  const char *passes = "", *unmasked = "";  // by the guard, and by the master
  bool (*slips_in)() = nullptr;             // another way in, which leads elsewhere
  const char* caught = nullptr;
  Defence defence = {};                   // the gate's, if nobody is named
  Item gift = {}, gift_when_caught = {};  // the usual one, if it is none
};

// A map, a place that only the story shows, or where one is already.
struct Hall {
  Map map = {};
  int background = 0, music = 48;
};

struct Master {
  std::vector<Person> people;  // he, and who fights beside him
  double difficulty = 200;
  Hall hall = {};
  bool stays_seated = false;  // others come out to the gate
  Hall outside = {};          // where he meets whoever challenges him openly, if that is elsewhere
  const char *challenges, *yields, *gives = "";
  Item gift = {};
  int gifts = 1;
  void (*adds)() = nullptr;  // what else comes with his sect
  const char *pays, *greets;
};

// What he has for those who grew up there.
struct Host;
struct Offer {
  std::string answer;
  std::function<void(const Host&)> begins;
};
struct Home {
  Sect sect = Sect::无门派;
  Person brother = {};
  const char *called = "", *welcomes = "";
  Map hall = {};
  const char* asks = "";            // after the hero's name
  std::vector<Person> elders = {};  // who try whoever wants to learn; the master's people, if nobody is named
  std::vector<Offer> offers = {};
  const char *knows = "", *fails = "";  // of an art that the hero has, or hasn't grasped
  const char* accuses = "";
  std::vector<Person> defence = {};  // the same
};

struct Host {
  const char* name;
  int number;     // of its gate on the world map, and of its entry in 泰山北斗
  int conquered;  // the story flag
  int paid;       // the hero's attribute that holds the month of its last tribute
  std::vector<std::pair<Person, const char*>> kin = {};  // who comes from here, and says so beside the hero
  const char* honour = "太上掌门";
  void (*arrival)() = nullptr;
  bool (*led_by_hero)() = nullptr;
  const char* greets_head = "";
  Gate gate;
  Disguise disguise = {};
  Master master;
  Home home = {};
};
extern const std::span<const Host> great_sects, other_sects;

// A night among the books of 少林, without its abbot.
extern const Command<void()> 藏经阁寻宝;

void visit(const Host&);
// Whether the sect behind this gate of the world map still has this month's money for its conqueror.
bool owes_tribute(int gate);

// 门派- and the name of each row begins its visit.
template <const auto& hosts, std::size_t row>
void visit_row() {
  visit(hosts[row]);
}
template <const auto& hosts, std::size_t... row>
std::array<Command<void()>, sizeof...(row)> visits_of(std::index_sequence<row...>) {
  return {{{"门派-" + std::string(hosts[row].name), visit_row<hosts, row>}...}};
}

// ---- Offers

// Alone against the master.
struct MasterDuel {
  const char *won = "", *lost;
  void (*teaches)() = nullptr;
};
Offer duel(const MasterDuel&);

struct Test {
  bool (*passed)() = [] { return true; };
  const char* refuses = "";
};
// A great art, for whoever holds out against those who use it: a formation with friends, a move alone.
struct Insight {
  Art art;
  Test rank = {}, readiness = {};  // asked before he looks whether the hero has the art, and after it
  const char *begins, *accepts = "";
  bool (*riddle)() = nullptr;  // instead of a fight
  void (*costs)() = nullptr;   // however it ends
  const char* grasps;
};
Offer insight(const char* answer, const Insight&);

Offer cultivation(void (*tells)(const std::string& gain) = nullptr);
