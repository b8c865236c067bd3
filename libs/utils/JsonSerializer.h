#pragma once

#include "libs/base/Records.h"
#include "libs/utils/LexicName.h"

namespace utils {

class SerializationException : public Error {
 public:
  using Error::Error;
};

// Reads and writes JSON in one style and reports every failure as a SerializationException with the cause
// inside. Without that wish ToJson and FromJson are shorter.
class JsonSerializer {
 public:
  explicit JsonSerializer(bool prettyFormatting = true, JsonStyle style = GameJson)
      : _indent(prettyFormatting ? 2 : 0), _style(style) {}

  // Of records, and of lists and maps of them.
  template <class T>
  std::string Serialize(const T& value) const {
    return Wrapped(
        [&] {
          std::string text;
          JsonWriter out(text, _indent);
          const Codec& codec = CodecOf<T>();
          codec.write(codec, &value, out, _style);
          return text;
        },
        [] { return Format("Failed to serialize {0}", LexicName<T>()); });
  }
  template <class T>
  T Deserialize(std::string_view data) const {
    return Wrapped(
        [&] { return FromJson<T>(data, _style); },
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

// Null, or an array, object or text without content.
inline bool IsNullOrEmpty(const Json& token) {
  return token.isNull() || (token.isArray() && token.items().empty()) ||
         (token.isObject() && token.members().empty()) || (token.isText() && token.AsText().empty());
}

}  // namespace utils
