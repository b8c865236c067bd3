/*
 * Fills small widgets that describe a building, its worker and its investors. BuildingTypeWidget
 * selects a frame by the building's type, passes the first worker on to the subtype widgets and
 * shows the resource of a factory. The others copy given data into their texts and images.
 */
#include "gui/town/building/BuildingTypeWidgets.h"

#include "core/container/LazyInjection.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/workers/Worker.h"
#include "game/town/viewmodels/ITownBuildingViewModelsService.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"
#include "gui/town/bonuses/BonusWidgets.h"
#include "libs/logging/CustomLog.h"

namespace town_gui {

void BuildingTypeWidget::Init(const std::string& buildingIdent) {
  using Type = TownBuildingTemplate::Type;
  auto model = LazyInjection<ITownBuildingViewModelsService>()->GetBuildingViewModel(buildingIdent);
  // Returns before anything is changed, so the widget keeps its former content.
  if (!model || model->townBuilding()->type() == Type::unknown) return;
  const ITownBuilding& building = *model->townBuilding();
  _factoryFrame->SetActive(building.type() == Type::factory);
  _workerFrame->SetActive(building.type() == Type::worker);
  // Clan buildings share the frame of the special ones.
  _specialFrame->SetActive(building.type() == Type::special || building.type() == Type::clan);
  SubtypeWidget::Show(_subtypeWidgets, WorkerOf(building));
  // Without a factory, the icon and the resource name are left as they are.
  if (const player::IResourceFactory* factory =
          LazyInjection<player::IIndustriesService>()->GetFactory(building.factory())) {
    GUIConstants::LoadResourceSprite(_icon, factory->resourceType(), IconSize::small);
    _resourceName->SetText(Localized(LocalizationUtils::GetResourceNameKey(factory->resourceType())));
  }
}

// Without a worker, the former level stays on display and an error is logged.
void WorkerWidget::UpdateWorker(const player::Worker* worker) {
  if (worker)
    _workerCurrentLevel->SetText(std::to_string(worker->level()));
  else
    CustomLog::LogError("Worker not found");
}

void InvestorsDataView::Bind(const CityInvestorsData& data) {
  _nickName->SetText(data.NickName);
  _number->SetText(std::to_string(data.Number));
  _investsValue->SetText(TextValueFormatter::FormatNumerical(data.InvestsValue));
  _investsCount->SetText(Localized("gui/window/building/invest_count", data.InvestsCount));
  _back->SetSprite(data.isSelf ? _selfBack : _normalBack);
  // Places count from 1. With three sprites, places 1 to 3 get a medal and place 4 gets the stub.
  // Testing for at least 1 first matters, as a negative number would become huge as size_t and 0
  // would give the index -1 below.
  const bool hasMedal = data.Number >= 1 && size_t(data.Number) <= _placeSprites.size();
  _placeImage->object().SetActive(hasMedal);
  _placeStubImage->SetActive(!hasMedal);
  if (hasMedal) _placeImage->SetSprite(_placeSprites[size_t(data.Number - 1)]);
}

}  // namespace town_gui
