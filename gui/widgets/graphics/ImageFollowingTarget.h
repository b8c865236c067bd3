#pragma once

#include "engine/ui/Sprite.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Shows the blurred world, as it was in the first frame, in the filled image of its object. The image stays
// on `_target`, and is filled up to where `_clippingTarget` begins.
class ImageFollowingTarget final : public UIElement {
  void Frame() override;
  void Destroyed() override;
  void Initialize();

  AUTHORED(RectTransform, _target);
  AUTHORED(RectTransform, _clippingTarget);
  Ref<Sprite> _sprite;
};

}  // namespace gui
