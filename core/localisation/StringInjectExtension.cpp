/*
 * Replaces placeholders by searching a text once for each name. The functions for named
 * placeholders end in Fill, which finds "{name", measures the rest with SizeOfTail, lets
 * TakeScriptTag decide whether the placeholder is due, and passes its instructions to
 * SetCustomFormat. Nothing is kept between calls; the source of translated texts is passed in as a
 * function. Numbered placeholders take a separate path through FormatArgs.
 */
#include "core/localisation/StringInjectExtension.h"

#include <algorithm>
#include <cmath>
#include <functional>

#include "core/localisation/ILocalization.h"
#include "core/localisation/Locale.h"
#include "core/localisation/Localized.h"
#include "engine/ui/Text.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace localisation {
namespace {

using Translate = std::function<std::string(std::string_view key)>;

constexpr std::string_view ScriptTag = "script", FloorFormat = "floor";

const std::string& Needed(const InjectedValue& value) {
  if (!value.text) throw NullReferenceError("A placeholder's instruction needs a value");
  return *value.text;
}

double NumberIn(std::string_view text) {
  if (std::optional<double> number = ParseNumber<double>(text)) return *number;
  throw FormatError(Format("A placeholder's instruction needs a number, not \"{0}\"", text));
}

// Goes through the instructions in order, and each one that gives a text overwrites the previous
// one, so with "loc,*2" only the product remains. Anything that isn't a known instruction is taken
// as a key, which is how "{loc:gui/ok}" works without a value.
std::string SetCustomFormat(std::string_view name, const InjectedValue& value,
                            const std::vector<std::string>& formats, const Translate& translate) {
  // The condition is the index: with "item,items", 1 gives index 0 and 3 gives index 1. A single
  // form is used for all numbers, and the value isn't read then.
  if (name == LocPath::CountKey) return formats[formats.size() > 1 && NumberIn(Needed(value)) != 1];

  std::string text;
  for (size_t i = 0; i < formats.size(); ++i) {
    const std::string& format = formats[i];
    // "floor" works only directly after the instruction that it changes. For the value 5, "*1.5"
    // rounds 7.5 to 8, but "*1.5,floor" gives 7.
    auto whole = [cutOff = i + 1 < formats.size() && formats[i + 1] == FloorFormat](double number) {
      return std::to_string(ToInt64(cutOff ? number : RoundToEven(number)));
    };
    if (format == "to_%")
      text = whole(std::abs(float(NumberIn(Needed(value)))) * 100.0f);
    else if (format == LocPath::NeedLocKey)
      text = translate(Needed(value));
    else if (format.starts_with('*'))
      text = whole(NumberIn(Needed(value)) * NumberIn(format.substr(1)));
    else if (format != FloorFormat)
      text = translate(format);
  }
  return text;
}

// A placeholder with a tag like "script7" is replaced only if `scriptInsertionIndex` is 7. Returns whether
// the placeholder may be replaced. If so, removes the tag and the comma next to it from `format`.
bool TakeScriptTag(std::string& format, std::optional<int32_t> scriptInsertionIndex) {
  for (size_t begin = 0; (begin = format.find(ScriptTag, begin)) != format.npos; begin += ScriptTag.size()) {
    size_t digits = begin + ScriptTag.size();
    size_t end = std::min(format.find_first_not_of("0123456789", digits), format.size());
    if (end == digits) continue;
    // Without an index, a tagged placeholder stays in the text with its tag, so that a later call
    // with the right index can still replace it.
    if (!scriptInsertionIndex ||
        ParseNumber<int32_t>(format.substr(digits, end - digits)) != scriptInsertionIndex)
      return false;
    // One comma goes with the tag: "to_%,script7" and "script7,to_%" both become "to_%". If the
    // tag ends the format, format[end] is the terminating null character, which may be read.
    if (begin > 0 && format[begin - 1] == ',')
      --begin;
    else if (format[end] == ',')
      ++end;
    format.erase(begin, end - begin);
    break;
  }
  return true;
}

// Returns the length of "}" or ":format}" at the beginning of a text, or 0 if there is neither.
size_t SizeOfTail(std::string_view text) {
  if (text.starts_with('}')) return 1;
  // For the name "count", the text "{counter}" arrives here as "er}", so longer names that begin
  // the same way aren't touched.
  if (text.size() < 3 || text[0] != ':' || text[1] == '\n') return 0;
  size_t end = text.find('}', 2);
  return end == text.npos ? 0 : end + 1;
}

std::string Fill(std::string_view text, std::string_view name, const InjectedValue& value,
                 std::optional<int32_t> scriptInsertionIndex, const Translate& translate) {
  const std::string opening = Format("{{{0}", name);
  // Without any "}", rfind returns npos, and npos + 1 is 0: the whole text becomes the ending and
  // the loop has nothing to search.
  const std::string_view ending = text.substr(text.rfind('}') + 1);  // has no placeholders
  text.remove_suffix(ending.size());
  std::string result;
  // Inserted texts go to the result and aren't searched again, so a value that contains its own
  // placeholder can't cause an endless loop.
  for (size_t at; (at = text.find(opening)) != text.npos;) {
    size_t tail = SizeOfTail(text.substr(at + opening.size()));
    std::string_view placeholder = text.substr(at, opening.size() + tail);
    std::string format =
        tail > 1 ? ReplaceAll(placeholder.substr(opening.size() + 1, tail - 2), " ", "") : "";
    result += text.substr(0, at);
    if (tail == 0 || !TakeScriptTag(format, scriptInsertionIndex))
      result += placeholder;
    else if (tail == 1)
      result += value.text.value_or("");
    else
      result += SetCustomFormat(name, value, Split(format, ','), translate);
    text.remove_prefix(at + placeholder.size());
  }
  return result.append(text).append(ending);
}

std::string FormatTexts(std::string_view pattern, const std::vector<std::string>& texts) {
  return FormatArgs(pattern, std::vector<TextArg>(texts.begin(), texts.end()));
}

}  // namespace

