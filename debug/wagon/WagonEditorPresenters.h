#pragma once

#include <map>

#include "debug/wagon/WagonEditorModel.h"
#include "debug/wagon/WagonEditorViews.h"
#include "game/wagon/simulation/WagonGridSystem.h"

namespace debug {

// The list of geometries, and the buttons for the selected one.
class WagonEditorGeometryListPresenter final : public Tracked {
 public:
  WagonEditorGeometryListPresenter(WagonEditorModel& model, Ref<WagonEditorGeometryListView> view,
                                   Ref<WagonEditorRenameGeometryWindow> renameWindow, Ref<Camera> camera);

 private:
  void AddItem(GeometryModel& geometry);
  void Refresh();
  void ChangeCamera();

  WagonEditorModel& _model;
  Ref<WagonEditorGeometryListView> _view;
  std::map<const GeometryModel*, Ref<WagonEditorGeometryListItemView>> _itemViews;
  Ref<Camera> _camera;
  Vector3 _cameraGamePosition;
  Quaternion _cameraGameRotation;
  bool _isCameraInGamePosition = true;
};

// The selected piece of furniture: its marker, and the buttons that turn and delete it.
class WagonEditorSelectedItemPresenter final : public Tracked {
 public:
  WagonEditorSelectedItemPresenter(WagonEditorModel& model, Ref<WagonEditorSelectedItemWindow> window);
  void SetSelectedItem(const Ref<WagonEditorMapItemView>& view);  // an empty view clears the selection

 private:
  Ref<WagonEditorSelectedItemWindow> _window;
  Ref<SceneObject> _marker;
  Ref<WagonEditorMapItemView> _selectedItem;
};

// The furniture on the grid. A dropped piece goes to the nearest cell, or back if that is taken.
class WagonEditorMapItemsPresenter final : public Tracked {
 public:
  WagonEditorMapItemsPresenter(WagonEditorModel& model, WagonEditorSelectedItemPresenter& selection,
                               const Ref<wagon::WagonGridView>& grid, Ref<Camera> camera);

 private:
  void ShowGeometry(GeometryModel& geometry);
  void Place(const GeometryItemPtr& item);
  void PutOnItsCell(const GeometryItemPtr& item);
  void OnPointerDown(WagonEditorMapItemView& view, Vector2 pixel);
  void OnDrag(WagonEditorMapItemView& view, Vector2 pixel);
  void OnEndDrag(WagonEditorMapItemView& view, Vector2 pixel);
  std::optional<Vector3> OnGrid(Vector2 pixel) const;

  WagonEditorModel& _model;
  WagonEditorSelectedItemPresenter& _selection;
  Ref<Camera> _camera;
  wagon::WagonGridSystem _gridSystem;
  std::map<GeometryItemPtr, Ref<WagonEditorMapItemView>> _itemViews;
  Vector2 _lastPointerPosition;
};

}  // namespace debug
