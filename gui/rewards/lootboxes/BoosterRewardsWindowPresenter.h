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

// Shows the rewards of an opened loot box. Each reward comes out when the previous one is on the table.
class BoosterRewardsWindowPresenter final : public Presenter {
 public:
  Event<> onClosed;

  void ShowRewards(const Ref<BoostersWindow>& screen, const Ref<BoostersPreviewPresenter>& boosterPreview,
                   const std::vector<Reward>& rewards, std::string fromBooster);
  // Called if the player leaves before these rewards have come out of the box. Opens a window for each reward
  // that deserves one.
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
