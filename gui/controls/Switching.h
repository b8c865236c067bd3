#pragma once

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

}  // namespace gui
