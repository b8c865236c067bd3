#pragma once

#include <vector>

#include "game/data/Reward.h"
#include "gui/core/Presenter.h"

namespace economy {
class ISpecialRewardsManager;
}

namespace rewards_gui {

class RetargetingRewardWindow;

// Shows a gift for a player who has been away for a long time, and lets him collect it.
class RetargetingRewardPresenter final : public Presenter {
 public:
  static constexpr std::string_view CHAMP_REWARD_ICON_ROOT = "Content/Bank/Hero/{0}";
  explicit RetargetingRewardPresenter(economy::ISpecialRewardsManager& specialRewardsManager)
      : _specialRewardsManager(specialRewardsManager) {}

  void Show(const std::vector<Reward>& rewards);

 private:
  void OnCollect();

  economy::ISpecialRewardsManager& _specialRewardsManager;
  Ref<RetargetingRewardWindow> _window;
};

}  // namespace rewards_gui
