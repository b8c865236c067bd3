#pragma once

#include "gui/outposts/ResourceGrowWidget.h"
#include "gui/widgets/bubbles/UIBubble.h"

namespace outposts_gui {

// The bubble above an outpost's counter (a piece of furniture). Shows the outpost's gathered resources.
class ResourceGrowWidgetBubble final : public UIBubble {
 public:
  AUTHORED(ResourceGrowWidget, resourceGrowWidget);

  void SetContentVisible(bool visible) { _animationRoot->SetActive(visible); }
  // While `target` is visible, this bubble is placed above `target`.
  void SetTarget(Ref<RectTransform> target) { _targetTransform = std::move(target); }

  void UpdatePosition() override {
    if (!_targetTransform || !_targetTransform->object().isActive()) return UIBubble::UpdatePosition();
    const float rise =
        (_targetTransform->sizeDelta().y + _heightOffset) * _targetTransform->transform().localScale().y;
    rectTransform().SetAnchoredPosition(_targetTransform->anchoredPosition() + Vector2{0, rise});
  }

 private:
  AUTHORED(SceneObject, _animationRoot);
  SETTING(float, _heightOffset, 12);

  Ref<RectTransform> _targetTransform;
};

}  // namespace outposts_gui
