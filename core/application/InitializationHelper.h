#pragma once

#include "engine/scene/Component.h"
#include "libs/base/Enums.h"

namespace core {

// The moments at which InitializationHelper can call functions: once when it is created, once when it starts,
// and whenever the application is paused, resumes or quits.
ENUM(StartHookMoment, int32_t, InitOnFirstStart, InitOnFirstStartHomeThread, onApplicationSuspend,
     OnApplicationResume, OnQuit)

// Runs functions at fixed moments of the application's life. The boot scene contains an InitializationHelper,
// which stays until the application ends. A second one removes itself.
class InitializationHelper final : public engine::Component {
 public:
  // Call it before the boot scene is loaded. Functions with a higher priority run first.
  static void AddHook(StartHookMoment moment, void (*method)(), int32_t priority = 0);

  void intializeOnFirstRun() { ExecuteAll(StartHookMoment::InitOnFirstStart); }
  void intializeOnFirstRunHomeThread() { ExecuteAll(StartHookMoment::InitOnFirstStartHomeThread); }

  void Created() override;
  void Started() override { intializeOnFirstRunHomeThread(); }
  void ApplicationPause(bool paused) override;
  void ApplicationQuit() override { ExecuteAll(StartHookMoment::OnQuit); }

 private:
  static void ExecuteAll(StartHookMoment moment);
};

}  // namespace core
