#pragma once

#include "game/dungeons/list/DungeonListItemData.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

// Opens the list of dungeons, and from there the preparation of a run. If all run slots are taken, it offers
// to buy one, or warns the player.
class DungeonEntrancePresenter final : public Presenter {
 public:
  DungeonEntrancePresenter(IDungeonManager& dungeons, player::IFeatureManager& features,
                           IRKCommandDispatcher& dispatcher)
      : _dungeons(dungeons), _features(features), _dispatcher(dispatcher) {}

  Event<> OnOpenDungeonList;  // the list is about to open
  Event<> onSlotsChanged;     // the player may have bought a slot

  void OpenDungeons();
  // Opens the list, and closes this window.
  static void OpenDungeonsInPlaceOf(const Ref<GUIDialog>& window);

 private:
  bool CheckDungeonSlotsAvailability(Delegate<> onClose);
  void OpenDungeonList();
  void OpenDungeonTeamPreview(const DungeonListItemData& data);

  IDungeonManager& _dungeons;
  player::IFeatureManager& _features;
  IRKCommandDispatcher& _dispatcher;
};

}  // namespace dungeons_gui
