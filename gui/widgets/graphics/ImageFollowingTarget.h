#pragma once

#include "engine/ui/Sprite.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Shows a blurred picture of the world, taken when this object first appeared. It covers the part of
// `_target` above `_clippingTarget`.
class ImageFollowingTarget final : public UIElement {
  void Frame() override;
  void Destroyed() override;
  void Initialize();

  AUTHORED(RectTransform, _target);
  AUTHORED(RectTransform, _clippingTarget);
  Ref<Sprite> _sprite;
};

}  // namespace gui
