#include "game/village/offers.h"

#include "game/calendar/calendar.h"

void take_along(const Invitation& offer) {
  add_point(名望, 100);
  if (offer.days > 0) add_day(offer.days);
  end_talk();
  call(offer.sect);
}

bool offer(const Invitation& offer, const std::vector<std::string>& answers) {
  const bool goes = ask(answers) == 1;
  if (const char* says = goes ? offer.accepted : offer.refused; *says) say(offer.master, says);
  if (goes) take_along(offer);
  return goes;
}

// ---- Who waits for pupils in the village from the second day on

SCENE("途径牛家村-慧伦") {
  say(慧伦, "   八十三，八十四。站稳。满一百，带你回[03]少林[02]。");
  offer({.master = 慧伦, .accepted = "   一百。走。路上接着数。", .sect = "初入少林"}, {"我站得住", "腿麻了，改日"});
}

SCENE("途径牛家村-周芷若") {
  say(周芷若, "   师父叫我来寻师妹。她没说要几个，也没说……不要你。[03]峨嵋[02]的山路长，你走得动么？");
  offer({.master = 周芷若, .accepted = "   那便走罢。包袱分我一半。", .sect = "初入峨嵋"}, {"走得动", "我再想想"});
}
