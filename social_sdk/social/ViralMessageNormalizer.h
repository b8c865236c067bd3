#pragma once

#include "social_sdk/api/IPayloadSerializer.h"
#include "social_sdk/social/ViralRecords.h"

namespace social_sdk {

// Shortens a message to what the login provider allows.
class IViralMessageNormalizer {
 public:
  virtual ~IViralMessageNormalizer() = default;
  virtual void Normalize(ViralRequestMessage& request, const ViralMessageFeatures& features) = 0;
};

class ViralMessageNormalizer final : public IViralMessageNormalizer {
 public:
  explicit ViralMessageNormalizer(std::shared_ptr<IPayloadSerializer> serializer)
      : _serializer(std::move(serializer)) {}
  void Normalize(ViralRequestMessage& request, const ViralMessageFeatures& features) override;

  // Shortens a text that is too long, and ends it with "...". Counts UTF-16 units; a limit below 1 means no
  // limit.
  static std::optional<std::string> Truncate(std::optional<std::string> text, int32_t maxChars);
  static std::string RequestToString(const ViralRequestMessage& request);

 private:
  std::shared_ptr<IPayloadSerializer> _serializer;
};

}  // namespace social_sdk
