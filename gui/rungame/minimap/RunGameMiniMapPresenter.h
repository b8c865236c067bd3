#pragma once

#include "gui/rungame/minimap/RunGameMiniMapWidget.h"

namespace rungame_gui {

// Keeps the point of the road that the car has reached under the pointer. Checkpoints are numbered through
// all segments; the first tile shows the end of the segment before.
class RunGameMiniMapPresenter {
 public:
  explicit RunGameMiniMapPresenter(Ref<RunGameMiniMapWidget> widget) : _widget(std::move(widget)) {}

  // `battlePerSegment` counts the battles before the boss; the offset is the part of the way to the next
  // battle.
  void Show(int32_t currentSegment, int32_t currentBattle, int32_t battlePerSegment,
            float offsetToNextBattle);
  void SetProgress(int32_t currentSegment, int32_t battlesPerSegment, int32_t currentBattle,
                   float offsetToNextBattle);

 private:
  RunGameMapTileWidget& AddTile();
  void AddNewTile();
  Vector2 PointerOnStrip(int32_t checkpoint, float offset);

  Ref<RunGameMiniMapWidget> _widget;
  std::vector<Ref<RunGameMapTileWidget>> _tiles;
  std::vector<Ref<RunGameMapCheckpointWidget>> _checkPoints;
  int32_t _currentSegment = 0, _bossArrivedSegment = -1;
  int32_t _battlePerSegment = 0;  // including the boss
  int32_t _pointOffset = 0;       // the number of the segment's first checkpoint
  int32_t _battleIndex = 0;       // the number of the next checkpoint that is made
};

}  // namespace rungame_gui
