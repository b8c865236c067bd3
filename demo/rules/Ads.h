#pragma once

#include "game/data/AdActionType.h"

namespace demo {

class RuleContext;

// By how many seconds a video of this type shortens a wait that ends at this time. The button for the video
// shows the same number.
double SkippedByVideo(RuleContext& context, data::AdActionType type, double end);

}  // namespace demo
