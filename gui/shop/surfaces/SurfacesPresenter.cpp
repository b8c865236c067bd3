/*
 * Runs the trial of a surface, from the list of cards to the purchase. Choose stores the kit in
 * _chosen, opens a panel and calls TryOn to show the kit in the shop. Apply leads to Buy, directly
 * or through a confirm window, while closing the panel runs TakeOff, which restores the former
 * look. Sections also need _place: FindWall must fill it before TryOn, TakeOff or Buy use its
 * wall.
 */
#include "gui/shop/surfaces/SurfacesPresenter.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/scene/IShopBuilderScreenView.h"
#include "game/shop/walls/IWallItemsManager.h"
#include "gui/core/GUITriggers.h"
#include "gui/core/IGUIManager.h"
#include "gui/shop/ShopBuilderPresenter.h"
#include "gui/shop/catalogue/CatalogueWindows.h"
#include "gui/shop/design/ConfirmWindows.h"
#include "gui/shop/hub/ShopHubPresenter.h"
#include "gui/shop/surfaces/SurfaceBuilderWindow.h"
#include "libs/logging/CustomLog.h"

namespace shop_gui {

using enum SurfaceItemType;
using scene::CameraManager;

SurfacesPresenter::SurfacesPresenter(IMapVisualService& visual, IGUIManager& guiManager,
                                     IRKCommandDispatcher& dispatcher, IShopSurfaceKitsModel& kits,
                                     IWallItemsManager& wallItems, Ref<IShopBuilderScreenView> view)
    : _mapVisualService(visual),
      _guiManager(guiManager),
      _commandDispatcher(dispatcher),
      _shopSurfaceModel(kits),
      _wallItemsManager(wallItems),
      _shopView(std::move(view)) {}

// ---- the lists

void SurfacesPresenter::OpenSurfacesList() { OpenList(_guiManager.LoadWindow<SurfacesWindow>()); }

void SurfacesPresenter::OpenSectorsList() {
  // Trying a section or window moves the camera, so its position is saved first and
  // OnSectorsClosed goes back to it.
  CameraManager::instance()->SaveCurrentCamera();
  OpenList(_guiManager.LoadWindow<SectorsWindow>());
  _listWindow->onClosing.Add(this, &SurfacesPresenter::OnSectorsClosed);
}

void SurfacesPresenter::OpenList(Ref<KitsWindow> window) {
  _listWindow = window;
  // A carousel is tied to the view of one window, so each opened list gets a new one, and the
  // listener below must be added again.
  _cards.emplace().Init(window->carouselView);
  _cards->On(&CatalogueCard::onSelectionButtonClicked, {this, &SurfacesPresenter::Choose});
  window->onSelectType.Add(this, &SurfacesPresenter::SelectType);
  window->Show();
}

void SurfacesPresenter::SelectType(SurfaceItemType type) {
  std::vector<SurfaceItemData> kits = _shopSurfaceModel.GetActualSurfacesList();
  std::erase_if(kits, [&](const SurfaceItemData& kit) { return kit.type() != type; });
  _cards->Show(std::move(kits), type);
}

void SurfacesPresenter::OnSectorsClosed() {
  CameraManager::instance()->MoveToLastSaveCamera(ShopScreenMode::Build);
  onCloseSectors.Raise();
}

// ---- trying a surface

void SurfacesPresenter::Choose(const SurfaceItemData& entry) {
  if (entry.currentApplied)
    return _commandDispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::surface_equiped));
  _chosen = entry;
  // Forgets the wall of an earlier trial, so the search below starts from rotation 0, point (0, 0)
  // and direction 0.
  _place = {};
  if (entry.type() == Section) {
    // If every wall has a door, there is nowhere to show the section and no panel opens.
    if (!FindWall(0)) return;
    auto window = _guiManager.LoadWindow<WallItemsBuilderWindow>();
    window->OnChangePosition.Add(this, &SurfacesPresenter::MoveSection);
    _builderWindow = window;
  } else {
    _builderWindow = _guiManager.LoadWindow<SurfaceBuilderWindow>();
  }
  // The button is grey only if the player can't buy the kit and no confirm window would open. With
  // a kit that needs confirmation it stays normal, because Apply then still has a window to show.
  _builderWindow->Init(entry, !ConfirmBuyWindow::IsNeededFor(entry.surfaceKitTemplate->upgrade_price) &&
                                  !_shopSurfaceModel.CanBuySurfaceKit(entry.id()));
  _builderWindow->onApply.Add(this, &SurfacesPresenter::Apply);
  // The panel can also close without onCancel, for example when the game takes the player elsewhere.
  _builderWindow->onClosing.Add(this, &SurfacesPresenter::TakeOff);
  _builderWindow->Show();
  TryOn();

  if (entry.type() == Section) ChangeCameraOnCustomWall(*_place.wall);
  if (entry.type() != Window) return;
  // A window is visible only in a section with slots, so the camera turns to the first such wall.
  // If there is none, it stays where it is.
  for (const WallPtr& wall : _mapVisualService.walls())
    if (wall->customSection && !wall->customSection->slots.empty()) return ChangeCameraOnCustomWall(*wall);
}

void SurfacesPresenter::TryOn() {
  const SurfaceKitTemplate& kit = *_chosen.surfaceKitTemplate;
  // A floor needs only new paint; the other types need the building to be made again with the kit
  // on trial.
  if (kit.type == Floor) return _shopView->PaintFloor(TexturePositionOf(kit));
  if (kit.type == Section) _place.wall->customSection = _wallItemsManager.GetWallItemTemplate(kit.name);
  ShopHubPresenter::shopBuilderPresenter()->RecreateBuilding(&kit);
}

