#pragma once

#include "engine/Math.h"
#include "libs/l10n/cultures/Culture.h"

// Helpers for ITagFunctions, which templates can call.
namespace l10n {

bool Approximately(double a, double b);  // within 0.00001
bool HasDecimalPart(double value);

// Replaces white space between words by a single space, and removes it at both ends.
std::string RemoveAllSpaces(std::string_view text);

// Reads a number in the format of `locale`, or else in that of the invariant culture. Returns 0 if the text
// fits neither.
float GetFloat(std::string_view text, Culture locale = {});
// Like GetFloat, but first removes characters such as "$" with ToNumberString.
double ToDouble(std::string_view text, Culture locale = {});
// Keeps the digits, the first point, the first minus, and the "E+" of an exponent: "$1.5E+10" becomes
// "1.5E+10".
std::string ToNumberString(std::string_view text);

// Reads hexadecimal digits, with or without "#". Returns transparent black for any other text.
engine::Color GetColor(std::string_view text);

}  // namespace l10n
