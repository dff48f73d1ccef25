// What the makers of the game have to say today. The machine's settings name their host.
#include "game/notices/web_notice.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <optional>

#include "engine/download.h"
#include "engine/settings.h"
#include "engine/sound.h"
#include "engine/widgets/scrollview.h"
#include "runtime/screens.h"

using std::string_view;

static string_view name_of_tag(string_view tag) {
  const std::size_t from = tag.starts_with('/') ? 1 : 0;
  return tag.substr(from, tag.find_first_of(" \t\r\n/", from) - from);
}

static std::string sign_for(string_view entity) {
  constexpr std::pair<string_view, const char*> signs[] = {
      {"amp", "&"}, {"lt", "<"}, {"gt", ">"}, {"quot", "\""}, {"nbsp", " "}};
  const auto sign = std::ranges::find(signs, entity, &std::pair<string_view, const char*>::first);
  return sign == std::end(signs) ? "" : sign->second;
}

std::string words_on_page(const std::string& html) {
  constexpr string_view unseen[] = {"script", "style", "head"}, blocks[] = {"p", "div", "li", "br", "tr", "ul", "ol"};
  std::string words;
  const auto new_line = [&] {
    if (!words.empty() && !words.ends_with("[br]")) words += "[br]";
  };
  for (std::size_t at = 0; at < html.size();) {
    const char c = html[at];
    if (c == '<') {
      const std::size_t end = std::min(html.find('>', at), html.size());
      const string_view tag = string_view(html).substr(at + 1, end - at - 1), name = name_of_tag(tag);
      at = end + 1;
      if (std::ranges::find(unseen, name) != std::end(unseen) && !tag.starts_with('/'))
        at = std::min(html.find("</" + std::string(name), at), html.size());
      const bool heading = name.size() == 2 && name[0] == 'h' && name[1] >= '1' && name[1] <= '6';
      if (heading && tag.starts_with('/')) words += "[02]";
      if (heading || std::ranges::find(blocks, name) != std::end(blocks)) new_line();
      if (heading && !tag.starts_with('/')) words += "[08]";
    } else if (c == '&' && html.find(';', at) < at + 8) {
      const std::size_t end = html.find(';', at);
      words += sign_for(string_view(html).substr(at + 1, end - at - 1));
      at = end + 1;
    } else {
      const bool blank = c == ' ' || c == '\n' || c == '\r' || c == '\t';
      if (blank && !words.empty() && !words.ends_with(' ') && !words.ends_with(']')) words += ' ';
      if (!blank) words += c == '[' ? '(' : c == ']' ? ')' : c;
      ++at;
    }
  }
  return words;
}

namespace {

class WebNotice : public Component {
  bool set(string_view name, const std::string& value) override {
    if (name != "url") return false;
    if (value != url_) url_ = value, asked_ = false;
    return true;
  }

  void update() override {
    if (!asked_) ask();
    if (!page_ || !page_->ended()) return;
    tell(page_->failed() ? "没有连上，改日再看。" : words_on_page(page_->page()));
    page_.reset();
  }
  // A path is one on the makers' host.
  void ask() {
    asked_ = true;
    const nlohmann::json host = setting("notice_host");
    const bool path = url_.starts_with('/');
    if (path && !host.is_string()) return tell("没有连上，改日再看。");
    page_.emplace(path ? "https://" + host.get<std::string>() + url_ : url_);
    tell("正在取来……");
  }
  void tell(const std::string& words) {
    auto& scroll = node().at("页").as<ScrollView>();
    Node& text = scroll.content().at("文");
    text.say(words);
    text.hang({0, 1, 1, 1}, {0, 0, -text.text_height(), 0});
    scroll.to_top();
  }

  void click(Node& target) override {
    if (target.name != "close") return;
    play_sound(click_sound);
    removeUI("v_notice");
  }
  void right_click(Node&) override { removeUI("v_notice"); }

  std::string url_;
  std::optional<Download> page_;
  bool asked_ = false;
};
const ComponentType<WebNotice> c_webview{"c_webview"};

}  // namespace
