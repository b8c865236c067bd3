#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/Authored.h"
#include "game/data/Reward.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Image;
class RectTransform;
}  // namespace engine

namespace rungame_gui {

struct RunGameRewardAnimatorSettings {
  Ref<Image> rewardIcon;                         // the icon that flies
  Ref<RectTransform> rewardButtonRectTransform;  // the button that the icon falls into
  FIELDS(rewardIcon, rewardButtonRectTransform)
};

// Shows the team's new rewards one after the other: each icon falls into the rewards button.
class RunGameRewardAnimator final : public Tracked {
 public:
  explicit RunGameRewardAnimator(const RunGameRewardAnimatorSettings& settings)
      : _icon(settings.rewardIcon), _buttonContent(settings.rewardButtonRectTransform) {}

  void ShowNewStash(std::vector<Reward> rewards);  // replaces the rewards that are still waiting
  void Clear();

 private:
  void PlayNext();
  void Animate();

  Ref<Image> _icon;
  Ref<RectTransform> _buttonContent;
  std::vector<Reward> _newRewards;
  int _flight = 0;  // the current animation's number; icons loaded for earlier ones are ignored
  Tween _sequence;
};

}  // namespace rungame_gui
