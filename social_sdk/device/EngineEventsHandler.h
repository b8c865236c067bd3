#pragma once

#include "engine/scene/Component.h"
#include "social_sdk/device/IEngineEventsHandler.h"

namespace social_sdk {

class EngineEventsHandler final : public Component, public IEngineEventsHandler {
 public:
  // Makes the handler at the first call. The handler stays when the scene changes.
  static EngineEventsHandler& instance();

 protected:
  void ApplicationPause(bool paused) override { (paused ? OnPaused : OnResumed).Raise(); }
};

}  // namespace social_sdk
