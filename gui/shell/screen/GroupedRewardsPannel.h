#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "game/data/Rarity.h"
#include "game/data/Reward.h"
#include "libs/base/Namespaces.h"

namespace engine {
class CanvasGroup;
class ParticleSystem;
class Text;
}  // namespace engine
namespace gui {
class Grayscaler;
}

namespace shell_gui {

// Sparks in the colour of a rarity, one burst at a time.
class RarityParticleContainer final : public UIElement {
 public:
  // Anything but goods counts as common.
  void ShowParticle(const Reward& reward, float scale, const Vector3& position);
  void Clear();

 private:
  struct RarityParticleBinding {
    Rarity rarity = Rarity::common;
    Ref<ParticleSystem> particle;
    FIELDS(rarity, particle)
  };

  SETTING(std::vector<RarityParticleBinding>, _particles);
  Ref<ParticleSystem> _showingParticle;
  Tween _particleHideState;
};

// Counts the rewards of one group; grey, with a question mark, while there are none.
class GroupedRewardsWidget final : public UIElement {
 public:
  SETTING(RewardType, groupType, RewardType::resource);
  SETTING(Rarity, groupRarity, Rarity::common);

  void SetCount(int64_t count);
  void AddCount(int64_t count, bool animate);
  Vector3 iconPosition() const;

 private:
  AUTHORED(Text, _countText);
  AUTHORED(Grayscaler, _grayscaler);
  AUTHORED(CanvasGroup, _iconCanvasGroup);
  SETTING(Color, _defaultTextColor);
  SETTING(Color, _unactiveTextColor);
  int64_t _count = 0;
  Tween _flash;
};

// A summary of what the player has won: a counter for all resources, one for the goods of each rarity, and
// one for everything else.
class GroupedRewardsPannel final : public UIElement {
 public:
  void ClearRewards();
  void SetReward(const Reward& reward);  // replaces everything in its group
  // With `particles` the reward is celebrated.
  void AddReward(const Reward& reward, const Ref<RarityParticleContainer>& particles = {});
  Ref<GroupedRewardsWidget> GetWidgetFor(const Reward& reward) const;  // none is an error in the log

 private:
  AUTHORED_LIST(GroupedRewardsWidget, _rewardsWidgets, 7);
};

}  // namespace shell_gui
