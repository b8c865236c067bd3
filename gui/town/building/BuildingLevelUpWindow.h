/*
 * Declares the window for a building's gained or lost levels and the presenter that opens it. The
 * window displays what Init passes in and knows nothing of notifications or the city view. The
 * presenter links it to those services through the window's show and close events.
 */
#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"
#include "gui/town/TownForward.h"

namespace core {
class PoolObject;
}

namespace town_gui {

class BuildingAbsValueWidget;
class BuildingDeltaWidget;
class BuildingFactoryWidget;
class BuildingMasterWidget;

// The window over a building that has gained or lost levels. It shows what the building gives now.
class BuildingLevelUpWindow final : public GUIDialog {
 public:
  // Combines two modes, so both apply while the window is open.
  UIMode uiMode() const override { return UIMode::City | UIMode::CameraLock; }
  void Init(const ITownBuilding& building, int32_t fromLevel, int32_t toLevel);

 private:
  void OnCreated() override;
  void CloseImpl() override;
  void ShowBonuses(const ITownBuilding& building, int32_t fromLevel, int32_t toLevel);
  // Shows no more factories than `_factories` has slots for.
  void ShowFactories(const ITownBuilding& building, int32_t fromLevel, int32_t toLevel);

  AUTHORED(Text, _title);
  AUTHORED(Text, _buildingName);
  AUTHORED(Text, _currentLevel);
  AUTHORED(Text, _nextLevel);
  AUTHORED(SceneObject, _rewardsContentRoot);
  AUTHORED_LIST(BuildingFactoryWidget, _factories, 2);
  AUTHORED(BuildingMasterWidget, _master);
  AUTHORED(BuildingAbsValueWidget, _absValue);
  AUTHORED(BuildingDeltaWidget, _delta);
  // Replaces the bonus widgets when a single comparison can't describe the change, for example
  // after several levels at once.
  AUTHORED(Text, _sharingRewardContentCenteredText);
  AUTHORED(ButtonProxy, _continueButton);
  AUTHORED(ButtonProxy, _continueButtonLevelDown);
  AUTHORED(SceneObject, _starsFxRoot);
  // The effect borrowed from the pool for a rise, given back in CloseImpl.
  Ref<PoolObject> _stars;
};

// Presents a change of a building's level, and marks it as seen.
class BuildingLevelUpWindowPresenter final : public Presenter {
 public:
  BuildingLevelUpWindowPresenter(ITownBuildingsService& buildings, ITownBuildingViewModelsService& viewModels,
                                 IBuildingViewService& views, IRKCommandDispatcher& dispatcher)
      : _buildings(buildings), _viewModels(viewModels), _views(views), _dispatcher(dispatcher) {}

  void Show(std::string buildingIdent, int32_t fromLevel, int32_t toLevel);

 private:
  // The services are held by reference and must outlive the presenter.
  ITownBuildingsService& _buildings;
  ITownBuildingViewModelsService& _viewModels;
  IBuildingViewService& _views;
  IRKCommandDispatcher& _dispatcher;
};

}  // namespace town_gui
