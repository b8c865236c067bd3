#pragma once

#include <concepts>
#include <span>
#include <variant>

#include "libs/base/OrderedMap.h"
#include "libs/base/Text.h"
#include "libs/l10n/cultures/Culture.h"

namespace l10n {

// A value that is given to a template, or to one of its functions: a text, a flag or a number.
class ArgumentValue {
 public:
  ArgumentValue() = default;
  ArgumentValue(std::string text) : _value(std::move(text)) {}
  ArgumentValue(std::string_view text) : _value(std::string(text)) {}
  ArgumentValue(const char* text) : _value(std::string(text)) {}
  ArgumentValue(bool flag) : _value(flag) {}
  ArgumentValue(std::integral auto number) : _value(int64_t(number)) {}
  ArgumentValue(double number) : _value(number) {}
  ArgumentValue(float number);  // 0.1f becomes 0.1, not 0.10000000149
  // A value of any other type is converted to text.
  template <class T>
    requires(!std::is_arithmetic_v<T> && !std::convertible_to<T, std::string_view> &&
             std::constructible_from<TextArg, const T&>)
  ArgumentValue(const T& value) : _value(Format("{0}", value)) {}

  const std::string* text() const { return std::get_if<std::string>(&_value); }  // null for any other type
  std::string ToText(Culture locale) const;
  std::optional<double> ToNumber(Culture locale) const;

 private:
  std::variant<std::string, bool, int64_t, double> _value;
};

using NamedArguments = OrderedMap<std::string, ArgumentValue>;

// The values for one template. Single values and the values in lists are named "1", "2", …; the values in a
// map are named by their keys. Of two values with the same name, the later one is used.
//
//   ArgumentValuesStorage::Of(5, NamedArguments{{"name", "Ada"}})
class ArgumentValuesStorage {
 public:
  template <class... Values>
  static ArgumentValuesStorage Of(const Values&... values) {
    ArgumentValuesStorage storage;
    (storage.Add(values), ...);
    return storage;
  }

  bool empty() const { return _namedArguments.empty(); }
  const NamedArguments& namedArguments() const { return _namedArguments; }

 private:
  void Add(ArgumentValue value) { _namedArguments.Set(std::to_string(++_position), std::move(value)); }
  template <class T>
  void Add(const std::vector<T>& list) {
    for (const auto& value : list) Add(value);
  }
  template <class Key, class T>
  void Add(const OrderedMap<Key, T>& map) {
    for (const auto& [key, value] : map) _namedArguments.Set(Format("{0}", key), value);
  }

  NamedArguments _namedArguments;
  int32_t _position = 0;
};

// What an ITagFunction is called with.
struct FunctionArgs {
  std::span<const ArgumentValue> operands;
  const ArgumentValuesStorage& OriginalArgs;  // all values that the template was given
  Culture Locale;                             // the text's locale, which need not be the active one

  // Return the default if the operand is missing, GetNumber also if it isn't a number.
  std::string GetText(size_t index, std::string_view defaultValue = {}) const;
  double GetNumber(size_t index, double defaultValue = 0) const;
};

}  // namespace l10n
