#pragma once

namespace app {

// Tells the game's containers what services there are. Call it before anything else asks for one.
void NameServices();

}  // namespace app
