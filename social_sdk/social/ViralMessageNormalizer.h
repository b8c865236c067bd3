#pragma once

#include "social_sdk/api/IPayloadSerializer.h"
#include "social_sdk/social/ViralRecords.h"

namespace social_sdk {

// Cuts a message to what a provider takes.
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

  // Ends a text that is too long with "...". It counts in UTF-16 units; a limit below 1 is none.
  static std::optional<std::string> Truncate(std::optional<std::string> text, int32_t maxChars);
  static std::string RequestToString(const ViralRequestMessage& request);

 private:
  std::shared_ptr<IPayloadSerializer> _serializer;
};

}  // namespace social_sdk
