/*
 * Connects the window that sells hero slots with the player manager, which supplies the slot
 * levels and makes the purchase.
 */
#pragma once

#include "gui/core/Presenter.h"

namespace player {
class IPlayerManager;
}

namespace heroes_gui {

class BuyCharacterSlotWindow;

class BuyCharacterSlotPresenter final : public Presenter {
 public:
  explicit BuyCharacterSlotPresenter(player::IPlayerManager& playerManager) : _playerManager(playerManager) {}
  void ShowWindow();

 private:
  void Buy(bool forHard);
  void HeroClick();

  player::IPlayerManager& _playerManager;
  // Set by ShowWindow; Buy and HeroClick rely on it.
  Ref<BuyCharacterSlotWindow> _window;
};

}  // namespace heroes_gui
