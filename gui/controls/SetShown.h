#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"

namespace gui {

// Shows or hides an object, or the object of a component. `part` may be null.
template <class Part>
void SetShown(const Ref<Part>& part, bool isShown) {
  if (!part) return;
  if constexpr (std::same_as<Part, SceneObject>)
    part->SetActive(isShown);
  else
    part->object().SetActive(isShown);
}

// Adds the next object to a row: a copy of `last`, at the same distance, with the next number in its name.
Ref<SceneObject> CopyNext(const SceneObject& last, const SceneObject& previous);

// Adds copies of the last part until there are `count`. The caller must add listeners to the copies.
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
