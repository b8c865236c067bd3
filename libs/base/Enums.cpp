#include "libs/base/Enums.h"

#include <charconv>

#include "libs/base/MacroArguments.h"
#include "libs/base/Text.h"

namespace base {
namespace {

thread_local EnumTable::Numbers* numbersBeingMade = nullptr;

// Turns "common = 1, rare" into "common" and "rare".
std::vector<std::string> EnumeratorNames(std::string_view text) {
  std::vector<std::string> names;
  for (std::string_view item : MacroArguments(text)) {
    item = Trim(item.substr(0, item.find('=')));
    if (item.ends_with('_')) item.remove_suffix(1);
    names.emplace_back(item);
  }
  return names;
}

}  // namespace

EnumTable::Number::Count::Count(Numbers& numbers) { numbersBeingMade = &numbers; }
EnumTable::Number::Count::~Count() { numbersBeingMade = nullptr; }
EnumTable::Number::Number() : Number(numbersBeingMade->empty() ? 0 : numbersBeingMade->back() + 1) {}
EnumTable::Number::Number(int64_t value) : _value(value) { numbersBeingMade->push_back(value); }

EnumTable::EnumTable(std::string_view typeName, std::string_view names, void (*fill)(Numbers&))
    : _typeName(typeName) {
  Numbers values;
  fill(values);
  size_t i = 0;
  for (std::string& name : EnumeratorNames(names)) {
    std::string camel = CamelCase(name);
    _entries.push_back({std::move(name), std::move(camel), values.at(i++)});
  }
}

std::span<const EnumTable::Entry> EnumTable::entries() const { return _entries; }

const EnumTable::Entry* EnumTable::Find(int64_t value) const {
  // Most enumerations count up from 0, so the value is usually the index of its own entry.
  if (value >= 0 && value < int64_t(_entries.size()) && _entries[value].value == value)
    return &_entries[value];
  for (const Entry& entry : _entries)
    if (entry.value == value) return &entry;
  return nullptr;
}

std::optional<int64_t> EnumTable::Parse(std::string_view text, bool numbers) const {
  text = Trim(text);
  for (const Entry& entry : _entries)
    if (EqualsIgnoreCase(entry.name, text)) return entry.value;
  int64_t value = 0;
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (numbers && error == std::errc() && end == text.data() + text.size()) return value;
  return std::nullopt;
}

std::string EnumText(const EnumTable& table, int64_t value, bool flags, bool camel) {
  auto nameOf = [camel](const EnumTable::Entry& entry) { return camel ? entry.camelName : entry.name; };
  if (const EnumTable::Entry* entry = table.Find(value)) return nameOf(*entry);
  if (!flags) return std::to_string(value);
  std::string text;
  int64_t left = value;
  for (const EnumTable::Entry& entry : table.entries()) {
    if (entry.value == 0 || (left & entry.value) != entry.value) continue;
    text += (text.empty() ? "" : ", ") + nameOf(entry);
    left &= ~entry.value;
  }
  return left == 0 && !text.empty() ? text : std::to_string(value);
}

std::optional<int64_t> ParseEnumText(const EnumTable& table, std::string_view text, bool flags) {
  if (!flags || text.find(',') == std::string_view::npos) return table.Parse(text);
  int64_t value = 0;
  for (size_t begin = 0; begin <= text.size();) {
    size_t end = std::min(text.find(',', begin), text.size());
    std::optional<int64_t> flag = table.Parse(text.substr(begin, end - begin));
    if (!flag) return std::nullopt;
    value |= *flag;
    begin = end + 1;
  }
  return value;
}

std::string CamelCase(std::string_view name) {
  auto isUpper = [](char c) { return c >= 'A' && c <= 'Z'; };
  std::string text(name);
  for (size_t i = 0; i < text.size() && isUpper(text[i]); ++i) {
    // In "XPBoost", the "B" stays a capital: it begins the next word.
    if (i > 0 && i + 1 < text.size() && !isUpper(text[i + 1])) break;
    text[i] = char(text[i] - 'A' + 'a');
  }
  return text;
}

}  // namespace base
