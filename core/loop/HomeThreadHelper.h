#pragma once

#include "engine/scene/Component.h"

namespace core {

class IHomeThreadHelper;
class ITickTackManager;
class IApplicationStatusService;

// A component of an object that outlives all scenes. It passes on the engine's events to the game's services:
// each frame, and changes of the application's state.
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
