#pragma once

#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/api/ApiRequest.h"
#include "social_sdk/api/IPayloadSerializer.h"

namespace social_sdk {

struct PayloadSerializerSettings {
  std::string userId;  // in decimal digits
};

// Writes short values into the payload text itself. Stores long ones on the backend, and writes their id.
class PayloadSerializer final : public IPayloadSerializer {
 public:
  // `http` and `session` are needed only for values that are stored on the backend.
  explicit PayloadSerializer(Ref<IHttpManager> http = {}, ApiRequestSessionPtr session = nullptr,
                             PayloadSerializerSettings settings = {})
      : _http(std::move(http)), _session(std::move(session)), _settings(std::move(settings)) {}

  PayloadSerializerSettings& settings() { return _settings; }

  // Writes the whole value into the text, even if it is long.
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
  OrderedMap<std::string, IBrambleTask<>> _saves;  // payloads that are being stored, by id
};

}  // namespace social_sdk
