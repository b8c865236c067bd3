#pragma once

namespace engine {
class ComponentList;
}

namespace core {

// The component classes of this folder that templates may name.
void RegisterCoreComponents(engine::ComponentList& list);

}  // namespace core
