/*
 * Shows the siege widget while a battle is being prepared, and opens the start window from it.
 * Status changes, wagon events, syncs and the widget's own requests all lead to Refresh, which
 * decides what is visible. For a siege the player hasn't been shown yet, Refresh also asks for a
 * calm moment, and the window then opens by the same method as after a tap. The window's events
 * come back here to start the battle or to decline.
 */
#include "gui/towndefence/prepare/TowerDefenceWidgetPresenter.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "game/heroes/ICharacterManager.h"
#include "game/player/resources/IResourceService.h"
#include "game/town/ITownBuildingsService.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "game/towndefence/TownDefenceMetaDataWrapper.h"
#include "game/wagon/IWagonGameFacade.h"
#include "gui/common/settings/IPushPermissionPopupService.h"
#include "gui/core/IGUIManager.h"
#include "gui/core/IUserActivitySchedulerService.h"
#include "gui/towndefence/prepare/TowerDefenceWidgetView.h"

namespace towndefence_gui {

TowerDefenceWidgetPresenter::TowerDefenceWidgetPresenter(
    IRKCommandDispatcher& dispatcher, ITownDefenceMetaManager& metaManager, IGUIManager& guiManager,
    heroes::ICharacterManager& characters, town::ITownBuildingsService& buildings,
    player::IResourceService& resources, IUserActivitySchedulerService& calmMoments,
    wagon::IWagonGameFacade& wagon)
    : _dispatcher(dispatcher),
      _metaManager(metaManager),
      _guiManager(guiManager),
      _characters(characters),
      _buildings(buildings),
      _resources(resources),
      _calmMoments(calmMoments),
      _wagon(wagon) {
  constexpr auto Persistent = TavrekEventListenerStrategy::Persistent;
  metaManager.onStatusChanged.AddListener(this, [this](DefenceStatus) { Refresh(false); }, Persistent);
  // The start of a wagon event and a sync switch the widget without animation; the other triggers
  // animate it.
  wagon.onEventStarted().AddListener(this, [this] { Refresh(true); }, Persistent);
  wagon.onEventFinished().AddListener(this, [this] { Refresh(false); }, Persistent);
  dispatcher.onSyncReady.Add(this, [this] { Refresh(true); });
}

void TowerDefenceWidgetPresenter::BindHandlers(Handlers& on) {
  on(&TowerDefenceWidgetPresenter::BindWidget, CreateInstance);
}

// ---- the widget

void TowerDefenceWidgetPresenter::BindWidget(const BindDefenceWidgetCommand& command) {
  // The first widget stays bound and later commands are ignored, so its listeners are added only
  // once.
  if (_widget) return;
  _widget = command.widgetView;
  _widget->onClick.Add(this, &TowerDefenceWidgetPresenter::ShowSiegeWindowInstantly);
  _widget->onTryShow.Add(this, [this] { Refresh(false); });
}

void TowerDefenceWidgetPresenter::OnReConnect() {
  if (_widget) _widget->Clear();
}

void TowerDefenceWidgetPresenter::Refresh(bool skipAnimation) {
  // Done before the test for a widget, so a window left from an earlier status closes even when no
  // widget is bound.
  if (_metaManager.defenceStatus() != DefenceStatus::prepare) CloseWindow();
  if (!_widget) return;
  // A wagon event hides the widget but, unlike a change of status, leaves an open window alone.
  // Past this point the status is prepare, and only then is the metadata read.
  if (_wagon.IsEventAvailable() || _metaManager.defenceStatus() != DefenceStatus::prepare)
    return _widget->Hide(skipAnimation);
  if (!_widget->IsVisible()) return;
  _widget->Init(*_metaManager.metaData());
  _widget->Show(skipAnimation);
  // Has to follow Show, because isReadyForStart wants the widget's object to be active.
  if (_metaManager.HasUnShownBattlePrepare()) AskForCalmMoment();
}

void TowerDefenceWidgetPresenter::AskForCalmMoment() {
  // The exchange sets the flag and returns its old value, so a second Refresh during the wait asks
  // for nothing. It is skipped when the widget isn't ready, which leaves the flag clear for a
  // later try.
  if (!isReadyForStart() || std::exchange(_isWaiting, true)) return;
  _calmMoments.TryScheduleForSafeTime(UserActivitySchedulerSenderType::NewSiege)
      ->OnReady({this,
                 [this] {
                   // The flag is cleared here and on cancel; otherwise no calm moment could be
                   // requested again. The siege is tested once more because the player may have
                   // opened the window with a tap during the wait.
                   _isWaiting = false;
                   if (_metaManager.HasUnShownBattlePrepare()) ShowSiegeWindowInstantly();
                 }})
      .OnCancel({this, [this] { _isWaiting = false; }});
}

// ---- the window

bool TowerDefenceWidgetPresenter::isReadyForStart() const {
  // A window that is still playing its closing animation counts as gone, so a new one may already
  // be opened.
  return _widget && _widget->IsVisible() && _widget->object().isActive() &&
         (!_window || _window->isClosing()) && _metaManager.defenceStatus() == DefenceStatus::prepare;
}

void TowerDefenceWidgetPresenter::ShowSiegeWindowInstantly() {
  if (!isReadyForStart()) return;
  _window = _guiManager.EnqueueMessageWindow<TownDefenceStartWindow>(MessagePriority::low);
  _window->onStart.Add(this, &TowerDefenceWidgetPresenter::StartBattle);
  _window->onAutoBattle.Add(this, &TowerDefenceWidgetPresenter::StartAutoBattle);
  _window->onCancel.Add(this, &TowerDefenceWidgetPresenter::Decline);
  // The close button counts as declining, just like the cancel button.
  _window->onButtonClose.Add(this, &TowerDefenceWidgetPresenter::Decline);
  _window->Init(_metaManager.metaData()->difficulty_marker, GatherForces());
  // Marks the siege as shown so that it doesn't open by itself again. A tap on the widget doesn't
  // check this mark and can still open the window.
  _metaManager.SaveBattleAsShown();
}

// Requires metadata to exist; the caller has checked that the status is prepare.
TownDefenceStartWindow::Forces TowerDefenceWidgetPresenter::GatherForces() const {
  const TownDefenceMetaDataWrapper& siege = *_metaManager.metaData();
  auto count = [](const auto& all, auto fits) { return int32_t(std::ranges::count_if(all, fits)); };
  auto housesWorker = [](const Ref<town::ITownBuilding>& building) {
    return building->type() == TownBuildingTemplate::Type::worker &&
           building->state() == town::TownBuildingState::Working;
  };
  // The two hero counts come from different sources: heroes ready to fight are counted over all
  // characters, while the total is the hero count plus the champions with a rank above 0. Three
  // working worker houses give a population of 5. Supply is compared with the cap in 64 bits
  // before the cast, so a stock of 500 with a cap of 300 is shown as 300.
  return {.battleHeroes =
              count(_characters.GetAllCharacters(),
                    [](const auto& it) { return it->status().state == heroes::CharacterState::Ready; }),
          .allHeroes = _characters.heroCount() +
                       count(_characters.champions(), [](const auto& it) { return it->rank() > 0; }),
          .population = count(_buildings.GetBuildings(), housesWorker) + 2,  // plus the player and the mayor
          .supply = int32_t(
              std::min<int64_t>(_resources.GetResourceValue(ResourceType::defence_supply), siege.cap_supply)),
          .minSupply = siege.min_supply_to_start,
          .maxSupply = siege.cap_supply};
}

void TowerDefenceWidgetPresenter::StartBattle() {
  // If the manager refuses to start, the window stays open and the player can choose again.
  if (_metaManager.StartTownBattle()) CloseWindow();
}

void TowerDefenceWidgetPresenter::StartAutoBattle() {
  if (_metaManager.StartAutoBattle()) CloseWindow();
}

void TowerDefenceWidgetPresenter::Decline() {
  // Declining tells the siege manager nothing, so the status stays as it is and the widget can
  // open the window again.
  _dispatcher.DispatchCommand(ShowPushPermissionTrigger());
  CloseWindow();
}

void TowerDefenceWidgetPresenter::CloseWindow() {
  // A second call of Close would interrupt the closing animation.
  if (_window && !_window->isClosing()) _window->Close();
}

}  // namespace towndefence_gui
