/*
 * Text helpers that build new strings and leave their input unchanged.
 */
#include "libs/utils/General.h"

namespace utils {

bool ContainsIgnoreCase(std::string_view text, std::string_view part) {
  // An empty part is found in every text.
  return ToLower(text).find(ToLower(part)) != std::string::npos;
}

std::string TrimStart(std::string_view text, std::string_view prefix) {
  return std::string(text.starts_with(prefix) ? text.substr(prefix.size()) : text);
}

std::string TrimEnd(std::string_view text, std::string_view suffix) {
  return std::string(text.ends_with(suffix) ? text.substr(0, text.size() - suffix.size()) : text);
}

std::string SplitCamelCase(std::string_view text) {
  std::string result;
  for (char c : text) {
    // The space stands in for a missing predecessor, so no gap is put before the first letter.
    char last = result.empty() ? ' ' : result.back();
    // Only a capital after a small letter starts a word: "shopWindow" splits at "pW", but
    // "HTMLPage" stays whole.
    if (c >= 'A' && c <= 'Z' && last >= 'a' && last <= 'z') result += ' ';
    result += result.empty() ? ToUpper({&c, 1})[0] : c;
  }
  return std::string(Trim(result));
}

std::string ToPrettyString(int64_t value) { return ReplaceAll(Format("{0:N0}", value), ",", " "); }

std::string ToPrettyString(std::span<const unsigned char> bytes) {
  std::string text;
  // Two digits per byte keep the leading zero: 10 gives "0a".
  for (unsigned char byte : bytes) text += Format("{0:x2}", byte);
  return text;
}

}  // namespace utils
