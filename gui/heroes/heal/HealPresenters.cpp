/*
 * Runs the offers to end the rest of one character or of all resting ones. Show loads a window,
 * subscribes to its buttons, to a countdown and to the character manager's change event, and then
 * fills the window through Refresh. Payments go to the consumption context or the manager; the
 * window also closes when the rest runs out by itself. Both presenters take the first possible
 * item for the price as well as for the use, so the player pays with what he was shown.
 */
#include "gui/heroes/heal/HealPresenters.h"

#include <algorithm>

#include "game/ads/AdActions.h"
#include "game/ads/IAdManager.h"
#include "game/economy/prices/PriceFactories.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "gui/heroes/cells/CharacterCardParts.h"
#include "gui/heroes/heal/HealWindows.h"

namespace heroes_gui {

using economy::PriceFactories;
using inventory::ConsumptionActionType;

std::string FirstItemOf(const inventory::ConsumptionAction& action) {
  return action.possibleItems().empty() ? "" : action.possibleItems().front().ident();
}

// ---- HealSingleCharacterPresenter

HealSingleCharacterPresenter::HealSingleCharacterPresenter(ICharacterManager& service,
                                                           inventory::IConsumableService& consumableService)
    : _service(service),
      _context(consumableService.GetConsumptionActionContext(ConsumptionActionType::SingleHeal)) {}

void HealSingleCharacterPresenter::Show(CharacterPtr character) {
  _character = std::move(character);
  // Must exist before FollowRest, because Refresh asks it for the skipped time. The result passed
  // to the callback is ignored; OnRestChanged reads the character's state instead.
  _ad = std::make_shared<ads::AdActionSkipRestTime>(_character->uid(), _character->characterType(),
                                                    Delegate<bool>(this, [this](bool) { OnRestChanged(); }));
  _window = LoadWindow<HealSingleCharacterWindow>();
  _window->Init(DisplayName(*_character), FirstItemOf(*_context));
  _window->OnConsume.Add(this, &HealSingleCharacterPresenter::Consume);
  _window->OnConsumeHard.Add(this, [this] { _service.SkipRestForSingleCharacterByPrice(*_character); });
  _window->OnConsumeAds.Add(this, [this] { LazyInjection<ads::IAdManager>()->ShowAdForAction(_ad); });
  _window->onClosing.Add(this, [this] {
    // Without this, ticks could go on refreshing a window that is closing.
    _rest.Stop();
    onClosing.Raise();
  });
  _rest.onTick.Add(this, &HealSingleCharacterPresenter::Refresh);
  _rest.onEnd.Add(this, [this] { _window->Close(); });
  _service.onCharacterChanged.AddListener(this, [this](const CharacterPtr& changed) {
    if (changed == _character) OnRestChanged();
  });
  FollowRest();
  _window->Show();
}

void HealSingleCharacterPresenter::FollowRest() {
  // The times are read anew, since an ad can move the end while the character goes on resting.
  _rest.Start(_character->status().stateStartTime, _character->stateEndTime());
  Refresh();
}

void HealSingleCharacterPresenter::Refresh() {
  _window->SetPrices(PriceFactories::FromSkipRest(*_character), FirstItemOf(*_context), BuyActionType::Heal);
  const double skipped = _ad->IsAvailable() ? _ad->CalculateRestTime() : 0;
  _window->OfferVideo(skipped);
  if (skipped > 0) _ad->SendSuggestAdEvent();
}

void HealSingleCharacterPresenter::Consume() {
  // front() needs a non-empty list. SetPrices hides the consumable button when FirstItemOf returns
  // an empty ident, so no click leads here then.
  _context->Use(*_context->possibleItems().front().template_, _character);
}

void HealSingleCharacterPresenter::OnRestChanged() {
  // An ad's callback or a change event can arrive after the window has begun to close.
  if (!_window || _window->isClosing()) return;
  if (_character->status().state == CharacterState::Resting)
    FollowRest();
  else
    _window->Close();
}

// ---- HealAllCharactersWindowPresenter

HealAllCharactersWindowPresenter::HealAllCharactersWindowPresenter(
    ICharacterManager& service, inventory::IConsumableService& consumableService)
    : _service(service),
      _context(consumableService.GetConsumptionActionContext(ConsumptionActionType::HealAll)) {}

void HealAllCharactersWindowPresenter::Show(Delegate<> onClosing) {
  if (_service.GetAllRestingCharacters().empty()) return onClosing();
  _window = LoadWindow<HealAllCharactersWindow>();
  _window->OnConsume.Add(this, &HealAllCharactersWindowPresenter::Consume);
  _window->OnConsumeHard.Add(this, &HealAllCharactersWindowPresenter::ConsumeHard);
  _window->onClosing.Add(this, [this, onClosing] {
    _allTimer.Stop();
    onClosing();
  });
  _allTimer.onTick.Add(this, &HealAllCharactersWindowPresenter::Refresh);
  _allTimer.onEnd.Add(this, [this] { _window->Close(); });
  _service.onCharacterChanged.AddListener(this, [this](const CharacterPtr&) { Refresh(); });
  Refresh();
  _window->Show();
}

void HealAllCharactersWindowPresenter::Refresh() {
  std::vector<CharacterPtr> resting = _service.GetAllRestingCharacters();
  if (_window->isClosing()) return;
  if (resting.empty()) return _window->Close();
  _window->SetPrices(PriceFactories::FromSkipRest(resting), FirstItemOf(*_context), BuyActionType::HealAll);
  // While the same characters rest, a tick updates only the price; the widget and the timer are
  // left alone.
  if (resting == _characters) return;
  _characters = std::move(resting);
  _window->healAllWidget->Init(_characters);
  double lastEnd = 0;
  for (const CharacterPtr& character : _characters) lastEnd = std::max(lastEnd, character->stateEndTime());
  // The timer follows the longest rest: with ends at 100, 250 and 180 it runs to 250.
  _allTimer.Start(0, lastEnd);
}

void HealAllCharactersWindowPresenter::Consume() {
  // Set before the item is used, so wasHealed() is already true in onUse and in the onClosing that
  // follows the purchase.
  _wasHealed = true;
  _context->Use(*_context->possibleItems().front().template_);
  onUse.Raise();
}

void HealAllCharactersWindowPresenter::ConsumeHard() {
  _wasHealed = true;
  _service.SkipRestForAllCharactersByPrice();
}

}  // namespace heroes_gui
