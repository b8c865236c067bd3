#pragma once

#include "game/data/DealType.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"
#include "gui/town/building/BuildingPreview.h"

// The purchase of a building has four steps: an offer by the building's master (the character who runs it), a
// view of the new building, the master's thanks, and the building's own window. The player may leave after
// each step.
namespace town_gui {

class BuyBuildingWindowPresenter final : public Presenter {
 public:
  explicit BuyBuildingWindowPresenter(ITownBuildingsService& buildings) : _buildings(buildings) {}

  void ShowWindow(const std::string& buildingIdent);
  void ShowCompleteWindow(const std::string& buildingIdent);

 private:
  template <class Window>
  Ref<Window> Open(const std::string& buildingIdent);
  void Buy(DealType dealType);

  ITownBuildingsService& _buildings;
  std::shared_ptr<const ITownBuilding> _building;
  Ref<GUIDialog> _window;
  BuildingPreview _preview;
};

class UnlockBuildingWindowPresenter final : public Presenter {
 public:
  UnlockBuildingWindowPresenter(ITownBuildingsService& buildings, IBuildingViewService& views,
                                IRKCommandDispatcher& dispatcher)
      : _buildings(buildings), _views(views), _dispatcher(dispatcher) {}

  void ShowWindow(const std::string& buildingIdent);

 private:
  ITownBuildingsService& _buildings;
  IBuildingViewService& _views;
  IRKCommandDispatcher& _dispatcher;
};

}  // namespace town_gui
