/*
 * Declares the presenter behind the global map window, and the small owner through which other
 * code opens and closes the map as an IGlobalMap. The presenter keeps the game services as
 * references, which must outlive it, and holds the window, the resource presenters and the opening
 * sequence as its own state. GlobalMap holds the presenter through a Ref, so its callers see
 * neither the window nor the services.
 */
#pragma once

#include <list>

#include "engine/motion/Tween.h"
#include "gui/core/Presenter.h"
#include "gui/hud/NavigationAreaType.h"
#include "gui/hud/resources/SmallResourcePresenter.h"
#include "gui/town/map/IGlobalMap.h"
#include "gui/town/map/WayPointView.h"

namespace ads {
class IAdManager;
}
namespace outposts {
class IOutpostsManager;
}
namespace rungame {
class IRunGameFacadeManager;
}

namespace town_gui {

class GlobalMapWindow;

// Opens the global map and keeps it up to date. When the map opens, it first announces new outposts, then
// moves the clouds, and then updates the outposts.
class GlobalMapPresenter final : public Presenter {
 public:
  GlobalMapPresenter(outposts::IOutpostsManager& outposts, IRKCommandDispatcher& dispatcher,
                     player::IIndustriesService& industries, player::IResourceService& resources,
                     ITownBuildingsService& buildings, ITickTackManager& ticks, IGUILoader& loader,
                     rungame::IRunGameFacadeManager& runGame, ads::IAdManager& ads)
      : _outposts(outposts),
        _dispatcher(dispatcher),
        _industries(industries),
        _resources(resources),
        _buildings(buildings),
        _ticks(ticks),
        _loader(loader),
        _runGame(runGame),
        _ads(ads) {}

  void Show();
  void Close();

 private:
  void OnShown();
  void OpenClouds();
  void OnClose();
  // The window expects the shop first, and its refresh stops after the first closed outpost. Views
  // keep the OutpostState pointers from these entries and read them later, so the states must
  // outlive the views.
  std::vector<WayPoint> GetWayPoints();
  size_t CountOpenedOutposts() const;
  void InitResourceWidget();
  void AddResourceWidget(ResourceType type);

  void OnOutpostsUpdated();
  void OnCurrentOutpostProgressUpdated();
  void OnPartyChanged();
  void UpdateNotActiveRunNotification();
  void UpdateAdNotifications();

  void ClaimResources(const outposts::OutpostState& state);
  void TryShowOutpost(const outposts::OutpostState& state);
  void Navigate(NavigationAreaType area);

  outposts::IOutpostsManager& _outposts;
  IRKCommandDispatcher& _dispatcher;
  player::IIndustriesService& _industries;
  player::IResourceService& _resources;
  ITownBuildingsService& _buildings;
  ITickTackManager& _ticks;
  IGUILoader& _loader;
  rungame::IRunGameFacadeManager& _runGame;
  ads::IAdManager& _ads;

  Ref<GlobalMapWindow> _window;
  // A std::list keeps the address of an element stable while others are added or removed.
  std::list<SmallResourcePresenter> _smallResourcePresenters;
  Sequence _openAnimation;
  bool _hasOpened = false;
};

class GlobalMap final : public IGlobalMap {
 public:
  void Show() override;
  void Close() override;

 private:
  // Null until assigned. IGlobalMap promises that Close does nothing when the map isn't open, so
  // Close has to cope with this state.
  Ref<GlobalMapPresenter> _presenter;
};

}  // namespace town_gui
