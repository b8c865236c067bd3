/*
 * Arranges the cells of a grid line in equal columns and moves them along with the line. AddCell
 * collects the cells, Refresh places them across the line, and UpdatePosition sets their place
 * along the list. The width used for the last layout is remembered, so a change of the line's
 * width leads to a new layout.
 */
#include "gui/widgets/lists/cells/GridElementsLine.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/LayoutElement.h"
#include "gui/widgets/lists/ICarouselView.h"

namespace gui {

void CarouselHorizontalLayoutGroup::Refresh(const std::vector<Ref<BaseScrollElement>>& cells) {
  if (cells.empty()) return;
  bool isLeft = alignment == Alignment::UpperLeft || alignment == Alignment::LowLeft;
  bool isUpper = alignment == Alignment::UpperLeft || alignment == Alignment::UpperRight;
  Vector2 corner{isLeft ? 0.0f : 1.0f, isUpper ? 1.0f : 0.0f};
  auto count = float(cells.size());
  // Null cells count too, so the columns keep their width in a partly filled line. Width 320,
  // spacing 10 and three cells give 100 each, starting at 0, 110 and 220.
  float share = (rectTransform().width() - horizontalSpacing * (count - 1)) / count;
  for (size_t i = 0; i < cells.size(); ++i) {
    if (!cells[i]) continue;
    RectTransform& cell = cells[i]->rectTransform();
    cell.SetAnchors(corner, corner);
    cell.SetPivot(corner);
    if (Ref<LayoutElement> needs = cell.object().Get<LayoutElement>(); needs && needs->GetFlexibleSize(0) > 0)
      cell.SetWidth(share);
    // A cell 60 wide in a column of 100 moves by 20 if centred.
    float x = (share + horizontalSpacing) * float(i) + (_centerCells ? (share - cell.width()) / 2 : 0);
    // With a right-hand corner, x is negated and the first cell is the rightmost.
    cell.SetAnchoredPosition({isLeft ? x : -x, rectTransform().anchoredPosition().y});
  }
}

void GridElementsLine::SetSpacing(float horizontalSpacing, float verticalSpacing) {
  _layout->horizontalSpacing = horizontalSpacing;
  _layout->verticalSpacing = verticalSpacing;
}

void GridElementsLine::AddCell(const Ref<BaseScrollElement>& view) {
  view->AddSelfCanvasGroupReference(view->object().GetOrAdd<CanvasGroup>());
  _cells.push_back(view);
  // The first cell alone decides the line's height. The vertical spacing is added here, so
  // SetSpacing must be called before.
  if (_cells.size() == 1) _layout->UpdateCellHeight(view->rectTransform().height());
}

void GridElementsLine::Refresh() {
  _sharedWidth = rectTransform().width();
  _layout->Refresh(_cells);
}

void GridElementsLine::DisposeCells() {
  // Each cell is released in its own call, so that an error in one doesn't stop the others. The
  // cells stay in the list until ClearCells.
  for (const Ref<BaseScrollElement>& cell : _cells)
    if (cell) CatchAndLog("releasing a cell", [&] { cell->OnDispose(); });
}

void GridElementsLine::UpdatePosition() {
  BaseScrollElement::UpdatePosition();
  // This must come before the loop, because the layout also overwrites the anchors, pivots and
  // positions that the loop sets.
  if (rectTransform().width() != _sharedWidth) Refresh();
  for (const Ref<BaseScrollElement>& cell : _cells)
    if (cell) cell->UpdatePositionFromLine(Position(), direction(), _containerView->isHorizontal());
}

}  // namespace gui
