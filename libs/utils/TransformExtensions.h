#pragma once

#include <string>

namespace engine {
class Component;
class SceneObject;
}  // namespace engine

namespace utils {

// Rounds the position of an object in its parent to whole numbers, and the positions of all objects below it.
void RoundPosition(engine::SceneObject& object, bool includeChildren = true);

// Moves an object beside another, under the same parent. Its place in the world stays.
void SetTransformAfterOrBefore(engine::SceneObject& current, const engine::SceneObject& target,
                               bool isBefore);

// "Canvas/Window (RenameWindow)", for log lines.
std::string EngineName(const engine::Component* component);

}  // namespace utils
