#pragma once

#include "engine/scene/Component.h"
#include "libs/base/Enums.h"

namespace core {

// When a start hook runs: once when the helper is made, once when it starts, and whenever the application is
// paused, resumes or quits.
ENUM(StartHookMoment, int32_t, InitOnFirstStart, InitOnFirstStartHomeThread, onApplicationSuspend,
     OnApplicationResume, OnQuit)

// Runs functions at fixed moments of the application's life. It is in the boot scene and stays for the whole
// run; a second one removes itself.
class InitializationHelper final : public engine::Component {
 public:
  // Call it before the boot scene is loaded. Higher priorities run first.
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
