#pragma once

#include "libs/base/Event.h"

namespace social_sdk {

// Tells that the player has left the game for something else, and that he is back.
struct IEngineEventsHandler {
  Event<> OnPaused, OnResumed;
};

}  // namespace social_sdk
