/*
 * Keeps a CraftSlotPresenter for each slot of the craft manager and connects them with the row of
 * tiles and the buttons. UpdateCraftSlots matches the presenters to the manager's slots at the
 * start and after a sync. Requests from the tiles arrive with a slot id and go on to the manager
 * or to another window.
 */
#include "gui/craft/queue/CraftSlotQueuePresenter.h"

#include "engine/input/InputModule.h"
#include "game/craft/slots/ICraftManager.h"
#include "gui/core/IGUILoader.h"
#include "gui/craft/list/BlueprintWindowPresenter.h"
#include "gui/craft/queue/CraftQueueView.h"
#include "gui/craft/queue/CraftSlotPresenter.h"
#include "gui/craft/slots/BuyCraftSlotPresenter.h"
#include "gui/craft/slots/SkipCraftPresenter.h"
#include "gui/widgets/animation/AnimationHelper.h"

namespace craft_gui {

CraftSlotQueuePresenter::CraftSlotQueuePresenter(IGUILoader& loader, ICraftManager& craftManager)
    : _loader(loader), _craftManager(craftManager) {}

// Defined here, where CraftSlotPresenter is a complete type, as std::unique_ptr needs to delete
// it.
CraftSlotQueuePresenter::~CraftSlotQueuePresenter() = default;

void CraftSlotQueuePresenter::Init(const Ref<CraftQueueView>& view) {
  _view = view;
  view->Init(_craftManager);
  view->onBlueprintButtonClick.Add(this, &CraftSlotQueuePresenter::OnBlueprintButtonClick);
  view->onBuySlotsClick.Add(this, &CraftSlotQueuePresenter::OnBuySlotsClick);
  // The row has to exist before UpdateCraftSlots, because AddSlot passes it to the presenters, and
  // they may ask for a tile at once.
  _slotQueueWidget = _loader.LoadWidget<CraftSlotQueueWidget>(view->craftQueueLocation);
  UpdateCraftSlots();
  _craftManager.onSlotSynced.AddListener(this, &CraftSlotQueuePresenter::UpdateCraftSlots);
  _craftManager.onSlotAvailabilityChanged.AddListener(this, &CraftSlotQueuePresenter::UpdateButtons);
  _craftManager.onSlotRewardClamped.AddListener(this, &CraftSlotQueuePresenter::OnSlotRewardClamped);
  _featureUnlockable.Bind(FeatureType::buy_craft_slots,
                          {this, &CraftSlotQueuePresenter::OnFeatureStatusChanged});
}

// ---- tiles

void CraftSlotQueuePresenter::UpdateCraftSlots() {
  std::erase_if(_slots, [&](const std::unique_ptr<CraftSlotPresenter>& presenter) {
    // Compares the model objects, not just the ids. If a sync has put a new model under the same
    // id, the old presenter would go on listening to the old one. Its tile is removed too, or
    // GetOrCreateCraftSlot would return it to the new presenter.
    if (_craftManager.GetCraftSlot(presenter->SlotId()) == presenter->slot()) return false;
    _slotQueueWidget->RemoveCraftSlot(presenter->SlotId(), true);
    return true;
  });
  for (const ICraftManager::Slot& slot : _craftManager.Slots())
    if (!PresenterOf(slot->slotId())) AddSlot(slot->slotId());
  UpdateButtons();
}

void CraftSlotQueuePresenter::AddSlot(int32_t slotId) {
  auto& slot = *_slots.emplace_back(std::make_unique<CraftSlotPresenter>(_craftManager.GetCraftSlot(slotId)));
  slot.onClaimRequest.Add(this, &CraftSlotQueuePresenter::OnClaimRequest);
  slot.onSkipRequest.Add(this, &CraftSlotQueuePresenter::OnSkipRequest);
  slot.onClearView.Add(this, &CraftSlotQueuePresenter::OnClearView);
  // Bind comes after the listeners, since it draws the slot immediately.
  slot.Bind([row = _slotQueueWidget](int32_t id) { return row->GetOrCreateCraftSlot(id); });
}

CraftSlotPresenter* CraftSlotQueuePresenter::PresenterOf(int32_t slotId) const {
  auto found = std::ranges::find(_slots, slotId, &CraftSlotPresenter::SlotId);
  return found == _slots.end() ? nullptr : found->get();
}

void CraftSlotQueuePresenter::OnClaimRequest(int32_t slotId) {
  _craftManager.CraftClaimRequest(slotId);
  // The other tiles move into the gap. If the player quickly taps the same place again, he claims the next
  // product. Without ForgetTap, this would be ignored as an accidental double tap.
  CraftSlotPresenter* taken = PresenterOf(slotId);
  // The presenter is looked up after the request, which may have changed the slots. A slot that
  // still holds its product has left no gap.
  if (!taken || taken->slot()->craftedItem()) return;
  // If the taken tile is gone, position() returns its last place. With that at x = 300, a finished
  // product at 200 makes the tap forgotten, while one at 400 doesn't.
  if (std::ranges::any_of(_slots, [taken](const std::unique_ptr<CraftSlotPresenter>& next) {
        return next->slot()->craftedItem() && next->position().x < taken->position().x;
      }))
    InputModule::ForgetTap();
}

void CraftSlotQueuePresenter::OnSkipRequest(int32_t slotId) {
  NewPresenter<SkipCraftPresenter>()->ShowSkipCraftWindow(slotId);
}

void CraftSlotQueuePresenter::OnClearView(int32_t slotId) {
  // The tile leaves with an animation here, whereas UpdateCraftSlots removes it at once.
  _slotQueueWidget->RemoveCraftSlot(slotId, false);
}

void CraftSlotQueuePresenter::OnSlotRewardClamped(int32_t slotId, const std::optional<Reward>& reward) {
  CraftSlotPresenter* slot = PresenterOf(slotId);
  // The single reward is passed as a range of one. Its start position is known even if the slot's
  // tile has already been removed.
  if (reward && slot) AnimationHelper::AnimateRewardClaim({&*reward, 1}, &_view->object(), slot->position());
}

// ---- buttons

void CraftSlotQueuePresenter::UpdateButtons() {
  if (_craftManager.HasFreeCraftSlots())
    _view->SetHasSlotsState();
  else
    _view->SetNoSlotsState(_featureUnlockable.isAvalable());
}

void CraftSlotQueuePresenter::OnBlueprintButtonClick() {
  // Checked again at the tap, so the window opens only while a slot is free.
  if (_craftManager.HasFreeCraftSlots()) NewPresenter<BlueprintWindowPresenter>()->ShowWindow();
}

void CraftSlotQueuePresenter::OnBuySlotsClick() {
  if (_featureUnlockable.isAvalable()) NewPresenter<BuyCraftSlotPresenter>()->ShowWindow(false);
}

}  // namespace craft_gui
