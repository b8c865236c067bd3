#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Text.h"

namespace engine {
class Text;
}

namespace localisation {

class ILocalization;

// What a named placeholder stands for: a number, a text, or nothing.
struct InjectedValue {
  InjectedValue(std::nullopt_t = std::nullopt) {}
  template <std::convertible_to<TextArg> T>
  InjectedValue(const T& value) : text(Format("{0}", value)) {}
  std::optional<std::string> text;
};

// Fills the placeholders of the dictionaries' texts. Beside the numbered ones there are named ones: "{name}",
// or "{name:instruction,instruction}", where the last instruction that makes a text wins.
//
//   {count:item,items}   the first form for 1, else the second
//   {rate:to_%}          0.125 as 12; with ",floor" after it, cut off instead of rounded
//   {bonus:*1.5}         times that number, rounded or cut off in the same way
//   {what:loc}           the text whose key is the value
//   {loc:gui/ok}         any other word: the text of that key
//
// One with "script7" among its instructions is only filled for a caller who names that number.
class StringInjectExtension {
 public:
  // Inject(text, {{"count", 3}, {"rate", 0.25f}}). An instruction that needs a value and has none, or no
  // number, raises an error.
  static std::string Inject(std::string_view formatString,
                            const std::vector<std::pair<std::string, InjectedValue>>& attributes);
  static std::string InjectSingleValue(std::string_view formatString, std::string_view name,
                                       const InjectedValue& replacementValue,
                                       std::optional<int32_t> scriptInsertionIndex = std::nullopt);
  static std::string InjectKey(std::string_view formatString, std::string_view name);
  // Fills the placeholders that every look-up fills.
  static std::string InjectAllKeys(std::string_view formatString, const ILocalization& localization);

  // Fills numbered placeholders. The text stays as it is when a value is empty, and when it can't be filled,
  // which is logged.
  static std::string TryInject(std::string_view formatString, const TextArg& data);
  static std::string TryInject(std::string_view formatString, const std::vector<std::string>& data);

  // Fills the placeholders in a label's present text, or raises a FormatError. Nothing here calls it.
  static Text& FormatLabel(Text& target, const std::vector<std::string>& formatInjection);
  static void InjectInner(Text& target, std::span<const std::string> injectionKeys);
};

}  // namespace localisation
