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
  Ref<Image> rewardIcon;                         // what flies
  Ref<RectTransform> rewardButtonRectTransform;  // what it falls into
  FIELDS(rewardIcon, rewardButtonRectTransform)
};

// Drops what the team has just found into the button of the stash, one thing after the other.
class RunGameRewardAnimator final : public Tracked {
 public:
  explicit RunGameRewardAnimator(const RunGameRewardAnimatorSettings& settings)
      : _icon(settings.rewardIcon), _buttonContent(settings.rewardButtonRectTransform) {}

  void ShowNewStash(std::vector<Reward> rewards);  // in place of those that still wait
  void Clear();

 private:
  void PlayNext();
  void Animate();

  Ref<Image> _icon;
  Ref<RectTransform> _buttonContent;
  std::vector<Reward> _newRewards;
  int _flight = 0;  // tells the icon that is awaited from late ones
  Tween _sequence;
};

}  // namespace rungame_gui
