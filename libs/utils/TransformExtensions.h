#pragma once

#include <string>

namespace engine {
class Component;
class SceneObject;
}  // namespace engine

namespace utils {

// Rounds an object's local position to whole numbers. With `includeChildren`, also the positions of all
// objects below the object.
void RoundPosition(engine::SceneObject& object, bool includeChildren = true);

// Makes `current` the sibling directly before or after `target`. The world position of `current` doesn't
// change.
void SetTransformAfterOrBefore(engine::SceneObject& current, const engine::SceneObject& target,
                               bool isBefore);

// A component's path and class for log lines: "Canvas/Window (RenameWindow)".
std::string EngineName(const engine::Component* component);

}  // namespace utils
