/*
 * Lets the player change a hero's gear from his card. Show stores the hero, and the handlers work
 * on him and on the slot that was tapped last. A tap opens the picker, whose answer goes through
 * OnSelected or OnRemoved to Equip, with a detour through AskToUnlock for a locked item. Optimize
 * handles a whole set at once. Changes of gear go to the character manager and are then reported
 * by onHeroChanged.
 */
#include "gui/heroes/card/EquipmentWidget.h"

#include <ranges>

#include "core/commands/IRKCommandDispatcher.h"
#include "engine/ui/Text.h"
#include "game/heroes/ICharacterManager.h"
#include "game/heroes/gear/EquipmentOptimisationHelper.h"
#include "game/inventory/goods/InventoryFilter.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/SetShown.h"
#include "gui/core/GUITriggers.h"
#include "gui/inventory/picker/CustomInventoryPresenter.h"
#include "gui/inventory/picker/RefreshCustomInventoryCommand.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/Grayscaler.h"
#include "libs/logging/CustomLog.h"

namespace heroes_gui {

void EquipmentWidgetView::Created() { _optimizeButton->AddClickListener(this, onOptimize); }

void EquipmentWidgetView::RefreshEquip(const std::vector<GearContianer>& gears, const Gear& inventory,
                                       const Gear& better) {
  _equipController->Init(gears, inventory, better);
  _betterMarker->SetActive(!better.empty());
}

void EquipmentWidgetView::SetInteractable(bool isInteractable) {
  _optimizeButton->SetLock(ButtonLockReasons::character_unavailable, !isInteractable);
  _grayscaler->SetGrayscaleMode(!isInteractable, true);
}

void EquipmentWidgetView::SetTierText(std::string title, std::string value) {
  _tierTitle->SetText(std::move(title));
  _tierValue->SetText(std::move(value));
}

// ---- EquipmentWidgetPresenter

EquipmentWidgetPresenter::EquipmentWidgetPresenter(ICharacterManager& characterManager,
                                                   inventory::IInventoryManager& inventoryManager,
                                                   EquipmentOptimisationHelper& optimiser,
                                                   IRKCommandDispatcher& dispatcher,
                                                   Ref<EquipmentWidgetView> view)
    : _characterManager(characterManager),
      _inventoryManager(inventoryManager),
      _optimiser(optimiser),
      _dispatcher(dispatcher),
      _view(std::move(view)) {
  _view->onEquipClick().Add(this, &EquipmentWidgetPresenter::OnEquipClick);
  _view->onOptimize.Add(this, &EquipmentWidgetPresenter::Optimize);
  _dispatcher.AddHandler(this, &EquipmentWidgetPresenter::OnRefreshPicker);
}

void EquipmentWidgetPresenter::Show(const CharacterPtr& character) {
  // The cast isn't checked, so the caller must pass a hero and not a champion.
  _hero = std::static_pointer_cast<Hero>(character);
  SetShown(_view, true);
  RefreshSlots();
  _view->SetInteractable(_hero->status().state != CharacterState::InDungeon);
  _view->SetTierText(Localized("gui/window/character_info/max_gear_lvl"), std::to_string(_hero->tier()));
}

// The marks on the slots and Optimize use the same call to the optimiser, so a marked slot is one
// that Optimize would fill.
void EquipmentWidgetPresenter::RefreshSlots() {
  _view->RefreshEquip(_hero->template_().gear, _hero->inventory(), _optimiser.GetOptimalEquipmentFor(*_hero));
}

// ---- gear for one slot

void EquipmentWidgetPresenter::OnEquipClick(EquipWidget& widget) {
  // Checked here as well, because SetInteractable puts its lock on the optimise button and not on
  // the slots.
  if (_hero->status().state == CharacterState::InDungeon)
    return _dispatcher.DispatchCommand(ShowWarningTrigger::Of(ButtonLockReasons::character_unavailable));
  _slot = widget.SlotIndex();
  OpenPicker();
}

void EquipmentWidgetPresenter::OpenPicker() {
  // The slot number is an index into the same gear list that the slots were built from.
  const GearContianer& gear = _hero->template_().gear.at(_slot);
  _picker = NewPresenter<inventory_gui::CustomInventoryPresenter>();
  _picker->onSelectInventoryItem.Add(this, &EquipmentWidgetPresenter::OnSelected);
  _picker->onRemoveInventoryItem.Add(this, &EquipmentWidgetPresenter::OnRemoved);
  _picker->ShowEquipmentWindow(inventory::InventoryFilter(gear.filter), _hero->tier(), _hero->inventory(),
                               _optimiser.GetBetterEquipmentFor(*_hero, _slot), gear, _hero->mainStat());
}

// The picker is given the worn gear and the better gear when it opens, so it is closed and opened
// again for the same slot to show new data. The slots on the card are redrawn even if no picker is
// open.
void EquipmentWidgetPresenter::OnRefreshPicker(const inventory_gui::RefreshCustomInventoryCommand&) {
  if (_picker && _picker->isOpen()) {
    _picker->CloseWindow();
    OpenPicker();
  }
  RefreshSlots();
}

void EquipmentWidgetPresenter::OnSelected(const ItemPtr& item) {
  // Choosing the item that is already worn changes nothing.
  if (item == _hero->GetItemInSlot(_slot)) return;
  CustomLog::Log(Format("Equip item {0} in {1}", item->ident(), _slot));
  if (item->isLocked())
    AskToUnlock(_slot, item);
  else
    Equip(_hero->uid(), _slot, item);
}

void EquipmentWidgetPresenter::OnRemoved() {
  CustomLog::Log(Format("Remove item from slot {0}", _slot));
  Equip(_hero->uid(), _slot, nullptr);
}

void EquipmentWidgetPresenter::AskToUnlock(uint32_t slot, const ItemPtr& item) {
  // The answer comes later, when the card may show another hero or another slot may have been
  // tapped. So the uid, the slot and the item are captured by value and not read from _hero and
  // _slot.
  auto equip = [this, uid = _hero->uid(), slot, item] {
    _inventoryManager.SetLock(*item, false);
    Equip(uid, slot, item);
  };
  GUIUtils::ShowLockedItemWarningPopup(item->template_(), item->rarity(), {this, equip});
}

// A null item empties the slot; OnRemoved relies on this.
void EquipmentWidgetPresenter::Equip(uint32_t heroUid, uint32_t slot, const ItemPtr& item) {
  _characterManager.ChangeHeroGear(heroUid, slot, item);
  onHeroChanged.Raise();
}

// ---- the best gear for all slots

void EquipmentWidgetPresenter::Optimize() {
  // Splits the optimal set by lock. If slots 0 and 3 have locked items and slot 1 an unlocked one,
  // slot 1 is sent to the manager at once, while 0 and 3 each wait for an answer of their own.
  Gear unlocked, locked;
  for (const auto& [slot, item] : _optimiser.GetOptimalEquipmentFor(*_hero))
    (item->isLocked() ? locked : unlocked)[slot] = item;
  _characterManager.ChangeHeroGear(_hero->uid(), std::move(unlocked), true);
  onHeroChanged.Raise();
  // Each window covers the previous one, so the question about the first slot is opened last.
  for (const auto& [slot, item] : std::views::reverse(locked)) AskToUnlock(slot, item);
}

}  // namespace heroes_gui
