/*
 * Adapts the shop's building services to an outpost. General services come from the main container
 * through FromMain, while geometry, furniture and walls come from the outpost's own. Which outpost
 * is meant is asked of IOutpostsManager on each call, so these classes store no outpost id. The
 * grid is placed by a tagged object in the scene, and the only wall item created here is the
 * entrance.
 */
#include "game/outposts/shop/OutpostLayout.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/scenes/ISceneController.h"
#include "engine/scene/SceneObject.h"
#include "game/data/shop/IWallItemLibrary.h"
#include "game/outposts/shop/FromMain.h"
#include "game/shop/IShopStateManager.h"
#include "game/shop/items/MapItemStorage.h"
#include "game/shop/walls/WallItemWrapper.h"
#include "libs/logging/CustomLog.h"

namespace outposts {

OutpostBuildShopManager::OutpostBuildShopManager(IOutpostMapGeometricService& geometry,
                                                 IOutpostMapItemManager& items)
    : ShopBuilderManager(FromMain<IRKCommandServer>(), geometry, items, FromMain<ISchedulerService>(),
                         FromMain<ISceneController>(), FromMain<shop::IShopStateManager>()) {}

std::string OutpostBuildShopManager::GetMapName() const {
  return FromMain<IOutpostsManager>().currentOutpost();
}

// Doesn't change the camera's bounds, because an outpost's floor never grows. Calls GetItems because this
// also calculates how much furniture the player may place.
void OutpostBuildShopManager::ChangeDynamicBounds() {
  extensionGrid().SetDirty();
  extensionGrid().GetItems();
}

OutpostMapItemManager::OutpostMapItemManager(LazyInjection<IOutpostMapGeometricService> geometry)
    : MapItemManager(FromMain<IRKCommandDispatcher>(), FromMain<shop::MapItemStorage>(),
                     std::move(geometry)) {}

// Takes the id from the state of the current outpost, and copes with both a missing outpost and a
// missing counter.
std::string OutpostMapItemManager::counterId() const {
  const OutpostState* outpost = _outposts->currentOutpostState();
  return outpost && outpost->counter ? outpost->counter->id : "";
}

// Logs an error and returns null if the storage has no such item, so callers must check the
// result.
shop::MapItemOnGridPtr OutpostMapItemManager::GetCounter() const {
  shop::MapItemOnGridPtr counter = storage().GetFirst(counterId());
  if (!counter) CustomLog::LogError("Outpost Counter not exist");
  return counter;
}

void OutpostMapItemManager::OnUpgradeMapItemOverride(const shop::MapItemWrapperPtr& item) {
  // Only the counter's level is passed on to IOutpostsManager. Upgrades of other furniture need
  // nothing here.
  if (item->id == counterId()) _outposts->OnUpdateCounter(mapId(), item->currentLvl());
}

Vector3 OutpostMapGeometricService::GridStartPosition() const {
  // Searches the scene until the tagged object is found, then uses the stored position without
  // another search. Until then it returns the position it has, so a call made before the scene is
  // loaded doesn't fix a wrong origin for good.
  if (!_sceneCenter && (_sceneCenter = SceneObject::FindByTag(OutpostSceneCenterTag)))
    _sceneCenterPosition = _sceneCenter->transform().position();
  return _sceneCenterPosition;
}

void OutpostMapGeometricService::GenerateWallsAndCorners() {
  constexpr int32_t GridWidth = 40;
  // Needs a current outpost, because the pointer is dereferenced without a check.
  const OutpostState& outpost = *FromMain<IOutpostsManager>().currentOutpostState();
  for (const auto& [key, record] : outpost.template_.wall_items) {
    // Skips walls that aren't entrances and entrances without a placement.
    if (record.is_entrance != 1 || !record.placement) continue;
    // The first entrance whose name is in the library ends the search, so at most one is added. An
    // unknown name doesn't end it: the loop goes on to the next record. The wrapper gets a new
    // MapItem, not the template's own record.
    if (const WallItemTemplate* kind = FromMain<IWallItemLibrary>().GetEntryByName(record.name))
      return _items->AddWallItem(
          std::make_shared<shop::WallItemWrapper>(std::make_shared<MapItem>(record), *kind, GridWidth));
  }
  // Reached only if no record passed all the checks above.
  CustomLog::LogError("The outpost " + outpost.name + " has no entrance");
}

OutpostWallItemsManager::OutpostWallItemsManager(LazyInjection<IOutpostBuildingManager> layout,
                                                 LazyInjection<IOutpostMapItemManager> items)
    : WallItemsManager(FromMain<IRKCommandServer>(), std::move(layout), std::move(items)) {}

IOutpostMapItemManager& OutpostMapInteractiveService::mapItemManager() const {
  return TheGame::outpostIoC().Require<IOutpostMapItemManager>();
}

}  // namespace outposts
