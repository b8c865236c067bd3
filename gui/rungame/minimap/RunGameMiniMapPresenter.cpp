/*
 * Turns the progress of a run into positions on an endless strip of tiles. Show() builds the first
 * four tiles and then hands over to SetProgress(), which works out the checkpoint ahead, asks
 * PointerOnStrip() for the car's place and shifts all tiles so that this place lies under the car.
 * Tiles are added on demand and none are removed. Checkpoint numbers keep growing across segments,
 * with `_pointOffset` translating a segment's battle into such a number, so Show() has to come
 * before any other progress.
 */
#include "gui/rungame/minimap/RunGameMiniMapPresenter.h"

#include "engine/scene/SceneObject.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rungame_gui {

void RunGameMiniMapPresenter::Show(int32_t currentSegment, int32_t currentBattle, int32_t battlePerSegment,
                                   float offsetToNextBattle) {
  _currentSegment = currentSegment;
  _battlePerSegment = battlePerSegment + 1;
  _widget->tile->object().SetActive(false);
  RunGameMapTileWidget& first = AddTile();
  // Negative numbers lie below every goal, so these two points are shown as completed from the
  // start.
  _checkPoints = {first.CreatePoint(0, false, -2), first.CreatePoint(1, true, -1)};
  while (_tiles.size() < 4) AddNewTile();
  // Opened at the boss, the car has to stand at his checkpoint, although the offset may be 0.
  // SetProgress() reads this value, so it is set first.
  if (currentBattle == battlePerSegment) _bossArrivedSegment = currentSegment;
  SetProgress(currentSegment, battlePerSegment, currentBattle, offsetToNextBattle);
}

RunGameMapTileWidget& RunGameMiniMapPresenter::AddTile() {
  Ref<RunGameMapTileWidget> tile = Copy(_widget->tile, _widget->tile->object().parent());
  tile->object().SetName(tile->object().name() + std::to_string(_tiles.size()));
  // `_tiles` doesn't contain the new tile yet, so its size is the new tile's index.
  tile->Init(_widget->GetPreset(_tiles.size()));
  tile->object().SetActive(true);
  tile->object().SetAsFirstSibling();
  return *_tiles.emplace_back(tile);
}

// Adds a tile with its checkpoints. Only the boss at the end of the current segment is marked, because the
// lengths of later segments aren't known.
void RunGameMiniMapPresenter::AddNewTile() {
  RunGameMapTileWidget& tile = AddTile();
  for (int32_t i = 0; i < _widget->battlePerTitle; ++i, ++_battleIndex) {
    // With five battles in a segment that starts at 0, the boss gets number 4. In a following
    // segment of three, with an offset of 5, he gets number 7.
    const bool isBoss = _battlePerSegment + _pointOffset == _battleIndex + 1;
    _checkPoints.push_back(tile.CreatePoint(size_t(i), isBoss, _battleIndex));
    CustomLog::Log(
        Format("[Map check points] isBoss: {0}, _battleIndex: {1}, _battlePerSegment: {2}, lastSegment: {3}",
               isBoss, _battleIndex, _battlePerSegment, _battlePerSegment - 1));
  }
}

void RunGameMiniMapPresenter::SetProgress(int32_t segment, int32_t battlesPerSegment, int32_t battle,
                                          float offset) {
  if (!_widget) return;
  _widget->SetTitleText(Format("{0}-{1}", segment + 1, battle + 1));
  if (segment != _currentSegment) {
    CustomLog::Log(Format("!!! Current segment changed {0} {1}->{2}", segment, _battlePerSegment,
                          battlesPerSegment + 1));
    // Adds the old segment's length and stores the new one in a single step. After five battles,
    // the next segment's first checkpoint is number 5.
    _pointOffset += std::exchange(_battlePerSegment, battlesPerSegment + 1);
    _currentSegment = segment;
  }
  // Remembers the arrival, because later updates may report a smaller offset. From then on `ahead`
  // exceeds the last index, the goal stays at the boss and the offset is held at 1, so the car
  // doesn't drive back.
  if (offset >= 1 && battle >= _battlePerSegment - 1) _bossArrivedSegment = segment;
  const int32_t ahead = _bossArrivedSegment == segment ? battle + 1 : battle;
  const int32_t goal = _pointOffset + std::min(ahead, _battlePerSegment - 1);

  const Vector2 pointer = PointerOnStrip(goal, ahead < _battlePerSegment ? offset : 1);
  for (size_t k = 0; k < _tiles.size() && _tiles[k]; ++k) {
    RectTransform& rect = _tiles[k]->rectTransform();
    // A pointer at x = 2.5 puts tile 2 at 0 and tile 3 one tile width to the right.
    rect.SetAnchoredPosition(Vector2{float(k) - pointer.x + 0.5f, 0.5f - pointer.y} * rect.size());
  }
  for (const Ref<RunGameMapCheckpointWidget>& point : _checkPoints)
    if (point->SetCompleted(point->BattleIndex < goal)) _widget->pointerWidget->Animate();
  _widget->SetTileParentAnimated(offset > 0.001f && offset < 0.999f);
}

// The car's position in tiles: x = 2.5 is the middle of the third tile. `offset` goes from 0 to 1 on the way
// to `checkpoint`. The way to a tile's first checkpoint begins on the previous tile.
Vector2 RunGameMiniMapPresenter::PointerOnStrip(int32_t checkpoint, float offset) {
  const auto perTile = size_t(std::max(1, _widget->battlePerTitle));
  // The added 1 skips the first tile. With two checkpoints per tile, checkpoint 3 is on tile 2
  // with range 1. One more tile than needed is kept ready ahead.
  const size_t tile = size_t(checkpoint) / perTile + 1, range = size_t(checkpoint) % perTile;
  while (_tiles.size() < tile + 2) AddNewTile();
  auto on = [&](size_t tile, size_t range, float offset) {
    return _tiles[tile]->path().GetPositionByOffset(range, offset) + Vector2{float(tile), 0};
  };
  if (range != 0) return on(tile, range, offset);
  // The way across the border is split in half: an offset of 0.25 is the middle of the previous
  // tile's last stretch, and 0.75 the middle of this tile's first.
  return offset < 0.5f ? on(tile - 1, perTile, 2 * offset) : on(tile, 0, 2 * (offset - 0.5f));
}

}  // namespace rungame_gui
