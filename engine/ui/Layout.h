#pragma once

#include <vector>

#include "engine/ui/LayoutElement.h"

// Layouts place rectangles, and give them the size that their contents need. If something has changed, this
// happens automatically before the frame is drawn.
namespace engine {

// Computes all layouts of this object and below it immediately, but not those around it.
void RebuildLayout(SceneObject& object);
inline void RebuildLayout(const Ref<SceneObject>& object) { RebuildLayout(*object); }
template <class Thing>
void RebuildLayout(const Ref<Thing>& thing) {
  RebuildLayout(thing->object());
}
// Marks the layouts around this object, so that they are computed again. UI components call this when they
// change.
void MarkLayout(SceneObject& object);
// Computes all marked layouts. Each frame does this before drawing.
void SettleLayouts();

// The base of components that set the size of their object's rectangle or of its children's rectangles.
class LayoutController : public UIElement {
 protected:
  void Enabled() override;
  void Disabled() override;
  // A hash of the sizes that the layout depends on. When it changes, the layout is computed again.
  virtual uint64_t sizesNow() const;

 private:
  friend class LayoutPass;
  // The order of a layout: Measure runs for children before their parents. Then, for parents before their
  // children, SettleOwnSize and SettleChildren run. All of this happens for the width, then for the height.
  virtual void Measure(int axis) {}
  virtual void SettleOwnSize(int axis) {}
  virtual void SettleChildren(int axis) {}
  uint64_t _settledSizesHash = 0;
};

// Gives its object's rectangle the size that the object's contents need.
class SizeFitter : public LayoutController {
 public:
  void SetFits(bool width, bool height);

 private:
  void SettleOwnSize(int axis) override;

  SETTING(bool, _fitWidth, true);
  SETTING(bool, _fitHeight, true);
};

// Places its active children side by side, in their order. Each child gets the size that it needs; one
// without a layout element keeps its own. If there isn't enough room, all are drawn smaller.
class LayoutGroup : public LayoutController, public ILayoutElement {
 public:
  float spacing() const { return _spacing; }
  void SetSpacing(float spacing);
  // Left, bottom, right, top.
  const Vector4& padding() const { return _padding; }
  void SetPadding(const Vector4& padding);
  Alignment alignment() const { return _alignment; }
  void SetAlignment(Alignment alignment);

  float GetMinSize(int axis) const override { return _needs[axis].min; }
  float GetPreferredSize(int axis) const override { return _needs[axis].preferred; }
  float GetFlexibleSize(int axis) const override { return _needs[axis].flexible; }

 protected:
  explicit LayoutGroup(int along) : _along(along) {}
  void ChildrenChanged() override { MarkLayout(object()); }

  struct Child {
    RectTransform* rect;
    LayoutSizes needs;
  };
  std::vector<Child> Children(int axis) const;
  float freeBefore(int axis) const;
  static float ShrinkInto(float room, float need);
  void Place(const Child& child, int axis, float begin, float size, float shrink = 1) const;
  LayoutSizes _needs[2];

 private:
  void Measure(int axis) override;
  void SettleChildren(int axis) override;
  void SettleAlong(int axis, const std::vector<Child>& children, float begin, float room);
  uint64_t sizesNow() const override;

  SETTING(Vector4, _padding);
  SETTING(float, _spacing, 0);
  SETTING(Alignment, _alignment, Alignment::topLeft);
  SETTING(bool, _stretch, false);  // children fill a row's whole height, or a column's whole width
  SETTING(bool, _reverse, false);  // the last child comes first
  int _along;
};

class HorizontalGroup : public LayoutGroup {
 public:
  HorizontalGroup() : LayoutGroup(0) {}
};

class VerticalGroup : public LayoutGroup {
 public:
  VerticalGroup() : LayoutGroup(1) {}
};

// Fills rows from left to right with cells that are all as large as the largest child needs.
class GridGroup : public LayoutGroup {
 public:
  GridGroup() : LayoutGroup(0) {}

 private:
  void Measure(int axis) override;
  void SettleChildren(int axis) override;
  float CellSize(const std::vector<Child>& children) const;
  size_t ColumnCount() const;

  SETTING(int, _columns, 0);  // 0: as many as there is room for
};

}  // namespace engine
