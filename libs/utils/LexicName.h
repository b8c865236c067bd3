/*
 * Builds readable type names at compile-time dispatch: lists and dictionaries put the names of
 * their element types inside their own, and other types end the recursion.
 */
#pragma once

#include <concepts>
#include <string>
#include <vector>

#include "libs/base/OrderedMap.h"
#include "libs/base/TypeNames.h"

namespace utils {

// A type's readable name for messages: "List<int>", "Dictionary<string, LogLevel>".
template <class T>
struct LexicNameOf {
  static std::string Get() {
    static constexpr const char* wholeNumbers[2][4] = {{"byte", "ushort", "uint", "ulong"},
                                                       {"sbyte", "short", "int", "long"}};
    // The size picks the column: 1, 2 and 4 bytes halve to 0, 1 and 2, but 8 would give 4, past
    // the row's end, so it is mapped to 3. bool and char are integral too and are kept out to get
    // their own names.
    if constexpr (std::integral<T> && !std::same_as<T, bool> && !std::same_as<T, char>)
      return wholeNumbers[std::signed_integral<T>][sizeof(T) == 8 ? 3 : sizeof(T) / 2];
    else
      return std::string(NameOfType<T>());
  }
};
template <>
struct LexicNameOf<std::string> {
  static std::string Get() { return "string"; }
};
template <class T>
struct LexicNameOf<std::vector<T>> {
  static std::string Get() { return "List<" + LexicNameOf<T>::Get() + ">"; }
};
template <class Key, class Value>
struct LexicNameOf<OrderedMap<Key, Value>> {
  static std::string Get() {
    return "Dictionary<" + LexicNameOf<Key>::Get() + ", " + LexicNameOf<Value>::Get() + ">";
  }
};

template <class T>
std::string LexicName() {
  return LexicNameOf<T>::Get();
}

}  // namespace utils
