#pragma once

namespace app {

// Tells TheGame which functions register the services of the game, of a visited shop and of an outpost. Call
// it before anything asks for a service.
void NameServices();

}  // namespace app
