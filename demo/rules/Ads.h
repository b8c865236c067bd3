#pragma once

#include "game/data/AdActionType.h"

namespace demo {

class RuleContext;

// How many seconds one video of this kind takes off a wait that ends at this time. The video's button
// promises the same number.
double SkippedByVideo(RuleContext& context, data::AdActionType type, double end);

}  // namespace demo
