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

// The value of a named placeholder: a number, a text, or nothing.
struct InjectedValue {
  InjectedValue(std::nullopt_t = std::nullopt) {}
  template <std::convertible_to<TextArg> T>
  InjectedValue(const T& value) : text(Format("{0}", value)) {}
  std::optional<std::string> text;
};

// Replaces the placeholders in the dictionaries' texts. These are numbered or named: "{name}", or
// "{name:instruction,instruction}". If several instructions give a text, the last one counts.
//
//   {count:item,items}   the first form for 1, otherwise the second
//   {rate:to_%}          0.128 as 13: a rounded percentage
//   {rate:to_%,floor}    0.128 as 12: a percentage that is rounded down
//   {bonus:*1.5}         the value times 1.5 as a rounded number; ",floor" works here, too
//   {what:loc}           the text whose key is the value
//   {loc:gui/ok}         the text whose key is "gui/ok"
//
// A placeholder with an instruction like "script7" is replaced only if `scriptInsertionIndex` is 7.
class StringInjectExtension {
 public:
  // Inject(text, {{"count", 3}, {"rate", 0.25f}}). Raises an error if an instruction needs a number or value
  // that is missing.
  static std::string Inject(std::string_view formatString,
                            const std::vector<std::pair<std::string, InjectedValue>>& attributes);
  static std::string InjectSingleValue(std::string_view formatString, std::string_view name,
                                       const InjectedValue& replacementValue,
                                       std::optional<int32_t> scriptInsertionIndex = std::nullopt);
  static std::string InjectKey(std::string_view formatString, std::string_view name);
  // Replaces the placeholders that every text may contain, such as "{loc:gui/ok}".
  static std::string InjectAllKeys(std::string_view formatString, const ILocalization& localization);

  // Replaces numbered placeholders. If a value is empty or the replacement fails, the text isn't changed. A
  // failure is logged.
  static std::string TryInject(std::string_view formatString, const TextArg& data);
  static std::string TryInject(std::string_view formatString, const std::vector<std::string>& data);

  // Replaces the placeholders in a label's current text, or raises a FormatError.
  static Text& FormatLabel(Text& target, const std::vector<std::string>& formatInjection);
  static void InjectInner(Text& target, std::span<const std::string> injectionKeys);
};

}  // namespace localisation