// Can run twice in one trial, when the player cancels the confirm window and then closes the
// panel. That does no harm, because both runs restore the same values.
void SurfacesPresenter::TakeOff() {
  if (_chosen.type() == Floor)
    return _shopView->PaintFloor(TexturePositionOf(*_shopSurfaceModel.currentFloorSkin()));
  if (_chosen.type() == Section) _place.wall->customSection = _place.replaced;
  ShopHubPresenter::shopBuilderPresenter()->RecreateBuilding();
}

void SurfacesPresenter::Apply() {
  const SurfaceKitTemplate& kit = *_chosen.surfaceKitTemplate;
  if (_chosen.isBuyed || !ConfirmBuyWindow::IsNeededFor(kit.upgrade_price)) return Buy();
  using Type = ConfirmBuyWindow::ConfirmBuyType;
  // Indexed by the numeric value of the kit's type, so the order must match SurfaceItemType, and a
  // new type needs an entry here.
  constexpr Type byKind[] = {Type::floor, Type::wall, Type::window, Type::window_pattern};
  Ref<ConfirmBuyWindow> confirm = _guiManager.LoadWindow<ConfirmBuyWindow>();
  confirm->Init(byKind[size_t(kit.type)], kit.client.title, kit.name, kit.upgrade_price);
  confirm->OnBuyClick.Add(this, &SurfacesPresenter::Buy);
  confirm->OnCancelClick.Add(this, &SurfacesPresenter::TakeOff);
  confirm->Show();
}

void SurfacesPresenter::Buy() {
  const SurfaceKitTemplate& kit = *_chosen.surfaceKitTemplate;
  // A section that the player owns can be put on a further wall without setting the kit again. In
  // the other cases SetSurfaceKit must succeed, or the panel stays open and nothing is placed.
  bool needsNoKit = kit.type == Section && _chosen.isBuyed;
  if (!needsNoKit && !_shopSurfaceModel.SetSurfaceKit(kit.name)) return;
  // Shows the surface again if the player has cancelled ConfirmBuyWindow before.
  TryOn();
  if (kit.type == Section)
    _wallItemsManager.AddWallItemOnKit(kit.name, _place.wall->gridAnchorPosition,
                                       _place.wall->position.rotation);
  if (_builderWindow) {
    // Must come before the panel closes, since onClosing would otherwise run TakeOff and remove
    // the surface just bought.
    _builderWindow->onClosing.Remove(this, &SurfacesPresenter::TakeOff);
    _builderWindow->CloseAtOnce();
  }
  if (_listWindow) _listWindow->CloseWith({.withAnimation = false});
}

// ---- moving a section from wall to wall

// Sets `_place` to a wall without a door: the next (-1), the previous (1) or the first one (0). Returns false
// if every wall has a door.
bool SurfacesPresenter::FindWall(int32_t direction) {
  // Going back to the wall visited before is allowed only when the direction changes. After a step
  // with -1, a step with 1 may return there, but another -1 may not.
  bool canReturn = direction != _place.direction;
  for (int attempt = 0; attempt < 3; ++attempt) {
    Vector2 from = _place.wall ? _place.wall->gridAnchorPosition : Vector2();
    WallPtr wall = _mapVisualService.GetNextWallSection(_place.wall ? _place.wall->position.rotation : 0,
                                                        _place.cameFrom, from, direction, canReturn);
    if (!wall) return false;
    // Reads the wall's own section before TryOn overwrites it. `from` is the wall just left, which
    // the next search passes on as cameFrom.
    _place = {wall, wall->customSection, from, direction};
    if (!wall->isEntrance()) return true;
    // Skips a wall with a door. For example, a search with 0 that meets a door goes on with -1 and
    // may turn back once; if it meets a second door, the third attempt may not turn back.
    canReturn = direction == 0;
    if (direction == 0) direction = -1;
  }
  CustomLog::LogError("Inf. recursion wall selection found, returning any wall without entrance");
  auto plain = std::ranges::find_if_not(_mapVisualService.walls(), &SurfaceWallItemOnGrid::isEntrance);
  if (plain == _mapVisualService.walls().end()) return false;
  // The wall in _place is set here, because the loop ends this way only after finding three walls
  // with doors.
  _place = {*plain, (*plain)->customSection, _place.wall->gridAnchorPosition, direction};
  return true;
}

void SurfacesPresenter::MoveSection(bool next) {
  // Must come before the search. If FindWall ends on the same wall, it would otherwise record the
  // section on trial as the wall's own.
  _place.wall->customSection = _place.replaced;
  // FindWall can change _place even when it fails, so the old place is copied back and TryOn shows
  // the section there again.
  if (SectionPlace before = _place; !FindWall(next ? -1 : 1)) _place = before;
  TryOn();
  ChangeCameraOnCustomWall(*_place.wall);
}

void SurfacesPresenter::ChangeCameraOnCustomWall(const SurfaceWallItemOnGrid& wall) {
  int32_t rotation = wall.position.rotation;
  Ref<CameraManager> camera = CameraManager::instance();
  camera->RotateToPoint({0, float(MapArithmetic::LookAtInnerByRotation(rotation))});
  // The offset is turned by the wall's rotation, so the camera gets the same position relative to
  // whichever wall it shows.
  camera->MoveToPoint(
      MapArithmetic::ShiftPositionByRotation(rotation, wall.position.visualPosition(), {4, 0}));
  camera->RotateToWindow();
}

}  // namespace shop_gui
