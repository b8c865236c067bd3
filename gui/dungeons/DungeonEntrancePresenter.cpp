/*
 * Guards the way into the dungeons with a check for a free run slot, made before the list opens
 * and again when a dungeon is picked from it. The check returns true if the caller can go on at
 * once. Otherwise it shows a warning or an offer, and the offer carries on later through the
 * delegate.
 */
#include "gui/dungeons/DungeonEntrancePresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/data/FeatureType.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/player/IFeatureManager.h"
#include "gui/core/GUITriggers.h"
#include "gui/dungeons/list/DungeonsListPresenter.h"
#include "gui/dungeons/prepare/DungeonSettingsPresenter.h"
#include "gui/dungeons/slots/BuyDungeonSlotWindow.h"

namespace dungeons_gui {

void DungeonEntrancePresenter::OpenDungeonsInPlaceOf(const Ref<GUIDialog>& window) {
  auto entrance = NewPresenter<DungeonEntrancePresenter>();
  entrance->OnOpenDungeonList.Add(window.get(), &GUIDialog::Close);
  entrance->OpenDungeons();
}

void DungeonEntrancePresenter::OpenDungeons() {
  if (CheckDungeonSlotsAvailability({this, &DungeonEntrancePresenter::OpenDungeonList})) OpenDungeonList();
}

bool DungeonEntrancePresenter::CheckDungeonSlotsAvailability(Delegate<> onClose) {
  if (_dungeons.GetFreeRunSlotCount() > 0) return true;
  if (!_features.IsFeatureUnlocked(FeatureType::buy_run_slots)) {
    _dispatcher.DispatchCommand(ShowWarningTrigger::Of(ButtonLockReasons::no_slots));
    return false;
  }
  auto offer = NewPresenter<BuyDungeonSlotWindowPresenter>();
  LiveWith(offer);
  // The caller has already been told false, so its next step is made here, even if the player
  // bought nothing.
  offer->onOpenDungeonWindow.Add(this, [this, onClose] {
    onSlotsChanged.Raise();
    onClose();
  });
  offer->ShowWindow(true);
  return false;
}

void DungeonEntrancePresenter::OpenDungeonList() {
  // Raised before the list is created, so that a window which the list replaces can close first.
  OnOpenDungeonList.Raise();
  auto list = NewPresenter<DungeonsListPresenter>();
  LiveWith(list);
  list->onGroupSelect.Add(this, &DungeonEntrancePresenter::OpenDungeonTeamPreview);
  list->OpenDungeonsList();
}

void DungeonEntrancePresenter::OpenDungeonTeamPreview(const DungeonListItemData& data) {
  // The empty delegate means that after an offer the player stays in the list and has to pick the
  // dungeon again.
  if (CheckDungeonSlotsAvailability({}))
    NewPresenter<DungeonSettingsPresenter>()->OpenDungeonPreviewLastRoom(data);
}

}  // namespace dungeons_gui
