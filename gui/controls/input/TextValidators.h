#pragma once

#include <string>

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

ENUM(ValidationState, int32_t, IsValid = 0, IsEmpty, IsShort)

// The rules for one kind of text that the player writes. All kinds forbid emoji, combining accents, and a
// blank at the beginning. Lengths are in UTF-16 units.
struct BaseTextValidator {
  int minCharacters = 1, maxCharacters = 0;
  bool multiLine = false;
  std::u32string_view forbiddenChars;

  bool IsValidChar(int charIndex, char32_t addedChar) const;
  // Returns the character, or 0 if it is forbidden.
  char32_t ValidateInput(int charIndex, char32_t addedChar) const {
    return IsValidChar(charIndex, addedChar) ? addedChar : 0;
  }
  ValidationState GetValidationState(std::string_view source) const;
  // The text without the blanks at both ends.
  static std::string CropInput(std::string_view source);
};

inline constexpr BaseTextValidator CharacterNameValidator{.maxCharacters = 18};
inline constexpr BaseTextValidator PlayerNameValidator{.maxCharacters = 18, .forbiddenChars = U",\""};
inline constexpr BaseTextValidator GuildNameValidator{.minCharacters = 3, .maxCharacters = 15};
inline constexpr BaseTextValidator SearchValidator{.maxCharacters = 15};
constexpr BaseTextValidator ChatMessageValidator(int maxCharacters) {
  return {.maxCharacters = maxCharacters, .multiLine = true};
}

}  // namespace gui
