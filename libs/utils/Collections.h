#pragma once

#include <iterator>
#include <span>

#include "libs/base/OrderedMap.h"
#include "libs/base/Random.h"

namespace utils {

// Any element with the same chance, or a default value when there is none.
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

// The value under a key, or a default value when the key is missing.
template <class Key, class Value>
Value GetValue(const OrderedMap<Key, Value>& dictionary, typename OrderedMap<Key, Value>::Wanted key) {
  const Value* value = dictionary.Find(key);
  return value ? *value : Value();
}

}  // namespace utils
