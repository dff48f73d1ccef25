// Turns the tables into names for C++, so that a misspelt field or a deleted person fails to compile, and into
// schemas with which editors complete and check them: names <tables> <headers> <schemas>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <nlohmann/json.hpp>
#include <set>
#include <sstream>

#include "runtime/naming.h"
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

static void collect_fields(const Json& kinds, std::set<std::string>& fields) {
  if (kinds.is_array()) collect_fields(kinds.at(0), fields);
  if (!kinds.is_object()) return;
  for (const auto& [name, kind] : kinds.items()) {
    if (numbered_fields(name).empty()) fields.insert(name);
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
  for (const auto& [declared, kind] : fields.items()) {
    const auto numbered = numbered_fields(declared);
    if (numbered.empty()) properties[declared] = schema_of(kind);
    for (const auto& [number, name] : numbered)
      properties[name.empty() ? std::to_string(number) : name] = schema_of(kind);
  }
  const Json record{{"type", "object"}, {"required", {"name"}}, {"properties", properties}};
  return {{"type", "object"}, {"properties", {{"records", {{"type", "array"}, {"items", record}}}}}};
}

static std::string in_scope(const std::string& scope, const std::string& constants) {
  return scope.empty() ? constants : "namespace " + scope + " {\n" + constants + "}\n";
}

static std::string name_records(const Naming& naming, const Json& records) {
  RecordNames names;
  std::string out;
  for (const Json& record : records) {
    const int number = std::stoi(record.at("name").get<std::string>().substr(6), nullptr, 16);
    const int code = number - 1 + naming.first;
    const std::string own = record.value(naming.field, ""), name = names.next(own, code);
    if (name.empty()) continue;
    if (naming.unique && name != identifier(own))
      throw std::runtime_error(std::string(naming.table) + ".json: two records are called " + own);
    out += std::string("inline constexpr ") + naming.type + ' ' + name + '{' + std::to_string(code) + "};\n";
  }
  return "#pragma once\n#include \"game/codes.h\"\n\n" + in_scope(naming.scope, out);
}

// The numbered fields that have names, too.
struct Numbering {
  const char *table, *file, *scope;
};
constexpr Numbering numberings[] = {
    {"o_body", "attributes.h", ""}, {"o_role", "abilities.h", "person"}, {"o_story", "flags.h", "flag"}};

static std::string name_numbers(const Numbering& numbering, const Json& fields) {
  std::string out;
  for (const auto& [declared, kind] : fields.items())
    for (const auto& [number, name] : numbered_fields(declared))
      if (!name.empty()) out += "inline constexpr int " + name + " = " + std::to_string(number) + ";\n";
  return "#pragma once\n\n" + in_scope(numbering.scope, out);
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
  for (const Numbering& numbering : numberings)
    write_if_changed(headers / numbering.file, name_numbers(numbering, all.at(numbering.table).at("fields")));
} catch (const std::exception& wrong) {
  std::cerr << wrong.what() << '\n';
  return 1;
}
