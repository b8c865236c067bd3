#pragma once

#include <vector>

#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Moves its right and lower edges, so that it contains its active members. Without active members, it doesn't
// change.
class FitSizeGroup final : public UIElement {
 public:
  void Refresh(const Ref<Canvas>& canvas);

  SETTING(bool, refreshWidth, false);
  SETTING(bool, refreshHeight, true);
  SETTING(bool, refreshInChilds, false);  // first refreshes the FitSizeGroups among the members

 private:
  AUTHORED_LIST(RectTransform, _rects, 0);
};

// A background that has the same height as its content.
class VerticalResizableBackground final : public UIElement {
 public:
  const Ref<RectTransform>& resizableContent() const { return _resizeableContent; }
  void ForceUpdateSize() { rectTransform().SetHeight(_resizeableContent->height()); }

 private:
  void Frame() override {
    if (_autoUpdateSize) ForceUpdateSize();
  }

  AUTHORED(RectTransform, _resizeableContent);
  SETTING(bool, _autoUpdateSize, false);
};

// Places objects of equal width in a row when Reposition is called, for example the dots for pages. Active
// objects must be added before inactive ones.
class ThriftyHorizonalLayouter final : public Component {
 public:
  MEMBER_ENUM(Alignment, int32_t, Left = 0, Right, Center)

  void Add(const Ref<RectTransform>& element) { _elements.push_back(element); }
  void Reposition();
  float GetOrigin() const;

 private:
  AUTHORED_LIST(RectTransform, _elements, 0);
  SETTING(Alignment, _alignment, Alignment::Center);
  SETTING(float, _spacing, 10);
};

// Distributes objects among centred rows, which are copies of a template, and adapts its height to them.
class CentratedGrid final : public UIElement {
 public:
  void Init(const std::vector<Ref<SceneObject>>& items);
  void UpdatePositions();
  float height() const { return rectTransform().height(); }

 private:
  void Frame() override { UpdatePositions(); }

  AUTHORED(RectTransform, _rowTemplate);
  SETTING(int, _maxPerRaw, 4);
  SETTING(float, _rawHeight, 200);
  std::vector<Ref<RectTransform>> _raws;
};

// Draws a grid over its area, with copies of one line.
class GUIGrid final : public UIElement {
  void Started() override;

  SETTING(float, _lineThickness, 1);
  SETTING(Vector2, _cellSize, 1, 1);
  OPTIONAL(RectTransform, _line);
};

class Grid final : public Component {
 public:
  static constexpr int maxColumns = 50;
  SETTING(float, tileSize, 1);
};

// Deactivates its object in the game, because it only helps to edit the template.
class AutoHideInRuntime final : public Component {
  void Created() override;
};

}  // namespace gui
