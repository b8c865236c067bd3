/*
 * Declares the manager that connects a workbench on the map with the crafts: it looks up the item,
 * has ICraftManager shorten the crafts, and reports the use to the server.
 */
#pragma once

#include "game/craft/IWorkbenchManager.h"

namespace commands {
class IRKCommandDispatcher;
class IRKCommandServer;
class IServerTimeModel;
}  // namespace commands
namespace shop {
class IMapItemManager;
}

namespace craft {

class ICraftManager;

class WorkbenchManager final : public IWorkbenchManager {
 public:
  WorkbenchManager(shop::IMapItemManager& mapItems, ICraftManager& craftManager, IServerTimeModel& time,
                   IRKCommandServer& server, IRKCommandDispatcher& dispatcher)
      : _mapItems(mapItems),
        _craftManager(craftManager),
        _time(time),
        _server(server),
        _dispatcher(dispatcher) {}

  bool UseWorkbench(const std::string& mapItemId, const Ref<shop::VisualMapItem>& visualMapItem) override;
  // mapItem is an output and is overwritten on each call.
  bool IsWorkBenchReady(const std::string& mapItemId, shop::MapItemOnGridPtr& mapItem) const override;

 private:
  // None of these is owned; they must outlive the manager.
  shop::IMapItemManager& _mapItems;
  ICraftManager& _craftManager;
  IServerTimeModel& _time;
  IRKCommandServer& _server;
  IRKCommandDispatcher& _dispatcher;
};

}  // namespace craft
