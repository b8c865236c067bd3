#include "gui/shop/screen/ShopBuilderScreenBase.h"

#include <algorithm>
#include <bit>

#include "core/assets/IInstantiateService.h"
#include "core/assets/IResourceManager.h"
#include "engine/render/Renderer.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/inventory/stock/ShowcaseView.h"
#include "game/scene/render/GlobalRenderSettings.h"
#include "game/scene/render/RenderConstants.h"
#include "game/scene/render/ShaderProperies.h"
#include "game/shop/building/BuildingObject.h"
#include "game/shop/grid/AreaWrapper.h"
#include "game/shop/handling/MovingItem.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/outside/ShopEnvironmentView.h"
#include "game/shop/scene/BucketView.h"
#include "game/shop/scene/VisualMapItem.h"
#include "game/shop/walls/WallItemWrapper.h"
#include "gui/shop/expansion/ExtensionRegion.h"
#include "gui/shop/screen/FloorGrid.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace shop_gui {
namespace {

// It keeps the height that its template gave it.
void Put(SceneObject& thing, Vector2 place, int32_t rotation) {
  Transform& transform = thing.transform();
  transform.SetLocalPosition({place.x, transform.localPosition().y, place.y});
  transform.SetLocalEuler({0, float(rotation * 90), 0});
}

Vector2 Along(const SurfaceWallItemOnGrid& segment, float distance) {
  return MapArithmetic::ShiftPositionByRotation(segment.position.rotation, segment.position.visualPosition(),
                                                {distance, 0});
}

bool IsWall(const BuildingObject& piece) {
  return piece.buildingType == BuildingType::Wall && piece.mapPosition;
}

}  // namespace

Vector2 ShopBuilderScreenBase::position() const {
  return {transform().position().x, transform().position().z};
}

void ShopBuilderScreenBase::SetVisible(bool visible) {
  object().SetActive(visible);
  if (!visible) return;
  SetHiddenAreas(_hiddenAreas);
  HideBuildingObjects();  // the camera has moved meanwhile
}

void ShopBuilderScreenBase::ChangeScreenMode(ShopScreenMode mode) {
  for (const auto& [id, piece] : OrderedMap(_mapItems))
    piece.visual->object().SetActive(mode != ShopScreenMode::Surface);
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
  Ref<SceneObject> floor =
      _instantiateService->InstantiateBuilding(pieces.front().surfaceTemplate->frame.floor_clean, &object());
  if (!floor) return;
  MeshGenerator mesh(floor->GetInChildren<MeshFilter>(Inactive::included)->mesh(),
                     _settingsDict->template_().floor_params);
  for (const SurfaceItemOnGrid& piece : pieces)
    mesh.AddPlane({piece.mapPositions.front().visualPosition(), piece.size, piece.textureCustomized});
  mesh.MakeMesh();
  if (Ref<FloorGrid> grid = floor->Get<FloorGrid>()) grid->Init(pieces, floorMaterial());
  _floorMeshes.push_back({floor, std::move(mesh)});
}

void ShopBuilderScreenBase::PaintFloor(Vector2 texturePosition) {
  for (Floor& floor : _floorMeshes) floor.mesh.ChangeUV(texturePosition);
}

void ShopBuilderScreenBase::ClearOldFloor() {
  for (Floor& floor : std::exchange(_floorMeshes, {})) floor.object->Destroy();
}

// ---- the pieces of the building

Ref<BuildingObject> ShopBuilderScreenBase::Stand(const Ref<SceneObject>& made, Vector2 place,
                                                 int32_t rotation) {
  if (!made) return nullptr;
  Put(*made, place, rotation);
  return _buildingObjects.emplace_back(made->GetOrAdd<BuildingObject>());
}

Ref<BuildingObject> ShopBuilderScreenBase::Find(const Wanted& wanted) const {
  auto found = std::ranges::find_if(_buildingObjects, [&](const auto& piece) { return wanted(*piece); });
  return found == _buildingObjects.end() ? nullptr : *found;
}

void ShopBuilderScreenBase::Demolish(const Wanted& wanted) {
  std::erase_if(_buildingObjects, [&](const Ref<BuildingObject>& piece) {
    bool goes = wanted(*piece);
    if (goes) piece->object().Destroy();
    return goes;
  });
}

Ref<BuildingObject> ShopBuilderScreenBase::TemplateAt(const std::string& path) const {
  Ref<SceneObject> found = _resourceSystem->getResource<SceneObject>(path);
  return found ? found->Get<BuildingObject>() : nullptr;
}

