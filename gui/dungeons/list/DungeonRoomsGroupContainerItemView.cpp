/*
 * Fills one dungeon's card from its level and switches it between a locked and an open layout. The
 * presenter calls Init, then MakeChildViews, and fills the small cards itself through
 * childViews(). On disposal the small cards are reset before the base class does its own part.
 */
#include "gui/dungeons/list/DungeonRoomsGroupContainerItemView.h"

#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/dungeons/list/DungeonItemView.h"
#include "gui/widgets/CustomProgressBar.h"

namespace dungeons_gui {

void DungeonRoomsGroupContainerItemView::OnCreated() { _infoButton->AddClickListener(this, onInfoClick); }

void DungeonRoomsGroupContainerItemView::Init(std::string title, DungeonLevel level,
                                              std::string localizedReq) {
  // Must be read before the next line raises the level to at least 1. A dungeon at level 0 is
  // locked, but its texts are still worded for level 1 with level 2 as the next.
  const bool isLocked = level.level < 1;
  level.level = std::max(level.level, 1);

  _dungeonTitle->SetText(std::move(title));
  _nextLevel->SetText(DungeonLevel::Wording(level.level + 1));
  _maxLevel->SetText(level.atMaxLevel ? level.maxLevelWording() : "");
  _dungeonLevel->SetText(level.atMaxLevel ? "" : DungeonLevel::Wording(level.level));
  rectTransform().SetHeight(isLocked ? HeightClosed : HeightOpen);
  _dungeonLevelProgress->SetProgress(level.progress);

  _lockedIcon->SetActive(isLocked);
  SetShown(_infoButton, !isLocked);
  SetShown(_dungeonLevel, !isLocked);
  SetShown(_progressRoot, !level.atMaxLevel);
  _progressRoot->SetAnchoredPosition(
      {isLocked ? ProgressPosLocked : ProgressPos, _progressRoot->anchoredPosition().y});
  SetShown(_lockReason, isLocked);
  if (isLocked) _lockReason->SetText(std::move(localizedReq));
}

void DungeonRoomsGroupContainerItemView::MakeChildViews(size_t count) { MakeAsMany(_childs, count); }

void DungeonRoomsGroupContainerItemView::OnDispose() {
  for (const Ref<DungeonItemView>& child : _childs) child->Reset();
  BaseScrollElement::OnDispose();
}

}  // namespace dungeons_gui
