#include "social_sdk/social/ViralMessageNormalizer.h"

#include "social_sdk/common/Log.h"

namespace social_sdk {

void ViralMessageNormalizer::Normalize(ViralRequestMessage& request, const ViralMessageFeatures& features) {
  Log::Trace("Serializing request:\n{0}\nWith features:\n{1}", request, features);
  request.title = Truncate(request.title, features.maxTitle);
  request.text = Truncate(request.text, features.maxText);

  // Attachments and links without a payload get that of the message, which must then fit them, too.
  int32_t sharedLimit = features.maxPayload;
  std::vector<ViralPayload*> borrowers;
  auto fit = [&](auto& parts, const auto& limits, auto text, int32_t maxText) {
    if (std::ssize(parts) > limits.maxCount) parts.resize(size_t(std::max(limits.maxCount, 0)));
    for (auto& part : parts) {
      part.*text = Truncate(part.*text, maxText);
      if (limits.maxPayload < 1) continue;
      if (part.payload.isNull())
        borrowers.push_back(&part);
      else
        part.serializedPayload = _serializer->Serialize(part.payload, limits.maxPayload);
      if (part.serializedPayload.value_or("").empty()) sharedLimit = std::min(sharedLimit, limits.maxPayload);
    }
  };
  fit(request.attachments, features.attachment, &ViralRequestAttachment::caption,
      features.attachment.maxCaption);
  fit(request.links, features.link, &ViralRequestLink::text, features.link.maxText);

  if (!request.payload.isNull() && features.maxPayload > 0) {
    request.serializedPayload = _serializer->Serialize(request.payload, sharedLimit);
    for (ViralPayload* borrower : borrowers) *borrower = request;
  }
  Log::Trace("Result of normalization:\n" + WithoutSecrets(RequestToString(request)));
}

std::optional<std::string> ViralMessageNormalizer::Truncate(std::optional<std::string> text,
                                                            int32_t maxChars) {
  if (!text || maxChars < 1 || size_t(maxChars) >= Utf16Length(*text)) return text;
  if (maxChars < 3) return "";
  std::u16string kept = ToUtf16(*text).substr(0, size_t(maxChars - 3));
  if (!kept.empty() && (kept.back() & 0xFC00) == 0xD800) kept.pop_back();  // half of a surrogate pair
  return FromUtf16(kept) + "...";
}

std::string ViralMessageNormalizer::RequestToString(const ViralRequestMessage& request) {
  return Tools::JSONSerialize(request) + "\nSerialized Payload:\n" + request.serializedPayload.value_or("");
}

}  // namespace social_sdk
