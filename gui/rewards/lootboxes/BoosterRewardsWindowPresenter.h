#pragma once

#include <deque>
#include <functional>
#include <optional>

#include "game/data/Reward.h"
#include "gui/controls/previews/PreviewItemPresenter.h"
#include "gui/core/Presenter.h"

namespace rewards_gui {

class BoosterRewardsWindow;
class BoostersPreviewPresenter;
class BoostersWindow;

// Shows the rewards of an opened loot box. Each comes out alone, and joins the earlier ones in a table before
// the next appears.
class BoosterRewardsWindowPresenter final : public Presenter {
 public:
  Event<> onClosed;

  void ShowRewards(const Ref<BoostersWindow>& screen, const Ref<BoostersPreviewPresenter>& boosterPreview,
                   const std::vector<Reward>& rewards, std::string fromBooster);
  // Shows the rewards in ordinary reward windows. Call this function if the player has closed the loot box's
  // window before he saw these rewards.
  static void ShowLate(const std::vector<Reward>& rewards);

 private:
  void GetAnotherReward(bool previousWasSkipped);
  void OnGrandRewardOpened(const Reward& reward);
  template <class Item>
  void Show(const Ref<Item>& item, const std::function<void()>& fill);
  Vector3 spawnPoint() const;
  bool isOpen() const;
  // Shows the reward's 3D model. Returns false if there is none; only furniture has models.
  bool ShowModel(const Reward& reward);
  void HideModel();

  Ref<BoostersWindow> _screen;
  Ref<BoosterRewardsWindow> _window;
  Ref<BoostersPreviewPresenter> _boosterPreview;
  std::string _currentBooster;
  std::deque<Reward> _pendingRewards;
  std::optional<PreviewItemPresenter> _previewItemPresenter;
};

}  // namespace rewards_gui
