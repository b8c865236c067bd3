/*
 * Holds the state behind one building window: which building is selected, which ones the arrows
 * can reach, and how many investments the player has set. ShowWindow is the entry point; the
 * private methods run from it or from the events it subscribes to. The services are kept as
 * references, so they must live as long as the presenter does.
 */
#pragma once

#include "engine/motion/Routines.h"
#include "game/data/DealType.h"
#include "gui/core/Presenter.h"
#include "gui/town/bonuses/BuildingLevelsList.h"
#include "gui/town/building/BuildingPreview.h"

namespace town_gui {

class BuildingWindow;

// Lets the player invest in a building, upgrade it, and switch to his other buildings.
class BuildingWindowPresenter final : public Presenter {
 public:
  BuildingWindowPresenter(ITownBuildingViewModelsService& viewModels, ITownBuildingsService& buildings,
                          guild::IGuildManager& guild, towndefence::ITownDefenceMetaManager& defence,
                          player::IFeatureManager& features, player::IResourceService& resources,
                          IRKCommandDispatcher& dispatcher)
      : _viewModels(viewModels),
        _buildings(buildings),
        _guild(guild),
        _defence(defence),
        _features(features),
        _resources(resources),
        _dispatcher(dispatcher) {}

  void ShowWindow(const std::string& buildingIdent);

 private:
  static constexpr int32_t MinInvestCount = 1;

  void ListBuildings(const std::string& shown);
  bool Select(const std::string& ident);
  void Bind();
  void Scroll(bool forward);
  void ShowBuilding();

  void RefreshWindow();
  void RefreshCounters();
  void UpdateBuffEffect();
  void OnDefenceChanged();
  void OnResourceChanged(ResourceType type, int64_t);

  void ChangeCount(int32_t by);
  Routine PeriodicInvestProcess(int sign);
  bool ShowNewLevel();
  void OnMatesInvested(const std::string& ident);
  void Invest(DealType dealType);
  void OnUpgradeClicked();
  void OnAssignDiscount();
  void ShootInvestNotif();
  const ITownBuilding& building() const;

  ITownBuildingViewModelsService& _viewModels;
  ITownBuildingsService& _buildings;
  guild::IGuildManager& _guild;
  towndefence::ITownDefenceMetaManager& _defence;
  player::IFeatureManager& _features;
  player::IResourceService& _resources;
  IRKCommandDispatcher& _dispatcher;

  Ref<BuildingWindow> _window;
  // The selected building's model, null until Select succeeds. Its level may be older than the one
  // in _buildings, which is how ShowNewLevel finds a change.
  std::shared_ptr<TownBuildingViewModel> _model;
  std::vector<std::string> _buildingsList;
  // _selectedIndex is a position in _buildingsList and stays -1 if the building to show isn't
  // listed.
  int _selectedIndex = -1, _selectedTabIndex = 0;
  // At least 1, even if no investment is open.
  int32_t _countToInvest = MinInvestCount;
  RunningRoutine _holdProcess;
  BuildingUpgradesListWidgetPresenter _levels;
  BuildingPreview _preview;
};

}  // namespace town_gui
