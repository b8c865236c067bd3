#pragma once

#include "libs/base/Records.h"
#include "libs/utils/LexicName.h"

namespace utils {

class SerializationException : public Error {
 public:
  using Error::Error;
};

// Reads and writes JSON. Serialize and DeserializeBytes are meant for files: they report every failure as a
// SerializationException with the cause inside. The exception's message contains the whole input of
// DeserializeBytes, so don't use that function for secrets.
class JsonSerializer {
 public:
  explicit JsonSerializer(bool prettyFormatting = true, JsonStyle style = GameJson)
      : _indent(prettyFormatting ? 2 : 0), _style(style) {}

  // Takes a record, or a list or map of records.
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
  // Members that are missing in `data` keep their values.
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

// The value at a path such as "a.b[2]", or a JSON null if there is none.
const Json& SelectToken(const Json& token [[clang::lifetimebound]], std::string_view path);
template <class T>
T ValueOrDefault(const Json& token, std::string_view path = {}, T defaultValue = {}) {
  const Json& found = SelectToken(token, path);
  return found.isNull() ? defaultValue : FromJson<T>(found);
}

// Reads true, 1 and "1" as true, and all other values as false. Use it for a member of a record:
// `With(BoolConverter, flag)`.
extern const Codec BoolConverter;

}  // namespace utils
