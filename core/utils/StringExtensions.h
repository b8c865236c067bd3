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

// ---- numbers for the player, the same in all languages

std::string ToCommaString(int64_t number);          // 1,234,567
std::string ToStorePriceString(double price);       // 4.99, 5.00, 1 299, 1 299.50
std::string ToTownProgressString(double progress);  // 12 345, 2.50

// Eight letters and digits.
std::string GetRandomString();

// ---- matching

// Whether the text begins with `startsWith`; when that ends with "*" it is a regular expression, which may
// match anywhere. Empty texts match nothing.
bool StartsWithWithFirstCheck(std::string_view text, std::string_view startsWith);

std::optional<int64_t> tryParseEnumText(const EnumTable& table, std::string_view text, bool flags);
// Reads names from the server and from files. An unknown one is logged and gives `defaultValue`.
template <NamedEnum E>
[[nodiscard]] E tryParseEnum(std::string_view stringValue, E defaultValue = E(0)) {
  std::optional<int64_t> value = tryParseEnumText(EnumTableFor<E>(), stringValue, IsFlags<E>());
  return value ? E(*value) : defaultValue;
}
// The same for those who want to know: `if (tryParseEnum(text, &rarity))`. An unknown name sets the value 0.
template <NamedEnum E>
bool tryParseEnum(std::string_view stringValue, E* enumValue) {
  std::optional<int64_t> value = tryParseEnumText(EnumTableFor<E>(), stringValue, IsFlags<E>());
  *enumValue = E(value.value_or(0));
  return value.has_value();
}

}  // namespace core
