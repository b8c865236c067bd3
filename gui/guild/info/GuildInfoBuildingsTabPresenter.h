#pragma once

#include "game/guild/IGuildManager.h"
#include "gui/guild/cells/BuildingCells.h"
#include "gui/widgets/lists/Carousel.h"

namespace town {
class ITownBuildingsService;
}

namespace guild_gui {

class GuildInfoWindow;

// The tab with the town's buildings in the GuildInfoWindow. For the player's own guild, the building with a
// discount on investments comes first. For another guild, the rows show that guild's levels.
class GuildInfoBuildingsTabPresenter final : public Tracked {
 public:
  GuildInfoBuildingsTabPresenter(town::ITownBuildingsService& buildings, IGuildManager& guild)
      : _buildings(buildings), _guild(guild) {}

  void Initialise(const Ref<GuildInfoWindow>& window);
  void ShowMyClanBuildings();
  void ShowClanBuildings(GuildPtr other);

 private:
  using Building = Ref<town::ITownBuilding>;

  void Refresh();
  void FollowTimer(const std::shared_ptr<Timer>& timer);
  void InitTimerWidget();
  void Fill(GuildBuildingViewItem& row, const Building& building);
  void OnSelectBuilding(const Building& building);
  void OnInfoClick(const Ref<SceneObject>& anchor);
  const std::string& chosenBuildingIdent() const;

  town::ITownBuildingsService& _buildings;
  IGuildManager& _guild;
  Ref<GuildInfoWindow> _window;
  Carousel<Building, GuildBuildingViewItem> _rows;
  GuildPtr _other;  // null for the player's own guild
};

}  // namespace guild_gui
