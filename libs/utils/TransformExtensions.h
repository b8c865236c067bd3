#pragma once

#include <string>

namespace engine {
class Component;
class SceneObject;
}  // namespace engine

namespace utils {

// Rounds an object's local position to whole numbers. `includeChildren` does the same for all objects below
// it.
void RoundPosition(engine::SceneObject& object, bool includeChildren = true);

// Moves an object directly before or after another one, under the same parent. Its position in the world
// doesn't change.
void SetTransformAfterOrBefore(engine::SceneObject& current, const engine::SceneObject& target,
                               bool isBefore);

// "Canvas/Window (RenameWindow)", for log lines.
std::string EngineName(const engine::Component* component);

}  // namespace utils
