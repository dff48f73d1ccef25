// Anybody may be asked along, but for three who can't fight.
#include <algorithm>

#include "game/modifier/modifier.h"
#include "game/notices/notices.h"
#include "game/party/party.h"
#include "names/fields.h"

Question who_comes_along() {
  return {"说明：输入有效队友代码或者姓名(非能加入队友无效，姓名为二字的中间加二个空格)，输入完成按确定",
          [](const Typed& typed) {
            constexpr int never_fight[] = {11, 21, 23};
            const Person who{typed.record_in("o_role", F::姓名)};
            if (who.number == 0) return notice1("请输入有效队友代码或者姓名"), false;
            const std::string name = "【" + who.record()[F::姓名].text() + "】";
            if (std::ranges::find(never_fight, who.number) != std::end(never_fight))
              return notice1(name + "无法参战，请输入其他序号"), false;
            if (team_full()) return notice1("队伍人数已满"), true;
            if (in_team(who)) notice1(name + "已在队伍，请输入其他序号");
            else join(who, 0);
            return false;
          }};
}
