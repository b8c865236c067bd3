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
  Ref<RectTransform> rewardButtonRectTransform;  // the button that it falls into
  FIELDS(rewardIcon, rewardButtonRectTransform)
};

// Lets new finds of the team fall into the button of the stash, one after the other.
class RunGameRewardAnimator final : public Tracked {
 public:
  explicit RunGameRewardAnimator(const RunGameRewardAnimatorSettings& settings)
      : _icon(settings.rewardIcon), _buttonContent(settings.rewardButtonRectTransform) {}

  void ShowNewStash(std::vector<Reward> rewards);  // replaces the rewards that still wait
  void Clear();

 private:
  void PlayNext();
  void Animate();

  Ref<Image> _icon;
  Ref<RectTransform> _buttonContent;
  std::vector<Reward> _newRewards;
  int _flight = 0;  // the number of the present flight, by which late icons are recognised
  Tween _sequence;
};

}  // namespace rungame_gui
