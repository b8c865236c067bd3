#pragma once

#include "engine/ui/Sprite.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Belongs beside a filled image, which shows the blurred world as it was in its first frame. It keeps that
// image on its target, and fills it up to where another rectangle begins.
class ImageFollowingTarget final : public UIElement {
  void Frame() override;
  void Destroyed() override;
  void Initialize();

  AUTHORED(RectTransform, _target);
  AUTHORED(RectTransform, _clippingTarget);
  Ref<Sprite> _sprite;
};

}  // namespace gui
