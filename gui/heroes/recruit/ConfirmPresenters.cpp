#include "gui/heroes/recruit/ConfirmPresenters.h"

#include "game/heroes/ICharacterManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "gui/heroes/recruit/ConfirmWindows.h"
#include "gui/widgets/prices/LevelRequirement.h"

namespace heroes_gui {

void ConfirmBuyingCharacterPresenter::ShowWindow(HeroPtr selectedHero, int32_t heroIndex) {
  _selectedCharacter = std::move(selectedHero);
  const Requirement* needs = LevelRequirementOf(_selectedCharacter->template_().reqs);
  const bool isMet = !needs || _playerManager.GetPlayer().level() >= needs->goal;
  _window = LoadWindow<ConfirmBuyingCharacterWindow>();
  _window->Init(_selectedCharacter->template_(), _selectedCharacter->isFemale(), isMet ? nullptr : needs,
                heroIndex);
  _window->BuyForSoft.Add(this, [this, heroIndex](const std::string& name) { Buy(name, false, heroIndex); });
  _window->BuyForHard.Add(this, [this](const std::string& name) { Buy(name, true, 0); });
  _window->Show();
}

void ConfirmBuyingCharacterPresenter::Buy(const std::string& name, bool hardPrice, int32_t heroIndex) {
  auto close = [this](bool) {
    if (_window) _window->Close();
  };
  _characterManager.BuyHero(*_selectedCharacter, name, hardPrice, {this, close}, heroIndex);
}

void ConfirmRemoveCharacterWindowPresenter::Show(const CharacterPtr& character) {
  auto window = LoadWindow<ConfirmRemoveCharacterWindow>();
  window->Init(character);
  window->onRemove.Add(this, [this] { OnRemove.Raise(); });
  window->Show();
}

}  // namespace heroes_gui
