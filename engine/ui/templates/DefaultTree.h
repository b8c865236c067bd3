#pragma once

namespace engine {

class SceneObject;

// If a template has no file, a default tree of objects is made for it, with the parts that the template's
// components need. This function sets the size, font and sprite of one object in such a tree, and arranges
// the object's children in rows, buttons last. Call it for children before their parents. It doesn't change
// an object if neither the object nor its children have a RectTransform.
void ArrangeDefaultTree(SceneObject& object);

}  // namespace engine
