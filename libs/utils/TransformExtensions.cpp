/*
 * Provides helpers that round positions, reorder siblings and describe components for logs.
 */
#include "libs/utils/TransformExtensions.h"

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"

namespace utils {

void RoundPosition(engine::SceneObject& object, bool includeChildren) {
  engine::Vector3 position = object.transform().localPosition();
  // Halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
  for (float* value : {&position.x, &position.y, &position.z}) *value = float(RoundToEven(*value));
  object.transform().SetLocalPosition(position);
  if (includeChildren)
    for (const auto& child : object.children()) RoundPosition(*child);
}

void SetTransformAfterOrBefore(engine::SceneObject& current, const engine::SceneObject& target,
                               bool isBefore) {
  // Sibling indices can be compared only under one parent, so the move comes before they are read.
  if (current.parent() != target.parent()) current.SetParent(target.parent(), engine::Keep::world);
  size_t place = target.siblingIndex();
  // SetSiblingIndex first removes `current`. This lowers the index of a `target` behind it by one.
  if (current.siblingIndex() < place) --place;
  // In [A, B, C], putting A before C lowers place from 2 to 1 and gives [B, A, C]. Putting it
  // after C uses 2 and gives [B, C, A].
  current.SetSiblingIndex(isBefore ? place : place + 1);
}

std::string EngineName(const engine::Component* component) {
  return component ? Format("{0} ({1})", component->object().path(), NameOfType(typeid(*component))) : "null";
}

}  // namespace utils
