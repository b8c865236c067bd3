#pragma once

#include <cmath>
#include <iterator>
#include <limits>
#include <span>

#include "libs/base/OrderedMap.h"
#include "libs/base/Random.h"
#include "libs/base/Text.h"

namespace utils {

// A random element, each with the same chance. A default value if there are no elements.
template <class Source>
auto GetRandomElement(const Source& source) {
  using Element = std::iter_value_t<decltype(std::begin(source))>;
  auto count = int32_t(std::size(source));
  return count == 0 ? Element() : Element(*std::next(std::begin(source), Chance().Range(0, count)));
}

template <class List>
void Shuffle(List& list) {
  Chance().Shuffle(std::span(list));
}

// The value under a key, or a default value if the key is missing.
template <class Key, class Value>
Value GetValue(const OrderedMap<Key, Value>& dictionary, typename OrderedMap<Key, Value>::Wanted key) {
  const Value* value = dictionary.Find(key);
  return value ? *value : Value();
}

// ---- texts for logs

// Joins the elements to a text such as "1; 2; 3".
template <class Source>
std::string ShowAsString(const Source& source, std::string_view separator, std::string_view begin = {},
                         std::string_view end = {}) {
  std::vector<std::string> parts;
  for (const auto& element : source) parts.push_back(Format("{0}", element));
  return std::string(begin) + Join(parts, separator) + std::string(end);
}

// For example "[1,2,3]".
template <class Source>
std::string ShowAsString(const Source& source) {
  return ShowAsString(source, ",", "[", "]");
}

// For example "[('a', '1'), ('b', '2')]".
template <class Key, class Value>
std::string ToPrettyString(const OrderedMap<Key, Value>& source) {
  std::vector<std::string> parts;
  for (const auto& [key, value] : source) parts.push_back(Format("('{0}', '{1}')", key, value));
  return ShowAsString(parts, ", ", "[", "]");
}

// ---- calculations with maps

template <class Key, class Value>
Value ValuesSum(const OrderedMap<Key, Value>& dictionary) {
  Value sum = 0;
  for (const auto& entry : dictionary) sum += entry.value;
  return sum;
}

// Whether two maps have the same keys, in any order, with values that differ by no more than `epsilon`.
template <class Key, class Value>
bool EqualValues(const OrderedMap<Key, Value>& a, const OrderedMap<Key, Value>& b, Value epsilon = 0) {
  if (a.size() != b.size()) return false;
  for (const auto& [key, value] : a) {
    const Value* other = b.Find(key);
    if (!other || (value > *other ? value - *other : *other - value) > epsilon) return false;
  }
  return true;
}

template <class Key, class Value>
void AddValues(OrderedMap<Key, Value>& sum, const OrderedMap<Key, Value>& added) {
  for (const auto& [key, value] : added) sum[key] += value;
}

// Subtracts the values key by key. A key that `minuend` lacks counts as `defaultValue`, or raises a
// KeyNotFoundError without one. `removeKeyIfZero` removes each key whose value becomes 0.
template <class Key, class Value>
void SubtractValues(OrderedMap<Key, Value>& minuend, const OrderedMap<Key, Value>& subtrahend,
                    std::optional<Value> defaultValue = {}, bool removeKeyIfZero = false) {
  for (const auto& [key, value] : subtrahend) {
    if (defaultValue) minuend.TryAdd(key, *defaultValue);
    if ((minuend.At(key) -= value) == 0 && removeKeyIfZero) minuend.Remove(key);
  }
}

}  // namespace utils
