#pragma once

#include <cmath>
#include <span>
#include <string>

#include "libs/base/Clock.h"
#include "libs/base/Errors.h"
#include "libs/base/Text.h"

namespace utils {

// ---- checking arguments: these return the argument, or raise an error if it is missing

template <class T>
T&& CheckArgumentForNull(T&& object, std::string memberName) {
  if (!object) throw ArgumentMissingError(std::move(memberName));
  return std::forward<T>(object);
}
inline const std::string& ValidateEmptyString(const std::string& text, std::string memberName) {
  if (text.empty()) throw ArgumentMissingError(std::move(memberName));
  return text;
}
template <class Collection>
const Collection& ValidateCollection(const Collection& collection, std::string name) {
  for (const auto& element : collection)
    if (!element) throw ArgumentError("One of element is null", std::move(name));
  return collection;
}

template <class Function, class... Args>
void Dispatch(const Function& action, Args&&... args) {
  if (action) action(std::forward<Args>(args)...);
}

// ---- dates as Unix time

inline int64_t ToUnixTimestampMilliseconds(const DateTime& date) {
  return int64_t(std::llround(date.ToUnix() * 1000));
}
inline int64_t ToUnixTimestamp(const DateTime& date) { return int64_t(std::floor(date.ToUnix())); }
inline double ToDoubleUnixTimestamp(const DateTime& date) { return std::floor(date.ToUnix()); }
inline DateTime FromUnixTimestamp(double seconds) { return DateTime::FromUnix(seconds); }
inline DateTime FromUnixTimestampMilliseconds(int64_t time) {
  return DateTime::FromUnix(double(time) / 1000);
}

// ---- masks

template <class Mask>
constexpr bool CheckContainsInMask(Mask mask, Mask value) {
  return (mask & value) == value;
}
template <class Mask>
constexpr bool CheckMasksIntersection(Mask a, Mask b) {
  return (a & b) != Mask(0);
}

// ---- texts

// Cuts the text to `maxSizeInBytes`, without breaking a character.
inline std::string ValidateStringForUtf8(std::string_view text, size_t maxSizeInBytes) {
  return std::string(CutUtf8(text, maxSizeInBytes));
}

inline bool IsBlank(std::string_view text) { return Trim(text).empty(); }
bool ContainsIgnoreCase(std::string_view text, std::string_view part);
// Remove a prefix or suffix once, if the text has it.
std::string TrimStart(std::string_view text, std::string_view prefix);
std::string TrimEnd(std::string_view text, std::string_view suffix);
// Turns "shopWindow" into "Shop Window".
std::string SplitCamelCase(std::string_view text);

std::string ToPrettyString(int64_t value);                         // "1 234 567"
std::string ToPrettyString(std::span<const unsigned char> bytes);  // "0aff"

}  // namespace utils
