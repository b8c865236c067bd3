#pragma once

#include "game/dungeons/list/DungeonListItemData.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

// Opens the list of dungeons, and then the window in which the player prepares a run. If no slot for runs is
// free, he can buy one, or gets a warning.
class DungeonEntrancePresenter final : public Presenter {
 public:
  DungeonEntrancePresenter(IDungeonManager& dungeons, player::IFeatureManager& features,
                           IRKCommandDispatcher& dispatcher)
      : _dungeons(dungeons), _features(features), _dispatcher(dispatcher) {}

  Event<> OnOpenDungeonList;  // the list is about to open
  // Raised when the player has bought a slot, or continues without one.
  Event<> onSlotsChanged;

  void OpenDungeons();
  // Opens the list of dungeons, and then closes `window`.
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
