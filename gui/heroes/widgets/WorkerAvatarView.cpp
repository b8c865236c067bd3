/*
 * Shows a town building's worker with the resources made there. The two Init methods differ in how
 * they collect the resources: one asks the industries service, the other works them out from the
 * library and a given level. Both end in ShowWorker, which hides the level, so ShowLevel has to
 * come after them.
 */
#include "gui/heroes/widgets/WorkerAvatarView.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "game/data/player/IIndustryLibrary.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/town/ITownBuildingsService.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/SetShown.h"
#include "gui/town/city/FactoryResourceView.h"

namespace heroes_gui {

void WorkerAvatarView::Init(const town::ITownBuilding& building, bool hideIfLocked) {
  // The service is asked only if the caller wants locked buildings hidden. This path returns
  // before ShowWorker, so the stored level and the resource views aren't updated.
  if (hideIfLocked &&
      LazyInjection<town::ITownBuildingsService>()->IsBuildingLockedByReqs(building.ident())) {
    _lockedGroup->SetActive(true);
    _workerGroup->SetActive(false);
    return;
  }
  LazyInjection<player::IIndustriesService> industries;
  // Factories that are unknown or can't produce are left out, so the list may stay empty.
  std::vector<ResourceType> made;
  for (const std::string& id : building.factories())
    if (const auto* factory = industries->GetFactory(id); factory && factory->IsProductionAvailable())
      made.push_back(factory->resourceType());
  ShowWorker(building, building.level(), made);
}

void WorkerAvatarView::InitOtherPlayer(const town::ITownBuilding& building, int32_t level) {
  LazyInjection<IIndustryLibrary> library;
  std::vector<ResourceType> made;
  for (const std::string& id : building.factories()) {
    const IndustryFactory* factory = library->TryGetValue(id);
    if (!factory) continue;
    // Only the first requirement for a building level counts, and other kinds are ignored. With a
    // goal of 5, level 4 leaves the resource out and level 5 includes it; a factory without such a
    // requirement is included at any level.
    auto needs = std::ranges::find(factory->reqs, RequirementType::building_level, &Requirement::type);
    if (needs == factory->reqs.end() || level >= needs->goal) made.push_back(factory->resource);
  }
  ShowWorker(building, level, made);
}

void WorkerAvatarView::ShowWorker(const town::ITownBuilding& building, int32_t level,
                                  const std::vector<ResourceType>& made) {
  _workerGroup->SetActive(true);
  _lockedGroup->SetActive(false);
  _levelGroup->SetActive(false);
  _level = level;
  // A building without workers uses its own ident for the icon; front() must not be called on an
  // empty list.
  GUIConstants::LoadWorkerIcon(_workerIcon,
                               building.workers().empty() ? building.ident() : building.workers().front());
  MakeAsMany(_resourceViews, made.size());
  for (size_t i = 0; i < _resourceViews.size(); ++i)
    if (i < made.size())
      _resourceViews[i]->Show(made[i]);
    else
      _resourceViews[i]->Hide();
}

void WorkerAvatarView::ShowLevel(bool positive, bool negative) {
  const ResourceColors& colors = GUIConstants::settings().resourceColors;
  _levelGroup->SetActive(true);
  _levelText->SetText(std::to_string(_level));
  // If both flags are set, negative wins.
  _levelText->SetColor(negative   ? colors.negativeColor
                       : positive ? colors.positiveColor
                                  : colors.normalColor);
}

void WorkerAvatarView::SetVisible(bool isVisible) {
  _canvasGroup->SetAlpha(isVisible ? 1 : 0);
  // Alpha alone would leave an invisible element that still catches taps.
  _canvasGroup->SetBlocksRaycasts(isVisible);
}

}  // namespace heroes_gui
