#pragma once

#include "game/data/AdActionType.h"

namespace demo {

class RuleContext;

// How many seconds of a wait a video of this type skips, if the wait lasts until `end`. The client shows the
// same number on the button for the video.
double SkippedByVideo(RuleContext& context, data::AdActionType type, double end);

}  // namespace demo
