#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"

namespace gui {

// Shows or hides a scene object, or the object of a component. If `part` is null, this does nothing.
template <class Part>
void SetShown(const Ref<Part>& part, bool isShown) {
  if (!part) return;
  if constexpr (std::same_as<Part, SceneObject>)
    part->SetActive(isShown);
  else
    part->object().SetActive(isShown);
}

// Adds the next object to a row, such as "slot3" after "slot1" (`previous`) and "slot2" (`last`). The new
// object is a copy of `last`. The distances between the three objects are the same.
Ref<SceneObject> CopyNext(const SceneObject& last, const SceneObject& previous);

// If there are fewer than `count` parts, adds copies of the last part. The caller must add listeners to the
// copies. If `parts` is empty, it stays empty.
template <class Part>
void MakeAsMany(std::vector<Ref<Part>>& parts, size_t count) {
  while (!parts.empty() && parts.size() < count) {
    const Ref<Part>&last = parts.back(), &previous = parts[parts.size() > 1 ? parts.size() - 2 : 0];
    if constexpr (std::same_as<Part, SceneObject>)
      parts.push_back(CopyNext(*last, *previous));
    else
      parts.push_back(CopyNext(last->object(), previous->object())->template Get<Part>());
  }
}

}  // namespace gui
