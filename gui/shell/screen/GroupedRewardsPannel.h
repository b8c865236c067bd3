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

// A burst of sparks in the colour of a rarity.
class RarityParticleContainer final : public UIElement {
 public:
  // Rewards without a rarity get the sparks of common goods.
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

// One of the counters in GroupedRewardsPannel. At 0 it is grey and shows a question mark.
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

// Summarises what the player has won: one counter for all resources, one for the goods of each rarity, and
// one for everything else.
class GroupedRewardsPannel final : public UIElement {
 public:
  void ClearRewards();
  void SetReward(const Reward& reward);  // sets the reward's counter to the reward's count
  // With `particles`, the counter flashes with a burst of sparks.
  void AddReward(const Reward& reward, const Ref<RarityParticleContainer>& particles = {});
  // The reward's counter. If there is none, logs an error and returns null.
  Ref<GroupedRewardsWidget> GetWidgetFor(const Reward& reward) const;

 private:
  AUTHORED_LIST(GroupedRewardsWidget, _rewardsWidgets, 7);
};

}  // namespace shell_gui
