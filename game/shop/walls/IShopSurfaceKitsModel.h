#pragma once

#include <optional>
#include <string>

#include "game/data/ItemsListViewModel.h"
#include "game/data/shop/SurfaceKitTemplate.h"

namespace payloads {
struct RKSurfaceKitsCommand;
struct SurfaceKitData;
}  // namespace payloads

namespace shop {

// A kit in the catalogue: a look for floor, walls or windows, or a wall section.
struct SurfaceItemData {
  const SurfaceKitTemplate* surfaceKitTemplate = nullptr;
  bool isBuyed = false, currentApplied = false;
  bool isLocked = false;                            // not owned, and a requirement isn't met
  std::optional<Requirement> notPassedRequirement;  // the first requirement that isn't met

  const std::string& id() const { return surfaceKitTemplate->name; }
  SurfaceItemType type() const { return surfaceKitTemplate->type; }
};

// Manages the surface kits that the player owns, and those that his shop uses.
class IShopSurfaceKitsModel {
 public:
  virtual ~IShopSurfaceKitsModel() = default;

  // The kits that the shop uses. Null before the first Sync, for example.
  virtual const SurfaceKitTemplate* currentFloorSkin() const = 0;
  virtual const SurfaceKitTemplate* currentWallSkin() const = 0;
  virtual const SurfaceKitTemplate* currentWindowSkin() const = 0;

  virtual const SurfaceKitData& kits() const = 0;  // the kits that the player owns
  virtual ItemsListViewModel<SurfaceItemData>& surfaces() = 0;
  // Returns surfaces(), after checking all requirements again.
  virtual const std::vector<SurfaceItemData>& GetActualSurfacesList() = 0;
  virtual bool IsSurfaceBought(const std::string& id) const = 0;
  virtual bool CanBuySurfaceKit(const std::string& id) const = 0;

  // Uses the kit in the shop, and buys it if need be. False if it is unknown or the player can't pay.
  virtual bool SetSurfaceKit(std::string id) = 0;
  // Adds a kit that is a reward.
  virtual void AddSurfaceKit(const std::string& ident) = 0;
  virtual void Sync(const RKSurfaceKitsCommand& command) = 0;
};

}  // namespace shop
