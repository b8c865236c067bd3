#include "social_sdk/common/Tools.h"

#include <charconv>
#include <cmath>

#include "engine/device/Digests.h"
#include "libs/base/Base64.h"
#include "libs/base/Text.h"
#include "libs/http/Uri.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

namespace {

std::string DifferencesOfLists(const Json& source, const Json& target, std::string_view name, bool strict);

std::string DifferencesOfObjects(const Json& expected, const Json& actual, bool strict) {
  std::string found;
  std::vector<std::string> remaining;
  for (const auto& [key, value] : actual.members()) remaining.push_back(key);
  for (const auto& [key, value] : expected.members()) {
    const Json* other = actual.members().Find(key);
    if (!other) {
      found += Format(
          value.isObject() || value.isArray() ? "Key {0} not found\n" : "Value not found for a key {0}\n",
          key);
      continue;
    }
    if (value.isArray() && !other->isArray()) {
      found += Format("Value with key {0} should be of type Array, but it is {1} instead\n", key,
                      Tools::KindName(*other));
      continue;
    }
    std::erase(remaining, key);
    if (value.isArray())
      found += DifferencesOfLists(value, *other, key, strict);
    else if (value.isObject())
      found += other->isObject() ? DifferencesOfObjects(value, *other, strict)
                                 : Format("Key {0} is not an object in target\n", key);
    else if (!Tools::DeepEquals(value, *other, strict))
      found += Format("Key {0}: {1} {2} != {3} {4}\n", key, Tools::KindName(value), Tools::PlainText(value),
                      Tools::KindName(*other), Tools::PlainText(*other));
  }
  if (!remaining.empty())
    found += "The following keys are not present in the source:\n" + Join(remaining, ", ") + "\n";
  return found;
}

std::string DifferencesOfLists(const Json& source, const Json& target, std::string_view name, bool strict) {
  if (source.items().size() != target.items().size())
    return Format("Target array's count = {0}, but source array's = {1}'", target.items().size(),
                  source.items().size());
  std::string found;
  for (size_t i = 0; i < source.items().size(); ++i) {
    const Json &one = source[i], &other = target[i];
    if (one.isObject() && other.isObject())
      found += DifferencesOfObjects(one, other, strict);
    else if (one.isArray() && other.isArray())
      found += DifferencesOfLists(one, other, "", strict);
    else if (!Tools::DeepEquals(one, other, strict))
      found += Format(name.empty() ? "Index {1}: {2} != {3}\n" : "Key {0}[{1}]: {2} != {3}\n", name, i,
                      Tools::PlainText(one), Tools::PlainText(other));
  }
  return found;
}

bool IsTextOfReal(const Json& text, const Json& real) {
  if (!text.isText() || real.kind() != JsonKind::real) return false;
  std::optional<float> parsed = ParseNumber<float>(ReplaceAll(text.AsText(), ",", ""));
  return parsed && std::abs(float(real.AsReal()) - *parsed) < 1e-7;
}

}  // namespace

std::string_view Tools::KindName(const Json& value) {
  constexpr std::string_view names[] = {"Null", "Boolean", "Integer", "Float", "String", "Array", "Object"};
  return names[size_t(value.kind())];
}

std::string Tools::PlainText(const Json& value) {
  switch (value.kind()) {
    case JsonKind::null:
      return {};
    case JsonKind::boolean:
      return value.AsBool() ? "True" : "False";
    case JsonKind::real:
      return NumberText(value.AsReal());
    case JsonKind::text:
      return value.AsText();
    default:
      return value.ToText();
  }
}

std::string Tools::Md5Cast(std::string_view text) { return Md5(text); }
std::string Tools::UrlEncode(std::string_view text) { return http::PercentEncode(text); }

std::string Tools::UrlDecode(std::string_view text) {
  std::string plain;
  while (!text.empty()) {
    uint8_t byte = 0;
    bool escaped = text.size() >= 3 && text[0] == '%' &&
                   std::from_chars(text.data() + 1, text.data() + 3, byte, 16).ptr == text.data() + 3;
    plain += escaped ? char(byte) : text[0];
    text.remove_prefix(escaped ? 3 : 1);
  }
  return plain;
}

std::string Tools::ConvertStrToBase64(std::string_view text, bool urlsafe) {
  return urlsafe ? ToBase64Url(text) : ToBase64(text);
}

std::string Tools::ConvertStrFromBase64(std::string_view text) {
  if (std::optional<std::string> bytes = FromBase64(text)) return std::move(*bytes);
  throw FormatError("The text is not Base64");
}

bool Tools::JSONDeepEquals(const Json& one, const Json& two) {
  if (one.isArray() && two.isArray()) return std::ranges::equal(one.items(), two.items(), JSONDeepEquals);
  if (!one.isObject() || !two.isObject()) return one == two;
  return one.members().size() == two.members().size() &&
         std::ranges::all_of(one.members(), [&](const auto& member) {
           const Json* other = two.members().Find(member.key);
           return other && JSONDeepEquals(member.value, *other);
         });
}

bool Tools::DeepEquals(const Json& one, const Json& two, bool strict) {
  if (JSONDeepEquals(one, two)) return true;
  return !strict && (PlainText(one) == PlainText(two) || IsTextOfReal(one, two) || IsTextOfReal(two, one));
}

bool Tools::JSONDeepCompare(const Json& source, const Json& target, std::string& error, bool strict) {
  if (source.isNull()) {
    error = target.isNull() ? "" : "Source is null, but target is not";
  } else if (target.isNull()) {
    error = "Target is null, but source is not";
  } else if (source.isObject() && target.isObject()) {
    error = DifferencesOfObjects(source, target, strict);
  } else if (source.isArray() && target.isArray()) {
    error = DifferencesOfLists(source, target, "", strict);
  } else {
    Log::Error("Current objects' types are not supported by compare method");
    return false;
  }
  return error.empty();
}

}  // namespace social_sdk
