#pragma once

#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/api/ApiRequest.h"
#include "social_sdk/api/IPayloadSerializer.h"

namespace social_sdk {

struct PayloadSerializerSettings {
  std::string userId;  // in decimal digits
};

// A short value travels inside its text; a long one is stored on the backend, and only its id travels.
class PayloadSerializer final : public IPayloadSerializer {
 public:
  // Without a backend it serves only the values that travel inside.
  explicit PayloadSerializer(Ref<IHttpManager> http = {}, ApiRequestSessionPtr session = nullptr,
                             PayloadSerializerSettings settings = {})
      : _http(std::move(http)), _session(std::move(session)), _settings(std::move(settings)) {}

  PayloadSerializerSettings& settings() { return _settings; }

  // However long it gets.
  template <class T>
  static std::optional<std::string> SerizalizeInPlace(const T& input) {
    return PayloadSerializer().Serialize(input, INT32_MAX);
  }

 private:
  std::optional<std::string> SerializeValue(const Json& input, int32_t maxlen,
                                            CancellationToken token) override;
  void DeserializeValue(std::string input, CancellationToken token, Reader reader) override;
  std::string NewId() const;
  IBrambleTask<> Save(std::string id, std::string body, CancellationToken token);
  IBrambleTask<> Fetch(std::string input, CancellationToken token, Reader reader);

  Ref<IHttpManager> _http;
  ApiRequestSessionPtr _session;
  PayloadSerializerSettings _settings;
  OrderedMap<std::string, IBrambleTask<>> _saves;  // by id, until the backend has answered
};

}  // namespace social_sdk
