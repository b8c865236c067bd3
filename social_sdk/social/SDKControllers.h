#pragma once

#include "libs/base/Delegate.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/social/Permission.h"
#include "social_sdk/social/ViralRecords.h"

namespace social_sdk {

class IKinswaySDKInner;
class ISocialProviderInner;

// Passes calls on to a controller of the current provider. The game can call it even if that provider doesn't
// support the function.
class SDKController {
 public:
  explicit SDKController(IKinswaySDKInner& sdk);

 protected:
  // Null until a login begins.
  std::shared_ptr<ISocialProviderInner> provider() const;

 private:
  Ref<IKinswaySDKInner> _sdk;
};

// If the provider doesn't support permissions, the answer is NONE.
class PermissionController final : public SDKController {
 public:
  using SDKController::SDKController;

  bool Supported(Permission permissions) const;
  void Has(Delegate<Permission> callback) const;
  void Request(Permission permissions, Delegate<Permission> callback) const;
};

// If the provider can't send a kind of message, the response says so.
class ViralController : public SDKController {
 public:
  static constexpr std::string_view NOT_SUPPORTED_ERROR_MESSAGE = "requests not supported for provider ";
  using SDKController::SDKController;

  IBrambleTask<ViralInviteResponse> SendInvite(ViralInviteRequest request) const;
  IBrambleTask<ViralStreamResponse> SendStream(ViralStreamRequest request) const;
  IBrambleTask<ViralMessageResponse> SendMessage(ViralMessageRequest request) const;
};

}  // namespace social_sdk