void ShopBuilderScreenBase::Clear() {
  for (const auto& [id, item] : std::exchange(_wallItems, {}))
    if (item) item->Destroy();
  Demolish([](const BuildingObject&) { return true; });
}

void ShopBuilderScreenBase::DestructBuildingObject(std::span<const MapPosition> positions) {
  for (const MapPosition& position : positions) {
    if (Ref<BuildingObject> wall =
            Find([&](auto& piece) { return IsWall(piece) && piece.mapPosition == position; }))
      Demolish([&](auto& piece) {
        return piece.isWindow && piece.gridAnchorPosition == wall->gridAnchorPosition;
      });
    Demolish([&](auto& piece) { return piece.mapPosition == position; });
    for (const Ref<BuildingObject>& piece : _buildingObjects)
      std::erase_if(piece->addictiveObjects, [&](const Ref<BuildingObject>& wall) {
        return !wall || wall->mapPosition->gridPosition == position.gridPosition;
      });
  }
}

void ShopBuilderScreenBase::CheckDestructElements(std::span<const WallPtr> segments, BuildingType role) {
  std::vector<MapPosition> orphans;
  for (const Ref<BuildingObject>& piece : _buildingObjects)
    if (piece->buildingType == role && piece->mapPosition &&
        !std::ranges::count(segments, *piece->mapPosition, &SurfaceWallItemOnGrid::position))
      orphans.push_back(*piece->mapPosition);
  DestructBuildingObject(orphans);
}

// ---- walls

void ShopBuilderScreenBase::AddWall(const SurfaceWallItemOnGrid& segment, const std::string& forcedTemplate) {
  using enum FrameSkinType;
  CreateWallBalk(segment, BuildingType::BalkBase, segment.isEntrance() ? entrancebalk_base : balk_base);
  CreateWallBalk(segment, BuildingType::BalkTop, segment.isEntrance() ? entrancebalk_top : balk_top);
  if (Find([&](auto& piece) { return IsWall(piece) && piece.mapPosition == segment.position; }))
    return UpdateWallSection(segment);

  const std::string& name = segment.customSection    ? segment.customSection->name
                            : forcedTemplate.empty() ? segment.frame.wall_clean
                                                     : forcedTemplate;
  if (Ref<BuildingObject> wall = Stand(_instantiateService->InstantiateBuilding(name, &object()),
                                       Along(segment, segment.weight / 2), segment.position.rotation)) {
    wall->mapPosition = segment.position;
    wall->gridAnchorPosition = segment.gridAnchorPosition;
    if (segment.customSection) wall->wallItemType = segment.customSection->type;
  }
  CreateWindows(segment);
}

void ShopBuilderScreenBase::CreateWallBalk(const SurfaceWallItemOnGrid& segment, BuildingType role,
                                           FrameSkinType piece) {
  if (Find([&](auto& other) { return other.buildingType == role && other.mapPosition == segment.position; }))
    return;
  Ref<BuildingObject> balk =
      Stand(_instantiateService->InstantiateBuilding(FrameTemplateName(_currentSkinParam, piece), &object()),
            Along(segment, segment.weight / 2), segment.position.rotation);
  if (!balk) return;
  balk->mapPosition = segment.position;
  balk->buildingType = role;
  balk->SetupLighting();
}

void ShopBuilderScreenBase::UpdateWallSection(const SurfaceWallItemOnGrid& segment) {
  Ref<BuildingObject> wall = Find(
      [&](auto& piece) { return IsWall(piece) && piece.gridAnchorPosition == segment.gridAnchorPosition; });
  if (!wall) return;
  const std::string& name = segment.customSection ? segment.customSection->name : segment.frame.wall_clean;
  if (Ref<BuildingObject> model = TemplateAt("Shop\\Building\\" + name)) wall->ChangeSkin(model->meshes());
  wall->ChangeUV(segment.texturePosition);
  CreateWindows(segment);
}

void ShopBuilderScreenBase::CreateWindows(const SurfaceWallItemOnGrid& segment) {
  Demolish(
      [&](auto& piece) { return piece.isWindow && piece.gridAnchorPosition == segment.gridAnchorPosition; });
  if (!segment.customSection) return;
  for (const SectionSlots& slot : segment.customSection->slots) {
    Ref<BuildingObject> window = Stand(
        _instantiateService->InstantiateWallItem(FormatLoosely(segment.windows_template, slot.w), &object()),
        Along(segment, MapArithmetic::tileMultiplicator() * float(slot.inner_pos)),
        segment.position.rotation);
    if (!window) continue;
    window->weight = slot.w;
    window->isWindow = true;
    window->gridAnchorPosition = segment.gridAnchorPosition;
  }
}

