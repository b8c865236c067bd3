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

// Shows the team's new rewards one after the other: each reward's icon falls into the button for rewards.
class RunGameRewardAnimator final : public Tracked {
 public:
  explicit RunGameRewardAnimator(const RunGameRewardAnimatorSettings& settings)
      : _icon(settings.rewardIcon), _buttonContent(settings.rewardButtonRectTransform) {}

  void ShowNewStash(std::vector<Reward> rewards);  // drops earlier rewards that haven't been shown yet
  void Clear();

 private:
  void PlayNext();
  void Animate();

  Ref<Image> _icon;
  Ref<RectTransform> _buttonContent;
  std::vector<Reward> _newRewards;
  // The latest animation's number. Icons that are loaded late, for earlier ones, are ignored.
  int _flight = 0;
  Tween _sequence;
};

}  // namespace rungame_gui
