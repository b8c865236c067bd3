#pragma once

#include "external/IExternalSdkInitializer.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {
class IIoC;
}

namespace external {

class IUniqueAdsIDPermissionBridge;

// SDKs that track the player start only after he has been asked. If an SDK fails, the game starts all the
// same.
class ExternalSdkInitializer final : public IExternalSdkInitializer, public Tracked {
 public:
  ExternalSdkInitializer(IUniqueAdsIDPermissionBridge& permission, IIoC& ioc)
      : _permission(permission), _ioc(ioc) {}

  void PreInit(Delegate<int64_t> onPreInitFinished) override;
  void Init() override;

 private:
  // These SDKs name the device to their makers as soon as they start, so they wait until the player has
  // agreed to the privacy policy.
  IBrambleTask<> InitTracking();
  IBrambleTask<> AskPermission();
  void FinishPreInit(double waited);

  IUniqueAdsIDPermissionBridge& _permission;
  IIoC& _ioc;
  Delegate<int64_t> _onPreInitFinished;
  bool _initialized = false;
};

}  // namespace external