void ShopBuilderScreenBase::PaintWall(Vector2 texturePosition) {
  for (const Ref<BuildingObject>& piece : _buildingObjects)
    if (piece->mapPosition) piece->ChangeUV(texturePosition);
}

void ShopBuilderScreenBase::ChangeWallMaterialsToTemplate(const std::string& template_) {
  Ref<SceneObject> model = _instantiateService->GetWallTemplate(template_);
  if (!model) return;
  for (const Ref<BuildingObject>& piece : _buildingObjects)
    if (IsWall(*piece)) piece->SetSharedMaterial(model->Get<BuildingObject>()->GetSharedMaterial());
}

void ShopBuilderScreenBase::ChangeFrameSkin(const IMapVisualService::FrameSkin* skin) {
  SetFrameSkin(skin);
  for (const Ref<BuildingObject>& piece : _buildingObjects) {
    if (!piece->isFrame || piece->isEntrance) continue;
    if (auto model = TemplateAt("Shop\\Building\\" + FrameTemplateName(skin, piece->frameSkinType)))
      piece->ChangeSkin(model->meshes());
  }
  if (MapItemOnGridPtr door = container().Require<IMapItemManager>().GetShopEntrance())
    AddEntrance(*door->wallItemWrapper);
}

void ShopBuilderScreenBase::ChangeWindowsSkin(const std::string& skinTemplate) {
  for (const Ref<BuildingObject>& window : _buildingObjects) {
    if (!window->isWindow) continue;
    Ref<BuildingObject> model = TemplateAt("Shop\\WallItems\\" + FormatLoosely(skinTemplate, window->weight));
    if (!model) continue;
    window->ChangeSkin(model->meshes());
    if (model->visualTransform()) window->ChangeVisualShift(model->visualTransform()->localPosition());
  }
}

// ---- corners

void ShopBuilderScreenBase::AddWallCorner(const VisualCorner& corner) {
  const MapPosition& place = corner.mapPosition;
  auto standsThere = [&](const BuildingObject& piece) {
    return piece.buildingType == BuildingType::Corner &&
           piece.mapPosition->gridPosition == place.gridPosition;
  };
  Ref<BuildingObject> post = Find(standsThere);
  if (!post)
    post = Stand(_instantiateService->InstantiateBuilding(corner.templateName, &object()),
                 place.shiftVisualCorner(), place.rotation);
  if (!post) return;
  post->type = HideType::AssociatedHide;
  post->buildingType = BuildingType::Corner;
  post->mapPosition = place;
  UpdateCornerInner(corner, *post);
  post->SetupLighting();
}

void ShopBuilderScreenBase::UpdateWallCorner(const VisualCorner& corner) {
  if (Ref<BuildingObject> post = Find([&](auto& piece) {
        return piece.buildingType == BuildingType::Corner &&
               piece.mapPosition->gridPosition == corner.mapPosition.gridPosition;
      }))
    UpdateCornerInner(corner, *post);
}

void ShopBuilderScreenBase::UpdateCornerInner(const VisualCorner& corner, BuildingObject& post) const {
  post.addictiveObjects.clear();
  for (const MapPosition& place : corner.associatedWalls)
    if (auto wall = Find(
            [&](auto& piece) { return IsWall(piece) && piece.gridAnchorPosition == place.gridPosition; }))
      post.addictiveObjects.push_back(wall);
  int flags = std::popcount(uint32_t(corner.cornerInnerDirection));  // one more than its sides in the shop
  post.SetActiveBorder(flags == 2);
  post.SetActiveConnector(flags == 3);
  post.SetActiveBorderShadow(flags == 4);
}

// ---- the door, and what hangs on the walls

Ref<SceneObject> ShopBuilderScreenBase::InnerAddWallItem(const WallItemWrapper& wrapper,
                                                         const std::string& templateName) {
  Ref<SceneObject> item = _instantiateService->InstantiateMapItem(templateName, &object());
  int32_t halfTurn = wrapper.wallItemTemplate->type == WallItemType::Window ? 2 : 0;
  if (item) Put(*item, wrapper.mapPosition.visualPosition(), wrapper.mapPosition.rotation + halfTurn);
  return _wallItems[wrapper.id] = item;
}

