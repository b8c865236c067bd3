#pragma once

#include "engine/Math.h"
#include "libs/l10n/cultures/Culture.h"

// Helpers for writing tag functions.
namespace l10n {

bool Approximately(double a, double b);  // within 0.00001
bool HasDecimalPart(double value);

// Replaces each run of white space by one space, and removes it at both ends.
std::string RemoveAllSpaces(std::string_view text);

// Reads a number as it is written in this culture, or else in the invariant one. Returns 0 if neither fits.
float GetFloat(std::string_view text, Culture locale = {});
// Like GetFloat, but first drops all characters that ToNumberString drops.
double ToDouble(std::string_view text, Culture locale = {});
// The digits of a text, with its first point, its first minus and an exponent "E+" at its end.
std::string ToNumberString(std::string_view text);

// Reads hexadecimal digits, with or without "#"; all four channels are 0 for anything else.
engine::Color GetColor(std::string_view text);

}  // namespace l10n
