#pragma once

namespace app {

// Tells the engine what component classes there are: templates and scenes name them.
void NameComponents();

}  // namespace app
