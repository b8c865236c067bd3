#pragma once

#include "gui/core/Presenter.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace player {
class IPlayerManager;
}

namespace heroes_gui {

class ConfirmBuyingCharacterWindow;

// Hires the hero of whom the player has seen a preview. The window stays open until the server has answered.
class ConfirmBuyingCharacterPresenter final : public Presenter {
 public:
  ConfirmBuyingCharacterPresenter(ICharacterManager& characterManager, player::IPlayerManager& playerManager)
      : _characterManager(characterManager), _playerManager(playerManager) {}

  void ShowWindow(std::shared_ptr<Hero> selectedHero);

 private:
  void ShowPrices();
  void OnHeroesUnlocked(const std::vector<std::shared_ptr<Hero>>& heroes);
  void Buy(const std::string& name, bool hardPrice);

  ICharacterManager& _characterManager;
  player::IPlayerManager& _playerManager;
  Ref<ConfirmBuyingCharacterWindow> _window;
  std::shared_ptr<Hero> _selectedCharacter;
  int32_t _heroIndex = 0;  // how many heroes of this class the player has; the price depends on it
  bool _isHiring = false;
};

// Asks whether the player wants to dismiss a hero. The listener of `OnRemove` must dismiss him.
class ConfirmRemoveCharacterWindowPresenter final : public Presenter {
 public:
  Event<> OnRemove;
  void Show(const CharacterPtr& character);
};

}  // namespace heroes_gui
