#pragma once

#include "gui/rungame/minimap/RunGameMiniMapWidget.h"

namespace rungame_gui {

// Moves the map so that the car's position on the road is always under the pointer. Checkpoints are numbered
// across all segments; the first tile shows the end of the previous segment.
class RunGameMiniMapPresenter {
 public:
  explicit RunGameMiniMapPresenter(Ref<RunGameMiniMapWidget> widget) : _widget(std::move(widget)) {}

  // `battlePerSegment` doesn't include the boss. `offsetToNextBattle` goes from 0 to 1 on the way to the next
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
  int32_t _battlePerSegment = 0;  // including the boss, unlike the argument of Show
  int32_t _pointOffset = 0;       // the number of the current segment's first checkpoint
  int32_t _battleIndex = 0;       // the number for the next checkpoint that is created
};

}  // namespace rungame_gui
