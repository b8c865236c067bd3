#pragma once

#include <vector>

#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace gui {

// Places the cells of a grid's line in columns of equal width. A cell whose template is `wide` gets its
// column's width.
class CarouselHorizontalLayoutGroup final : public UIElement {
 public:
  MEMBER_ENUM(Alignment, int32_t, UpperLeft = 0, UpperRight, LowRight, LowLeft)

  SETTING(Alignment, alignment, Alignment::UpperLeft);
  float horizontalSpacing = 0, verticalSpacing = 0;

  void UpdateCellHeight(float height) { rectTransform().SetHeight(height + verticalSpacing); }
  void Refresh(const std::vector<Ref<BaseScrollElement>>& cells);

 private:
  SETTING(bool, _centerCells, false);  // whether narrow cells are centred in their columns
};

// A line of a grid. Its cells' objects aren't children of the line, so it must move them.
class GridElementsLine final : public BaseScrollElement {
 public:
  const std::vector<Ref<BaseScrollElement>>& cells() const { return _cells; }
  void SetSpacing(float horizontalSpacing, float verticalSpacing);
  void AddCell(const Ref<BaseScrollElement>& view);
  void Refresh();
  void DisposeCells();
  void ClearCells() { _cells.clear(); }

  void UpdatePosition() override;

 private:
  AUTHORED(CarouselHorizontalLayoutGroup, _layout);
  std::vector<Ref<BaseScrollElement>> _cells;
  float _sharedWidth = 0;
};

}  // namespace gui
