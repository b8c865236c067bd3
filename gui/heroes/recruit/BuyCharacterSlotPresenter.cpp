/*
 * Offers the player the next level of hero slots and makes the purchase. ShowWindow looks up the
 * current level and the next one and prepares the window either for a sale or for the notice that
 * the levels have ended. Clicks then come back as events, and both handlers close the window.
 */
#include "gui/heroes/recruit/BuyCharacterSlotPresenter.h"

#include "game/data/player/SlotTemplate.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "gui/heroes/recruit/BuyCharacterSlotWindow.h"
#include "gui/heroes/recruit/BuyCharacterWindow.h"
#include "gui/heroes/recruit/BuyCharacterWindowPresenter.h"
#include "gui/widgets/prices/LevelRequirement.h"

namespace heroes_gui {

void BuyCharacterSlotPresenter::ShowWindow() {
  const SlotLevel* current = _playerManager.heroSlot();
  const SlotLevel* next =
      _playerManager.ExtractNextLevelSlot(player::SlotTypes::Heroes, _playerManager.HeroSlotLevel());
  // Called before the window opens, because it may throw.
  const Requirement* needs = next ? LevelRequirementOf(next->reqs) : nullptr;

  _window = LoadWindow<BuyCharacterSlotWindow>();
  _window->onHeroClick.Add(this, &BuyCharacterSlotPresenter::HeroClick);
  _window->onSoftClick.Add(this, [this] { Buy(false); });
  _window->onHardClick.Add(this, [this] { Buy(true); });
  // Without a next level there is no price to show.
  if (current && next)
    _window->Init(*current, *next, needs && _playerManager.GetPlayer().level() >= needs->goal);
  else
    _window->InitMaxSlots();
  _window->Show();
}

void BuyCharacterSlotPresenter::Buy(bool forHard) {
  _playerManager.BuyNextHeroSlot(forHard ? DealType::deal_hard : DealType::deal_soft);
  _window->Close();
}

void BuyCharacterSlotPresenter::HeroClick() {
  _window->Close();
  // The recruit window is already in the stack if the player came here from it with a full roster;
  // a second one must not open.
  if (!guiManager().WindowInStack<BuyCharacterWindow>())
    NewPresenter<BuyCharacterWindowPresenter>()->ShowWindow();
}

}  // namespace heroes_gui
