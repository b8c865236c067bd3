#pragma once

#include "libs/base/Event.h"

namespace social_sdk {

// Raises events when the player leaves the game for another app, and when he comes back.
struct IEngineEventsHandler {
  Event<> OnPaused, OnResumed;
};

}  // namespace social_sdk
