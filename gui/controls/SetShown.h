#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"

namespace gui {

// Switches the object of a part on or off. An optional part may be missing.
template <class Part>
void SetShown(const Ref<Part>& part, bool isShown) {
  if (!part) return;
  if constexpr (std::same_as<Part, SceneObject>)
    part->SetActive(isShown);
  else
    part->object().SetActive(isShown);
}

// A copy that follows `last` as this follows `previous`: in the tree, in its place, and in its name's number.
Ref<SceneObject> CopyNext(const SceneObject& last, const SceneObject& previous);

// Makes the parts that a template lacks. Listeners must be added to the new parts, too.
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
