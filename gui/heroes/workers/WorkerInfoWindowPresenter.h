/*
 * Declares the presenter that pages through workers in one window, with their blueprint cards and
 * a 3D preview. The list and the selected index are its state: Show sets them, Step moves the
 * index, and ShowWorker and OpenBuilding read them.
 */
#pragma once

#include "gui/controls/previews/PreviewItemPresenter.h"
#include "gui/core/Presenter.h"
#include "gui/widgets/lists/Carousel.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace craft {
class BlueprintItem;
class IBlueprintManager;
}  // namespace craft
namespace player {
class IRequirementService;
class IWorkerService;
}  // namespace player

namespace heroes_gui {

class WorkerInfoWindow;

// Shows the workers of a list, one at a time.
class WorkerInfoWindowPresenter final : public Presenter {
 public:
  WorkerInfoWindowPresenter(player::IWorkerService& workerService, craft::IBlueprintManager& blueprints,
                            player::IRequirementService& requirements, IRKCommandDispatcher& dispatcher)
      : _workerService(workerService),
        _blueprints(blueprints),
        _requirements(requirements),
        _dispatcher(dispatcher) {}

  // The list holds worker idents, and `selectedIndex` must be a valid position in it.
  void Show(std::vector<std::string> workers, int selectedIndex);

 private:
  using Blueprint = std::shared_ptr<craft::BlueprintItem>;

  void ShowWorker();
  void Step(bool forward);
  void OpenBuilding();
  void HidePreview() { _preview.HidePreviewScene(); }
  bool CanMake(const Blueprint& blueprint) const;
  void OnBlueprintClick(const Blueprint& blueprint);

  // The services are held by reference and must outlive the presenter.
  player::IWorkerService& _workerService;
  craft::IBlueprintManager& _blueprints;
  player::IRequirementService& _requirements;
  IRKCommandDispatcher& _dispatcher;

  // Set by Show; the private methods that use the window run from handlers attached there.
  Ref<WorkerInfoWindow> _window;
  Carousel<Blueprint> _cards;
  PreviewItemPresenter _preview{PreviewSceneName::Character};
  std::vector<std::string> _workers;
  int _selectedItemIndex = 0;
};

}  // namespace heroes_gui
