#pragma once

#include "libs/base/Records.h"
#include "libs/utils/LexicName.h"

namespace utils {

class SerializationException : public Error {
 public:
  using Error::Error;
};

// Reads and writes JSON in one style. Serialize and DeserializeBytes are for files. They report every failure
// as a SerializationException with the cause inside. DeserializeBytes quotes its input in the message, so
// don't use it for secrets.
class JsonSerializer {
 public:
  explicit JsonSerializer(bool prettyFormatting = true, JsonStyle style = GameJson)
      : _indent(prettyFormatting ? 2 : 0), _style(style) {}

  // Takes records, and lists and maps of them.
  template <class T>
  std::string SerializeString(const T& value) const {
    return ToJson(value, _style, _indent);
  }
  template <class T>
  T Deserialize(std::string_view data) const {
    return FromJson<T>(data, _style);
  }
  template <class T>
  std::string Serialize(const T& value) const {
    return Wrapped([&] { return SerializeString(value); },
                   [] { return Format("Failed to serialize {0}", LexicName<T>()); });
  }
  template <class T>
  T DeserializeBytes(std::string_view data) const {
    return Wrapped(
        [&] { return Deserialize<T>(data); },
        [&] { return Format("Failed to deserialize {0} to object of type {1}", data, LexicName<T>()); });
  }
  // Members that the text lacks keep their values.
  template <Record T>
  void Populate(std::string_view data, T& record) const {
    FillFromJson(record, data, _style);
  }

 private:
  template <class Work, class Message>
  static auto Wrapped(Work work, Message message) {
    try {
      return work();
    } catch (const Error&) {
      throw SerializationException(message(), ErrorPtr::Current());
    }
  }

  int _indent;
  JsonStyle _style;
};

// True for null, and for an array, object or text without content.
inline bool IsNullOrEmpty(const Json& token) {
  return token.isNull() || (token.isArray() && token.items().empty()) ||
         (token.isObject() && token.members().empty()) || (token.isText() && token.AsText().empty());
}

// The value at a path such as "a.b[2]", or null if there is none.
const Json& SelectToken(const Json& token [[clang::lifetimebound]], std::string_view path);
template <class T>
T ValueOrDefault(const Json& token, std::string_view path = {}, T defaultValue = {}) {
  const Json& found = SelectToken(token, path);
  return found.isNull() ? defaultValue : FromJson<T>(found);
}

// Reads a bool that a server may write as 1 or "1": With(BoolConverter, flag). All other values but true are
// false.
extern const Codec BoolConverter;

}  // namespace utils
