#pragma once

namespace app {

// Tells TheGame which functions register the services of the game, a visited shop and an outpost. Call it
// before anything asks for a service.
void NameServices();

}  // namespace app
