/*
 * Declares the service that holds the lookup from ident to building view and the list of city
 * bubbles. Views are added through AddBuildingView, OnSceneActive fills the list of bubbles, and
 * OnSceneResync empties it so that the next OnSceneActive builds it again.
 */
#pragma once

#include <vector>

#include "core/scenes/SceneType.h"
#include "gui/town/city/IBuildingViewService.h"

namespace guild {
class IGuildHelpManager;
}

namespace town_gui {

class CityBuildingBubbleBase;

class BuildingViewService final : public IBuildingViewService, public Tracked {
 public:
  // Not a building, but a place for the bubble with the guild's requests for help.
  static constexpr char GUILD_HELP_VIEW_ID[] = "parking";

  BuildingViewService(ITownBuildingsService& town, IBubbleManager& bubbleManager,
                      IRKCommandDispatcher& dispatcher, ITownBuildingViewModelsService& viewModels,
                      player::IFeatureManager& features, guild::IGuildHelpManager& guildHelp);

  const Views& buildings() const override { return _buildingView; }
  void AddBuildingView(BuildingView& view) override;
  // Returns null if no view has this ident.
  Ref<BuildingView> GetBuildingView(const std::string& ident) const override;
  void UpdateBuildingStages() override;
  void PrepareBuildingPresentation(const std::string& ident, int32_t level, bool showEffect) override;
  void EndBuildingPresentation(const std::string& ident) override;
  void OnSceneActive() override;
  void OnSceneResync() override { _bubbles.clear(); }

 private:
  void UpdateBuildingStage(BuildingView& view);

  void BuildingClick(const std::string& ident, SceneType sceneContext);
  void TryShowTDControl(const std::string& ident);
  void TryShowBuilding(const std::string& ident);

  void PlaceBubble(BuildingView& view);
  // Defined in the .cpp file, so it can be used only there.
  template <class Bubble>
  Ref<Bubble> CreateBubble(BuildingView& view);
  Ref<CityBuildingBubbleBase> FindBubble(const std::string& ident) const;
  void OnBuildingChangeState(const std::string& ident);
  void OnHelpRequestsChanged();
  void UpdateGuildHelpBubble();

  // These are references, so the objects behind them must outlive this service.
  ITownBuildingsService& _town;
  IBubbleManager& _bubbleManager;
  IRKCommandDispatcher& _dispatcher;
  ITownBuildingViewModelsService& _viewModels;
  player::IFeatureManager& _features;
  guild::IGuildHelpManager& _guildHelp;

  Views _buildingView;
  // Holds the guild help bubble too. Whether it is empty decides if OnSceneActive creates bubbles
  // or refreshes them.
  std::vector<Ref<CityBuildingBubbleBase>> _bubbles;
};

}  // namespace town_gui
