#pragma once

#include "external/IExternalSdkInitializer.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {
class IIoC;
}

namespace external {

class IUniqueAdsIDPermissionBridge;

// Starts the third-party SDKs. If one of them fails, the game still starts.
class ExternalSdkInitializer final : public IExternalSdkInitializer, public Tracked {
 public:
  ExternalSdkInitializer(IUniqueAdsIDPermissionBridge& permission, IIoC& ioc)
      : _permission(permission), _ioc(ioc) {}

  void PreInit(Delegate<int64_t> onPreInitFinished) override;
  void Init() override;

 private:
  // Starts the SDKs that send the device's id to their makers. Waits until the player has agreed to the
  // privacy policy.
  IBrambleTask<> InitTracking();
  IBrambleTask<> AskPermission();
  void FinishPreInit(double waited);

  IUniqueAdsIDPermissionBridge& _permission;
  IIoC& _ioc;
  Delegate<int64_t> _onPreInitFinished;
  bool _initialized = false;
};

}  // namespace external
