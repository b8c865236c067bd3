/*
 * Translates between the permission flags and a provider's own words for them, and normalizes
 * viral messages. A subclass has to fill its permission map before Init, which collects from it
 * the flags that Supported tests against.
 */
#include "social_sdk/providers/ProviderControllers.h"

#include "libs/tasks/BrambleTasksUtilities.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

namespace {
template <class Response>
IBrambleTask<Response> NotImplemented() {
  return BrambleTasksUtilities::GetTaskWithError<Response>(NotImplementedError("must be implemented"));
}
}  // namespace

void PermissionProviderController::Init() {
  ProviderController::Init();
  Log::Trace("{0}.Init()", ClassName(*this));
  if (_stringMap)
    for (const auto& [word, permission] : *_stringMap) _supported |= permission;
  else if (_intMap)
    for (const auto& [number, permission] : *_intMap) _supported |= permission;
  else
    Log::Warning("{0}.Init() Nor StringMap neither IntMap is set", ClassName(*this));
}

// A missing word map is tested first, so such a provider gets an empty list even for NONE.
std::optional<std::vector<std::string>> PermissionProviderController::EncodeStringPermissions(
    Permission permissions) const {
  std::vector<std::string> words;
  if (!_stringMap) return words;
  if (permissions == Permission::NONE) return std::nullopt;
  // A word is added only if all of its flags are asked for. With a word for the flags 1 and 2
  // together, asking for 1 leaves it out, and asking for 3 adds it.
  for (const auto& [word, permission] : *_stringMap)
    if ((permissions & permission) == permission) words.push_back(word);
  return words;
}

Permission PermissionProviderController::DecodeStringPermissions(const std::vector<std::string>& list) const {
  Permission permissions = Permission::NONE;
  for (const std::string& word : list)
    if (_stringMap && _stringMap->Contains(word)) permissions |= _stringMap->At(word);
  return permissions;
}

void ViralProviderController::Init() {
  ProviderController::Init();
  Log::Trace("{0}.Init()", ClassName(*this));
}

IBrambleTask<ViralInviteResponse> ViralProviderController::Invite(ViralInviteRequest) {
  return NotImplemented<ViralInviteResponse>();
}
IBrambleTask<ViralStreamResponse> ViralProviderController::Stream(ViralStreamRequest) {
  return NotImplemented<ViralStreamResponse>();
}
IBrambleTask<ViralMessageResponse> ViralProviderController::Message(ViralMessageRequest) {
  return NotImplemented<ViralMessageResponse>();
}

ViralRequestMessage ViralProviderController::NormalizeMessage(ViralRequestMessage message,
                                                              const ViralMessageFeatures& features) {
  // The normalizer is made on first use, because the provider's components can be set after this
  // controller is built. One passed to the constructor is kept. With neither a normalizer nor a
  // serializer, the message comes back unchanged.
  const ProviderComponentsPtr& components = provider().commonComponents();
  if (!_normalizer && components && components->serializer)
    _normalizer = std::make_shared<ViralMessageNormalizer>(components->serializer);
  if (_normalizer) _normalizer->Normalize(message, features);
  return message;
}

}  // namespace social_sdk
