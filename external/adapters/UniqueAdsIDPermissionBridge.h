#pragma once

#include "external/IUniqueAdsIDPermissionBridge.h"

namespace external {

// For desktops, where advertisers need no permission.
class UniqueAdsIDPermissionBridge : public IUniqueAdsIDPermissionBridge {
 public:
  bool NeedToAskPermission() const override { return false; }
  void RequestUserPermission() override {}
  PermissionStatus GetAuthorizationTrackingStatus() const override {
    return PermissionStatus::NOT_DETERMINED;
  }
};

}  // namespace external
