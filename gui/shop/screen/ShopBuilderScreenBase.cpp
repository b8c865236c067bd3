/*
 * Builds and updates the visible shop: floor, walls, furniture, sector markers and the
 * surroundings. For the building, ClearBuilding comes first, because it sets the parent object and
 * the designs that the other steps use; then walls, then corners, which look up their walls.
 * Pieces registered by Stand are later shown or hidden according to the camera. Furniture is kept
 * in `_mapItems` by id, and PlaceMapItem decides whether a piece keeps its model or gets a new
 * one. Subclasses react to these changes through the trigger functions.
 */
#include "gui/shop/screen/ShopBuilderScreenBase.h"

#include <algorithm>
#include <bit>

#include "core/assets/IInstantiateService.h"
#include "engine/render/Renderer.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/inventory/stock/ShowcaseView.h"
#include "game/scene/render/GlobalRenderSettings.h"
#include "game/scene/render/RenderConstants.h"
#include "game/scene/render/ShaderProperies.h"
#include "game/shop/building/BuildingObject.h"
#include "game/shop/grid/AreaWrapper.h"
#include "game/shop/handling/MovingItem.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/outside/ShopEnvironmentView.h"
#include "game/shop/scene/BucketView.h"
#include "game/shop/scene/VisualMapItem.h"
#include "game/shop/walls/WallItemWrapper.h"
#include "gui/shop/expansion/ExtensionRegion.h"
#include "gui/shop/screen/FloorGrid.h"
#include "libs/base/Text.h"

