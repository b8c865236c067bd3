#pragma once

#include "libs/base/Delegate.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/social/Permission.h"
#include "social_sdk/social/ViralRecords.h"

namespace social_sdk {

class IKinswaySDKInner;
class ISocialProviderInner;

// Stands before a controller of the current provider, so that the game can call it whatever that provider can
// do.
class SDKController {
 public:
  explicit SDKController(IKinswaySDKInner& sdk);

 protected:
  // Null while nobody is logged in.
  std::shared_ptr<ISocialProviderInner> provider() const;

 private:
  Ref<IKinswaySDKInner> _sdk;
};

// Where there are no permissions, the answer is NONE.
class PermissionController final : public SDKController {
 public:
  using SDKController::SDKController;

  bool Supported(Permission permissions) const;
  void Has(Delegate<Permission> callback) const;
  void Request(Permission permissions, Delegate<Permission> callback) const;
};

// Where a kind of message can't be sent, the response says so.
class ViralController : public SDKController {
 public:
  static constexpr std::string_view NOT_SUPPORTED_ERROR_MESSAGE = "requests not supported for provider ";
  using SDKController::SDKController;

  IBrambleTask<ViralInviteResponse> SendInvite(ViralInviteRequest request) const;
  IBrambleTask<ViralStreamResponse> SendStream(ViralStreamRequest request) const;
  IBrambleTask<ViralMessageResponse> SendMessage(ViralMessageRequest request) const;
};

}  // namespace social_sdk
