// Numbers and forms of address in words; numbers between limits.
#include <algorithm>
#include <cmath>
#include <string_view>

#include "game/hero/hero.h"
#include "names/fields.h"
#include "runtime/random.h"

static std::string in_words(double n) {
  constexpr std::string_view digits[] = {"零", "一", "二", "三", "四", "五", "六", "七", "八", "九", "十"};
  if (n < 0) return "负" + in_words(-n);
  if (n <= 10) return std::string(digits[int(n)]);
  if (n < 20) return "十" + in_words(n - 10);
  struct Unit {
    double size;
    const char* word;
    double gap;  // a remainder below this is led in by a zero
  };
  constexpr Unit units[] = {{1e12, "兆", 1e11}, {1e8, "亿", 1e7}, {1e4, "万", 1e3},
                            {1000, "千", 100},  {100, "百", 10},  {10, "十", 0}};
  for (const Unit& unit : units) {
    if (n < unit.size) continue;
    const double rest = std::fmod(n, unit.size);
    std::string text = in_words(std::floor(n / unit.size)) + unit.word;
    if (rest == 0) return text;
    if (rest < unit.gap) text += "零";
    else if (unit.size == 100 && rest >= 10 && rest < 20) text += "一";
    return text + in_words(rest);
  }
  return "";
}
const Command<std::string(double)> to_chinese("to_chinese", [](double n) { return in_words(n); });
std::string how_many(double n) { return n == 2 ? "两" : in_words(n); }

std::string given_name() { return hero[名].text(); }
std::string full_name() { return hero[姓].text() + given_name(); }

std::string sect_name(int sect) {
  constexpr const char* names[] = {"无门派", "武当派", "少林派", "华山派", "全真教", "古墓派",
                                   "逍遥派", "血刀门", "桃花岛", "丐  帮", "星宿派", "峨嵋派"};
  return names[sect >= 0 && sect < int(std::size(names)) ? sect : 0];
}

struct Address {
  std::string_view man, woman;
};
constexpr Address addresses[] = {
    {"少侠", "女侠"}, {"侠客", "女侠"},     {"大侠", "女侠"},         {"哥哥", "姐姐"},     {"大哥", "大姐"},
    {"兄弟", "姑娘"}, {"公子", "姑娘"},     {"兄台", "姑娘"},         {"他", "她"},         {"哥", "姐"},
    {"兄", "姐"},     {"大哥哥", "大姐姐"}, {"男孩子", "女孩子"},     {"小哥哥", "小姐姐"}, {"小哥", "小姐姐"},
    {"小弟", "小妹"}, {"小兄弟", "小姑娘"}, {"小伙子", "姑娘"},       {"少年", "少女"},     {"施主", "女施主"},
    {"小子", "丫头"}, {"臭小子", "臭丫头"}, {"黄毛小子", "黄毛丫头"}, {"师兄", "师姐"},     {"师哥", "师姐"},
    {"师弟", "师妹"}, {"姑娘", "公子"},     {"娶媳妇", "嫁人"},       {"娶的人", "嫁的人"}, {"媳妇", "相公"},
    {"女子", "男子"}, {"内助", "夫"}};

// The word for this hero; nothing for what is no form of address, such as a colour tag.
static std::string_view address_for(std::string_view word, bool man, std::string_view drawn) {
  if (word == "随机称谓") return drawn;
  for (const Address& address : addresses)
    if (address.man == word) return man ? address.man : address.woman;
  return {};
}

const Command<std::string(std::string)> 通用_称谓转换("通用_称谓转换", [](std::string text) {
  if (!hero[F::性别].has()) hero.set(F::性别, 1);
  const bool man = hero[F::性别] == 1;
  const std::string_view drawn = text.find("[随机称谓]") == std::string::npos ? "" : addresses[random(0, 7)].man;
  std::string out;
  for (std::size_t at = 0; at < text.size();) {
    const std::size_t open = text.find('[', at), close = text.find(']', open);
    if (close == std::string::npos) return out + text.substr(at);
    const std::string_view word = address_for(std::string_view(text).substr(open + 1, close - open - 1), man, drawn);
    out += text.substr(at, open - at);
    out += word.empty() ? std::string_view(text).substr(open, close - open + 1) : word;
    at = close + 1;
  }
  return out;
});

const Command<double(double, double, double)> limitX("limitX", [](double value, double least, double most) {
  return std::max(least, std::min(value, most));
});
