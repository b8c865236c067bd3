#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "libs/base/Cancellation.h"
#include "libs/base/Delegate.h"
#include "libs/base/Text.h"
#include "social_sdk/api/Result.h"

namespace social_sdk {

// The result of IPayloadSerializer::Deserialize. If the value is stored on the backend, `result` is empty
// until the backend has answered.
template <class T = Json>
struct PayloadDeserializeResult {
  std::optional<Result<T>> result;
  Delegate<> onReady;  // called when the backend has answered

  bool isReady() const { return result.has_value(); }
};

// Turns the data that go with an invitation, a link or a purchase into a text of limited length.
class IPayloadSerializer : public Tracked {
 public:
  virtual ~IPayloadSerializer() = default;

  // Takes texts, booleans, numbers, JSON and structs with FIELDS. Returns nullopt for null and an empty text.
  template <class T>
  std::optional<std::string> Serialize(const T& input, int32_t maxlen, CancellationToken token = {}) {
    if constexpr (std::same_as<T, bool>)
      return SerializeValue(Format("{0}", input), maxlen, token);
    else if constexpr (std::convertible_to<const T&, Json>)
      return SerializeValue(input, maxlen, token);
    else
      return SerializeValue(Tools::JsonFromObject(input), maxlen, token);
  }

  // Reads a value from a text of Serialize. If the text is invalid, the result is a failure.
  template <class T = Json>
  std::shared_ptr<PayloadDeserializeResult<T>> Deserialize(std::string input, CancellationToken token = {}) {
    auto answer = std::make_shared<PayloadDeserializeResult<T>>();
    auto convert = [answer](const Json& value) {
      bool isWord = std::same_as<T, bool> && value.isText();
      answer->result = Result<T>::SuccessResult(isWord ? FromJson<T>(ToLower(value.AsText()))
                                                       : Tools::JSONDeserialize<T>(value));
    };
    auto finish = [answer](std::optional<std::string> error) {
      if (error) answer->result = Result<T>::ErrorResult(*error);
      std::exchange(answer->onReady, {})();
    };
    DeserializeValue(std::move(input), token, {convert, finish});
    return answer;
  }

 protected:
  struct Reader {
    std::function<void(const Json&)> convert;  // raises an error if the value isn't of the requested type
    std::function<void(std::optional<std::string> error)> finish;
  };
  virtual std::optional<std::string> SerializeValue(const Json& input, int32_t maxlen,
                                                    CancellationToken token) = 0;
  virtual void DeserializeValue(std::string input, CancellationToken token, Reader reader) = 0;
};

}  // namespace social_sdk