void ShopBuilderScreenBase::AddWallItem(const WallItemWrapper& wrapper) {
  InnerAddWallItem(wrapper, wrapper.wallItemTemplate->template_name);
}

void ShopBuilderScreenBase::ChangeWallItem(const std::string& id, const MapPosition& position) {
  if (const Ref<SceneObject>* item = _wallItems.Find(id); item && *item)
    Put(**item, position.visualPosition(), position.rotation + 2);
}

void ShopBuilderScreenBase::DeleteWallItem(const std::string& id) {
  const Ref<SceneObject>* item = _wallItems.Find(id);
  if (!item) return;
  Demolish([&](auto& piece) { return &piece.object() == item->get(); });  // it may be the door
  if (*item) (*item)->Destroy();
  _wallItems.Remove(id);
}

void ShopBuilderScreenBase::AddEntrance(const WallItemWrapper& wrapper) {
  Demolish([](auto& piece) { return piece.isEntrance; });
  _wallItems.Remove(wrapper.id);
  if (wrapper.wallItemTemplate->type != WallItemType::Section) return;
  Ref<SceneObject> door =
      InnerAddWallItem(wrapper, FrameTemplateName(_currentSkinParam, FrameSkinType::entrance));
  if (door) _buildingObjects.emplace_back(door->GetOrAdd<BuildingObject>())->isEntrance = true;
  ImmediatelyHideBuildingObjects();
}

// ---- out of the camera's way

void ShopBuilderScreenBase::ImmediatelyHideBuildingObjects() {
  for (const Ref<BuildingObject>& piece : _buildingObjects)
    if (piece->type == HideType::ImmediatelyHide) piece->SetActive(FacingFromCamera(piece->transform()) < 0);
  for (const Ref<BuildingObject>& piece : _buildingObjects)
    if (piece->type == HideType::AssociatedHide) piece->CheckAddictiveActive();
  CheckNeedHideStatic();
}

void ShopBuilderScreenBase::CheckNeedHideStatic() {
  for (const Ref<StaticBuildingObject>& scenery : _staticBuildingObjects)
    if (scenery->isRootObject()) scenery->CheckNeedHideRoot();
  for (const Ref<StaticBuildingObject>& scenery : _staticBuildingObjects)
    if (!scenery->isRootObject()) scenery->CheckNeedHideChild();
}

void ShopBuilderScreenBase::HideBuildingObjects() {
  if (isWorking())
    TheFrameLoop().at(FramePhase::beforeDraw).Add(this, &ShopBuilderScreenBase::HideAtEndOfFrame);
}

void ShopBuilderScreenBase::HideAtEndOfFrame() {
  TheFrameLoop().at(FramePhase::beforeDraw).Remove(this, &ShopBuilderScreenBase::HideAtEndOfFrame);
  ImmediatelyHideBuildingObjects();
}

void ShopBuilderScreenBase::SetHiddenAreas(std::vector<int32_t> indexes) {
  _hiddenAreas = std::move(indexes);
  // During a visit the scenery is the neighbour's.
  if (_environmentView && object().isActive()) _environmentView->SetHiddenAreas(_hiddenAreas);
}

void ShopBuilderScreenBase::CutEnvironmentArea(int32_t index) {
  _hiddenAreas.push_back(index);
  if (_environmentView && object().isActive()) _environmentView->CutEnvironmentArea(index);
}

// ---- the markers of sectors

Ref<ExtensionRegion> ShopBuilderScreenBase::NewMarker(const std::string& templateName) {
  auto marker =
      _instantiateService->InstantiateBuilding(templateName, &object())->GetOrAdd<ExtensionRegion>();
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
  if (!marker) marker = _extensionRegions.emplace_back(NewMarker("extensionRegion"));
  if (area->currentRegion) CutEnvironmentArea(area->index);
  marker->Init(area);
}

void ShopBuilderScreenBase::HideExtensionRegions() {
  for (const Ref<ExtensionRegion>& marker : std::exchange(_extensionRegions, {})) marker->object().Destroy();
}

void ShopBuilderScreenBase::AddAreaExpandProgress(const ExtensionRegionPtr& area) {
  if (!area) {
    if (auto marker = std::exchange(_currentProgressRegion, nullptr)) marker->object().Destroy();
    return;
  }
  if (!_currentProgressRegion) _currentProgressRegion = NewMarker("mapAreaExpandProgress");
  if (!isSelfPlayer()) _currentProgressRegion->updateBubbleWidgetShow = false;  // timers are the player's own
  Put(_currentProgressRegion->object(), area->visual.centerPosition, 0);
  _currentProgressRegion->Init(area);
  CutEnvironmentArea(area->index);
}

