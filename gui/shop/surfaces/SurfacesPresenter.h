#pragma once

#include "game/shop/building/BuildingRecords.h"
#include "game/shop/walls/IShopSurfaceKitsModel.h"
#include "gui/shop/catalogue/Cards.h"
#include "gui/widgets/lists/Carousel.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace gui {
class IGUIManager;
}
namespace shop {
class IMapVisualService;
class IShopBuilderScreenView;
class IWallItemsManager;
}  // namespace shop

namespace shop_gui {

class KitsWindow;
class SurfaceBuilderWindow;

// Lets the player try out floors, walls, windows and wall sections in his shop, and then buy them or cancel.
class SurfacesPresenter final : public Tracked {
 public:
  SurfacesPresenter(IMapVisualService& visual, IGUIManager& guiManager, IRKCommandDispatcher& dispatcher,
                    IShopSurfaceKitsModel& kits, IWallItemsManager& wallItems,
                    Ref<IShopBuilderScreenView> view);

  Event<> onCloseSectors;
  void OpenSurfacesList();  // floors and walls
  void OpenSectorsList();   // wall sections and windows

 private:
  // The wall on which the player tries out a section (a piece of wall that can have windows). `replaced`: the
  // wall's own section, or null. `cameFrom`: the wall that FindWall visited before, or (0, 0).
  struct SectionPlace {
    WallPtr wall;
    const WallItemTemplate* replaced = nullptr;
    Vector2 cameFrom;
    int32_t direction = 0;
  };

  void OpenList(Ref<KitsWindow> window);
  void SelectType(SurfaceItemType type);
  void OnSectorsClosed();

  void Choose(const SurfaceItemData& entry);
  void TryOn();
  void TakeOff();
  void Apply();
  void Buy();

  bool FindWall(int32_t direction);
  void MoveSection(bool next);
  void ChangeCameraOnCustomWall(const SurfaceWallItemOnGrid& wall);

  IMapVisualService& _mapVisualService;
  IGUIManager& _guiManager;
  IRKCommandDispatcher& _commandDispatcher;
  IShopSurfaceKitsModel& _shopSurfaceModel;
  IWallItemsManager& _wallItemsManager;
  Ref<IShopBuilderScreenView> _shopView;

  Ref<KitsWindow> _listWindow;
  std::optional<Carousel<SurfaceItemData, SurfaceItemView>> _cards;
  Ref<SurfaceBuilderWindow> _builderWindow;
  SurfaceItemData _chosen;
  SectionPlace _place;
};

}  // namespace shop_gui
