/*
 * Puts the data of perks into two windows. HeroReRollPerkWindow shows one of three groups and one
 * of two buttons at a time, and each Show method for a group sets both, so the presenter can call
 * them in any order as the slot changes. HeroPerkUnlockedWindow is filled once by Init and borrows
 * a particle from the pool, which it gives back when destroyed.
 */
#include "gui/heroes/perks/PerkWindows.h"

#include "core/pools/PoolObject.h"
#include "core/pools/SimplePoolManager.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/prices/BuyButton.h"

namespace heroes_gui {

void HeroReRollPerkWindow::OnCreated() {
  // Both buttons end in onBuyClick. The price is dropped here, because the presenter's handler
  // takes none.
  _buyButton->onBuy.Add(this, [this](const PriceContainer&) { onBuyClick.Raise(); });
  _lockButton->AddClickListener(this, onBuyClick);
}

void HeroReRollPerkWindow::SetPrice(const PriceContainer& price) {
  // Unlocked first, because SetPrice makes a locked button's text faint.
  _buyButton->SetLock(ButtonLockReasons::none, false);
  _buyButton->SetPrice(price, BuyActionType::RerollPerk);
  _choosePrice->SetText(std::to_string(price.count));
}

void HeroReRollPerkWindow::ShowEmptyGroup(bool isFeatureUnlocked) {
  ShowGroup(_emptyGroup);
  ShowButton(_lockButton, true);
  _title->SetText(Localized("gui/window/reroll_perk/unlock_perk_title"));
  _titleIcon->SetSprite(_emptySlotIcon);
  // Comes after ShowButton, which has just unlocked the button.
  _lockButton->SetLock(ButtonLockReasons::perk_choose_lock, !isFeatureUnlocked);
}

void HeroReRollPerkWindow::ShowActiveGroup(const PerkViewModel& perk, bool isFeatureUnlocked) {
  ShowGroup(_activeGroup);
  ShowButton(_buyButton, true);
  _title->SetText(perk.perkName);
  GUIConstants::LoadCharacterPerkIcon(_titleIcon, perk.perkIcon);
  _countText->SetText(perk.countText());
  _hazardPanel->SetHazardData(perk.hazard);
  _buyButton->SetLock(ButtonLockReasons::perk_reroll_lock, !isFeatureUnlocked);
}

void HeroReRollPerkWindow::ShowLoadingGroup(bool isEmptySlot) {
  ShowGroup(_loadingGroup);
  // The button that fits the slot stays visible but locked while the perks are on their way. The
  // conversion gives both branches one type.
  ShowButton(isEmptySlot ? _lockButton : Ref<ButtonProxy>(_buyButton), false);
}

// Changes only the buttons; the group on show stays.
void HeroReRollPerkWindow::ShowLockedGroup() { ShowButton(_buyButton, false); }

void HeroReRollPerkWindow::ShowButton(const Ref<ButtonProxy>& button, bool isActive) {
  // Shows the given button and hides the other. The list holds both as Ref<ButtonProxy>, so that
  // they can be compared with the argument.
  for (const auto& one : {_lockButton, Ref<ButtonProxy>(_buyButton)}) SetShown(one, one == button);
  button->SetLock(ButtonLockReasons::none, !isActive);
}

void HeroReRollPerkWindow::ShowGroup(const Ref<SceneObject>& group) {
  // Turns off the other two groups in the same pass, so the groups never overlap.
  for (const auto& one : {_activeGroup, _emptyGroup, _loadingGroup}) one->SetActive(one == group);
}

// ---- HeroPerkUnlockedWindow

void HeroPerkUnlockedWindow::Init(const PerkViewModel& perk, bool isFirstReRoll) {
  _windowTitle->SetText(Localized(isFirstReRoll ? UnlockedTitle : RerolledTitle));
  GUIConstants::LoadCharacterPerkIcon(_perkIcon, perk.perkIcon);
  _perkName->SetText(perk.perkName);
  _hazardPanel->SetHazardData(perk.hazard);
  // A second Init keeps the particle it already has, so only one is ever taken from the pool.
  if (!_particle) _particle = SimplePoolManager::Spawn(std::string(Particle), _background);
  // An object from the pool may still have the scale of its last use. The check is repeated
  // because Spawn may have given nothing.
  if (_particle) _particle->transform().SetLocalScale(Vector3::One());
}

void HeroPerkUnlockedWindow::OnDestroyed() {
  // The particle belongs to the pool, so it is released and not left to go with the window.
  if (_particle) _particle->Release();
}

}  // namespace heroes_gui
