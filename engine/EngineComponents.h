#pragma once

namespace engine {

class ComponentList;

// Adds the engine's own component classes.
void RegisterEngineComponents(ComponentList& list);

}  // namespace engine
