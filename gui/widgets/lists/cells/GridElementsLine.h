#pragma once

#include <vector>

#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace gui {

// Distributes the width of a line among its cells. Cells that are `wide` fill all of their part.
class CarouselHorizontalLayoutGroup final : public UIElement {
 public:
  MEMBER_ENUM(Alignment, int32_t, UpperLeft = 0, UpperRight, LowRight, LowLeft)

  SETTING(Alignment, alignment, Alignment::UpperLeft);
  float horizontalSpacing = 0, verticalSpacing = 0;

  // Sets the line's height to this height plus the spacing.
  void UpdateCellHeight(float height) { rectTransform().SetHeight(height + verticalSpacing); }
  void Refresh(const std::vector<Ref<BaseScrollElement>>& cells);

 private:
  SETTING(bool, _centerCells, false);  // narrow cells are centred in their part
};

// A line of a grid. Its cells aren't its children, but siblings that follow it.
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
