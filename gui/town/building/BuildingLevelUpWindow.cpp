/*
 * Shows the window for a changed building level and ties it to the building's presentation in the
 * city. The presenter's Show closes windows that are in the way, registers the handlers, prepares
 * the building, and then fills and opens the window. Init sets titles and colors by the direction
 * of the change, and ShowBonuses picks the reward widgets by the building's type. Closing ends the
 * presentation, synchronizes the view models and releases the stars effect.
 */
#include "gui/town/building/BuildingLevelUpWindow.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "core/pools/PoolObject.h"
#include "core/pools/SimplePoolManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/town/viewmodels/ITownBuildingViewModelsService.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/SetShown.h"
#include "gui/core/IGUIManager.h"
#include "gui/heroes/workers/WorkerInfoWindow.h"
#include "gui/localisation/Texts.h"
#include "gui/town/bonuses/BonusWidgets.h"
#include "gui/town/building/BuildingWindow.h"
#include "gui/town/city/IBuildingViewService.h"
#include "libs/logging/CustomLog.h"

namespace town_gui {

void BuildingLevelUpWindow::OnCreated() {
  // Both buttons do the same. Init shows one of them, depending on the direction of the change.
  _continueButton->AddClickListener(this, &BuildingLevelUpWindow::Close);
  _continueButtonLevelDown->AddClickListener(this, &BuildingLevelUpWindow::Close);
}

void BuildingLevelUpWindow::CloseImpl() {
  // Stars are spawned only for a rise, so the reference can be empty here.
  if (_stars) _stars->Release();
}

void BuildingLevelUpWindow::Init(const ITownBuilding& building, int32_t fromLevel, int32_t toLevel) {
  // Equal levels count as not positive and get the texts and colors of a loss.
  const bool isPositive = toLevel > fromLevel;
  const LevelUpColors& colors = GUIConstants::settings().levelUpColors;
  _title->SetText(
      Localized(isPositive ? "gui/general/building_levelup/title" : "gui/general/building_level_down/title"));
  _title->SetColor(isPositive ? colors.levelUpTitleColor : colors.levelDownColor);
  _buildingName->SetText(Localized(LocalizationUtils::GetBuildingTitleKey(building.ident())));
  ShowBonuses(building, fromLevel, toLevel);
  _currentLevel->SetText(std::to_string(fromLevel));
  _nextLevel->SetText(std::to_string(toLevel));
  _nextLevel->SetColor(isPositive ? colors.levelUpLevelColor : colors.levelDownColor);
  _continueButton->object().SetActive(isPositive);
  _continueButtonLevelDown->object().SetActive(!isPositive);
  if (isPositive) _stars = SimplePoolManager::Spawn("Building_LVLUP_Stars", _starsFxRoot);
}

void BuildingLevelUpWindow::ShowBonuses(const ITownBuilding& building, int32_t fromLevel, int32_t toLevel) {
  using Type = TownBuildingTemplate::Type;
  // The widgets stay hidden unless a branch below shows them, so a building of unknown type has an
  // empty reward area.
  for (const Ref<SceneObject>& widget : _rewardsContentRoot->children()) widget->SetActive(false);
  const TownBuildingTemplate::ClientData& client = building.template_().client;
  if (building.type() == Type::unknown) return;
  if (building.type() == Type::factory) return ShowFactories(building, fromLevel, toLevel);
  // The worker and factory widgets receive the level before `toLevel`: a change to level 5 passes
  // 4. The widget for absolute values receives both levels instead.
  if (building.type() == Type::worker)
    return Shown(_master).Init(building, toLevel - 1, false, toLevel > fromLevel, false);
  if (client.level_preview_format == TownBuildingTemplate::LevelPreviewFormat::abs_values)
    return Shown(_absValue).Init(building, fromLevel, toLevel, false, toLevel > fromLevel);
  // The delta widget covers a rise by one level, such as 3 to 4, or an unchanged level. A jump
  // from 3 to 5 or a fall from 4 to 3 gets the general text below.
  if (toLevel == fromLevel || toLevel == fromLevel + 1)
    return Shown(_delta).InitLevelUp(building, toLevel, true);
  // An empty key means that the building has no such text, and it must not be looked up as a
  // translation.
  Shown(_sharingRewardContentCenteredText)
      .SetText(client.several_levels_change_text.empty() ? "" : Localized(client.several_levels_change_text));
}

// Shows the factories that are available now, and those from before the level changed.
void BuildingLevelUpWindow::ShowFactories(const ITownBuilding& building, int32_t fromLevel, int32_t toLevel) {
  std::vector<const player::IResourceFactory*> factories;
  for (const std::string& id : building.factories())
    if (const player::IResourceFactory* factory = LazyInjection<player::IIndustriesService>()->GetFactory(id))
      if (factory->IsProductionAvailable() || factory->MinBuildingLevelToUnlock() <= fromLevel)
        factories.push_back(factory);
  MakeAsMany(_factories, factories.size());
  // With too many factories, the window shows none of them instead of a part. The widgets are
  // already hidden at this point.
  if (factories.size() > _factories.size())
    return CustomLog::LogError(Format("slots count {0} not supported", factories.size()));
  for (size_t i = 0; i < factories.size(); ++i) {
    Shown(_factories[i])
        .InitCurrentValue(building, *factories[i], toLevel - 1, false, toLevel > fromLevel, true);
    _factories[i]->SetIsLockedSate(!factories[i]->IsProductionAvailable());
  }
}

// An unknown building ends the call before any window is closed or opened.
void BuildingLevelUpWindowPresenter::Show(std::string ident, int32_t fromLevel, int32_t toLevel) {
  Ref<ITownBuilding> building = _buildings.GetBuilding(ident);
  if (!building) return;
  guiManager().CloseAtOnce<BuildingWindow, heroes_gui::WorkerInfoWindow>();
  Ref<BuildingLevelUpWindow> window = LoadWindow<BuildingLevelUpWindow>();
  // The handlers are added before the window is shown, so that they don't miss its events. They
  // run after this method has returned, so they hold their own copy of `ident`.
  window->onShow.Add(this, [this, ident] { _viewModels.ClaimChangeLevelNotification(ident); });
  window->onClosing.Add(this, [this, ident] {
    _views.EndBuildingPresentation(ident);
    _dispatcher.DispatchCommand(SyncTownViewModelsCommand{.registerNotifications = false});
  });
  // The counterpart is EndBuildingPresentation in the closing handler. Each prepared presentation
  // needs it.
  _views.PrepareBuildingPresentation(ident, toLevel, toLevel > fromLevel);
  window->Init(*building, fromLevel, toLevel);
  window->Show();
}

}  // namespace town_gui
