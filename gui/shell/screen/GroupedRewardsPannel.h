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
  // Rewards that aren't goods count as common.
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

// Shows how many rewards there are in one group. An empty group is grey and has a question mark.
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
  void SetReward(const Reward& reward);  // replaces everything in its group
  // If `particles` is set, it shows a burst of sparks for the reward.
  void AddReward(const Reward& reward, const Ref<RarityParticleContainer>& particles = {});
  Ref<GroupedRewardsWidget> GetWidgetFor(const Reward& reward) const;  // logs an error if there is none

 private:
  AUTHORED_LIST(GroupedRewardsWidget, _rewardsWidgets, 7);
};

}  // namespace shell_gui
