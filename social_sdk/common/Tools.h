#pragma once

#include <algorithm>
#include <optional>
#include <string>
#include <vector>

#include "libs/base/Records.h"

namespace social_sdk {

// The SDK's dialect: enumerations are numbers, and a null that is read changes nothing.
inline constexpr JsonStyle SdkJson{.enumsAsNumbers = true, .nullKeeps = true};

// JSON and texts as the SDK's backend wants them.
struct Tools {
  // Compact JSON, but a text stays as it is.
  template <class T>
  static std::string JSONSerialize(const T& value) {
    if constexpr (std::convertible_to<const T&, std::string_view>)
      return std::string(value);
    else
      return ToJson(value, SdkJson);
  }
  template <class T>
  static Json JsonFromObject(const T& value) {
    return Json::Parse(ToJson(value, SdkJson));
  }
  // An empty text and a null give a T as it is made.
  template <class T>
  static T JSONDeserialize(std::string_view text) {
    return text.empty() ? T{} : FromJson<T>(text, SdkJson);
  }
  template <class T, std::same_as<Json> Value>
  static T JSONDeserialize(const Value& value) {
    return value.isNull() ? T{} : FromJson<T>(value, SdkJson);
  }
  // What the text lacks keeps its value; nested records are filled in place.
  template <Record T>
  static void JSONPopulate(std::string_view text, T& target) {
    FillFromJson(target, text, SdkJson);
  }

  static bool JsonHasValues(const Json& value) { return !value.items().empty() || !value.members().empty(); }
  // "Object", "Array", "Integer", "Float", "String", "Boolean" or "Null".
  static std::string_view KindName(const Json& value);
  // A single value without quotes: null is empty, booleans are "True" and "False".
  static std::string PlainText(const Json& value);

  static std::string Md5Cast(std::string_view text);
  static std::string UrlEncode(std::string_view text);
  // What is no escape stays as it stands, and so does "+".
  static std::string UrlDecode(std::string_view text);
  static std::string ConvertStrToBase64(std::string_view text, bool urlsafe = false);
  // Takes both forms; anything else raises a FormatError.
  static std::string ConvertStrFromBase64(std::string_view text);

  // The same elements in any order. A list that repeats one equals nothing.
  template <class T>
  static bool ArraysEqual(const std::vector<T>& a, const std::vector<T>& b) {
    return a.size() == b.size() && std::ranges::all_of(a, [&](const T& one) {
             return std::ranges::count(a, one) == 1 && std::ranges::count(b, one) > 0;
           });
  }

  // The order of members doesn't count.
  static bool JSONDeepEquals(const Json& one, const Json& two);
  // Unless `strict`, a number also equals its text.
  static bool DeepEquals(const Json& one, const Json& two, bool strict);
  // Compares two objects or two lists, and says in `error` how they differ.
  static bool JSONDeepCompare(const Json& source, const Json& target, std::string& error,
                              bool strict = false);
  template <class T>
  static bool JSONDeepCompareObjects(const T* source, const T* target, std::string& error) {
    if (!source || !target || source == target) return source == target;
    return JSONDeepCompare(JsonFromObject(*source), JsonFromObject(*target), error, true);
  }
};

}  // namespace social_sdk
