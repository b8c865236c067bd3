/*
 * Runs the purchase of new perks for a hero's slot, and then the choice among them.
 * HeroReRollPerkPresenter sends the request and waits; it opens the choice when a roll for its
 * slot is announced, or when a purchase ends and that roll is already pending.
 * HeroChooseRerollPerkPresenter takes the offer from rolledPerks(), shows it as cards, and asks
 * the manager for a reroll or for the chosen perk. The manager's roll and slot events concern any
 * hero, so their handlers first compare the hero's uid and the slot.
 */
#include "gui/heroes/perks/PerkPresenters.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "game/data/heroes/IPerkLibrary.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/economy/prices/PriceFactories.h"
#include "game/heroes/ICharacterManager.h"
#include "game/player/IFeatureManager.h"
#include "gui/heroes/perks/HeroChooseRerollPerkWindow.h"
#include "gui/heroes/perks/PerkWindows.h"
#include "libs/base/MainThread.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace heroes_gui {

// ---- HeroReRollPerkPresenter

HeroReRollPerkPresenter::HeroReRollPerkPresenter(ICharacterManager& characterManager,
                                                 player::IFeatureManager& featureManager,
                                                 economy::PendingPurchases& purchases,
                                                 IRKCommandDispatcher& dispatcher)
    : _characterManager(characterManager), _featureManager(featureManager), _purchases(purchases) {
  // When onPreConnect is raised the wait is given up, so the window goes back from the loading
  // group to the state of the slot.
  dispatcher.onPreConnect.Add(this, &HeroReRollPerkPresenter::StopWaiting);
}

void HeroReRollPerkPresenter::Show(HeroPtr hero, int32_t slotId) {
  // For a slot that the hero doesn't have, nothing is stored, subscribed or opened.
  if (!hero->FindPerkSlot(slotId)) return;
  _hero = std::move(hero);
  _slotId = slotId;
  _window = LoadWindow<HeroReRollPerkWindow>();
  _window->onBuyClick.Add(this, &HeroReRollPerkPresenter::OnBuyClick);
  _characterManager.onHeroRolledPerksChanged.AddListener(this, &HeroReRollPerkPresenter::OnHeroRolledPerk);
  _characterManager.onHeroPerkSlotChanged.AddListener(this, &HeroReRollPerkPresenter::OnSlotChanged);
  _featureManager.onFeatureStatusChanged.AddListener(this, [this](const player::Feature&) { Refresh(); });
  // Comes before Refresh, so that a window opened while a request for this slot is still under way
  // starts with the loading group.
  TryWait();
  Refresh();
  _window->Show();
}

void HeroReRollPerkPresenter::Refresh() {
  const PerkSlot* slot = _hero->FindPerkSlot(_slotId);
  if (!_window || !slot) return;
  // The price has to be set before a group is shown: SetPrice unlocks the buy button, and the
  // calls below put its lock back.
  _window->SetPrice(economy::PriceFactories::FromPerkReRoll(slot->hardReRolls));
  if (_waiting) return _window->ShowLoadingGroup(slot->isEmpty());
  // An empty slot and a filled one depend on different features: perk_choose for the first perk,
  // perk_reroll for replacing one.
  if (slot->isEmpty())
    _window->ShowEmptyGroup(_featureManager.IsFeatureUnlocked(FeatureType::perk_choose));
  else
    _window->ShowActiveGroup(PerkViewModel::Of(*slot->perk),
                             _featureManager.IsFeatureUnlocked(FeatureType::perk_reroll));
}

void HeroReRollPerkPresenter::OnBuyClick() {
  // If the manager refuses the request, the window stays as it is.
  if (!_characterManager.CreateReRollHeroPerkRequest(_slotId, *_hero)) return;
  TryWait();
  Refresh();
}

// If the player has asked for new perks for this slot, waits for the server's answer.
void HeroReRollPerkPresenter::TryWait() {
  if (_characterManager.IsPerkUnderWay(_hero->uid(), _slotId))
    _waiting = _purchases.onEnded.Add(StayingFor(&HeroReRollPerkPresenter::OnPurchaseEnded));
}

