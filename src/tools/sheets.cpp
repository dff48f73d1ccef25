// Prints what can be painted, as PNG files into the folder where it runs. Without words everything; else the rooms that
// are named: people, fighters, blows, places, moments, things, arts, cards, parts. A number prints that place alone;
// after `talk` or `battle` places are framed for these. `words` lists what can stand in a place and what can be special
// about a thing.
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <exception>
#include <functional>

#include "art/blows/blows.h"
#include "art/moments/moments.h"
#include "art/parts/letters.h"
#include "art/people/people.h"
#include "art/places/places.h"
#include "art/things/things.h"
#include "engine/files.h"
#include "engine/pictures.h"
#include "game/equipment/equipment.h"
#include "game/media/cards.h"
#include "game/media/media.h"
#include "names/fields.h"
#include "runtime/tables.h"

namespace {

using namespace atelier;

std::string art_table(const std::string& name) { return data_folder() / "art" / name; }

struct Print {
  std::string label;
  std::function<void(Brush&)> paint;  // in units, from the upper left corner
};
// How large a picture is in units, how many pixels one of them has, and how many pictures lie in a row and on a sheet.
struct Layout {
  double width = 100, height = 100, scale = 1;
  int columns = 12, each = 120;
};

double milliseconds(const std::function<void()>& work) {
  const auto start = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

struct Times {
  double sum = 0, slowest = 0;
  void add(double time) {
    sum += time;
    slowest = std::max(slowest, time);
  }
};

void print_sheet(const std::string& file, const Print* first, const Print* last, const Layout& at, Times& times) {
  constexpr int gap = 6, foot = 17;
  const int width = int(at.width * at.scale), height = int(at.height * at.scale), count = int(last - first);
  const int columns = std::min(at.columns, count), rows = (count + at.columns - 1) / at.columns;
  Paper page(columns * (width + gap) + gap, rows * (height + foot + gap) + gap);
  Brush brush(page.cr);
  cairo_set_source_rgb(page.cr, 0.97, 0.95, 0.91);
  cairo_paint(page.cr);
  for (int i = 0; i < count; ++i) {
    const int x = gap + i % at.columns * (width + gap), y = gap + i / at.columns * (height + foot + gap);
    Paper paper(width, height);
    cairo_scale(paper.cr, at.scale, at.scale);
    Brush b(paper.cr, unsigned(i));
    times.add(milliseconds([&] { first[i].paint(b); }));
    cairo_set_source_surface(page.cr, paper.surface, x, y);
    cairo_paint(page.cr);
    parts::write(brush, {x + width / 2.0, y + height + foot / 2.0, double(width), foot}, first[i].label,
                 {.size = 11.5, .align = parts::Align::left, .bold = false});
  }
  cairo_surface_write_to_png(page.surface, file.c_str());
}

void print(const std::string& name, const std::vector<Print>& all, const Layout& at) {
  Times times;
  for (std::size_t from = 0, sheet = 1; from < all.size(); from += std::size_t(at.each), ++sheet) {
    char file[80];
    std::snprintf(file, sizeof file, "%s-%02zu.png", name.c_str(), sheet);
    print_sheet(file, &all[from], all.data() + std::min(all.size(), from + std::size_t(at.each)), at, times);
  }
  std::printf("%-9s %4zu pictures, %5.2f ms each, the slowest %5.2f\n", name.c_str(), all.size(),
              times.sum / double(all.size()), times.slowest);
}

std::string numbered(int number, const std::string& name) { return std::to_string(number) + " " + name; }

places::For framed = places::For::map;
double framed_width(const places::Place& place) { return framed == places::For::battle ? 640 : place.width; }

void print_places() {
  std::vector<Print> all;
  for (const places::Place& place : places::read_places(art_table("places.tsv")))
    all.push_back({numbered(place.number, place.name),
                   [place](Brush& b) { places::paint(b, place, framed, framed_width(place)); }});
  print("places", all, {853, 480, 0.45, 3, 12});
}

void print_place(int number) {
  for (const places::Place& place : places::read_places(art_table("places.tsv"))) {
    if (place.number != number) continue;
    Paper paper(int(framed_width(place)), 480);
    Brush b(paper.cr);
    places::paint(b, place, framed, framed_width(place));
    cairo_surface_write_to_png(paper.surface, (std::to_string(number) + ".png").c_str());
  }
}

void print_moments() {
  const people::Person hero = people::read_people(art_table("heroes.tsv")).front();
  const std::vector<people::Person> everybody = people::read_people(art_table("people.tsv"));
  const moments::LooksOf looks = [&](int who) -> const people::Looks& {
    return who == 0 ? hero.looks : std::ranges::find(everybody, who, &people::Person::number)->looks;
  };
  std::vector<Print> all;
  for (const moments::Moment& moment : moments::read_moments(art_table("moments.tsv")))
    all.push_back({numbered(moment.number, moment.place.name), [&, moment](Brush& b) { paint(b, moment, looks); }});
  print("moments", all, {704, 480, 0.6, 3, 9});
}

// As the game shows it, with the colour of its grade.
Print in_game(const std::string& label, std::uint32_t id, int frame = 0) {
  return {label, [=](Brush& b) {
            Picture seen = *picture({id, 100, 100, frame}, 1 / b.pixel);
            const Paper paper(seen.width, seen.height, seen.pixels.data());
            b.placed({}, b.pixel, [&] {
              cairo_set_source_surface(b.cr, paper.surface, 0, 0);
              cairo_paint(b.cr);
            });
          }};
}

std::string title_of(Rec thing) { return numbered(int(thing.id & 0xffff), thing[F::名称].text()); }

void print_things() {
  std::vector<Print> all;
  for (const Rec item : table("o_item")) all.push_back(in_game(title_of(item), item[F::图标].id()));
  for (const Rec piece : table("o_equip"))
    all.push_back(in_game(title_of(piece), piece[F::图片].id(), frame_of(piece)));
  print("things", all, {.scale = 1.28, .columns = 12, .each = 84});
}

void print_arts() {
  std::vector<Rec> arts(table("o_skill").begin(), table("o_skill").end());
  std::ranges::stable_sort(arts, {}, [](Rec art) { return art.number(F::类别); });
  std::vector<Print> all;
  for (const Rec art : arts) all.push_back(in_game(title_of(art), art[F::图像].id()));
  print("arts", all, {.scale = 1.28, .columns = 12, .each = 96});
}

void print_cards() {
  std::vector<Print> all{in_game("the back", card_pictures)};
  for (const Rec card : table("o_card")) {
    const int number = card[F::编号].whole();
    all.push_back(in_game(numbered(number, card[F::姓名].text()), card_pictures + std::uint32_t(number), number % 4));
  }
  print("cards", all, {.scale = 1.28, .columns = 12, .each = 84});
}

void print_people() {
  std::vector<Print> all;
  for (const char* file : {"people.tsv", "heroes.tsv"})
    for (const people::Person& person : people::read_people(art_table(file)))
      all.push_back({numbered(person.number, person.name), [person](Brush& b) { people::portrait(b, person.looks); }});
  print("people", all, {.columns = 15, .each = 105});
}

void print_fighters() {
  constexpr std::pair<const char*, people::Bearing> bearings[] = {{"", people::at_rest},
                                                                  {"gathered", people::gathered},
                                                                  {"lunge", people::lunge},
                                                                  {"struck", people::struck},
                                                                  {"beaten", people::beaten}};
  std::vector<Print> all;
  const std::vector<people::Person> everybody = people::read_people(art_table("people.tsv"));
  for (std::size_t i = 0; i < everybody.size(); i += 7)
    for (const auto& [word, bearing] : bearings)
      all.push_back(
          {*word ? word : everybody[i].name, [person = everybody[i], bearing = bearing](Brush& b) {
             b.placed({people::reach_left, people::reach_up}, 1, [&] { people::figure(b, person.looks, bearing); });
           }});
  print("fighters", all,
        {people::reach_left + people::reach_right, people::reach_up + people::reach_down, 0.6, 10, 60});
}

void print_blows() {
  const std::vector<blows::Line> lines{{{250, 80}, {300, 80}}, {{262, 30}, {312, 30}}};
  std::vector<Print> all;
  for (const blows::Art& blow : blows::arts)
    for (double t : blows::six_moments)
      all.push_back({std::string(blow.word), [&, t](Brush& b) {
                       blows::blow(b, blow, {70, 70}, lines, t, blow.tint);
                     }});
  for (const blows::Air& air : blows::airs)
    for (double t : blows::six_moments)
      all.push_back({std::string(air.word), [&, t](Brush& b) {
                       air.paint(b, {70, 70}, lines[0], t, blows::arts[1].tint);
                     }});
  for (const blows::Touch& touch : blows::touches)
    for (double t : blows::six_moments)
      all.push_back({std::string(touch.word), [&, t](Brush& b) { blows::touch(b, touch, {260, 80}, {70, 80}, t); }});
  print("blows", all, {360, 140, 0.7, 6, 72});
}

void print_parts() {
  using namespace parts;
  const Box box{80, 40, 120, 44}, large{80, 40, 136, 66}, small{80, 40, 34, 34}, slot{80, 40, 56, 56};
  const people::Person hero = people::read_people(art_table("heroes.tsv")).front();
  const places::Place inn = places::read_places(art_table("places.tsv")).at(2);
  const things::Thing sword = things::read_things(art_table("things.tsv")).front();
  const auto somebody = [=](Brush& b) { b.placed({-28, -28}, 0.56, [&] { people::portrait(b, hero.looks); }); };
  const auto somewhere = [=](Brush& b) { b.placed({-60, -34}, 0.141, [&] { places::paint(b, inn); }); };
  const auto something = [=](Brush& b) { b.placed({-28, -28}, 0.56, [&] { things::paint(b, sword, 2); }); };
  std::vector<Print> all{
      {"sheet", [=](Brush& b) { sheet(b, large); }},
      {"painted sheet", [=](Brush& b) { painted_sheet(b, large); }},
      {"field", [=](Brush& b) { field(b, large); }},
      {"heading", [=](Brush& b) { heading(b, box, "武功"); }},
      {"rule", [=](Brush& b) { rule(b, box); }},
      {"slot", [=](Brush& b) { parts::slot(b, slot, "剑"); }},
      {"stamp", [=](Brush& b) { stamp(b, small, "武", 22); }},
      {"hanging scroll", [=](Brush& b) { hanging_scroll(b, large, 8); }},
      {"hand scroll", [=](Brush& b) { hand_scroll(b, large, 10); }},
      {"slate", [=](Brush& b) { slate(b, large); }},
      {"planks", [=](Brush& b) { planks(b, large); }},
      {"label",
       [=](Brush& b) {
         label(b, {80, 40}, "洛阳");
       }},
      {"bar",
       [=](Brush& b) {
         bar(b, {80, 40, 130, 16}, 0.6, cinnabar, "60/100");
       }},
      {"coins",
       [=](Brush& b) {
         coins(b, {80, 40, 130, 30}, "1200");
       }},
      {"portrait", [=](Brush& b) { portrait(b, slot, somebody); }},
      {"picture frame", [=](Brush& b) { picture_frame(b, large); }},
      {"balloon", [=](Brush& b) { balloon(b, box); }},
      {"entry", [=](Brush& b) { entry(b, box, false); }},
      {"entry, written in", [=](Brush& b) { entry(b, box, true); }},
      {"back of a card", [=](Brush& b) { card_back(b, slot); }},
  };
  const auto states = {std::pair{"", Is::usual},
                       {", hovered", Is::hovered},
                       {", pressed", Is::pressed},
                       {", chosen", Is::chosen},
                       {", off", Is::off}};
  for (const auto& [word, is] : states) {
    const std::string state = word;
    all.push_back({"board" + state, [=, is = is](Brush& b) { board(b, box, "开始", 16, is); }});
    all.push_back({"tab" + state, [=, is = is](Brush& b) { tab(b, box, "背包", 16, is); }});
    all.push_back({"arrow" + state, [=, is = is](Brush& b) { arrow(b, small, To::right, is); }});
    all.push_back({"die" + state, [=, is = is](Brush& b) { die(b, slot, 5, is); }});
    all.push_back({"closing seal" + state, [=, is = is](Brush& b) { closing_seal(b, small, is); }});
    all.push_back({"words" + state, [=, is = is](Brush& b) { clickable_words(b, box, "关闭菜单", 15, is); }});
    all.push_back({"medal" + state, [=, is = is](Brush& b) { medal(b, slot, somebody, is); }});
    all.push_back({"view" + state, [=, is = is](Brush& b) { view(b, box, somewhere, is); }});
    all.push_back(
        {"thing" + state, [=, is = is](Brush& b) { parts::thing(b, slot, something, is), count(b, slot, 12); }});
  }
  print("parts", all, {160, 80, 1.5, 5, 60});
}

void print_words() {
  for (const std::string& line : places::words()) std::printf("place  %s\n", line.c_str());
  for (const std::string& line : things::words()) std::printf("thing  %s\n", line.c_str());
}

}  // namespace

int main(int count, char** words) try {
  const std::pair<std::string, void (*)()> rooms[] = {
      {"people", print_people}, {"fighters", print_fighters}, {"blows", print_blows},
      {"places", print_places}, {"moments", print_moments},   {"things", print_things},
      {"arts", print_arts},     {"cards", print_cards},       {"parts", print_parts}};
  set_painter();
  load_tables(data_folder() / "tables");
  if (count == 1)
    for (const auto& [name, print] : rooms) print();
  for (int i = 1; i < count; ++i) {
    const std::string word = words[i];
    if (word == "talk") framed = places::For::talk;
    else if (word == "battle") framed = places::For::battle;
    else if (word == "words") print_words();
    else if (std::isdigit(word[0])) print_place(std::stoi(word));
    for (const auto& [name, print] : rooms)
      if (word == name) print();
  }
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
