#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"

namespace engine {

// Makes an area of the UI that can be touched. `place` is relative to the lower left corner of the parent.
inline Ref<SceneObject> Area(const char* name, const Ref<SceneObject>& parent, Rect place) {
  Ref<Image> image = SceneObject::Create(name, parent)->Add<Image>();
  image->rectTransform().SetAnchors({0, 0}, {0, 0});
  image->rectTransform().SetPivot({0, 0});
  image->rectTransform().SetAnchoredPosition(place.min());
  image->rectTransform().SetSizeDelta(place.size());
  return &image->object();
}

}  // namespace engine
