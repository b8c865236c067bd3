#pragma once

#include "libs/base/Enums.h"

namespace external {

ENUM(PermissionStatus, int32_t, NOT_DETERMINED = 0, RESTRICTED, DENIED, AUTHORIZED)

// Whether the device lets advertisers recognise the player.
class IUniqueAdsIDPermissionBridge {
 public:
  virtual ~IUniqueAdsIDPermissionBridge() = default;
  virtual bool NeedToAskPermission() const = 0;
  virtual void RequestUserPermission() = 0;  // GetAuthorizationTrackingStatus returns the answer
  virtual PermissionStatus GetAuthorizationTrackingStatus() const = 0;
};

}  // namespace external
