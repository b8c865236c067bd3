/*
 * Fills the bonus area of a building's window. Init hides the area's widgets and then shows those
 * that match the building's type and preview format. Factories and buildings with delta values
 * have their own methods, while workers and absolute values are handled directly. Visibility is
 * reset on each call, so the view can be reused for another building.
 */
#include "gui/town/bonuses/BuildingWindowBonusesView.h"

#include "core/container/LazyInjection.h"
#include "engine/scene/SceneObject.h"
#include "game/player/industries/IIndustriesService.h"
#include "gui/controls/SetShown.h"
#include "gui/town/bonuses/BonusWidgets.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace town_gui {

void BuildingWindowBonusesView::Init(const ITownBuilding& building, BuffState buffState, bool isMaxLevel) {
  using Type = TownBuildingTemplate::Type;
  // This check comes before the widgets are hidden, so a building of unknown type leaves the view
  // as it was.
  if (building.type() == Type::unknown)
    return CustomLog::LogError(Format("Unexpected building type: {0}", building.type()));
  for (const Ref<SceneObject>& widget : object().children()) widget->SetActive(false);

  if (building.type() == Type::factory) return InitAsFactory(building, isMaxLevel);
  if (building.type() == Type::worker) {
    Shown(_master).Init(building, building.level(), !isMaxLevel, true, true);
    // At the highest level there is no next value to compare with, so the text gets the default
    // color. It is set after Init, which fills the widget.
    if (isMaxLevel) _master->SetTextColor(BuildingInfoWidget::DefaultColor);
  } else if (building.template_().client.level_preview_format ==
             TownBuildingTemplate::LevelPreviewFormat::abs_values) {
    Shown(_absValue).Init(building, building.level(), building.level() + 1, !isMaxLevel, true);
    if (isMaxLevel) _absValue->SetTextColor(BuildingInfoWidget::DefaultColor);
  } else {
    InitAsDeltaValues(building, buffState);
  }
}

void BuildingWindowBonusesView::InitAsFactory(const ITownBuilding& building, bool isMaxLevel) {
  MakeAsMany(_factories, building.factories().size());
  // The smaller of the two counts limits the loop, so factories beyond the last slot are left out
  // instead of reading past the list.
  for (size_t i = 0; i < std::min(_factories.size(), building.factories().size()); ++i) {
    const player::IResourceFactory* factory =
        LazyInjection<player::IIndustriesService>()->GetFactory(building.factories()[i]);
    // The slot of a factory that isn't found stays hidden, as Init has switched it off.
    if (!factory) continue;
    const bool available = factory->IsProductionAvailable();
    Shown(_factories[i])
        .InitCurrentValue(building, *factory, building.level(), !isMaxLevel && available, true, false);
    _factories[i]->SetIsLockedSate(!available);
    if (!available) _factories[i]->SetLockedReqText(factory->MinBuildingLevelToUnlock());
  }
}

void BuildingWindowBonusesView::InitAsDeltaValues(const ITownBuilding& building, BuffState buffState) {
  Shown(_sum).Init(building);
  // No siege effect gives false, false; a buff gives true, true; a debuff gives true, false.
  _sum->SetBuffState(buffState != BuffState::None, buffState == BuffState::Buff);
  // The last level has no data after it, so the sum stands alone there.
  if (!building.GetLevelData(building.level() + 1)) return;
  Shown(_delta).InitWindowInfo(building, building.level(), false, true);
  _delta->SetLocked(true);
  _delta->SetDungeonNameAsValue(building);
}

}  // namespace town_gui
