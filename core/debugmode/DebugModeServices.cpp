/*
 * Keeps the debug mode flag and passes each change on to the registered objects. They are held as
 * Refs, so the manager doesn't keep them alive and skips those that have ended.
 */
#include "core/debugmode/DebugModeServices.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "core/container/IIoC.h"
#include "core/debugmode/IDebugModeManager.h"

namespace core {
namespace {

class DebugModeManager final : public IDebugModeManager {
 public:
  bool isDebugMode() const override { return _isDebugMode; }

  void SetDebugMode(bool debugMode) override {
    if (std::exchange(_isDebugMode, debugMode) == debugMode) return;
    // Goes through a copy, because ChangeDebugMode may register or unregister objects. One that is
    // added meanwhile isn't told, but isDebugMode already returns the new value.
    for (const Ref<IDebugModeSupported>& supported : std::vector(_debugModeSupportedList))
      if (supported) supported->ChangeDebugMode(debugMode);
  }

  // Doesn't report the current mode: a new object must ask isDebugMode itself.
  void Register(const Ref<IDebugModeSupported>& supported) override {
    _debugModeSupportedList.push_back(supported);
  }

  void Unregister(const IDebugModeSupported* supported) override {
    auto found = std::ranges::find(_debugModeSupportedList, supported, &Ref<IDebugModeSupported>::get);
    if (found != _debugModeSupportedList.end()) _debugModeSupportedList.erase(found);
  }

 private:
  bool _isDebugMode = false;
  std::vector<Ref<IDebugModeSupported>> _debugModeSupportedList;
};

}  // namespace

void DebugModeServices::RegisterServices(IIoC& ioc) { ioc.Register<IDebugModeManager, DebugModeManager>(); }

}  // namespace core
