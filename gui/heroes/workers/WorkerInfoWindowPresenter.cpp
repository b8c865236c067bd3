/*
 * Connects the worker window to the worker, blueprint and requirement services. Show stores the
 * list and attaches its handlers, and then the window's onShow event leads to ShowWorker.
 * ShowWorker fills the window, the blueprint cards and the 3D preview for the selected index. Step
 * changes that index and calls ShowWorker again on the same window.
 */
#include "gui/heroes/workers/WorkerInfoWindowPresenter.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "game/craft/blueprints/BlueprintItem.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/player/workers/IWorkerService.h"
#include "game/player/workers/Worker.h"
#include "game/scene/CharacterLooks.h"
#include "gui/controls/GUIConstants.h"
#include "gui/core/GUITriggers.h"
#include "gui/craft/cards/LockedCards.h"
#include "gui/heroes/workers/WorkerInfoWindow.h"
#include "gui/town/building/BuildingWindowPresenter.h"
#include "gui/widgets/lists/Paging.h"

namespace heroes_gui {

using craft_gui::BlueprintWorkerBaseView;

void WorkerInfoWindowPresenter::Show(std::vector<std::string> workers, int selectedIndex) {
  _workers = std::move(workers);
  _selectedItemIndex = selectedIndex;
  _window = LoadWindow<WorkerInfoWindow>();
  _window->arrowList.Add(this, &WorkerInfoWindowPresenter::Step);
  _window->onOpenBuilding.Add(this, &WorkerInfoWindowPresenter::OpenBuilding);
  // Attached before the window is shown at the end of this method, because this event draws the
  // first worker.
  _window->onShow.Add(this, &WorkerInfoWindowPresenter::ShowWorker);
  _window->onHide.Add(this, &WorkerInfoWindowPresenter::HidePreview);
  _window->onClosing.Add(this, &WorkerInfoWindowPresenter::HidePreview);

  _cards.Init(_window->carouselView, [](BaseScrollElement& card, const Blueprint& blueprint) {
    dynamic_cast<BlueprintWorkerBaseView&>(card).InitWorker(craft_gui::BlueprintItemData(blueprint));
  });
  _cards.templateOf = [this](const Blueprint& blueprint) {
    // A blueprint in Preview status keeps the ordinary card even if its requirements aren't met;
    // others need CanMake to avoid the lock card.
    const bool isOpen = blueprint->status() == BluePrintStatus::Preview || CanMake(blueprint);
    return isOpen ? "" : "Views/Grid/Cells/BlueprintLockMiniView";
  };
  _cards.On(&BlueprintWorkerBaseView::onSelectionButtonClicked,
            {this, &WorkerInfoWindowPresenter::OnBlueprintClick});
  _window->Show();
}

void WorkerInfoWindowPresenter::ShowWorker() {
  // An index outside the list makes at() throw, and an unknown worker throws below.
  const player::Worker* worker = _workerService.GetWorker(_workers.at(size_t(_selectedItemIndex)));
  if (!worker) throw ArgumentError("There is no such worker", "workers");
  _window->Init(*worker);
  _window->SetInvestNotification(_workerService.WorkerAtBuildingLevelCap(worker->ident()));

  std::vector<Blueprint> made;
  for (const std::string& subtype : player::WorkerHelpers::GetWorkerBpSubtype(*worker))
    for (const Blueprint& blueprint : _blueprints.GetUnlockedBlueprints(subtype))
      if (blueprint->status() != BluePrintStatus::Hidden) made.push_back(blueprint);
  // A stable sort keeps the collected order within a tier: tiers 2, 1, 2 become 1, 2, 2, with the
  // two of tier 2 in their old order.
  std::ranges::stable_sort(made, {}, &craft::BlueprintItem::tier);
  // This must come before the list is moved into the cards.
  _window->SetHasBlueprints(!made.empty());
  _cards.Show(std::move(made), worker->ident());

  // Ends the preview of the previous worker, since Step comes here without hiding the window.
  HidePreview();
  _preview.ShowScene();
  const auto looks = GUIConstants::GetWorkerLooks(worker->ident());
  // A worker without configured looks uses his ident as the skeleton name.
  _preview.Setup3DPreview(looks ? looks->skeleton : worker->ident(), Rarity::common,
                          PreviewItemPresenter::InstantiateObjectType::Character);
  _preview.SetCameraPos(scene::CameraPositions::VeryClose);
}

void WorkerInfoWindowPresenter::Step(bool forward) {
  _selectedItemIndex = TurnPage(_selectedItemIndex, _workers.size(), forward);
  ShowWorker();
}

void WorkerInfoWindowPresenter::OpenBuilding() {
  // Looks up the worker by the current index, so that after Step the button opens the building of
  // the worker on screen.
  if (const player::Worker* worker = _workerService.GetWorker(_workers.at(size_t(_selectedItemIndex))))
    NewPresenter<town_gui::BuildingWindowPresenter>()->ShowWindow(worker->buildingIdent());
}

bool WorkerInfoWindowPresenter::CanMake(const Blueprint& blueprint) const {
  return _requirements.InstantCheckRequirements(blueprint->requirements());
}

void WorkerInfoWindowPresenter::OnBlueprintClick(const Blueprint& blueprint) {
  // Status plays no part here, so a Preview blueprint with an ordinary card can still raise the
  // warning.
  if (!CanMake(blueprint))
    _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::low_level_crafter));
}

}  // namespace heroes_gui
