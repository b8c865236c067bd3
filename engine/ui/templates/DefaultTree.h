#pragma once

namespace engine {

class SceneObject;

// Templates without a file consist of the parts that their components name. This gives such a part its place
// and its looks, once its own parts have theirs: titles at the top, values under their names, buttons in a
// row, all of it on a board. Things of the scene are left alone.
void ArrangeDefaultTree(SceneObject& object);

}  // namespace engine
