#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "gui/hud/sidebar/SideBarCommands.h"
#include "gui/towndefence/prepare/TownDefenceStartWindow.h"

namespace towndefence_gui {

// Shows a widget in the side bar while the town prepares for a siege. A tap on the widget opens the window
// that starts the battle. Once per siege, this window opens automatically.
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
  bool _isWaiting = false;  // the window waits until the player isn't busy
};

}  // namespace towndefence_gui
