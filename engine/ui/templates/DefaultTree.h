#pragma once

namespace engine {

class SceneObject;

// Templates without a file get a default tree, made of the parts that their components need. This function
// sets the size, font and sprite of one object in it, and arranges its children in rows, buttons last. Call
// it for children before their parents. Objects without UI stay as they are.
void ArrangeDefaultTree(SceneObject& object);

}  // namespace engine
