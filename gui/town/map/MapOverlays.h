#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/UIElement.h"
#include "gui/town/TownForward.h"
#include "libs/base/Event.h"

namespace town_gui {

// The pin that marks how far the heroes have come on the global map. It swings while they are running.
class PinView final : public UIElement {
 public:
  Event<> onClickAction;

  void Show();
  void Hide();
  void SetPosition(const Vector3& position);
  void SetAnimationActive(bool isActive);

 private:
  void Created() override;

  AUTHORED(Transform, _root);
  AUTHORED(ButtonProxy, _buttonProxy);
  SETTING(float, _duration, 1);
  SETTING(float, _angle, 30);
  Sequence _shakeAnimation;
};

struct CloudPositions {
  std::vector<float> cloudsY;  // the height of each cloud panel
  FIELDS(cloudsY)
};

// Clouds over the part of the map that can't be reached yet.
class CloudsPackView final : public UIElement {
 public:
  // Moves the clouds away from the open part of the map. `packedPos`: the number of open outposts. If
  // _positions lacks a value for a cloud panel, logs an error and returns an empty sequence.
  Sequence MoveCloudsAnim(size_t packedPos);

 private:
  AUTHORED_LIST(RectTransform, _cloudPanels, 0);
  SETTING(std::vector<CloudPositions>, _positions);
  SETTING(float, _duration, 0.2f);
  SETTING(Ease, _animationCurve, Ease::inOutQuad);
};

}  // namespace town_gui
