/*
 * Declares the function that adds the characters' components to a list.
 */
#pragma once

namespace engine {
class ComponentList;
}

namespace scene {

void RegisterCharacterComponents(engine::ComponentList& list);

}  // namespace scene
