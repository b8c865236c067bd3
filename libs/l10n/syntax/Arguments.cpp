/*
 * Converts template values to text or numbers, and lets functions read operands by index with a
 * default for missing ones. The locale matters only for writing a double and for parsing a text.
 */
#include "libs/l10n/syntax/Arguments.h"

namespace l10n {

// Goes through the text because widening directly would keep the float's rounding error. The
// widened number is only the fallback if parsing fails.
ArgumentValue::ArgumentValue(float number)
    : _value(ParseNumber<double>(NumberText(number)).value_or(number)) {}

std::string ArgumentValue::ToText(Culture locale) const {
  if (const double* number = std::get_if<double>(&_value)) return locale.TextOfNumber(*number);
  return text() ? *text() : std::visit([](const auto& value) { return Format("{0}", value); }, _value);
}

std::optional<double> ArgumentValue::ToNumber(Culture locale) const {
  if (text()) return locale.Parse(*text(), NumberStyles::grouped);
  if (const bool* flag = std::get_if<bool>(&_value)) return *flag ? 1 : 0;
  if (const int64_t* whole = std::get_if<int64_t>(&_value)) return double(*whole);
  return std::get<double>(_value);
}

std::string FunctionArgs::GetText(size_t index, std::string_view defaultValue) const {
  return index < operands.size() ? operands[index].ToText(Locale) : std::string(defaultValue);
}

double FunctionArgs::GetNumber(size_t index, double defaultValue) const {
  return index < operands.size() ? operands[index].ToNumber(Locale).value_or(defaultValue) : defaultValue;
}

}  // namespace l10n
