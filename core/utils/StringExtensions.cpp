#include "core/utils/StringExtensions.h"

#include <cmath>
#include <regex>
#include <unordered_map>

#include "libs/base/Random.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {

std::string WrapWithSimpleTag(std::string_view text, std::string_view tag) {
  return Format("<{0}>{1}</{0}>", tag, text);
}
std::string WrapWithColorTag(std::string_view text, std::string_view colorCode) {
  return Format("<color={0}>{1}</color>", colorCode, text);
}
std::string WrapWithSizeTag(std::string_view text, int32_t size) {
  return Format("<size={0}>{1}</size>", size, text);
}
std::string WrapWithPercentSizeTag(std::string_view text, float size) {
  return Format("<size={0}%>{1}</size>", size, text);
}

std::string ToCommaString(int64_t number) { return Format("{0:N0}", number); }

std::string ToStorePriceString(double price) {
  bool isWhole = price >= 100 && price == std::floor(price);
  return ReplaceAll(Format(isWhole ? "{0:N0}" : "{0:N2}", price), ",", " ");
}

std::string ToTownProgressString(double progress) {
  return ReplaceAll(Format(progress == std::floor(progress) ? "{0:N0}" : "{0:N2}", progress), ",", " ");
}

std::string GetRandomString() {
  constexpr std::string_view characters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
  std::string text(8, ' ');
  for (char& c : text) c = characters[size_t(Chance().Range(0, int32_t(characters.size())))];
  return text;
}

bool StartsWithWithFirstCheck(std::string_view text, std::string_view startsWith) {
  if (text.empty() || startsWith.empty()) return false;
  if (startsWith.back() != '*') return text.starts_with(startsWith);
  // Keeps compiled patterns: there are only a few, and they are used often.
  struct Patterns : std::unordered_map<std::string, std::regex> {};
  const std::regex& pattern = ResettableSingleton<Patterns>()
                                  .try_emplace(std::string(startsWith), std::string(startsWith))
                                  .first->second;
  return std::regex_search(text.begin(), text.end(), pattern);
}

std::optional<int64_t> tryParseEnumText(const EnumTable& table, std::string_view text, bool flags) {
  if (text.empty()) return std::nullopt;
  std::optional<int64_t> value = ParseEnumText(table, text, flags);
  if (!value)
    CustomLog::LogWarning(Format("TryParseEnum unknown value {0} {1}", table.typeName(), ToLower(text)));
  return value;
}

}  // namespace core
