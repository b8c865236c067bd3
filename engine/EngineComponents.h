#pragma once

namespace engine {

class ComponentList;

// The component classes that the engine itself brings. They are on the list of every run.
void RegisterEngineComponents(ComponentList& list);

}  // namespace engine
