#pragma once

namespace app {

// Registers the component classes with the engine: templates and scenes name them.
void NameComponents();

}  // namespace app
