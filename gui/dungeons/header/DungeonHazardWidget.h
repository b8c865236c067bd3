#pragma once

#include "engine/motion/Tween.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

using HazardTest = std::function<bool(const HazardTemplate&)>;
using HazardCount = std::function<int32_t(const HazardTemplate&)>;

// A hazard in a room. It is active until a member of the team or a booster blocks it.
class DungeonHazardWidget final : public UIElement {
 public:
  struct ScaleAnimationSettings {
    float normalScale = 1, animatedMinScale = 1.5f, animatedMaxScale = 2, animationDuration = 2;
    FIELDS(normalScale, animatedMinScale, animatedMaxScale, animationDuration)
  };

  Event<> onClick;

  void Init(const HazardTemplate& hazard, bool active, bool animate, HazardCount getCompatibleHeroCount,
            bool showTooltip);
  // If `animate` is set, the mark of a blocked hazard pulsates.
  void SetIsActiveState(bool active, bool animate);
  void SetVisualState(bool isVisible);

  const HazardTemplate& template_() const { return *_template; }
  bool isActiveHazard() const { return _isActiveHazard; }
  bool isVisible() const { return object().isActive(); }

  void ResetOpacity();
  Tween GetOpacityTween(float endValue, float duration);
  void ShowTooltip();

 private:
  void Created() override;
  const std::string& iconName() const;

  AUTHORED(Image, _icon);
  AUTHORED(SceneObject, _activeBadge);
  AUTHORED(SceneObject, _activeBack);
  AUTHORED(SceneObject, _coveredBadge);
  AUTHORED(SceneObject, _coveredBack);
  AUTHORED(CanvasGroup, _group);
  AUTHORED(ButtonProxy, _button);
  SETTING(ScaleAnimationSettings, _scaleAnimationSettings);

  const HazardTemplate* _template = nullptr;
  HazardCount _getCompatibleHeroCount;
  Sequence _pulse;
  bool _isActiveHazard = false, _showTooltip = false;
};

// The hazards of a room in a row, and a text that says how many of them are blocked.
class DungeonHazardsRow final : public UIElement {
 public:
  Event<> onClick;  // a tap on any of the hazards

  // If `isAnimated` is empty, no hazard's mark pulsates.
  void Show(std::span<const HazardTemplate* const> hazards, const HazardTest& isActive,
            const HazardTest& isAnimated, const HazardCount& getCompatibleHeroCount, bool showTooltip);
  void Update(const HazardTest& isActive, const HazardTest& isAnimated = {});
  void UpdateHazardRewards(int32_t blockedCount);

  // Includes hidden widgets that are left from an earlier room.
  const std::vector<Ref<DungeonHazardWidget>>& widgets() const { return _hazards; }

 private:
  AUTHORED(SceneObject, _hazardsRoot);
  OPTIONAL(Text, _hazardRewardDescription);
  SETTING(int32_t, _countSize, 0);  // the font size of the number in the text; 0 keeps it unchanged

  std::vector<Ref<DungeonHazardWidget>> _hazards;
};

}  // namespace dungeons_gui
