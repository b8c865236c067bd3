/*
 * Confirms the hiring or the dismissal of a hero. For hiring, ShowWindow fills in the name and
 * prices, and Buy sends the order with the same hero index that the shown price was based on.
 * Heroes unlocked while the window is open refresh the price or, if the roster is now full, close
 * the window. Once an order is accepted, its callback closes the window instead.
 */
#include "gui/heroes/recruit/ConfirmPresenters.h"

#include <algorithm>

#include "game/heroes/ICharacterManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "gui/heroes/recruit/ConfirmWindows.h"
#include "gui/widgets/prices/LevelRequirement.h"

namespace heroes_gui {

void ConfirmBuyingCharacterPresenter::ShowWindow(HeroPtr selectedHero) {
  _selectedCharacter = std::move(selectedHero);
  _window = LoadWindow<ConfirmBuyingCharacterWindow>();
  _window->Init(_selectedCharacter->isFemale());
  _window->BuyForSoft.Add(this, [this](const std::string& name) { Buy(name, false); });
  _window->BuyForHard.Add(this, [this](const std::string& name) { Buy(name, true); });
  _characterManager.onHeroesUnlocked.AddListener(this, &ConfirmBuyingCharacterPresenter::OnHeroesUnlocked);
  ShowPrices();
  _window->Show();
}

void ConfirmBuyingCharacterPresenter::ShowPrices() {
  const Requirement* needs = LevelRequirementOf(_selectedCharacter->template_().reqs);
  // A class without a level requirement counts as met.
  const bool isMet = !needs || _playerManager.GetPlayer().level() >= needs->goal;
  _heroIndex =
      int32_t(std::ranges::count(_characterManager.heroes(), _selectedCharacter->class_(), &Hero::class_));
  _window->ShowPrices(_selectedCharacter->template_(), isMet ? nullptr : needs, _heroIndex);
}

// Closes the window if a hero who was hired earlier joins only now and takes the last slot.
void ConfirmBuyingCharacterPresenter::OnHeroesUnlocked(const std::vector<HeroPtr>&) {
  // During a purchase the callback in Buy closes the window.
  if (_isHiring || !_window) return;
  if (_characterManager.heroCount() < _characterManager.heroLimit())
    ShowPrices();
  else
    _window->Close();
}

void ConfirmBuyingCharacterPresenter::Buy(const std::string& name, bool hardPrice) {
  // Closes on success and failure alike; the window may be gone by then.
  auto close = [this](bool) {
    if (_window) _window->Close();
  };
  // If the order isn't accepted, the window stays open and keeps reacting to unlocked heroes.
  if (_characterManager.BuyHero(*_selectedCharacter, name, hardPrice, {this, close}, _heroIndex))
    _isHiring = true;
}

void ConfirmRemoveCharacterWindowPresenter::Show(const CharacterPtr& character) {
  auto window = LoadWindow<ConfirmRemoveCharacterWindow>();
  window->Init(character);
  window->onRemove.Add(this, [this] { OnRemove.Raise(); });
  window->Show();
}

}  // namespace heroes_gui
