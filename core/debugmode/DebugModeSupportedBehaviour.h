#pragma once

#include "core/debugmode/IDebugModeManager.h"
#include "engine/scene/Component.h"

namespace core {

// A component whose object looks different in debug mode. Subclasses override OnAwake and OnDestroyed instead
// of Created and Destroyed.
class DebugModeSupportedBehaviour : public Component, public IDebugModeSupported {
 public:
  bool isDebugMode() const { return _debugModeManager && _debugModeManager->isDebugMode(); }
  void ChangeDebugMode(bool debugMode) final { OnDebugModeChanged(debugMode); }

 protected:
  virtual void OnAwake() {}
  virtual void OnDestroyed() {}
  virtual void OnDebugModeChanged(bool debugMode) {}

  void Created() final;
  void Destroyed() final;

 private:
  Ref<IDebugModeManager> _debugModeManager;
};

}  // namespace core
