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

// Takes the rewards out of an opened loot box, each when the one before lies on the table.
class BoosterRewardsWindowPresenter final : public Presenter {
 public:
  Event<> onClosed;

  void ShowRewards(const Ref<BoostersWindow>& screen, const Ref<BoostersPreviewPresenter>& boosterPreview,
                   const std::vector<Reward>& rewards, std::string fromBooster);
  // Shows each reward in a window of its own, for a player who left before they came out of the box.
  static void ShowLate(const std::vector<Reward>& rewards);

 private:
  void GetAnotherReward(bool previousWasSkipped);
  void OnGrandRewardOpened(const Reward& reward);
  template <class Item>
  void Show(const Ref<Item>& item, const std::function<void()>& fill);
  Vector3 spawnPoint() const;
  bool isOpen() const;
  // Shows the reward's model. False when it has none: only furniture has.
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
