#pragma once

#include "game/data/DealType.h"
#include "game/data/Reward.h"
#include "game/data/items/MiscItemTemplate.h"
#include "gui/core/Presenter.h"
#include "gui/rewards/lootboxes/BoostersPreviewPresenter.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace core {
class DefaultCancellable;
}
namespace dungeons {
class IDungeonManager;
}
namespace inventory {
class IBoosterService;
}
namespace player {
class IPlayerManager;
}

namespace rewards_gui {

class BoostersWindow;

// Shows the player's loot boxes one at a time, and lets him open them for a key or for hard currency.
//
//   NewPresenter<BoostersWindowPresenter>()->ShowWindow(ident);
class BoostersWindowPresenter final : public Presenter {
 public:
  BoostersWindowPresenter(inventory::IBoosterService& boosterService, player::IPlayerManager& playerManager,
                          dungeons::IDungeonManager& dungeonManager)
      : _boosterService(boosterService), _playerManager(playerManager), _dungeonManager(dungeonManager) {}

  // Opens the window at this box, or at the first one.
  void ShowWindow(const std::string& boosterIdent = {});

 private:
  void OnSelectNextBooster(int32_t step);
  void OpenInternal(DealType dealType);
  void OnOpened(const MiscItemTemplate& box, const std::vector<Reward>& rewards);
  void ShowRewards(const std::string& box);
  void FreeScreen();
  void BackToTheBoxes();
  bool isOpen() const;

  inventory::IBoosterService& _boosterService;
  player::IPlayerManager& _playerManager;
  dungeons::IDungeonManager& _dungeonManager;
  BoostersPreviewPresenter _preview;
  Ref<BoostersWindow> _window;
  std::string _selectedBooster;
  // From the tap that opens a box until its rewards' window has closed.
  bool _inOpenState = false;
  std::shared_ptr<DefaultCancellable> _answered;  // blocks the screen until the server has answered
  std::vector<Reward> _unseen;
};

}  // namespace rewards_gui