// ---- furniture

Ref<VisualMapItem> ShopBuilderScreenBase::GetVisualShopItem(const std::string& id) const {
  const Piece* piece = _mapItems.Find(id);
  return piece ? piece->visual : nullptr;
}

Ref<MovingItem> ShopBuilderScreenBase::PlaceMapItem(const MapItemWrapperPtr& wrapper, bool isTrial) {
  const Piece* known = _mapItems.Find(wrapper->id);
  bool isNew = !known || !known->moving || known->moving->itemName() != wrapper->templateName();
  if (isNew) {
    DeleteShopItem(wrapper->id);  // it may have grown into another model
    Ref<SceneObject> made = _instantiateService->InstantiateMapItem(wrapper->templateName(), &object());
    made->SetName(wrapper->id);
    made->Get<VisualMapItem>()->onOpenUpgrade.Add(this, &ShopBuilderScreenBase::OnOpenUpgrade);
    if (Ref<BucketView> bucket = made->Get<BucketView>()) {
      bucket->type = wrapper->template_().resourceType;
      if (isTrial) bucket->TrialInit();
    }
    _mapItems.Set(wrapper->id, {made->Get<VisualMapItem>(), made->Get<MovingItem>()});
    made->Get<MovingItem>()->SetTrial(isTrial);
    CheckResource(wrapper->template_().resourceType);
  }
  auto [visual, moving] = _mapItems.At(wrapper->id);
  moving->Init(wrapper->id, wrapper->mapPosition, wrapper->size, wrapper->GetSizeExtension(),
               wrapper->templateName());
  visual->Init(MapItemType::ShopItem, wrapper, isSelfPlayer(), _ownerSceneType);
  if (isNew && !isTrial) CreateItemTrigger(visual);
  return moving;
}

Ref<VisualMapItem> ShopBuilderScreenBase::ChangeVisualMapItem(const MapItemWrapperPtr& wrapper) {
  return ChangeMapItem(wrapper)->object().Get<VisualMapItem>();
}

Ref<MovingItem> ShopBuilderScreenBase::RevertMapItem(const MapItemWrapperPtr& wrapper) {
  Ref<MovingItem> moving = ChangeMapItem(wrapper);
  moving->RevertAnimState();
  return moving;
}

void ShopBuilderScreenBase::ClearMoveItems() {
  for (auto& [id, piece] : _mapItems) piece.moving = nullptr;
}

void ShopBuilderScreenBase::DeleteShopItem(const std::string& id) {
  Ref<VisualMapItem> visual = GetVisualShopItem(id);
  if (!visual) return;
  CheckResource(visual->data()->template_().resourceType);
  DestroyItemTrigger(visual);
  _mapItems.Remove(id);
  visual->object().Destroy();
}

void ShopBuilderScreenBase::SyncVisualMapItems(std::span<const MapItemWrapperPtr> activeItems) {
  OrderedMap<std::string, Piece> gone = _mapItems;
  for (const MapItemWrapperPtr& wrapper : activeItems) {
    OnBeforeMapItemWrapperResync(*wrapper);
    gone.Remove(wrapper->id);
  }
  for (const auto& [id, piece] : gone) DeleteShopItem(id);
}

OrderedMap<std::string, Ref<inventory::ShowcaseView>> ShopBuilderScreenBase::GetShowcases() const {
  OrderedMap<std::string, Ref<inventory::ShowcaseView>> showcases;
  for (const auto& [id, piece] : _mapItems)
    if (auto showcase = piece.visual->object().Get<inventory::ShowcaseView>()) showcases[id] = showcase;
  return showcases;
}

std::vector<Ref<BucketView>> ShopBuilderScreenBase::bucketViews() const {
  std::vector<Ref<BucketView>> buckets;
  for (const auto& [id, piece] : _mapItems)
    if (auto bucket = piece.visual->object().Get<BucketView>()) buckets.push_back(bucket);
  return buckets;
}

void ShopBuilderScreenBase::UpdateResource(ResourceType type, int64_t current, int64_t limit) {
  for (const Ref<BucketView>& bucket : bucketViews())
    if (bucket->type == type) bucket->Init(current, limit);
}

}  // namespace shop_gui
