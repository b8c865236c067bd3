#pragma once

namespace engine {
class ComponentList;
}

namespace scene {

void ListCharacterComponents(engine::ComponentList& list);

}  // namespace scene
