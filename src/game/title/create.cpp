// A new hero, and small things that stories ask of a party.
#include "engine/sound.h"
#include "game/cards/cards.h"
#include "game/creation/quiz.h"
#include "game/hero/hero.h"
#include "game/moment/piece.h"
#include "game/pools/pools.h"
#include "game/title/title.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

const Command<void()> create("create", [] {
  mapoff();
  play_music(music::title);
  if (!misc[F::随机序号].has()) 通用_随机种子();
  if (!misc[F::宝物随机序号].has()) 通用_宝物随机种子();
  if (!misc[F::大随机序号].has()) 通用_大随机种子();
  指令_备份基础属性();
  in_one_piece([] { ask_screen("v_addpoint", "建立角色结束"); });
  回答问题();
});

const Command<void()> select_magic("select_magic",
                                   [] { in_one_piece([] { ask_screen("v_select_magic", "选择被动结束"); }); });
const Command<std::string()> get_fullname("get_fullname", [] { return full_name(); });
