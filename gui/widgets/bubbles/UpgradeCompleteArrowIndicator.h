#pragma once

#include "game/shop/scene/IMapItemBubbles.h"
#include "gui/widgets/bubbles/UIBubble.h"

namespace engine {
class Image;
}

namespace gui {

class ButtonProxy;

// An arrow over the bubble of a piece of furniture whose upgrade is ready. If the bubble is off the screen,
// the arrow stays at the screen's edge and points towards it.
class UpgradeCompleteArrowIndicator final : public UIBubble, public shop::IMapItemBubble {
 public:
  using UIBubble::Init;
  void Init(std::string_view kind, const Ref<RectTransform>& target, Delegate<> onTapped);
  void UpdatePosition() override;
  void Delete() override { Hide(); }

 private:
  void OnAwake() override;
  void OnClick() { _onClick(); }

  AUTHORED(Image, _icon);
  // The first button lies on the disc, the second one on the arrow.
  AUTHORED(ButtonProxy, _button1);
  AUTHORED(ButtonProxy, _button2);
  AUTHORED(Transform, _circleTransform);
  AUTHORED(Transform, _arrowsCenter);
  Ref<RectTransform> _target;
  Delegate<> _onClick;
};

}  // namespace gui
