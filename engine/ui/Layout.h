#pragma once

#include <vector>

#include "engine/ui/LayoutElement.h"

// Layouts place objects and give them the size that their contents need. Changed layouts are computed
// automatically before the next frame is drawn.
namespace engine {

// Immediately computes the layouts of this object and all below it, but not those that contain it.
void RebuildLayout(SceneObject& object);
inline void RebuildLayout(const Ref<SceneObject>& object) { RebuildLayout(*object); }
template <class Thing>
void RebuildLayout(const Ref<Thing>& thing) {
  RebuildLayout(thing->object());
}
// Marks the layouts that this object belongs to, so that they are computed again. UI components call this
// when they change.
void MarkLayout(SceneObject& object);
// Computes all marked layouts. Each frame does this before drawing.
void SettleLayouts();

// The base of components that set the size of their own object, or place the object's children.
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

// Gives its object the size that the object's contents need.
class SizeFitter : public LayoutController {
 public:
  void SetFits(bool width, bool height);

 private:
  void SettleOwnSize(int axis) override;

  SETTING(bool, _fitWidth, true);
  SETTING(bool, _fitHeight, true);
};

// Places the active children of its object one after another. Each gets the size that its layout elements ask
// for; without any, it keeps its size. If there isn't enough room, all are scaled down.
class LayoutGroup : public LayoutController, public ILayoutElement {
 public:
  float spacing() const { return _spacing; }
  void SetSpacing(float spacing);
  // The empty space at the edges: left, bottom, right, top.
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
  SETTING(bool, _stretch, false);  // children are as high as their row, or as wide as their column
  SETTING(bool, _reverse, false);  // the last child is placed first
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

  SETTING(int, _columns, 0);  // 0 means as many columns as there is room for
};

}  // namespace engine
