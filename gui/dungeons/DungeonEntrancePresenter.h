#pragma once

#include "game/dungeons/list/DungeonListItemData.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

// Opens the list of dungeons, for every button that leads there, and from it a run's preparation. While all
// slots are taken it offers another one instead. A player who can't enter is told why.
class DungeonEntrancePresenter final : public Presenter {
 public:
  DungeonEntrancePresenter(IDungeonManager& dungeons, player::IFeatureManager& features,
                           IRKCommandDispatcher& dispatcher)
      : _dungeons(dungeons), _features(features), _dispatcher(dispatcher) {}

  Event<> OnOpenDungeonList;  // the list is about to open
  Event<> onSlotsChanged;     // the player may have bought one

  void OpenDungeons();
  // Opens the list in place of this window.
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
