#pragma once

namespace engine {
class ComponentList;
}

namespace core {

// Adds this folder's component classes, so that templates can use them.
void RegisterCoreComponents(engine::ComponentList& list);

}  // namespace core
