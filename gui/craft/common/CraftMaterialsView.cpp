/*
 * Fills a row with small widgets for listed resources that the player owns or that a working
 * building of his produces. Init goes through the fixed list in GUIConstants, asks the resource
 * and industries services about each type, and pairs each copied widget with a presenter that the
 * view then owns. It only appends, so a second call on the same view would add the same materials
 * again.
 */
#include "gui/craft/common/CraftMaterialsView.h"

#include "core/container/LazyInjection.h"
#include "core/loop/ITickTackManager.h"
#include "engine/scene/Templates.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/industries/IResourceFactory.h"
#include "game/player/resources/IResourceService.h"
#include "game/player/resources/Resource.h"
#include "game/town/ITownBuilding.h"
#include "game/town/ITownBuildingsService.h"
#include "gui/controls/GUIConstants.h"
#include "gui/hud/resources/SmallResourceWidgetView.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace craft_gui {

namespace {

// A factory whose building isn't found counts as not working, as does one whose building is in
// another state.
bool IsItsBuildingWorking(const player::IResourceFactory& factory) {
  Ref<town::ITownBuilding> building =
      LazyInjection<town::ITownBuildingsService>()->GetBuilding(factory.buildingIdent());
  return building && building->state() == town::TownBuildingState::Working;
}

}  // namespace

void CraftMaterialsView::Init() {
  for (ResourceType type : GUIConstants::BlueprintInfoResourcesList) {
    player::Resource& resource = LazyInjection<player::IResourceService>()->GetResource(type);
    player::IResourceFactory* factory = LazyInjection<player::IIndustriesService>()->GetFactory(type);
    if (!factory && resource.value() < 1) continue;  // neither owned nor produced
    if (!factory) return CustomLog::LogError(Format("Can not find factory for resource {0}", type));
    bool isWorking = IsItsBuildingWorking(*factory);
    // An idle building keeps its material in the row only if the player owns at least 1. With a
    // working building, even an amount of 0 is shown.
    if (!isWorking && resource.value() < 1) continue;
    auto view =
        TheTemplates().Copy<SmallResourceWidgetView>(SmallResourceWidgetView::TemplatePath, &object());
    // The production flag is false for an owned material whose building is idle.
    _smallResourcePresenters.push_back(std::make_unique<SmallResourcePresenter>(
        view, isWorking && factory->IsProductionAvailable(), resource, factory,
        *LazyInjection<ITickTackManager>(), true));
  }
}

}  // namespace craft_gui