// Called at the end of each purchase, whatever the player has bought. If the server has already sent new
// perks for this slot, and this window is open, the window for choosing one of the perks opens.
void HeroReRollPerkPresenter::OnPurchaseEnded(const std::string&) {
  // The purchase that ended may be another one. If the player's purchase of something else ends
  // first, this slot's request is still under way and the wait goes on.
  if (_characterManager.IsPerkUnderWay(_hero->uid(), _slotId)) return;
  StopWaiting();
  if (_window && _characterManager.IsRerollPending(_hero->uid(), _slotId)) ShowChoice();
}

void HeroReRollPerkPresenter::StopWaiting() {
  // _waiting is set only after Show has stored a hero, so an earlier onPreConnect stops here and
  // Refresh never meets an empty _hero.
  if (!_waiting) return;
  // The subscription may hold the last reference to this presenter. Without this one, clearing
  // _waiting could destroy the object before Refresh runs.
  const auto stay = Stay();
  // Cleared before Refresh, which shows the loading group as long as _waiting is set.
  _waiting = {};
  Refresh();
}

void HeroReRollPerkPresenter::OnHeroRolledPerk(const RolledPerks& rolled) {
  if (rolled.characterId == _hero->uid() && int32_t(rolled.slotId) == _slotId) ShowChoice();
}

void HeroReRollPerkPresenter::ShowChoice() {
  // If two presenters wait for the same perks, only the first one opens the window for choosing.
  if (!guiManager().WindowInStack<HeroChooseRerollPerkWindow>())
    NewPresenter<HeroChooseRerollPerkPresenter>()->Show(_hero, _slotId);
  // The player may have closed this window during the wait; the choice opens all the same.
  if (_window) _window->CloseWith({.withAnimation = false});
}

void HeroReRollPerkPresenter::OnSlotChanged(const HeroPtr& hero, int32_t slot, const PerkSlot&) {
  if (hero->uid() != _hero->uid() || slot != _slotId) return;
  Refresh();
  // The slot is read again from the hero, not from the argument. A slot that is now empty redraws
  // the window but doesn't raise onChanged.
  if (const PerkSlot* now = _hero->FindPerkSlot(slot); now && !now->isEmpty()) onChanged.Raise();
}

// ---- HeroChooseRerollPerkPresenter

void HeroChooseRerollPerkPresenter::Show(HeroPtr hero, int32_t slotId) {
  _hero = std::move(hero);
  // Kept as a reference, because the iterator found below points into this collection.
  const auto& offers = _characterManager.rolledPerks();
  auto offer = std::ranges::find_if(offers, [&](const RolledPerks& one) {
    return one.characterId == _hero->uid() && int32_t(one.slotId) == slotId;
  });
  if (offer == offers.end())
    return CustomLog::LogError(
        Format("Can't get rolled perk for hero: {0} and slot: {1}", _hero->uid(), slotId));

  _window = LoadWindow<HeroChooseRerollPerkWindow>();
  _window->onPerkSelectedClick.Add(this, &HeroChooseRerollPerkPresenter::OnPerkSelectedClick);
  _window->onRerollByHardClicked.Add(this, &HeroChooseRerollPerkPresenter::OnRerollByHardClicked);
  _window->onAcceptPerkClicked.Add(this, &HeroChooseRerollPerkPresenter::OnAcceptPerkClicked);
  _characterManager.onHeroPerkSlotChanged.AddListener(this, &HeroChooseRerollPerkPresenter::OnSlotChanged);
  // onHeroRolledPerksChanged may have opened this window. This event accepts no listeners while it is raised,
  // so the listener is added later.
  MainThread::Post(Delegate<>(this, [this] {
    _characterManager.onHeroRolledPerksChanged.AddListener(
        this, &HeroChooseRerollPerkPresenter::OnHeroRerolledPerksChanged);
  }));
  // The first offer comes from rolledPerks() and not from the event, so the late listener above
  // misses nothing that is shown here.
  ShowOffer(*offer, true);
  _window->Show();
}

