/*
 * Keeps the tile of one craft slot in step with its CraftSlotModel. Bind connects the model's
 * events and draws the first state. After that, UpdateSlot creates or drops the tile, and
 * UpdateStatus refreshes its timer or finished look. OnClick raises skip and claim requests with
 * the slot's id, which the listeners carry out.
 */
#include "gui/craft/queue/CraftSlotPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/views/ShowCommands.h"
#include "core/commands/time/TimeUtils.h"
#include "core/container/LazyInjection.h"
#include "core/input/IInputSystemCustomUserActionsCache.h"
#include "engine/render/Camera.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/data/craft/IBlueprintTalentIndicatorLibrary.h"
#include "game/player/IFeatureManager.h"
#include "game/scene/camera/CameraManager.h"
#include "gui/craft/common/ProductLook.h"
#include "gui/craft/queue/CraftSlotWidget.h"
#include "gui/localisation/Texts.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace craft_gui {
namespace {

// Called when a talent has shortened a craft. Shows its icons where the player tapped to start the craft.
void ShowQuickCraftEffect() {
  // The same id finds both the saved tap and the icons. If either is missing, only the effect is
  // skipped, and OnQuickCraft still updates the slot.
  constexpr std::string_view mechanic = ICraftManager::QUICK_CRAFT_MECHANIC;
  auto click = LazyInjection<IInputSystemCustomUserActionsCache>()->TryGetSavedAction(
      InputSystemsActionType::ClickDown, mechanic);
  if (!click) return CustomLog::LogError("no data to spawn quick craft effect - unexpected");
  const auto* indicator = (*LazyInjection<IBlueprintTalentIndicatorLibrary>())[mechanic];
  if (!indicator)
    return CustomLog::LogError(Format("Can't get indicator from library with id: {0}!", mechanic));
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(RKShowMenuBubbleAnimation{
      .title = Localized(indicator->title),
      .mainIcon = indicator->icon_mechanic,
      .contentIcon = indicator->icon_effect,
      .subContentIcon = indicator->icon_effect_secondary,
      .startPosition = scene::CameraManager::instance()->UICamera()->ScreenToWorld(Vector3(click->position)),
      .offset = indicator->offset});
}

}  // namespace

CraftSlotPresenter::CraftSlotPresenter(std::shared_ptr<CraftSlotModel> slot) : _slot(std::move(slot)) {}

int32_t CraftSlotPresenter::SlotId() const { return _slot->slotId(); }

Vector3 CraftSlotPresenter::position() const { return _view ? _view->rewardPosition() : _lastPosition; }

void CraftSlotPresenter::Bind(GetWidget getWidgetCommand) {
  // Stored before UpdateSlot is called below, because a slot that already holds a blueprint asks
  // for its tile at once.
  _getWidgetCommand = std::move(getWidgetCommand);
  _slot->onTimerUpdate.Add(this, &CraftSlotPresenter::UpdateStatus);
  _slot->onStatusUpdated.Add(this, &CraftSlotPresenter::UpdateSlot);
  _slot->onQuickCraft.Add(this, &CraftSlotPresenter::OnQuickCraft);
  UpdateSlot(*_slot);
}

void CraftSlotPresenter::UpdateSlot(CraftSlotModel& slot) {
  // A tile with a finished product can't show progress again. If the server says that the craft isn't
  // finished, it gets a new tile.
  if (_view && (!slot.blueprint() || (_view->isReady() && !slot.craftedItem()))) {
    // The position has to be read while _view is still set. The tile is then released before the
    // event is raised, so a listener that calls position() gets the stored value.
    _lastPosition = position();
    std::exchange(_view, nullptr)->onClick.Remove(this, &CraftSlotPresenter::OnClick);
    onClearView.Raise(SlotId());
  }
  if (!slot.blueprint()) return;
  if (!_view) {
    _view = _getWidgetCommand(SlotId());
    _view->onClick.Add(this, &CraftSlotPresenter::OnClick);
    _view->SetSlotIndex(SlotId(), false);
  }
  _view->SetItem(ProductLook::Of(slot.blueprint()->template_()).icon);
  UpdateStatus(slot);
}

void CraftSlotPresenter::UpdateStatus(CraftSlotModel& slot, float) {
  if (!_view) return;
  double duration = slot.durartion(), endTime = slot.startTime() + duration;
  if (slot.craftedItem()) {
    _view->SetCompletedState(endTime);
    _view->object().SetName(slot.blueprint()->product().item);  // the tutorial finds the tile by this name
    if (slot.multicraftState()) _view->SetMultiCraftState();
  } else if (slot.blueprint()) {
    // The time left is limited to 0..duration, which keeps the progress between 0 and 1. With a
    // duration of 60 and 15 left, it is 1 - 15 / 60 = 0.75; with 70 left, it is 0. A duration of 0
    // counts as complete, which avoids the division.
    double left = std::max(std::min(slot.timeLeft(), duration), 0.0);
    // The text is made from at least 1, so a craft that isn't confirmed as finished yet doesn't
    // show zero.
    _view->SetTimerText(slot.timerId(), duration > 0 ? float(1 - left / duration) : 1, duration, endTime,
                        TimeUtils::ToTimeString(std::max(left, 1.0), false));
  }
}

void CraftSlotPresenter::OnQuickCraft(CraftSlotModel& slot) {
  ShowQuickCraftEffect();
  UpdateSlot(slot);
}

void CraftSlotPresenter::OnClick() {
  // While the craft runs, a tap asks to skip it, or does nothing if that feature is locked. A
  // finished craft with extra products takes two taps: the first sets the multicraft state on the
  // model, so the second gets past that branch and claims.
  if (!_slot->craftedItem()) {
    if (LazyInjection<player::IFeatureManager>()->IsFeatureUnlocked(FeatureType::skip_craft))
      onSkipRequest.Raise(SlotId());
  } else if (_slot->multicrafted() && !_slot->multicraftState()) {
    _view->SetMultiCraftState();  // the first tap only shows that there are extra products
    _slot->SetMulticraftState();
  } else {
    onClaimRequest.Raise(SlotId());
  }
}

}  // namespace craft_gui
