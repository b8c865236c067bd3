#pragma once

#include <array>
#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "libs/base/Enums.h"

namespace base {

// A value for a numbered placeholder. Booleans are written as "True" and "False", enumerations by name. To
// support a type of your own, write a function `std::string TextOf(const T&)` beside it. A TextArg only
// refers to its value, so don't keep it after the call.
class TextArg {
 public:
  template <std::signed_integral T>
  TextArg(T value) : _kind(Kind::whole), _whole(value) {}
  template <std::unsigned_integral T>
  TextArg(T value) : _kind(Kind::natural), _natural(value) {}
  TextArg(double value) : _kind(Kind::real), _real(value) {}
  TextArg(float value);
  TextArg(bool value) : _text(value ? "True" : "False") {}
  TextArg(char value) : _own(1, value), _text(_own) {}
  TextArg(const char* text) : _text(text ? text : "") {}
  TextArg(std::string_view text) : _text(text) {}
  TextArg(const std::string& text) : _text(text) {}
  template <NamedEnum E>
  TextArg(E value) : _kind(Kind::enumeration), _whole(int64_t(value)), _own(NameOf(value)), _text(_own) {}
  template <class T>
    requires requires(const T& value) {
      { TextOf(value) } -> std::convertible_to<std::string>;
    }
  TextArg(const T& value) : _own(TextOf(value)), _text(_own) {}
  template <class T>
    requires std::constructible_from<TextArg, const T&>
  TextArg(const std::optional<T>& value) : TextArg(value ? TextArg(*value) : TextArg("")) {}
  TextArg(const TextArg& other);

  // Appends the value in a placeholder's format ("", "X2", "d2", "N0", "F1", "0.##"). Returns false if the
  // format is unknown.
  bool AppendTo(std::string& text, std::string_view format) const;

 private:
  enum class Kind : uint8_t { text, whole, natural, real, single, enumeration };
  Kind _kind = Kind::text;
  union {
    int64_t _whole = 0;
    uint64_t _natural;
    double _real;
  };
  std::string _own;
  std::string_view _text;
};

std::string FormatArgs(std::string_view pattern, std::span<const TextArg> args);
std::string FormatArgsLoosely(std::string_view pattern, std::span<const TextArg> args);

// Fills numbered placeholders: Format("{0} of {1:N0}, {2,8:X2}, {{braces}}", …). A bad pattern or a missing
// argument raises a FormatError. Use it only for patterns in the source code.
template <class... Args>
std::string Format(std::string_view pattern, const Args&... args) {
  return FormatArgs(pattern, std::array<TextArg, sizeof...(Args)>{TextArg(args)...});
}
// Fills numbered placeholders in patterns from files and servers. Never raises an error: placeholders that
// can't be filled stay in the text.
template <class... Args>
std::string FormatLoosely(std::string_view pattern, const Args&... args) {
  return FormatArgsLoosely(pattern, std::array<TextArg, sizeof...(Args)>{TextArg(args)...});
}

// The shortest text that gives the same number when read, in any device's language: "1.5", "1E+20".
std::string NumberText(double value);
std::string NumberText(float value);

// Reads the whole text as a number. Blanks around it are allowed. Empty if it isn't a number.
template <class T>
std::optional<T> ParseNumber(std::string_view text);

// EqualsIgnoreCase, ToLower and ToUpper change only the letters A to Z.
bool EqualsIgnoreCase(std::string_view a, std::string_view b);
std::string ToLower(std::string_view text);
std::string ToUpper(std::string_view text);
std::string_view Trim(std::string_view text);
// Keeps empty parts: "a,,b" has three parts.
std::vector<std::string> Split(std::string_view text, char separator);
std::string Join(std::span<const std::string> parts, std::string_view separator);
std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to);

// Texts are UTF-8. Use these functions for lengths, positions and hashes that count in UTF-16 units. Invalid
// bytes become U+FFFD.
size_t Utf16Length(std::string_view text);
std::u16string ToUtf16(std::string_view text);
std::string FromUtf16(std::u16string_view text);
// Removes the first character from a text that isn't empty, and returns it.
char32_t TakeCharacter(std::string_view& text);
void AppendCharacter(std::string& text, char32_t character);
// Cuts the text to at most `bytes` without breaking a character. If a character is invalid, cuts before it.
std::string_view CutUtf8(std::string_view text, size_t bytes);

}  // namespace base
