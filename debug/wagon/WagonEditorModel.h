#pragma once

#include <list>
#include <optional>

#include "debug/wagon/Geometry.h"
#include "engine/Vector2Int.h"
#include "engine/device/FileRoot.h"
#include "libs/base/Event.h"

namespace debug {

struct GeometryModel {
  std::string id;
  std::string lastSavedFileName;  // after a renaming, the old name until the geometry is saved
  bool selected = false, changed = false;
  std::optional<GeometryData> data;  // empty until the geometry is first selected

  std::string filename() const { return id + ".json"; }
};

// The geometries of one folder. Each places the furniture in a level of the food wagon. The functions change
// the selected geometry. While none is selected, those that take an item or a cell must not be called.
class WagonEditorModel {
 public:
  WagonEditorModel(std::string folder, Vector2Int gridSize);

  Event<GeometryModel&> geometryChanged, geometrySelected, geometryAdded;
  Event<const GeometryItemPtr&> geometryItemChanged, geometryItemDeleted, geometryItemRotated,
      geometryItemAdded;

  std::list<GeometryModel>& geometries() { return _geometries; }
  GeometryModel* SelectedGeometry() const { return _selected; }

  void SelectGeometry(GeometryModel& geometry);
  void SaveSelected();
  void CloneSelected();
  void RenameGeometry(const std::string& newName);  // the file gets the new name at the next save

  // Adds an item on the first free cell. Raises an error when there is none.
  void AddItem(GeometryItemType itemType);
  void ItemChanged(const GeometryItemPtr& item);
  void RotateItem(const GeometryItemPtr& item, int32_t value);
  bool TryDeleteItem(const GeometryItemPtr& item);
  bool IsTaken(Vector2Int cell) const;

 private:
  void MarkChanged();
  void SaveGeometryData(GeometryModel& geometry);
  bool IsNameFree(const std::string& id, const std::string& ownFile = {}) const;
  std::string CreateIdent(GeometryItemType itemType) const;
  std::vector<int32_t> GetFreePosition() const;

  FileRoot _folder;
  Vector2Int _gridSize;
  std::list<GeometryModel> _geometries;
  GeometryModel* _selected = nullptr;
};

}  // namespace debug
