#pragma once

#include "game/data/AdActionType.h"

namespace demo {

class Turn;

// How many seconds one video of this kind takes off a wait with this end: what its button promises.
double SkippedByVideo(Turn& turn, data::AdActionType type, double end);

}  // namespace demo
