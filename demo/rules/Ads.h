#pragma once

#include "game/data/AdActionType.h"

namespace demo {

class RuleContext;

// How many seconds a video of this type skips of a wait until `end`. The video's button shows the same
// number.
double SkippedByVideo(RuleContext& context, data::AdActionType type, double end);

}  // namespace demo
