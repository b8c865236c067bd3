#pragma once

namespace demo {

class Turn;

// Whether a new player is still in the tutorial: nothing else should ask for his attention then.
bool IsInTutorial(Turn& turn);

}  // namespace demo
