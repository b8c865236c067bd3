#pragma once

namespace engine {

class SceneObject;

// Templates without a file get a default tree, made of the parts that their components need. This function
// arranges the children of one object and gives it its looks: titles at the top, values under their names,
// buttons in a row, all of it on a board. Call it for children before their parents. Objects without UI stay
// as they are.
void ArrangeDefaultTree(SceneObject& object);

}  // namespace engine
