#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "gui/hud/sidebar/SideBarCommands.h"
#include "gui/towndefence/prepare/TownDefenceStartWindow.h"

namespace towndefence_gui {

// Shows the side bar's widget while the town prepares for a siege, and opens the window in which the battle
// begins: at a tap, and once for each siege by itself.
class TowerDefenceWidgetPresenter final : public BaseRKCommandSubscriber {
 public:
  TowerDefenceWidgetPresenter(IRKCommandDispatcher& dispatcher, ITownDefenceMetaManager& metaManager,
                              IGUIManager& guiManager, heroes::ICharacterManager& characters,
                              town::ITownBuildingsService& buildings, player::IResourceService& resources,
                              IUserActivitySchedulerService& calmMoments, wagon::IWagonGameFacade& wagon);
  static void BindHandlers(Handlers& on);

  void OnReConnect() override;

 private:
  void BindWidget(const BindDefenceWidgetCommand& command);
  void Refresh(bool skipAnimation);
  void AskForCalmMoment();
  bool isReadyForStart() const;
  void ShowSiegeWindowInstantly();
  TownDefenceStartWindow::Forces GatherForces() const;
  void StartBattle();
  void StartAutoBattle();
  void Decline();
  void CloseWindow();

  IRKCommandDispatcher& _dispatcher;
  ITownDefenceMetaManager& _metaManager;
  IGUIManager& _guiManager;
  heroes::ICharacterManager& _characters;
  town::ITownBuildingsService& _buildings;
  player::IResourceService& _resources;
  IUserActivitySchedulerService& _calmMoments;
  wagon::IWagonGameFacade& _wagon;

  Ref<TowerDefenceWidgetView> _widget;
  Ref<TownDefenceStartWindow> _window;
  bool _isWaiting = false;  // for a calm moment
};

}  // namespace towndefence_gui