namespace shop_gui {
namespace {

// Moves the object to this place without changing its height, and turns it by `rotation` quarter turns.
void Put(SceneObject& thing, Vector2 place, int32_t rotation) {
  Transform& transform = thing.transform();
  // The place is relative to the parent, and its second coordinate becomes z. A `rotation` of 3
  // turns the object by 270 degrees.
  transform.SetLocalPosition({place.x, transform.localPosition().y, place.y});
  transform.SetLocalEuler({0, float(rotation * 90), 0});
}

Vector2 Along(const SurfaceWallItemOnGrid& segment, float distance) {
  // Gives the point at `distance` from the segment's start, measured along the wall in the
  // direction of its rotation.
  return MapArithmetic::ShiftPositionByRotation(segment.position.rotation, segment.position.visualPosition(),
                                                {distance, 0});
}

// Returns `name` if there is a template with this name, otherwise `usual`.
std::string ModelOf(const std::string& name, std::string usual, const char* folder = "Building") {
  return TheTemplates().HasOwn(Format("Shop/{0}/{1}", folder, name)) ? name : usual;
}

}  // namespace

Vector2 ShopBuilderScreenBase::position() const {
  // Drops the height: the map's two axes are the world's x and z.
  return {transform().position().x, transform().position().z};
}

void ShopBuilderScreenBase::SetVisible(bool visible) {
  object().SetActive(visible);
  if (!visible) return;
  // Changes made while the shop was inactive were only stored, so they are applied now. This has
  // to follow SetActive, since SetHiddenAreas checks whether the object is active.
  SetHiddenAreas(_hiddenAreas);
  // While the shop was hidden, the camera may have moved behind other walls.
  HideBuildingObjects();
}

void ShopBuilderScreenBase::ChangeScreenMode(ShopScreenMode mode) {
  // Loops over a copy, so a piece that reacts to SetActive by changing `_mapItems` can't break the
  // loop.
  for (const auto& [id, piece] : OrderedMap(_mapItems))
    piece.visual->object().SetActive(mode != ShopScreenMode::Surface);
  // FloorGrid reads this keyword from the same material and shows its lines accordingly.
  if (Ref<Material> floor = floorMaterial())
    floor->SetKeyword(scene::ShaderProperies::Grid_key,
                      mode == ShopScreenMode::Build || mode == ShopScreenMode::CustomBuild);
}

// ---- the floor

Ref<Material> ShopBuilderScreenBase::floorMaterial() const {
  return scene::RenderConstants::settings().GetFloorMaterial(_ownerSceneType);
}

void ShopBuilderScreenBase::AddFloor(std::span<const SurfaceItemOnGrid> pieces) {
  if (pieces.empty()) return;
  // One object carries all these pieces, so the first piece's template decides the model for the
  // whole group.
  Ref<SceneObject> floor = _instantiateService->InstantiateBuilding(
      ModelOf(pieces.front().surfaceTemplate->frame.floor_clean, "floor_planks"), &object());
  if (!floor) return;
  MeshGenerator mesh(floor->GetInChildren<MeshFilter>(Inactive::included)->mesh(),
                     _settingsDict->template_().floor_params);
  // The planes are collected first and turned into one mesh by MakeMesh.
  for (const SurfaceItemOnGrid& piece : pieces)
    mesh.AddPlane({piece.mapPositions.front().visualPosition(), piece.size, piece.textureCustomized});
  mesh.MakeMesh();
  if (Ref<FloorGrid> grid = floor->Get<FloorGrid>()) grid->Init(pieces, floorMaterial());
  // The generator is kept with the object, because PaintFloor needs it to move the texture without
  // building the floor again.
  _floorMeshes.push_back({floor, std::move(mesh)});
}

void ShopBuilderScreenBase::PaintFloor(Vector2 texturePosition) {
  for (Floor& floor : _floorMeshes) floor.mesh.ChangeUV(texturePosition);
}

void ShopBuilderScreenBase::ClearOldFloor() {
  // The list is emptied before the first object is destroyed, so nobody finds half of the old
  // floor in it.
  for (Floor& floor : std::exchange(_floorMeshes, {})) floor.object->Destroy();
}

// ---- the building around the shop

void ShopBuilderScreenBase::ClearBuilding(const SurfaceKitTemplate& walls,
                                          const SurfaceKitTemplate* windows) {
  // The walls, corners and wall items are children of `_building`, so destroying it removes them
  // together.
  if (_building) _building->Destroy();
  _building = SceneObject::Create("building", &object());
  // The references point to pieces of the destroyed building, which the camera pass must not visit
  // again.
  _buildingObjects.clear();
  // Just the addresses are kept, so both kits must live as long as walls may be added. The wall
  // kit is required; without a window kit AddWall leaves the windows out.
  _wallKit = &walls;
  _windowKit = windows;
}

Ref<BuildingObject> ShopBuilderScreenBase::Stand(const Ref<SceneObject>& made, Vector2 place,
                                                 int32_t rotation) {
  // A template that couldn't be created is passed over, and callers get null.
  if (!made) return nullptr;
  Put(*made, place, rotation);
  // Being in this list is what makes a piece take part in hiding. Its position there matters too,
  // as corners must follow their walls.
  return _buildingObjects.emplace_back(made->GetOrAdd<BuildingObject>());
}

std::string ShopBuilderScreenBase::FramePartTemplate(FrameSkinType type) const {
  std::string name;  // the first template for `type` in the frame's design
  for (const auto& frame : _settingsDict->template_().frame_skins_params)
    for (const auto& piece : frame.skin_params)
      if (name.empty() && frame.name == _wallKit->frame.frame_skin && piece.frame_type == type)
        name = piece.template_;
  // Entrances are looked up among the items, because AddEntrance creates them as map items and not
  // as building parts.
  return ModelOf(name, Format("timber_{0}", type), type == FrameSkinType::entrance ? "Items" : "Building");
}

void ShopBuilderScreenBase::AddWall(const SurfaceWallItemOnGrid& segment) {
  using enum FrameSkinType;
  // Places a part at the middle of the segment: with a `weight` of 4 it stands 2 from the start.
  auto stand = [&](const std::string& name) {
    return Stand(_instantiateService->InstantiateBuilding(name, _building),
                 Along(segment, segment.weight / 2), segment.position.rotation);
  };
  bool isFront = segment.isEntrance();
  // Each segment gets a beam at the bottom and one at the top, with separate models for the
  // entrance side. A missing beam doesn't stop the rest of the wall.
  for (FrameSkinType beam : {isFront ? entrancebalk_base : balk_base, isFront ? entrancebalk_top : balk_top})
    if (Ref<BuildingObject> made = stand(FramePartTemplate(beam))) {
      made->SetupLighting();
      made->ChangeUV(TexturePositionOf(*_wallKit));
    }

  const std::string& plain = _wallKit->frame.wall_clean;
  // A custom section brings its own model. If it has no template, the usual front or plaster wall
  // is used, not the design's plain wall.
  if (Ref<BuildingObject> wall = stand(ModelOf(segment.customSection ? segment.customSection->name : plain,
                                               isFront ? "shop_front" : "wall_plaster"))) {
    // The wall alone gets the anchor, not its beams or windows. AddWallCorner finds the walls of a
    // corner by it.
    wall->gridAnchorPosition = segment.gridAnchorPosition;
    wall->ChangeUV(TexturePositionOf(*_wallKit));
    // A section or a fallback model would have a material of its own. Taking the plain wall's
    // material makes it match the walls beside it.
    if (Ref<SceneObject> model = _instantiateService->GetWallTemplate(plain))
      wall->SetSharedMaterial(model->Get<BuildingObject>()->GetSharedMaterial());
  }
  if (!segment.customSection || !_windowKit) return;
  // `slot.w` picks the window's template and `inner_pos` counts tiles: with a tile of 1, position
  // 3 is 3 from the start of the wall.
  for (const SectionSlots& slot : segment.customSection->slots)
    Stand(_instantiateService->InstantiateWallItem(FormatLoosely(_windowKit->template_, slot.w), _building),
          Along(segment, MapArithmetic::tileMultiplicator() * float(slot.inner_pos)),
          segment.position.rotation);
}

void ShopBuilderScreenBase::AddWallCorner(const VisualCorner& corner) {
  Ref<BuildingObject> post =
      Stand(_instantiateService->InstantiateBuilding(FramePartTemplate(FrameSkinType::corner), _building),
            corner.mapPosition.shiftVisualCorner(), corner.mapPosition.rotation);
  if (!post) return;
  // Finds just the walls that were added before, so a corner must come after its walls.
  for (const Ref<BuildingObject>& piece : _buildingObjects)
    if (piece->gridAnchorPosition && std::ranges::count(corner.associatedWalls, *piece->gridAnchorPosition))
      post->addictiveObjects.push_back(piece);
  // A corner without walls must stay hidden. With an empty `addictiveObjects`, ImmediatelyHideBuildingObjects
  // would treat it as a wall. So the list gets a null reference.
  if (post->addictiveObjects.empty()) post->addictiveObjects.emplace_back();
  // The number of the corner's diagonal neighbours inside the shop, plus one for DirectionType::None.
  int flags = std::popcount(uint32_t(corner.cornerInnerDirection));
  // With one neighbour inside, the count is 2 and the border is shown; two give 3 and the
  // connector; three give 4 and the border's shadow. With other counts, all three are off.
  post->SetActiveBorder(flags == 2);
  post->SetActiveConnector(flags == 3);
  post->SetActiveBorderShadow(flags == 4);
  post->SetupLighting();
  post->ChangeUV(TexturePositionOf(*_wallKit));
}

void ShopBuilderScreenBase::AddEntrance(const WallItemWrapper& wrapper) {
  // A section's wall is made by AddWall, so this adds the door. Other types are left out.
  if (wrapper.wallItemTemplate->type == WallItemType::Section)
    Stand(_instantiateService->InstantiateMapItem(FramePartTemplate(FrameSkinType::entrance), _building),
          wrapper.mapPosition.visualPosition(), wrapper.mapPosition.rotation);
}

void ShopBuilderScreenBase::AddWallItem(const WallItemWrapper& wrapper) {
  Ref<SceneObject> item =
      _instantiateService->InstantiateMapItem(wrapper.wallItemTemplate->template_name, _building);
  // Windows are turned by two more quarter turns: a rotation of 1 becomes 3, which is 270 degrees.
  int32_t halfTurn = wrapper.wallItemTemplate->type == WallItemType::Window ? 2 : 0;
  // Uses Put and not Stand, so the item isn't in `_buildingObjects` and the camera pass doesn't
  // switch it directly.
  if (item) Put(*item, wrapper.mapPosition.visualPosition(), wrapper.mapPosition.rotation + halfTurn);
}

// ---- hiding walls that block the camera's view

void ShopBuilderScreenBase::ImmediatelyHideBuildingObjects() {
  // Corners come after their walls in this list, and are shown if one of these walls is.
  for (const Ref<BuildingObject>& piece : _buildingObjects)
    if (piece->addictiveObjects.empty())
      piece->SetActive(FacingFromCamera(piece->transform()) < 0);
    else
      piece->CheckAddictiveActive();
  CheckNeedHideStatic();
}

void ShopBuilderScreenBase::CheckNeedHideStatic() {
  // Roots are settled in a full pass of their own, so the order of the list doesn't matter for the
  // children's checks.
  for (const Ref<StaticBuildingObject>& scenery : _staticBuildingObjects)
    if (scenery->isRootObject()) scenery->CheckNeedHideRoot();
  for (const Ref<StaticBuildingObject>& scenery : _staticBuildingObjects)
    if (!scenery->isRootObject()) scenery->CheckNeedHideChild();
}

void ShopBuilderScreenBase::HideBuildingObjects() {
  // Waits until just before drawing, so that movements later in this frame are taken into account.
  if (isWorking())
    TheFrameLoop().at(FramePhase::beforeDraw).Add(this, &ShopBuilderScreenBase::HideAtEndOfFrame);
}

void ShopBuilderScreenBase::HideAtEndOfFrame() {
  // Removed before the work starts, so it runs once per request, and a request made during the
  // work isn't lost.
  TheFrameLoop().at(FramePhase::beforeDraw).Remove(this, &ShopBuilderScreenBase::HideAtEndOfFrame);
  ImmediatelyHideBuildingObjects();
}

void ShopBuilderScreenBase::SetHiddenAreas(std::vector<int32_t> indexes) {
  // Stored even if the environment can't be changed now; SetVisible applies the list later.
  _hiddenAreas = std::move(indexes);
  // During a visit, the player's own shop is inactive and must not change the environment.
  if (_environmentView && object().isActive()) _environmentView->SetHiddenAreas(_hiddenAreas);
}

void ShopBuilderScreenBase::CutEnvironmentArea(int32_t index) {
  // Adds one area to the stored list, so that the cut is repeated when the shop becomes visible
  // again.
  _hiddenAreas.push_back(index);
  if (_environmentView && object().isActive()) _environmentView->CutEnvironmentArea(index);
}

// ---- markers for sectors

Ref<ExtensionRegion> ShopBuilderScreenBase::NewMarker(const std::string& templateName) {
  auto marker =
      _instantiateService->InstantiateBuilding(templateName, &object())->GetOrAdd<ExtensionRegion>();
  // Clicks on a marker are handled by the screen, which lets markers come and go without other
  // code having to subscribe to each.
  marker->onExpand.Add(this, &ShopBuilderScreenBase::OnExpand);
  marker->onOpenExpand.Add(this, &ShopBuilderScreenBase::OnOpenExpand);
  return marker;
}

Ref<ExtensionRegion> ShopBuilderScreenBase::GetExtensionRegion(int32_t index) const {
  auto found = std::ranges::find(_extensionRegions, index, &ExtensionRegion::index);
  return found == _extensionRegions.end() ? nullptr : *found;
}

void ShopBuilderScreenBase::UpdateExtensionRegion(const ExtensionRegionPtr& area) {
  Ref<ExtensionRegion> marker = GetExtensionRegion(area->index);
  // An area keeps its marker across updates. A new one is made just for an index that has none
  // yet.
  if (!marker) marker = _extensionRegions.emplace_back(NewMarker("extensionRegion"));
  if (area->currentRegion) CutEnvironmentArea(area->index);
  marker->Init(area);
}

void ShopBuilderScreenBase::HideExtensionRegions() {
  for (const Ref<ExtensionRegion>& marker : std::exchange(_extensionRegions, {})) marker->object().Destroy();
}

void ShopBuilderScreenBase::AddAreaExpandProgress(const ExtensionRegionPtr& area) {
  // Null means that no expansion is running, so the marker goes. Without a marker nothing happens.
  if (!area) {
    if (auto marker = std::exchange(_currentProgressRegion, nullptr)) marker->object().Destroy();
    return;
  }
  // There is one progress marker at most. If another area is expanded, it is moved there and
  // initialised again.
  if (!_currentProgressRegion) _currentProgressRegion = NewMarker("mapAreaExpandProgress");
  if (!isSelfPlayer()) _currentProgressRegion->updateBubbleWidgetShow = false;  // visitors see no timers
  Put(_currentProgressRegion->object(), area->visual.centerPosition, 0);
  _currentProgressRegion->Init(area);
  CutEnvironmentArea(area->index);
}

// ---- furniture

Ref<VisualMapItem> ShopBuilderScreenBase::GetVisualShopItem(const std::string& id) const {
  // An unknown id gives null, which callers use to test whether a piece exists.
  const Piece* piece = _mapItems.Find(id);
  return piece ? piece->visual : nullptr;
}

Ref<MovingItem> ShopBuilderScreenBase::PlaceMapItem(const MapItemWrapperPtr& wrapper, bool isTrial) {
  const Piece* known = _mapItems.Find(wrapper->id);
  // A piece needs a new model if its id is unknown, ClearMoveItems has dropped its `moving`, or
  // its template has changed. Otherwise the existing object is just updated, for example after a
  // move.
  bool isNew = !known || !known->moving || known->moving->itemName() != wrapper->templateName();
  if (isNew) {
    DeleteShopItem(wrapper->id);  // the piece may get another model at its new level
    Ref<SceneObject> made = _instantiateService->InstantiateMapItem(
        wrapper->template_().ModelAt(wrapper->currentLvlTemplate()), &object());
    made->SetName(wrapper->id);
    made->Get<VisualMapItem>()->onOpenUpgrade.Add(this, &ShopBuilderScreenBase::OnOpenUpgrade);
    if (Ref<BucketView> bucket = made->Get<BucketView>()) {
      // UpdateResource picks its buckets by this type, so it has to be set before an amount can
      // reach the bucket.
      bucket->type = wrapper->template_().resourceType;
      if (isTrial) bucket->TrialInit();
    }
    // Entered before CheckResource, so that a listener asking for the buckets already finds this
    // one.
    _mapItems.Set(wrapper->id, {made->Get<VisualMapItem>(), made->Get<MovingItem>()});
    made->Get<MovingItem>()->SetTrial(isTrial);
    CheckResource(wrapper->template_().resourceType);
  }
  auto [visual, moving] = _mapItems.At(wrapper->id);
  // Runs for known pieces as well, which is how they get their new position and data.
  moving->Init(wrapper->id, wrapper->mapPosition, wrapper->size, wrapper->GetSizeExtension(),
               wrapper->templateName());
  visual->Init(MapItemType::ShopItem, wrapper, isSelfPlayer(), _ownerSceneType);
  // Comes after Init, because the trigger may read the piece's data, as a visited shop does to
  // fill a showcase.
  if (isNew && !isTrial) CreateItemTrigger(visual);
  return moving;
}

Ref<VisualMapItem> ShopBuilderScreenBase::ChangeVisualMapItem(const MapItemWrapperPtr& wrapper) {
  // Both components sit on the same object, so one leads to the other.
  return ChangeMapItem(wrapper)->object().Get<VisualMapItem>();
}

Ref<MovingItem> ShopBuilderScreenBase::RevertMapItem(const MapItemWrapperPtr& wrapper) {
  Ref<MovingItem> moving = ChangeMapItem(wrapper);
  moving->RevertAnimState();
  return moving;
}

void ShopBuilderScreenBase::DeleteShopItem(const std::string& id) {
  Ref<VisualMapItem> visual = GetVisualShopItem(id);
  if (!visual) return;
  CheckResource(visual->data()->template_().resourceType);
  // The trigger's handler still needs the object and its showcase, so the piece leaves the map and
  // is destroyed after it.
  DestroyItemTrigger(visual);
  _mapItems.Remove(id);
  visual->object().Destroy();
}

void ShopBuilderScreenBase::SyncVisualMapItems(std::span<const MapItemWrapperPtr> activeItems) {
  // Starts with all known pieces and strikes out the active ones: with A, B and C known and A and
  // C active, B is deleted. It is a copy because DeleteShopItem changes `_mapItems` during the
  // loop. Active pieces that have no model yet aren't created here.
  OrderedMap<std::string, Piece> gone = _mapItems;
  for (const MapItemWrapperPtr& wrapper : activeItems) {
    OnBeforeMapItemWrapperResync(*wrapper);
    gone.Remove(wrapper->id);
  }
  for (const auto& [id, piece] : gone) DeleteShopItem(id);
}

std::vector<Ref<BucketView>> ShopBuilderScreenBase::bucketViews() const {
  std::vector<Ref<BucketView>> buckets;
  // The list is gathered anew on each call, so it needs no care when pieces are replaced.
  for (const auto& [id, piece] : _mapItems)
    if (auto bucket = piece.visual->object().Get<BucketView>()) buckets.push_back(bucket);
  return buckets;
}

OrderedMap<std::string, Ref<inventory::ShowcaseView>> ShopBuilderScreenBase::GetShowcases() const {
  OrderedMap<std::string, Ref<inventory::ShowcaseView>> showcases;
  for (const auto& [id, piece] : _mapItems)
    if (auto showcase = piece.visual->object().Get<inventory::ShowcaseView>()) showcases[id] = showcase;
  return showcases;
}

void ShopBuilderScreenBase::ClearMoveItems() {
  // The models stay visible. The missing `moving` makes the next PlaceMapItem replace them, even
  // if the template is the same.
  for (auto& [id, piece] : _mapItems) piece.moving = nullptr;
}

void ShopBuilderScreenBase::UpdateResource(ResourceType type, int64_t current, int64_t limit) {
  // Each bucket of this type gets the same totals, not a share of them.
  for (const Ref<BucketView>& bucket : bucketViews())
    if (bucket->type == type) bucket->Init(current, limit);
}

}  // namespace shop_gui
