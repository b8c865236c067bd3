#pragma once

#include "game/dungeons/list/DungeonListItemData.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

// Opens the list of dungeons. When the player has chosen a place there, opens the window in which he prepares
// a dungeon run. Each run takes a slot. If no slot is free, the player can buy another one. If slots aren't
// for sale yet, he only gets a warning.
class DungeonEntrancePresenter final : public Presenter {
 public:
  DungeonEntrancePresenter(IDungeonManager& dungeons, player::IFeatureManager& features,
                           IRKCommandDispatcher& dispatcher)
      : _dungeons(dungeons), _features(features), _dispatcher(dispatcher) {}

  Event<> OnOpenDungeonList;  // the list is about to open
  // Raised when the player has bought a slot, and also when he continues without buying one.
  Event<> onSlotsChanged;

  void OpenDungeons();
  // Opens the list of dungeons, and closes `window` when the list opens.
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
