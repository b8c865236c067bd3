#pragma once

#include "engine/scene/Component.h"

namespace core {

class IHomeThreadHelper;
class ITickTackManager;
class IApplicationStatusService;

// Stands on an object that outlives all scenes, and passes on to the game's services what the engine reports:
// each frame, and what happens to the application.
class HomeThreadHelper final : public engine::Component {
 public:
  void Started() override;
  void ApplicationFocus(bool focused) override;
  void ApplicationPause(bool paused) override;
  void ApplicationQuit() override;

 private:
  void TickTack();
  void LateTickTack();

  Ref<IHomeThreadHelper> _homeThread;
  Ref<ITickTackManager> _tickTackManager;
  Ref<IApplicationStatusService> _applicationStatus;
};

}  // namespace core
