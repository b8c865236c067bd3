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

// ---- one

using One = HealSingleCharacterPresenter;

One::HealSingleCharacterPresenter(ICharacterManager& service,
                                  inventory::IConsumableService& consumableService)
    : _service(service),
      _context(consumableService.GetConsumptionActionContext(ConsumptionActionType::SingleHeal)) {}

void One::Show(CharacterPtr character) {
  _character = std::move(character);
  _window = LoadWindow<HealSingleCharacterWindow>();
  _window->Init(ExtractData());
  _window->OnConsume.Add(this, &One::Consume);
  _window->OnConsumeHard.Add(this, [this] { _service.SkipRestForSingleCharacterByPrice(*_character); });
  _window->OnConsumeAds.Add(this, [this] { LazyInjection<ads::IAdManager>()->ShowAdForAction(_ad); });
  _window->OnAdsButtonShown.Add(this, [this] { _ad->SendSuggestAdEvent(); });
  _window->onClosing.Add(this, [this] { onClosing.Raise(); });
  OfferAd();
  _window->Show();
}

CharacterHealData One::ExtractData() const {
  const CharacterStatus& status = _character->status();
  return {.characterName = DisplayName(*_character),
          .hardPrice = PriceFactories::FromSkipRest(*_character).count,
          .itemIdent = FirstItemOf(*_context),
          .startHeal = status.stateStartTime,
          .endHeal = status.stateEndTime};
}

// An action serves one video.
void One::OfferAd() {
  _ad = std::make_shared<ads::AdActionSkipRestTime>(_character->uid(), _character->characterType(),
                                                    Delegate<bool>(this, &One::OnAddsShowed));
  std::function<double()> skipTime;
  if (_ad->IsAvailable()) skipTime = [ad = _ad] { return ad->CalculateRestTime(); };
  _window->SetAdvertisementSkipFunc(std::move(skipTime));
}

void One::Consume() { _context->Use(*_context->possibleItems().front().template_, _character); }

void One::OnAddsShowed(bool) {
  if (!_window) return;
  const CharacterHealData data = ExtractData();
  if (data.endHeal <= data.startHeal) return _window->Close();
  _window->Init(data);
  OfferAd();
}

// ---- all

using All = HealAllCharactersWindowPresenter;

All::HealAllCharactersWindowPresenter(ICharacterManager& service,
                                      inventory::IConsumableService& consumableService)
    : _service(service),
      _context(consumableService.GetConsumptionActionContext(ConsumptionActionType::HealAll)) {}

void All::Show(Delegate<> onClosing) {
  _characters = _service.GetAllRestingCharacters();
  if (_characters.empty()) return onClosing();
  _window = LoadWindow<HealAllCharactersWindow>();
  Refresh();
  _window->OnConsume.Add(this, &All::Consume);
  _window->OnConsumeHard.Add(this, &All::ConsumeHard);
  _window->onClosing.Add(this, [this, onClosing] {
    _allTimer.Stop();
    onClosing();
  });
  _allTimer.onTick.Add(this, &All::Update);
  _allTimer.onEnd.Add(this, [this] { _window->Close(); });
  _service.onCharacterChanged.AddListener(this, [this](const CharacterPtr&) { Update(); });
  _window->Show();
}

void All::Refresh() {
  double lastEnd = 0;
  for (const CharacterPtr& character : _characters) lastEnd = std::max(lastEnd, character->stateEndTime());
  _allTimer.Start(0, lastEnd);
  _window->Init(_characters, PriceFactories::FromSkipRest(_characters), FirstItemOf(*_context));
}

// He pays for all who rest, so these are shown.
void All::Update() {
  std::vector<CharacterPtr> resting = _service.GetAllRestingCharacters();
  if (resting == _characters || _window->isClosing()) return;
  _characters = std::move(resting);
  _characters.empty() ? _window->Close() : Refresh();
}

void All::Consume() {
  _wasHealed = true;
  _context->Use(*_context->possibleItems().front().template_);
}

void All::ConsumeHard() {
  _wasHealed = true;
  _service.SkipRestForAllCharactersByPrice();
}

}  // namespace heroes_gui
