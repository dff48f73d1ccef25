// Whoever grew up in a sect is no stranger to its people, wherever he meets them.
#include <algorithm>

#include "game/tasks/tasks.h"
#include "names/flags.h"

struct Tie {
  Person who;
  Sect sect;
  const char *of_his_own = "", *of_a_stranger = "";  // what the hero says to him
  int sworn = 0;  // the flag of their first meeting, if the sect alone doesn't bind them
};
constexpr Tie ties[] = {
    {灭绝师太, Sect::峨嵋, "师父", "师太"},
    {黄药师, Sect::桃花岛, "师父", "黄岛主"},
    {梅超风, Sect::桃花岛, "师姐", "前辈"},
    {周伯通, Sect::桃花岛, "周大哥", "前辈", flag::桃林隐者},
    {令狐冲, Sect::华山, "大师兄", "令狐兄"},
    {李莫愁, Sect::古墓, "师伯", "仙子"},
    {慧伦, Sect::少林, "首座", "大师"},
    {虚竹, Sect::少林, "师兄", "小师父"},
    {丘处机, Sect::全真},
    {阿紫, Sect::星宿},
    {丁春秋, Sect::星宿},
    {丐帮弟子甲, Sect::丐帮},
    {星宿弟子甲, Sect::星宿},
    {少林武僧甲, Sect::少林},
    {武当弟子甲, Sect::武当},
    {全真弟子甲, Sect::全真},
    {古墓弟子甲, Sect::古墓},
};

bool is_kin(Person who) {
  return std::ranges::any_of(ties, [&](const Tie& tie) {
    return tie.who == who && tie.sect == get_school() && (tie.sworn == 0 || get_story(tie.sworn).number_or(0) != 0);
  });
}
std::string call_him(Person who) {
  const Tie& tie = *std::ranges::find(ties, who, &Tie::who);
  return is_kin(who) ? tie.of_his_own : tie.of_a_stranger;
}
void say_to_kin(Person who, const char* to_kin, const char* to_strangers, const Manner& manner, Place at) {
  say(who, is_kin(who) ? to_kin : to_strangers, manner, at);
}
