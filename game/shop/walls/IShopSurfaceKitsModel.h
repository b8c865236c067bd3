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

// A kit in the catalogue.
struct SurfaceItemData {
  const SurfaceKitTemplate* surfaceKitTemplate = nullptr;
  bool isBuyed = false, currentApplied = false;
  bool isLocked = false;                            // false if the player owns it
  std::optional<Requirement> notPassedRequirement;  // the first that isn't met

  const std::string& id() const { return surfaceKitTemplate->name; }
  SurfaceItemType type() const { return surfaceKitTemplate->type; }
};

// The looks of floor, walls and windows: which the player owns, and which his shop has.
class IShopSurfaceKitsModel {
 public:
  virtual ~IShopSurfaceKitsModel() = default;

  // Null before the first sync, and when the data lacks even the default.
  virtual const SurfaceKitTemplate* currentFloorSkin() const = 0;
  virtual const SurfaceKitTemplate* currentWallSkin() const = 0;
  virtual const SurfaceKitTemplate* currentWindowSkin() const = 0;

  virtual const SurfaceKitData& kits() const = 0;  // the kits that the player owns
  virtual ItemsListViewModel<SurfaceItemData>& surfaces() = 0;
  // The kits of the catalogue, with their requirements checked again.
  virtual const std::vector<SurfaceItemData>& GetActualSurfacesList() = 0;
  virtual bool IsSurfaceBought(const std::string& id) const = 0;
  virtual bool CanBuySurfaceKit(const std::string& id) const = 0;

  // Buys the kit if need be, and uses it in the shop. False if that fails.
  virtual bool SetSurfaceKit(std::string id) = 0;
  // Adds the kit as a reward.
  virtual void AddSurfaceKit(const std::string& ident) = 0;
  virtual void Sync(const RKSurfaceKitsCommand& command) = 0;
};

}  // namespace shop
