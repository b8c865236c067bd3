#pragma once

#include "gui/rungame/minimap/RunGameMiniMapWidget.h"

namespace rungame_gui {

// Moves the map's tiles below the car. The road consists of segments that end with a boss. Checkpoints are
// numbered from the segment in which the map was opened. The first tile shows the previous segment's end.
class RunGameMiniMapPresenter {
 public:
  explicit RunGameMiniMapPresenter(Ref<RunGameMiniMapWidget> widget) : _widget(std::move(widget)) {}

  // `battlePerSegment` doesn't include the boss at the segment's end. `offsetToNextBattle` goes from 0 to 1
  // on the way to the next battle.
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
  int32_t _battlePerSegment = 0;  // includes the fight against the boss
  int32_t _pointOffset = 0;       // the number of the current segment's first checkpoint
  int32_t _battleIndex = 0;       // the number that the next new checkpoint gets
};

}  // namespace rungame_gui
