#pragma once

#include "engine/motion/Tween.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

struct DungeonLevelUpViewModel;

// Without an address the image is switched off.
void SetIconOrDisable(const Ref<Image>& image, const std::string& address);
// When the room has no picture, the image gets back the one it has now.
void LoadRoomIconOrKeep(const Ref<Image>& image, const DungeonRoom& room);

// The card of the place that a dungeon's new level concerns.
class DungeonLevelUpItemView final : public UIElement {
 public:
  void Init(const DungeonLevelUpViewModel& viewModel);

 private:
  AUTHORED(Text, _placeName);
  AUTHORED(Image, _mapIcon);
  AUTHORED(SceneObject, _reagentIconRoot);
  AUTHORED(Image, _reagentIcon);
  AUTHORED(SceneObject, _reagentIconRootBoss);
};

// What the level brings. Empty parts aren't shown, and neither is a value that the name contains already.
class DungeonLevelUpRewardWidget final : public UIElement {
 public:
  void Init(const std::string& iconPath, const std::string& subIconPath, const std::string& name,
            const std::string& value);

 private:
  AUTHORED(Image, _icon);
  AUTHORED(Image, _subIcon);
  AUTHORED(Text, _name);
  AUTHORED(Text, _value);
};

// Lets the parts of a window fade in and fly to their places, in the order that its template gives.
class DungeonLevelUpWindowShowAnimation final : public Component {
 public:
  struct CustomAnimation {
    Ref<CanvasGroup> fadeTarget;
    int32_t order = 0;  // steps of one order run together
    float duration = 0;
    Ease fadingEase = Ease::outQuad;
    bool customAnimation = false;  // the step has no target to fade: it is the flight
    FIELDS(fadeTarget, order, duration, fadingEase, customAnimation)
  };
  struct CustomAnimationWaypointsData {
    Ref<Transform> target, targetStartPoint, targetStartEndPoint;  // all of one parent
    FIELDS(target, targetStartPoint, targetStartEndPoint)
  };

  // Puts all parts where their animations begin.
  void Prepare();
  void PlayAnimation() { _animation.Play(); }

 private:
  Sequence ConstructCustomAnimation(float seconds);

  SETTING(std::vector<CustomAnimation>, _animationFlow);
  SETTING(std::vector<CustomAnimationWaypointsData>, _animationWaypointsDatas);

  Sequence _animation;
};

}  // namespace dungeons_gui
