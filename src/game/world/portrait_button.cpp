// A portrait to click on: it calls the story of its name.
#include "engine/widgets/button.h"
#include "names/fields.h"
#include "runtime/command.h"

class PortraitButton : public Component {
 public:
  void show(Rec whose) {
    node().at("名称").say(whose[F::名称].text());
    node().at("按钮").as<Button>().picture(whose[F::图标].id());
  }

 private:
  void click(Node&) override { call(node().at("名称").text()); }
};
const ComponentType<PortraitButton> c_checkhead{"c_checkhead"};
