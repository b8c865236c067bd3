/*
 * Arranges the card's blocks for a hero or a champion and reports the arrow buttons through
 * onScroll. SetMode picks the widgets and a starting height, and FitGear can then raise that
 * height for a hero. Both go through SetBoardHeight, so the blocks below and above the board move
 * with it.
 */
#include "gui/heroes/card/CharacterInfoWindow.h"

#include <algorithm>

#include "engine/ui/Layout.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/card/EquipmentWidget.h"
#include "gui/heroes/card/RankDiffWidget.h"
#include "gui/heroes/champions/SkillsWidget.h"
#include "gui/heroes/widgets/PerksWidget.h"

namespace heroes_gui {

void CharacterInfoWindow::OnCreated() {
  _previousButton->AddClickListener({this, [this] { onScroll.Raise(false); }});
  _nextButton->AddClickListener({this, [this] { onScroll.Raise(true); }});
}

void CharacterInfoWindow::ShowArrows(bool active) {
  SetShown(_previousButton, active);
  SetShown(_nextButton, active);
}

void CharacterInfoWindow::SetMode(bool isHero, int32_t height) {
  SetBoardHeight(float(height));
  SetShown(equipmentWidget, isHero);
  SetShown(perksWidget, isHero);
  SetShown(rankDiffWidget, !isHero);
  SetShown(skillsWidget, !isHero);
}

void CharacterInfoWindow::SetBoardHeight(float height) {
  // With the default height of 628 and gaps of 48, bottomY is 676. If _bottomBlock is 100 high,
  // the stats start at 676 + 100 + 48 = 824.
  const float bottomY = height + float(_bottomGap);
  _dialogContent->SetHeight(height);
  _bottomBlock->SetAnchoredPosition({_bottomBlock->anchoredPosition().x, bottomY});
  // The stats get all the space above `_bottomBlock`.
  _statsBlock->SetOffsetMin(
      {_statsBlock->offsetMin().x, bottomY + _bottomBlock->height() + float(_statsGap)});
}

void CharacterInfoWindow::FitGear() {
  Ref<LayoutGroup> board = _dialogContent->object().Get<LayoutGroup>();
  if (!board) return;
  // The layout has to be rebuilt first, or the preferred height could still be that of the
  // previous gear.
  RebuildLayout(board);
  SetBoardHeight(std::max(board->GetPreferredSize(1), float(_heroHeight)));
}

CharacterInfoWindow::Elements CharacterInfoWindow::GetElements() const {
  return equipmentWidget->GetTutorialElements();
}

void CharacterInfoWindow::RefreshSafeZone(int indentSize) {
  // An indent of 0 is not passed on, as it would become -33. An indent of 50 becomes 17.
  if (indentSize != 0) GUIDialog::RefreshSafeZone(indentSize + SafeZoneIndent);
}

}  // namespace heroes_gui
