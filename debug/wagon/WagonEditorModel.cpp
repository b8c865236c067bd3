/*
 * Holds the editor's state: the geometries of a folder, which of them is selected and which have
 * unsaved changes. Each edit changes the selected geometry in memory first, then marks it as
 * changed, then raises an event from which the presenters update the scene. Edits reach the disk
 * through SaveSelected, while a clone is written at once. Pointers and references to geometries
 * stay valid because they live in a std::list, which doesn't move its elements when it grows.
 */
#include "debug/wagon/WagonEditorModel.h"

#include <algorithm>
#include <filesystem>

#include "libs/base/Errors.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace debug {

// Takes only the names of the JSON files. Their contents are read when a geometry is first
// selected, so a broken file doesn't prevent the others from being listed.
WagonEditorModel::WagonEditorModel(std::string folder, Vector2Int gridSize)
    : _folder(std::move(folder)), _gridSize(gridSize) {
  for (std::filesystem::path file : _folder.Files(""))
    if (file.extension() == ".json")
      _geometries.push_back({.id = file.stem().string(), .lastSavedFileName = file.filename().string()});
}

// ---- geometries

void WagonEditorModel::SelectGeometry(GeometryModel& geometry) {
  if (_selected == &geometry) return;
  // The file is read first, so that a broken one doesn't change the selection.
  if (!geometry.data) geometry.data = GeometryData::Read(_folder.Read(geometry.filename()).value_or(""));
  _selected = &geometry;
  // std::exchange returns the old flag, so the event is raised only where the flag flips: going
  // from A to B reports A and B, but not C.
  for (GeometryModel& each : _geometries)
    if (std::exchange(each.selected, &each == _selected) != (&each == _selected)) geometryChanged.Raise(each);
  geometrySelected.Raise(geometry);
}

// Needs a selected geometry, which the callers must ensure.
void WagonEditorModel::MarkChanged() {
  _selected->changed = true;
  geometryChanged.Raise(*_selected);
}

void WagonEditorModel::SaveSelected() {
  if (!_selected || !_selected->changed) return;
  SaveGeometryData(*_selected);
  // Cleared only after the writing, so an error raised there leaves the geometry marked as
  // unsaved.
  _selected->changed = false;
  geometryChanged.Raise(*_selected);
}

// Writes the new file before removing the old one, so the data is on disk at any moment. After a
// renaming from "a" to "b", it writes b.json and then removes a.json. A clone has no earlier file,
// so nothing is removed.
void WagonEditorModel::SaveGeometryData(GeometryModel& geometry) {
  _folder.Write(geometry.filename(), geometry.data->Write(geometry.id));
  const std::string older = std::exchange(geometry.lastSavedFileName, geometry.filename());
  if (!older.empty() && older != geometry.filename()) _folder.Remove(older);
}

// Returns whether a geometry may get the name `id`: no geometry has it yet, and no file except `ownFile`.
// After a renaming, the geometry's file has the old name until the geometry is saved.
bool WagonEditorModel::IsNameFree(const std::string& id, const std::string& ownFile) const {
  // `ownFile` lets a geometry go back to its old name: after an unsaved renaming from "a" to "b",
  // a.json still exists but belongs to this geometry, so "a" is free for it.
  const bool isFree = !std::ranges::count(_geometries, id, &GeometryModel::id) &&
                      (id + ".json" == ownFile || !_folder.Exists(id + ".json"));
  if (!isFree) CustomLog::LogError("Geometry with name '" + id + "' already exists");
  return isFree;
}

// The clone includes unsaved changes of the original, whose own file stays as it is. The data is
// copied by way of its text, because a plain copy of GeometryData would share the items, and an
// edit in one geometry would then show in the other.
void WagonEditorModel::CloneSelected() {
  if (!_selected || !IsNameFree(_selected->id + "_clone")) return;
  GeometryModel clone{.id = _selected->id + "_clone",
                      .data = GeometryData::Read(_selected->data->Write(_selected->id))};
  SaveGeometryData(clone);
  GeometryModel& added = _geometries.emplace_back(std::move(clone));
  geometryAdded.Raise(added);
  SelectGeometry(added);
}

