#pragma once

#include "gui/dungeons/DungeonForward.h"
#include "gui/dungeons/DungeonLevel.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace dungeons_gui {

class DungeonItemView;

// The card of a dungeon: its name and level, and a smaller card for each place. The boss comes last.
class DungeonRoomsGroupContainerItemView final : public BaseScrollElement {
 public:
  // The lowest index of the boss's card, which comes after all places.
  static constexpr size_t BossPosition = 3;
  static constexpr float HeightOpen = 1075, HeightClosed = 1118, ProgressPos = 956, ProgressPosLocked = 1008;

  Event<> onInfoClick;

  void Init(std::string title, DungeonLevel level, std::string localizedReq);
  const std::vector<Ref<DungeonItemView>>& childViews() const { return _childs; }
  void MakeChildViews(size_t count);  // adds cards until there are `count`

  void OnDispose() override;

 private:
  void OnCreated() override;

  AUTHORED(Text, _dungeonTitle);
  AUTHORED(Text, _dungeonLevel);
  AUTHORED(Text, _maxLevel);
  AUTHORED(Text, _nextLevel);
  AUTHORED(Text, _lockReason);
  AUTHORED(CustomProgressBar, _dungeonLevelProgress);
  AUTHORED_LIST(DungeonItemView, _childs, 4);
  AUTHORED(ButtonProxy, _infoButton);
  AUTHORED(SceneObject, _lockedIcon);
  AUTHORED(RectTransform, _progressRoot);
};

}  // namespace dungeons_gui
