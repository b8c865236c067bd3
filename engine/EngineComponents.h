/*
 * Declares the call that adds the engine's component types to a list.
 */
#pragma once

namespace engine {

class ComponentList;

void RegisterEngineComponents(ComponentList& list);

}  // namespace engine
