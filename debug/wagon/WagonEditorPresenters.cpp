/*
 * Connects the editor's model with its windows and with the pieces in the scene. Clicks call
 * functions of the model, and the model's events come back to the presenters, which then update
 * the views. Dragging is the exception: it moves only the scene object until the pointer is
 * released, and then the new cell is written to the item and reported to the model. The map
 * presenter tells the selection presenter which piece was pressed, and keeps one view per placed
 * item, keyed by the item's pointer.
 */
#include "debug/wagon/WagonEditorPresenters.h"

#include "core/input/RayCastRouter.h"
#include "engine/render/Camera.h"
#include "engine/scene/Templates.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Errors.h"
#include "libs/logging/CustomLog.h"

namespace debug {
namespace {

using wagon::WagonGridSystem;

// Raises an error if the template is missing, so callers always get a piece.
Ref<SceneObject> CopyOfPiece(const std::string& name) {
  Ref<SceneObject> original = TheTemplates().Find("WagonGame/Items/" + name);
  if (!original) throw InvalidOperationError("The wagon has no template for " + name);
  return original->Copy();
}

// Dispensers, resources and workbenches get one common template per type, since an ident such as
// "@dispenser_1" is only a placeholder. For shelves, obstacles and trash bins the ident itself
// names the template, such as "shelf_0".
std::string TemplateOf(const GeometryItem& item) {
  switch (item.itemType) {
    case GeometryItemType::resource:
      return "01_dispenser_resources";
    case GeometryItemType::dispenser:
      return "01_dispenser_items";
    case GeometryItemType::workbench:
      return "01_workbench";
    case GeometryItemType::player:
      return "player_start_0";
    default:
      return item.ident;
  }
}

}  // namespace

// ---- the list of geometries

WagonEditorGeometryListPresenter::WagonEditorGeometryListPresenter(
    WagonEditorModel& model, Ref<WagonEditorGeometryListView> view,
    Ref<WagonEditorRenameGeometryWindow> renameWindow, Ref<Camera> camera)
    : _model(model),
      _view(std::move(view)),
      _camera(std::move(camera)),
      _cameraGamePosition(_camera->transform().position()),
      _cameraGameRotation(_camera->transform().rotation()) {
  // The template only serves as the source of copies, so it is hidden itself; Refresh activates
  // the copies.
  _view->itemTemplate->object().SetActive(false);
  _view->saveButton->onClick.Add(this, [this] { _model.SaveSelected(); });
  _view->cloneButton->onClick.Add(this, [this] { _model.CloneSelected(); });
  _view->renameButton->onClick.Add(this, [this, renameWindow] {
    if (const GeometryModel* selected = _model.SelectedGeometry())
      renameWindow->Show(selected->id,
                         {this, [this](const std::string& name) { _model.RenameGeometry(name); }});
  });
  _view->cameraButton->onClick.Add(this, &WagonEditorGeometryListPresenter::ChangeCamera);
  // The buttons must stand in the order of the enum, beginning with workbench: the first adds a
  // workbench, the second a dispenser, the third a resource. Each handler keeps its own copy of
  // the type.
  for (int32_t type = int32_t(GeometryItemType::workbench); const Ref<Button>& button : _view->addButtons)
    button->onClick.Add(this, [this, added = GeometryItemType(type++)] { _model.AddItem(added); });
  _view->nameFilter->onValueChanged.Add(this, [this](const std::string&) { Refresh(); });

  _model.geometryChanged.Add(this, [this](GeometryModel&) { Refresh(); });
  _model.geometryAdded.Add(this, &WagonEditorGeometryListPresenter::AddItem);
  // Geometries found by the model's constructor raised no event, so they are added here by hand.
  for (GeometryModel& geometry : _model.geometries()) AddItem(geometry);
}

// The address of the geometry is the key and is also captured by the click handler. Both rely on
// the model's list keeping its elements in place.
void WagonEditorGeometryListPresenter::AddItem(GeometryModel& geometry) {
  SceneObject& original = _view->itemTemplate->object();
  auto item = _itemViews[&geometry] =
      original.Copy(original.parent())->Get<WagonEditorGeometryListItemView>();
  item->button->onClick.Add(this, [this, &geometry] { _model.SelectGeometry(geometry); });
  Refresh();
}

// Updates all entries at once, which covers a new name, the star for unsaved changes, the
// selection and the filter.
void WagonEditorGeometryListPresenter::Refresh() {
  for (const auto& [geometry, item] : _itemViews) {
    item->title->SetText(geometry->id + (geometry->changed ? "*" : ""));
    item->selectedBackground->SetActive(geometry->selected);
    // Looks for the filter text anywhere in the id, with case mattering. An empty filter is found
    // in each id and so shows them all.
    item->object().SetActive(geometry->id.find(_view->nameFilter->text()) != std::string::npos);
  }
}

// Switches between the pose that the camera had when the presenter was built and the view's top
// pose.
void WagonEditorGeometryListPresenter::ChangeCamera() {
  _isCameraInGamePosition = !_isCameraInGamePosition;
  if (_isCameraInGamePosition)
    _camera->transform().SetPose(_cameraGamePosition, _cameraGameRotation);
  else
    _camera->transform().SetPose(_view->topCameraPosition, Quaternion::FromEuler(_view->topCameraRotation));
}

// ---- the selected piece of furniture

WagonEditorSelectedItemPresenter::WagonEditorSelectedItemPresenter(WagonEditorModel& model,
                                                                   Ref<WagonEditorSelectedItemWindow> window)
    : _window(std::move(window)), _marker(CopyOfPiece("selected_item_indicator")) {
  // The selection is cleared only after a real deletion: the player's start is refused by the
  // model and stays selected. By then the map presenter has already been told to destroy the
  // piece's view.
  _window->deleteButton->onClick.Add(this, [this, &model] {
    if (model.TryDeleteItem(_selectedItem->item)) SetSelectedItem({});
  });
  _window->clockwiseButton->onClick.Add(this, [this, &model] { model.RotateItem(_selectedItem->item, 1); });
  _window->counterClockwiseButton->onClick.Add(this,
                                               [this, &model] { model.RotateItem(_selectedItem->item, -1); });
  // Another geometry replaces all pieces, so the old selection would point to a view that is being
  // destroyed.
  model.geometrySelected.Add(this, [this](GeometryModel&) { SetSelectedItem({}); });
  // Selecting the same piece again moves the marker to the cell where the piece was dropped. A
  // rotation needs no such step, as the position stays the same.
  model.geometryItemChanged.Add(this, [this](const GeometryItemPtr&) { SetSelectedItem(_selectedItem); });
  SetSelectedItem({});
}

// An empty `view` clears the selection and hides the window's panel and the marker. The marker
// takes the position once and doesn't follow the piece during a drag.
void WagonEditorSelectedItemPresenter::SetSelectedItem(const Ref<WagonEditorMapItemView>& view) {
  _selectedItem = view;
  _window->panel->SetActive(bool(view));
  _marker->SetActive(bool(view));
  if (!view) return;
  _window->title->SetText(view->item->ident);
  _marker->transform().SetPosition(view->transform().position());
}

// ---- the furniture

WagonEditorMapItemsPresenter::WagonEditorMapItemsPresenter(WagonEditorModel& model,
                                                           WagonEditorSelectedItemPresenter& selection,
                                                           const Ref<wagon::WagonGridView>& grid,
                                                           Ref<Camera> camera)
    : _model(model), _selection(selection), _camera(std::move(camera)) {
  // The grid must be ready before the first event arrives, because placing a piece asks it for
  // positions.
  _gridSystem.Create(grid);
  _model.geometrySelected.Add(this, &WagonEditorMapItemsPresenter::ShowGeometry);
  _model.geometryItemAdded.Add(this, &WagonEditorMapItemsPresenter::Place);
  _model.geometryItemRotated.Add(this, &WagonEditorMapItemsPresenter::PutOnItsCell);
  _model.geometryItemDeleted.Add(
      this, [this](const GeometryItemPtr& item) { _itemViews.extract(item).mapped()->object().Destroy(); });
}

// Removes the pieces of the previous geometry, then places the new ones. Errors are caught for
// each item, so one without a template is left out of the scene while the others appear; it
// remains in the data and is saved with it.
void WagonEditorMapItemsPresenter::ShowGeometry(GeometryModel& geometry) {
  for (const auto& [item, view] : std::exchange(_itemViews, {})) view->object().Destroy();
  for (const GeometryItemPtr& item : geometry.data->all())
    CatchAndLog("placing a piece of furniture", [&] { Place(item); });
}

void WagonEditorMapItemsPresenter::Place(const GeometryItemPtr& item) {
  Ref<SceneObject> piece = CopyOfPiece(TemplateOf(*item));
  piece->SetName(item->ident);
  if (Ref<RayCastRouter> router = piece->Get<RayCastRouter>()) router->RemoveNow();
  // The view is entered in the map before PutOnItsCell is called, which looks it up there and
  // would raise an error otherwise.
  Ref<WagonEditorMapItemView> view = _itemViews[item] = piece->Add<WagonEditorMapItemView>();
  view->item = item;
  view->pointerDown.Add(this, &WagonEditorMapItemsPresenter::OnPointerDown);
  view->drag.Add(this, &WagonEditorMapItemsPresenter::OnDrag);
  view->endDrag.Add(this, &WagonEditorMapItemsPresenter::OnEndDrag);
  PutOnItsCell(item);
}

// Takes place and direction from the item's data, so it also undoes a drag that was not accepted.
void WagonEditorMapItemsPresenter::PutOnItsCell(const GeometryItemPtr& item) {
  Transform& place = _itemViews.at(item)->transform();
  place.SetPosition(_gridSystem.GetGridPosition(WagonGridSystem::CellOf(item->position)));
  place.SetForward(WagonGridSystem::DirectionOf(item->position));
}

void WagonEditorMapItemsPresenter::OnPointerDown(WagonEditorMapItemView& view, Vector2 pixel) {
  _selection.SetSelectedItem(&view);
  // The first OnDrag measures its movement from this pixel.
  _lastPointerPosition = pixel;
  CustomLog::Log("Select " + view.item->ident);
}

// Moves the piece by the distance between the last and the present pointer position on the grid's
// plane, so it keeps its offset to the pointer instead of jumping to it. From (1, 0, 2) to (1.5,
// 0, 2) it moves by 0.5 along x. If either ray misses the plane, the piece stays, but the new
// pixel is still remembered.
void WagonEditorMapItemsPresenter::OnDrag(WagonEditorMapItemView& view, Vector2 pixel) {
  const std::optional<Vector3> from = OnGrid(std::exchange(_lastPointerPosition, pixel)), to = OnGrid(pixel);
  if (from && to) view.transform().SetPosition(view.transform().position() + *to - *from);
}

void WagonEditorMapItemsPresenter::OnEndDrag(WagonEditorMapItemView& view, Vector2 pixel) {
  OnDrag(view, pixel);
  const Vector2Int cell = _gridSystem.GetCellByPosition(view.transform().position());
  // A piece dropped on a taken cell returns to its old one, and the geometry isn't marked as
  // changed.
  if (_model.IsTaken(cell)) return PutOnItsCell(view.item);  // perhaps by this item itself
  view.item->position[0] = cell.x;
  view.item->position[1] = cell.y;
  // Must come before ItemChanged, whose event makes the marker copy the piece's position;
  // otherwise the marker would stand where the pointer let go and not on the cell.
  PutOnItsCell(view.item);
  _model.ItemChanged(view.item);
}

// Intersects the camera's ray with the horizontal plane at the height of cell (0, 0). The result
// is empty if the ray doesn't meet it.
std::optional<Vector3> WagonEditorMapItemsPresenter::OnGrid(Vector2 pixel) const {
  const Ray ray = _camera->ScreenToRay(pixel);
  const auto distance = Plane::Through(_gridSystem.GetGridPosition({0, 0}), Vector3::Up()).Meet(ray);
  return distance ? std::optional(ray.At(*distance)) : std::nullopt;
}

}  // namespace debug