void HeroChooseRerollPerkPresenter::ShowOffer(const RolledPerks& rolled, bool isFirstAppear) {
  // A copy is kept, because the later requests take their requestId from it, and the handlers
  // compare events with it.
  _rolledPerks = rolled;
  // The old choice belongs to the old offer. Until the player picks again, OnAcceptPerkClicked
  // does nothing.
  _selectedPerk.reset();
  _perksVisualData.clear();
  // An unknown id is logged and left out: of three ids with one unknown, two cards remain.
  for (const std::string& id : rolled.perks) {
    if (const PerkTemplate* perk = _perkLibrary.TryGetValue(id))
      _perksVisualData.push_back(PerkViewModel::Of(*perk));
    else
      CustomLog::LogError("Can't get perk template with id: " + id);
  }
  _window->SetRerollPerksButtonLocked(!_featureManager.IsFeatureUnlocked(FeatureType::perk_reroll));
  _window->Refresh(PriceContainer::FromResource(rolled.firstRollPrice, ResourceType::hard),
                   PriceContainer::FromResource(rolled.nextRollPrice, ResourceType::hard), _perksVisualData,
                   isFirstAppear);
}

// Accepts only a roll with the same requestId, hero and slot as the offer on show, so a roll from
// another request doesn't replace the cards.
void HeroChooseRerollPerkPresenter::OnHeroRerolledPerksChanged(const RolledPerks& rolled) {
  if (_window && rolled.requestId == _rolledPerks.requestId &&
      rolled.characterId == _rolledPerks.characterId && rolled.slotId == _rolledPerks.slotId)
    ShowOffer(rolled, false);
}

void HeroChooseRerollPerkPresenter::OnSlotChanged(const HeroPtr& hero, int32_t slot, const PerkSlot&) {
  if (!_window || hero->uid() != _hero->uid() || slot != int32_t(_rolledPerks.slotId)) return;
  // Set only by OnAcceptPerkClicked, after its check that a perk is selected. If the slot changes
  // without an accepted perk, or after Unblock has cleared this, the window just closes.
  if (_isFirstReRoll) {
    auto unlocked = guiManager().LoadWindow<HeroPerkUnlockedWindow>();
    unlocked->Init(*_selectedPerk, *_isFirstReRoll);
    unlocked->Show();
  }
  _window->CloseWith({});
}

void HeroChooseRerollPerkPresenter::OnPerkSelectedClick(const std::string& perkId) {
  auto perk = std::ranges::find(_perksVisualData, perkId, &PerkViewModel::perkId);
  if (perk == _perksVisualData.end()) return CustomLog::LogError("Can't get perk VM with id: " + perkId);
  // Only logged: a perk without a hazard can still be selected.
  if (!perk->hazard) CustomLog::LogError("Hazard id is empty!");
  // Copied, because the next offer clears _perksVisualData.
  _selectedPerk = *perk;
  _window->SelectPerk(*_selectedPerk);
}

void HeroChooseRerollPerkPresenter::OnRerollByHardClicked() {
  // The result decides the blocker: true keeps the window blocked until the callback runs Unblock,
  // false leaves it open to taps.
  _window->SetBlocked(_characterManager.RefreshHeroPerk(_rolledPerks.requestId,
                                                        {this, &HeroChooseRerollPerkPresenter::Unblock}));
}

void HeroChooseRerollPerkPresenter::Unblock() {
  _isFirstReRoll.reset();
  // The window may be closed by the time the callback comes.
  if (_window) _window->SetBlocked(false);
}

void HeroChooseRerollPerkPresenter::OnAcceptPerkClicked() {
  if (!_selectedPerk) return;
  const PerkSlot* slot = _hero->FindPerkSlot(int32_t(_rolledPerks.slotId));
  // Worked out before the request, because OnSlotChanged needs it once the slot has already
  // changed. With hardReRolls at 0 or 1 this is true, from 2 on it is false; a missing slot counts
  // as first.
  _isFirstReRoll = !slot || slot->hardReRolls < 2;
  _window->SetBlocked(_characterManager.FinishPerkSelection(_rolledPerks.requestId, _selectedPerk->perkId,
                                                            {this, &HeroChooseRerollPerkPresenter::Unblock}));
}

}  // namespace heroes_gui
