#pragma once

#include <string>
#include <string_view>

#include "libs/base/Enums.h"

namespace core {

// ---- rich text

std::string WrapWithSimpleTag(std::string_view text, std::string_view tag);  // <b>text</b>
std::string WrapWithColorTag(std::string_view text,
                             std::string_view colorCode);               // <color=#FF0000>text</color>
std::string WrapWithSizeTag(std::string_view text, int32_t size);       // <size=20>text</size>
std::string WrapWithPercentSizeTag(std::string_view text, float size);  // <size=80%>text</size>

// ---- numbers that are formatted the same in all languages

std::string ToCommaString(int64_t number);          // 1,234,567
std::string ToStorePriceString(double price);       // 5.00, 1 299.50; whole prices from 100 on: 100, 1 299
std::string ToTownProgressString(double progress);  // 12 345, 2.50

// Eight random letters and digits.
std::string GetRandomString();

// ---- matching

// Whether the text begins with `startsWith`. If `startsWith` ends with "*", it is a regular expression that
// may match anywhere in the text. False if either is empty.
bool StartsWithWithFirstCheck(std::string_view text, std::string_view startsWith);

std::optional<int64_t> tryParseEnumText(const EnumTable& table, std::string_view text, bool flags);
// Reads a name from the server or from a file. If it is unknown, logs this and returns `defaultValue`.
template <NamedEnum E>
[[nodiscard]] E tryParseEnum(std::string_view stringValue, E defaultValue = E(0)) {
  std::optional<int64_t> value = tryParseEnumText(EnumTableFor<E>(), stringValue, IsFlags<E>());
  return value ? E(*value) : defaultValue;
}
// Reads a name into `*enumValue`. If the name is unknown, returns false and sets `*enumValue` to 0.
template <NamedEnum E>
bool tryParseEnum(std::string_view stringValue, E* enumValue) {
  std::optional<int64_t> value = tryParseEnumText(EnumTableFor<E>(), stringValue, IsFlags<E>());
  *enumValue = E(value.value_or(0));
  return value.has_value();
}

}  // namespace core
