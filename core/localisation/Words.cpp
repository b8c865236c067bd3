/*
 * Finds the word at the beginning of a text by decoding one character after another until one
 * isn't part of a word. Beyond ASCII, a character counts as part of a word unless it is listed in
 * Signs.
 */
#include "core/localisation/Words.h"

#include <algorithm>
#include <utility>

#include "libs/base/Text.h"

namespace localisation {
namespace {

// Ranges of spaces, punctuation and symbols beyond ASCII that occur in the game's languages.
constexpr std::pair<char32_t, char32_t> Signs[] = {
    {0x80, 0xA9},     {0xAB, 0xB4},     {0xB6, 0xB9},      {0xBB, 0xBF},     {0xD7, 0xD7},
    {0xF7, 0xF7},     {0x2000, 0x2BFF}, {0x2E00, 0x3004},  {0x3007, 0x3030}, {0x30FB, 0x30FB},
    {0x3200, 0x33FF}, {0xE000, 0xF8FF}, {0xFE10, 0xFE6F},  {0xFEFF, 0xFF0F}, {0xFF1A, 0xFF20},
    {0xFF3B, 0xFF3E}, {0xFF5B, 0xFF65}, {0xFFE0, 0x10FFFF}};

bool IsWordCharacter(char32_t c) {
  if (c < 0x80) return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || c == '_';
  return std::ranges::none_of(Signs, [c](auto range) { return c >= range.first && c <= range.second; });
}

}  // namespace

std::string_view LeadingWord(std::string_view text) {
  size_t size = 0;
  // TakeCharacter also removes the character that ends the word from rest, so size is updated only
  // after a word character: "ab-c" gives 2.
  for (std::string_view rest = text; !rest.empty() && IsWordCharacter(TakeCharacter(rest));)
    size = text.size() - rest.size();
  return text.substr(0, size);
}

}  // namespace localisation
