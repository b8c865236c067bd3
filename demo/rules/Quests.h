#pragma once

namespace demo {

class Turn;

// A new player is being shown the ropes: nothing else should ask for his attention.
bool IsInTutorial(Turn& turn);

}  // namespace demo
