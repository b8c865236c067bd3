#pragma once

#include <algorithm>
#include <optional>
#include <string>
#include <vector>

#include "libs/base/Records.h"

namespace social_sdk {

// The SDK's form of JSON: enumerations are numbers, and reading null doesn't change a member.
inline constexpr JsonStyle SdkJson{.enumsAsNumbers = true, .nullKeeps = true};

// Reads and writes JSON and texts in the form that the SDK's backend uses.
struct Tools {
  // Writes compact JSON, but leaves a text as it is.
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
  // Returns T{} for an empty text and for null.
  template <class T>
  static T JSONDeserialize(std::string_view text) {
    return text.empty() ? T{} : FromJson<T>(text, SdkJson);
  }
  template <class T, std::same_as<Json> Value>
  static T JSONDeserialize(const Value& value) {
    return value.isNull() ? T{} : FromJson<T>(value, SdkJson);
  }
  // Fills the target from the text. Members that the text lacks keep their values, also in nested records.
  template <Record T>
  static void JSONPopulate(std::string_view text, T& target) {
    FillFromJson(target, text, SdkJson);
  }

  static bool JsonHasValues(const Json& value) { return !value.items().empty() || !value.members().empty(); }
  // "Object", "Array", "Integer", "Float", "String", "Boolean" or "Null".
  static std::string_view KindName(const Json& value);
  // Returns a single value without quotes. Null gives an empty text, booleans give "True" and "False".
  static std::string PlainText(const Json& value);

  static std::string Md5Cast(std::string_view text);
  static std::string UrlEncode(std::string_view text);
  // Decodes only valid escapes. All other characters stay as they are, also "+".
  static std::string UrlDecode(std::string_view text);
  static std::string ConvertStrToBase64(std::string_view text, bool urlsafe = false);
  // Reads ordinary and URL-safe Base64. Any other text raises a FormatError.
  static std::string ConvertStrFromBase64(std::string_view text);

  // Whether both lists have the same elements, in any order. Lists with a repeated element never count as
  // equal.
  template <class T>
  static bool ArraysEqual(const std::vector<T>& a, const std::vector<T>& b) {
    return a.size() == b.size() && std::ranges::all_of(a, [&](const T& one) {
             return std::ranges::count(a, one) == 1 && std::ranges::count(b, one) > 0;
           });
  }

  // The order of members doesn't count.
  static bool JSONDeepEquals(const Json& one, const Json& two);
  // If `strict` is false, the number 5 also equals the text "5".
  static bool DeepEquals(const Json& one, const Json& two, bool strict);
  // Whether two objects or two lists are equal. If they aren't, `error` tells the differences.
  static bool JSONDeepCompare(const Json& source, const Json& target, std::string& error,
                              bool strict = false);
  template <class T>
  static bool JSONDeepCompareObjects(const T* source, const T* target, std::string& error) {
    if (!source || !target || source == target) return source == target;
    return JSONDeepCompare(JsonFromObject(*source), JsonFromObject(*target), error, true);
  }
};

}  // namespace social_sdk
