/*
 * Holds one shop's surface kits in three linked forms: the records of the owned kits, a pointer
 * for each of the three skins in use, and the catalogue list built from the records on demand.
 * Code that changes the records has to mark the list dirty, and code that applies a skin has to
 * update both its record and its pointer.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/shop/MapPayloads.h"
#include "core/container/LazyInjection.h"
#include "game/shop/walls/IShopSurfaceKitsModel.h"

namespace commands {
class IRKCommandServer;
}
namespace data {
class ISettingsDict;
class ISurfaceKitsLibrary;
}  // namespace data
namespace player {
class IPlayerManager;
class IRequirementService;
}  // namespace player

namespace shop {

class IShopBuilderManager;

class SurfaceKitsManager final : public IShopSurfaceKitsModel, public BaseRKCommandSubscriber {
 public:
  // For an outpost, `requirements` and `player` are null: no kit is locked, and none adds prestige.
  SurfaceKitsManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server,
                     Ref<player::IRequirementService> requirements, LazyInjection<IShopBuilderManager> layout,
                     LazyInjection<player::IPlayerManager> player);
  static void BindHandlers(Handlers& on);

  const SurfaceKitTemplate* currentFloorSkin() const override {
    return _skins[size_t(SurfaceItemType::Floor)];
  }
  const SurfaceKitTemplate* currentWallSkin() const override { return _skins[size_t(SurfaceItemType::Wall)]; }
  const SurfaceKitTemplate* currentWindowSkin() const override {
    return _skins[size_t(SurfaceItemType::Window)];
  }

  const SurfaceKitData& kits() const override { return _data; }
  ItemsListViewModel<SurfaceItemData>& surfaces() override { return _surfaces; }
  const std::vector<SurfaceItemData>& GetActualSurfacesList() override;
  bool IsSurfaceBought(const std::string& id) const override { return _data.surface_kits.Contains(id); }
  bool CanBuySurfaceKit(const std::string& id) const override;

  bool SetSurfaceKit(std::string id) override;
  void AddSurfaceKit(const std::string& ident) override;
  void Sync(const RKSurfaceKitsCommand& command) override;

 private:
  std::vector<SurfaceItemData> FilledSurfaces() const;
  bool BuySurfaceKit(const SurfaceKitTemplate& kit);
  // Shared by purchases and rewards; a kit that is already owned changes nothing.
  void Own(const SurfaceKitTemplate& kit);
  // Changes only the records; SetSurfaceKit sets the skin's pointer itself.
  void ApplySurfaceKit(const SurfaceKitTemplate& kit);
  // The argument is a difference, not a new total.
  void ChangePrestige(int32_t delta);
  void ShowPrestigeAnimation(int32_t prestige);

  IRKCommandDispatcher& _dispatcher;
  IRKCommandServer& _server;
  Ref<player::IRequirementService> _requirementService;
  LazyInjection<IShopBuilderManager> _layout;
  LazyInjection<player::IPlayerManager> _playerManager;
  LazyInjection<ISurfaceKitsLibrary> _library;
  LazyInjection<ISettingsDict> _settings;

  SurfaceKitData _data;
  // The index is the SurfaceItemType, so the order matters.
  std::array<const SurfaceKitTemplate*, 3> _skins{};  // the shop's floor, wall and window kit
  // The function captures `this`, so a copied or moved manager would still read the kits of the
  // old object.
  ItemsListViewModel<SurfaceItemData> _surfaces{[this] { return FilledSurfaces(); }};
};

}  // namespace shop
