/*
 * Builds the combined lookups on top of TryLocalize, which derived classes supply. TryLocalize
 * fills its result even for an unknown key, so its return value can be ignored here.
 */
#include "core/localisation/ILocalization.h"

#include <algorithm>

#include "core/localisation/Words.h"
#include "libs/base/Text.h"

namespace localisation {

std::string ILocalization::LocalizedOrKey(std::string_view key) const {
  std::string text;
  TryLocalize(key, text);
  return text;
}

std::string ILocalization::LocalizedOrKeyOfParts(std::span<const std::string> keyParts) const {
  return LocalizedOrKey(Join(keyParts, "/"));
}

std::string ILocalization::LocalizedOrKeyNested(std::string_view key) const {
  constexpr std::string_view opening = "{loc:";
  const std::string text = LocalizedOrKey(key);
  std::string result;
  std::string_view rest = text;
  for (size_t at; (at = rest.find(opening)) != rest.npos;) {
    result += rest.substr(0, at);
    rest.remove_prefix(at + opening.size());
    std::string_view word = LeadingWord(rest);
    if (word.empty() || !rest.substr(word.size()).starts_with('}')) {
      // A faulty placeholder stays as it is. The search goes on right behind its opening, so a
      // later placeholder is still found.
      result += opening;
      continue;
    }
    result += LocalizedOrKey(word);
    rest.remove_prefix(word.size() + 1);
  }
  return result += rest;
}

std::string ILocalization::LocalizedOrKeyWithSubKeys(std::string_view key,
                                                     std::span<const std::string> subKeys) const {
  std::string text = LocalizedOrKey(key);
  // Placeholders inside an inserted value must not be replaced. So the value's braces are temporarily changed
  // to other characters.
  constexpr char Open = '\x01', Close = '\x02';
  for (const std::string& subKey : subKeys) {
    std::string value = LocalizedOrKey(subKey);
    std::ranges::replace(value, '{', Open);
    std::ranges::replace(value, '}', Close);
    // Each round fills "{0}" and strips one level of braces from the rest. With the values "x" and
    // "y", "{0} and {{0}}" becomes "x and {0}", then "x and y".
    text = FormatLoosely(text, value);
  }
  std::ranges::replace(text, Open, '{');
  std::ranges::replace(text, Close, '}');
  return text;
}

}  // namespace localisation
