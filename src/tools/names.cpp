// Turns the tables into names for C++, so that a misspelt field or a deleted person fails to compile, and into
// schemas with which editors complete and check them: names <tables> <headers> <schemas>
#include <cctype>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <nlohmann/json.hpp>
#include <set>
#include <sstream>

#include "runtime/value.h"

using Json = nlohmann::ordered_json;
namespace fs = std::filesystem;

static void write_if_changed(const fs::path& file, const std::string& text) {
  std::stringstream old;
  old << std::ifstream(file).rdbuf();
  if (fs::exists(file) && old.str() == text) return;
  fs::create_directories(file.parent_path());
  std::ofstream(file) << text;
}

// Letters, digits and Chinese characters; the signs between them can't stand in a name.
static std::string identifier(const std::string& text) {
  std::string out;
  for (std::size_t i = 0; i < text.size();) {
    const auto first = static_cast<unsigned char>(text[i]);
    const std::size_t size = first < 0x80 ? 1 : first < 0xe0 ? 2 : first < 0xf0 ? 3 : 4;
    const std::string character = text.substr(i, size);
    const bool ideograph = size == 3 && character >= "\u3400" && character <= "\u9fff";
    if (ideograph || (size == 1 && (std::isalnum(first) || first == '_'))) out += character;
    i += size;
  }
  return !out.empty() && std::isdigit(static_cast<unsigned char>(out[0])) ? '_' + out : out;
}

static void collect_fields(const Json& kinds, std::set<std::string>& fields) {
  if (kinds.is_array()) collect_fields(kinds.at(0), fields);
  if (!kinds.is_object()) return;
  for (const auto& [name, kind] : kinds.items()) {
    if (!std::isdigit(static_cast<unsigned char>(name[0]))) fields.insert(name);
    collect_fields(kind, fields);
  }
}

static Json schema_of(const Json& kind) {
  if (kind.is_array()) return {{"type", "array"}, {"items", schema_of(kind.at(0))}};
  if (kind.is_object()) {
    Json properties = Json::object();
    for (const auto& [name, part] : kind.items()) properties[name] = schema_of(part);
    return {{"type", "object"}, {"properties", properties}};
  }
  const std::string words = kind;
  if (words.starts_with("text")) return {{"type", "string"}, {"description", words}};
  if (words.starts_with("truth")) return {{"type", "boolean"}, {"description", words}};
  if (words.starts_with("number") || words.starts_with("whole")) return {{"type", "number"}, {"description", words}};
  return {{"description", words}};
}

static Json table_schema(const Json& fields) {
  Json properties{{"name", {{"type", "string"}, {"pattern", "^0x[0-9a-f]{8}$"}}}};
  for (const auto& [name, kind] : fields.items()) properties[name] = schema_of(kind);
  const Json record{{"type", "object"}, {"required", {"name"}}, {"properties", properties}};
  return {{"type", "object"}, {"properties", {{"records", {{"type", "array"}, {"items", record}}}}}};
}

struct Naming {
  const char *table, *field, *file, *scope, *type;
  int first;    // the code of record number 1
  bool unique;  // the player couldn't tell two of one name apart
};
constexpr Naming namings[] = {
    {"o_role", "姓名", "people.h", "", "Person", 1, false},
    {"o_item", "名称", "items.h", "item", "Item", 2, true},
    {"o_skill", "名称", "arts.h", "art", "Art", 2, true},
    {"o_citymap_system_map", "名称", "maps.h", "map", "Map", 1, false},
};

// A name that stands twice is followed by its number from the second time on.
static std::string name_records(const Naming& naming, const Json& records) {
  std::set<std::string> taken;
  std::string out = "#pragma once\n#include \"game/codes.h\"\n\n";
  if (*naming.scope) out += std::string("namespace ") + naming.scope + " {\n";
  for (const Json& record : records) {
    const int number = std::stoi(record.at("name").get<std::string>().substr(6), nullptr, 16);
    const int code = number - 1 + naming.first;
    std::string name = identifier(record.value(naming.field, ""));
    if (name.empty()) continue;
    if (!taken.insert(name).second) {
      if (naming.unique) throw std::runtime_error(std::string(naming.table) + ".json: two records are called " + name);
      name += '_' + std::to_string(code);
    }
    out += std::string("inline constexpr ") + naming.type + ' ' + name + '{' + std::to_string(code) + "};\n";
  }
  return *naming.scope ? out + "}\n" : out;
}

int main(int, char** argv) try {
  const fs::path tables = argv[1], headers = argv[2], schemas = argv[3];
  std::set<std::string> fields;
  std::map<std::string, Json> all;
  for (const auto& file : fs::directory_iterator(tables)) {
    if (file.path().extension() != ".json") continue;
    std::ifstream in(file.path());
    const std::string name = file.path().stem();
    try {
      all[name] = Json::parse(in, nullptr, true, true);
      if (!all[name].contains("fields")) continue;
      collect_fields(all[name]["fields"], fields);
      write_if_changed(schemas / (name + ".json"), table_schema(all[name]["fields"]).dump(1));
    } catch (const std::exception& wrong) {
      std::cerr << file.path().string() << ": " << wrong.what() << '\n';
      return 1;
    }
  }
  std::string constants = "#pragma once\n#include \"runtime/value.h\"\n\nnamespace F {\n";
  std::string names = "#pragma once\n#include <string_view>\n\ninline constexpr std::string_view field_names[] = {\n";
  int id = Field::first_named;
  for (const std::string& field : fields) {
    constants += "inline constexpr Field " + identifier(field) + '{' + std::to_string(id++) + "};\n";
    names += "    \"" + field + "\",\n";
  }
  write_if_changed(headers / "fields.h", constants + "}\n");
  write_if_changed(headers / "field_names.h", names + "};\n");
  for (const Naming& naming : namings)
    write_if_changed(headers / naming.file,
                     name_records(naming, all.contains(naming.table) ? all[naming.table]["records"] : Json::array()));
} catch (const std::exception& wrong) {
  std::cerr << wrong.what() << '\n';
  return 1;
}