std::string StringInjectExtension::Inject(
    std::string_view formatString, const std::vector<std::pair<std::string, InjectedValue>>& attributes) {
  std::string text(formatString);
  // Later names also search the values inserted by earlier ones, so the order of the attributes
  // can matter.
  for (const auto& [name, value] : attributes) text = InjectSingleValue(text, name, value);
  return text;
}

std::string StringInjectExtension::InjectSingleValue(std::string_view formatString, std::string_view name,
                                                     const InjectedValue& replacementValue,
                                                     std::optional<int32_t> scriptInsertionIndex) {
  return Fill(formatString, name, replacementValue, scriptInsertionIndex,
              [](std::string_view key) { return Localized(key); });
}

std::string StringInjectExtension::InjectKey(std::string_view formatString, std::string_view name) {
  // Without a value, "{what}" disappears and "{what:gui/ok}" becomes the text of "gui/ok".
  return InjectSingleValue(formatString, name, std::nullopt);
}

std::string StringInjectExtension::InjectAllKeys(std::string_view formatString,
                                                 const ILocalization& localization) {
  std::string text(formatString);
  for (std::string_view name : LocPath::InjectionKeys)
    text = Fill(text, name, std::nullopt, std::nullopt,
                [&](std::string_view key) { return localization.LocalizedOrKey(key); });
  return text;
}

std::string StringInjectExtension::TryInject(std::string_view formatString, const TextArg& data) {
  return TryInject(formatString, std::vector{Format("{0}", data)});
}

std::string StringInjectExtension::TryInject(std::string_view formatString,
                                             const std::vector<std::string>& data) {
  try {
    if (!data.empty() && std::ranges::count(data, "") == 0) return FormatTexts(formatString, data);
  } catch (const FormatError& error) {
    CustomLog::LogError(Format("Can't set data value: {0} into formatString: {1}!\nException: {2}",
                               Join(data, ", "), formatString, error.message()));
  }
  return std::string(formatString);
}

Text& StringInjectExtension::FormatLabel(Text& target, const std::vector<std::string>& formatInjection) {
  // The label is set only after the formatting has succeeded, so it keeps its text if a
  // FormatError is raised.
  target.SetText(FormatTexts(target.text(), formatInjection));
  return target;
}

void StringInjectExtension::InjectInner(Text& target, std::span<const std::string> injectionKeys) {
  for (const std::string& name : injectionKeys) target.SetText(InjectKey(target.text(), name));
}

}  // namespace localisation
