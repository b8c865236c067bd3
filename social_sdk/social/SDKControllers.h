#pragma once

#include "libs/base/Delegate.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/social/Permission.h"
#include "social_sdk/social/ViralRecords.h"

namespace social_sdk {

class IKinswaySDKInner;
class ISocialProviderInner;

// Passes the game's calls on to a controller of the current login provider.
class SDKController {
 public:
  explicit SDKController(IKinswaySDKInner& sdk);

 protected:
  // Null until a login begins.
  std::shared_ptr<ISocialProviderInner> provider() const;

 private:
  Ref<IKinswaySDKInner> _sdk;
};

// Asks the login provider for permissions. If it doesn't support them, the answer is NONE.
class PermissionController final : public SDKController {
 public:
  using SDKController::SDKController;

  bool Supported(Permission permissions) const;
  void Has(Delegate<Permission> callback) const;
  void Request(Permission permissions, Delegate<Permission> callback) const;
};

// Sends messages through the login provider. If it doesn't support them, the response has an error.
class ViralController : public SDKController {
 public:
  static constexpr std::string_view NOT_SUPPORTED_ERROR_MESSAGE = "requests not supported for provider ";
  using SDKController::SDKController;

  IBrambleTask<ViralInviteResponse> SendInvite(ViralInviteRequest request) const;
  IBrambleTask<ViralStreamResponse> SendStream(ViralStreamRequest request) const;
  IBrambleTask<ViralMessageResponse> SendMessage(ViralMessageRequest request) const;
};

}  // namespace social_sdk
