#pragma once

#include "engine/ui/Sprite.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Beside a filled image: it shows the blurred world as it was in its first frame, lies on its target, and is
// filled up to where another rectangle begins.
class ImageFollowingTarget final : public UIElement {
  void Frame() override;
  void Destroyed() override;
  void Initialize();

  AUTHORED(RectTransform, _target);
  AUTHORED(RectTransform, _clippingTarget);
  Ref<Sprite> _sprite;
};

}  // namespace gui