void WagonEditorModel::RenameGeometry(const std::string& newName) {
  if (!_selected || newName == _selected->id) return;
  // The name becomes part of a file name, so separators and ".." are refused to keep the file in
  // the folder.
  if (newName.empty() || newName.find_first_of("/\\") != newName.npos || newName.find("..") != newName.npos)
    return CustomLog::LogError("'" + newName + "' is not a valid file name");
  if (!IsNameFree(newName, _selected->lastSavedFileName)) return;
  _selected->id = newName;
  MarkChanged();
}

// ---- items

void WagonEditorModel::AddItem(GeometryItemType itemType) {
  if (!_selected) return;
  auto item =
      std::make_shared<GeometryItem>(GeometryItem{CreateIdent(itemType), GetFreePosition(), itemType});
  _selected->data->GetTargetList(itemType).push_back(item);
  MarkChanged();
  geometryItemAdded.Raise(item);
}

// The caller has already changed the item; this marks the geometry and tells the listeners.
void WagonEditorModel::ItemChanged(const GeometryItemPtr& item) {
  MarkChanged();
  geometryItemChanged.Raise(item);
}

// Facings run from 0 to 3, and a step past one end lands on the other: 3 + 1 gives 0, and 0 - 1
// gives 3. `value` is expected to be 1 or -1.
void WagonEditorModel::RotateItem(const GeometryItemPtr& item, int32_t value) {
  const int32_t facing = item->position[2] + value;
  item->position[2] = facing < 0 ? 3 : facing >= 4 ? 0 : facing;
  MarkChanged();
  geometryItemRotated.Raise(item);
}

bool WagonEditorModel::TryDeleteItem(const GeometryItemPtr& item) {
  if (item->itemType == GeometryItemType::player) {
    CustomLog::LogError("Can't delete player item");
    return false;
  }
  const GeometryItemPtr deleted = item;  // a copy: the reference may point into the list
  // Compares pointers, not contents, so another item with the same ident stays.
  if (std::erase(_selected->data->GetTargetList(deleted->itemType), deleted) == 0) {
    CustomLog::LogError("List for item " + deleted->ident + " not found");
    return false;
  }
  MarkChanged();
  geometryItemDeleted.Raise(deleted);
  return true;
}

// Ignores the facing and counts the player's start as well.
bool WagonEditorModel::IsTaken(Vector2Int cell) const {
  return std::ranges::any_of(_selected->data->all(), [&](const GeometryItemPtr& item) {
    return item->position[0] == cell.x && item->position[1] == cell.y;
  });
}

// An ident for a new item. "@" marks a placeholder: each level defines which dispenser or workbench it is.
std::string WagonEditorModel::CreateIdent(GeometryItemType itemType) const {
  using enum GeometryItemType;
  if (itemType == player) return "player";
  // These idents may repeat, as every new shelf is "shelf_0". The ident also serves as the name of
  // the template to show.
  if (itemType == shelf || itemType == obstacle || itemType == trash_bin) return NameOf(itemType) + "_0";
  for (int number = 1; number <= 99; ++number)
    if (std::ranges::none_of(_selected->data->GetTargetList(itemType), [&](const GeometryItemPtr& item) {
          // The type is compared because dispensers and resources share a list but are numbered
          // apart. The underscore keeps "_11" from counting as number 1. With 1 and 3 in use, the
          // new item gets 2.
          return item->itemType == itemType && item->ident.ends_with(Format("_{0}", number));
        }))
      return Format("@{0}_{1}", itemType, number);
  throw InvalidOperationError(Format("Can't calculate free index for type {0}", itemType));
}

// Searches row by row from cell (0, 0): if columns 0 and 1 of row 0 are taken in a grid three
// wide, it returns {2, 0, 0}, the last number being the facing.
std::vector<int32_t> WagonEditorModel::GetFreePosition() const {
  for (int32_t row = 0; row < _gridSize.y; ++row)
    for (int32_t column = 0; column < _gridSize.x; ++column)
      if (!IsTaken({column, row})) return {column, row, 0};
  throw InvalidOperationError("Can't find free cell");
}

}  // namespace debug
