/*
 * Computes the sizes and positions of UI objects in two walks per axis: needs are gathered from
 * the leaves up, then room is handed out from the top down. Changes arrive as marks, or as a
 * changed hash of the sizes around an enabled controller. Both lead to the outermost layout around
 * the object, which is computed as a whole. The width is finished for that whole tree before the
 * height begins, since heights may depend on widths.
 */
#include "engine/ui/Layout.h"

#include <algorithm>
#include <bit>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {
namespace {

// The layouts that have to be computed before the next frame is drawn.
struct LayoutQueue : Tracked {
  LayoutQueue() { TheFrameLoop().at(FramePhase::layout).Add(this, &LayoutQueue::Run); }
  void Run() { SettleLayouts(); }

  std::vector<Ref<SceneObject>> marked;
  // These are plain pointers: Enabled adds a controller, and Disabled has to remove it, or
  // SettleLayouts would go on calling it.
  std::vector<LayoutController*> controllers;  // all enabled controllers
};

LayoutQueue& Queue() { return ResettableSingleton<LayoutQueue>(); }

// Multiplying first makes the order count, so two children that swap their sizes change the hash.
// Adding 1 turns a single zero size into 1, which differs from the initial _settledSizesHash of 0.
// The bits are compared exactly, so even a tiny change of size counts.
uint64_t Join(uint64_t sizes, Vector2 size) {
  return (sizes * 0x9E3779B97F4A7C15 ^ std::bit_cast<uint64_t>(size)) + 1;
}

float PartOf(Vector2 size, int axis) { return axis == 0 ? size.x : size.y; }

// T may be an interface such as ILayoutElement that isn't a Component. `found` must already point
// to the T part, because a cast from void* adjusts nothing.
template <class T, class Call>
void ForEach(const SceneObject& object, const Call& call) {
  for (Component* component : object.componentList())
    if (component->isEnabled())
      if (void* found = CastTo::Type<T>()(*component)) call(*static_cast<T*>(found));
}

}  // namespace

// ---- layout elements

LayoutSizes LayoutSizesOf(const SceneObject& object, int axis) {
  constexpr float unknown = -1;
  float values[3] = {unknown, unknown, unknown};
  int priorities[3] = {INT32_MIN, INT32_MIN, INT32_MIN};
  ForEach<ILayoutElement>(object, [&](ILayoutElement& element) {
    float answers[3] = {element.GetMinSize(axis), element.GetPreferredSize(axis),
                        element.GetFlexibleSize(axis)};
    int priority = element.layoutPriority();
    // Each size is decided separately: the highest priority wins, and the larger answer among
    // equals. If a LayoutElement (priority 1) prefers 80 and an element of priority 0 prefers 120,
    // the result is 80. If the LayoutElement answers -1, it is 120.
    for (int i = 0; i < 3; ++i) {
      if (answers[i] < 0 || priority < priorities[i]) continue;
      values[i] = priority > priorities[i] ? answers[i] : std::max(values[i], answers[i]);
      priorities[i] = priority;
    }
  });
  // A flexible share alone doesn't set a size, so the current size still counts then.
  if (values[0] < 0 && values[1] < 0) {
    RectTransform* rect = object.transform().rect();
    values[0] = values[1] = rect ? PartOf(rect->size(), axis) : 0;
  }
  // The preferred size is never below the minimum, which SettleAlong needs to interpolate between
  // them.
  return {std::max(values[0], 0.0f), std::max({values[0], values[1], 0.0f}), std::max(values[2], 0.0f)};
}

// LayoutElement::Set calls this too, to mark the layout after a change.
void LayoutElement::Enabled() { MarkLayout(object()); }
void LayoutElement::Disabled() { MarkLayout(object()); }

// ---- the layout pass

// Computes the layouts of an object and all below it. Skips inactive ones and those without a RectTransform.
class LayoutPass {
 public:
  static void Run(SceneObject& top) {
    for (int axis : {0, 1}) {
      Measure(top, axis);
      Settle(top, axis);
    }
  }

  static bool IsUnsettled(const LayoutController& controller) {
    return controller._settledSizesHash != controller.sizesNow();
  }

 private:
  // Children come first, because a group adds up what its children's own groups have stored in
  // `_needs`.
  static void Measure(SceneObject& object, int axis) {
    for (SceneObject* child : object.childList())
      if (child->isActive() && child->transform().rect()) Measure(*child, axis);
    ForEach<LayoutController>(object, [&](LayoutController& controller) { controller.Measure(axis); });
  }

  // All controllers set the object's own size before any of them places children. So a SizeFitter
  // and a LayoutGroup on one object work in either component order, and the group divides the
  // final room.
  static void Settle(SceneObject& object, int axis) {
    ForEach<LayoutController>(object, [&](LayoutController& controller) { controller.SettleOwnSize(axis); });
    ForEach<LayoutController>(object, [&](LayoutController& controller) { controller.SettleChildren(axis); });
    for (SceneObject* child : object.childList())
      if (child->isActive() && child->transform().rect()) Settle(*child, axis);
    // The hash is taken after the children are settled, so that sizes set by this pass don't count
    // as new changes.
    if (axis == 1)
      ForEach<LayoutController>(object, [&](LayoutController& controller) {
        controller._settledSizesHash = controller.sizesNow();
      });
  }
};

// Leaves the queue alone. If the object's size changes here, an enabled group around it notices
// that by its hash in the next SettleLayouts.
void RebuildLayout(SceneObject& object) { LayoutPass::Run(object); }

void MarkLayout(SceneObject& object) {
  std::vector<Ref<SceneObject>>& marked = Queue().marked;
  // Only catches repeated calls for the same object. SettleLayouts removes other duplicates when
  // it collects the roots.
  if (marked.empty() || marked.back() != &object) marked.push_back(&object);
}

namespace {

bool HasController(const SceneObject& object) {
  bool found = false;
  ForEach<LayoutController>(object, [&](LayoutController&) { found = true; });
  return found;
}

// The outermost layout that this object belongs to, perhaps the object itself, or null.
SceneObject* RootOfLayout(SceneObject* object) {
  // The chain ends at the first parent without an enabled controller. For an icon in a row in a
  // column, the root is the column; with a plain object between row and column, it is the row.
  SceneObject* root = HasController(*object) ? object : nullptr;
  for (SceneObject* at = object->above(); at && HasController(*at); at = at->above()) root = at;
  return root;
}

}  // namespace

void SettleLayouts() {
  LayoutQueue& queue = Queue();
  // A layout may change the size of other layouts. The next round computes those layouts again.
  for (int round = 0; round < 4; ++round) {
    for (LayoutController* controller : queue.controllers)
      if (LayoutPass::IsUnsettled(*controller)) MarkLayout(controller->object());
    std::vector<SceneObject*> roots;
    // The list is emptied before any layout runs, so marks made meanwhile wait for the next round.
    // After the last round they stay for the next call. Objects that are inactive now are dropped,
    // and each root is computed once per round.
    for (const Ref<SceneObject>& object : std::exchange(queue.marked, {}))
      if (object && object->isActiveInHierarchy())
        if (SceneObject* root = RootOfLayout(object.get());
            root && std::ranges::find(roots, root) == roots.end())
          roots.push_back(root);
    if (roots.empty()) return;
    for (SceneObject* root : roots) LayoutPass::Run(*root);
  }
}

uint64_t LayoutController::sizesNow() const { return Join(0, rectTransform().size()); }

void LayoutController::Enabled() {
  Queue().controllers.push_back(this);
  MarkLayout(object());
}

void LayoutController::Disabled() {
  std::erase(Queue().controllers, this);
  MarkLayout(object());
}

// ---- SizeFitter

void SizeFitter::SetFits(bool width, bool height) {
  _fitWidth = width;
  _fitHeight = height;
  MarkLayout(object());
}

// Without a layout element that sets a size, the preferred size is the current one, and nothing
// changes.
void SizeFitter::SettleOwnSize(int axis) {
  if (axis == 0 ? _fitWidth : _fitHeight)
    rectTransform().SetSizeAlong(axis, LayoutSizesOf(object(), axis).preferred);
}

// ---- LayoutGroup

void LayoutGroup::SetSpacing(float spacing) {
  _spacing = spacing;
  MarkLayout(object());
}

void LayoutGroup::SetPadding(const Vector4& padding) {
  _padding = padding;
  MarkLayout(object());
}

void LayoutGroup::SetAlignment(Alignment alignment) {
  _alignment = alignment;
  MarkLayout(object());
}

// Needs are asked for anew on each call, so for the height they reflect the widths that are
// already settled. Measuring and placing both use this list and thus agree on which children
// count.
std::vector<LayoutGroup::Child> LayoutGroup::Children(int axis) const {
  std::vector<Child> children;
  for (SceneObject* child : object().childList()) {
    RectTransform* rect = child->transform().rect();
    if (!rect || !child->isActive()) continue;
    Ref<LayoutElement> element = child->Get<LayoutElement>();
    if (element && element->isEnabled() && element->ignoresLayout()) continue;
    children.push_back({rect, LayoutSizesOf(*child, axis)});
  }
  if (_reverse) std::ranges::reverse(children);
  return children;
}

// Needs add up along the group's direction, while across it the largest counts. Children that
// prefer 40 and 60, with spacing 10 and padding 5 on both sides, need 40 + 60 + 10 + 10 = 120.
// Flexible shares get no padding, as they aren't lengths.
void LayoutGroup::Measure(int axis) {
  LayoutSizes all;
  std::vector<Child> children = Children(axis);
  for (const Child& child : children) {
    if (axis == _along) {
      all.min += child.needs.min;
      all.preferred += child.needs.preferred;
      all.flexible += child.needs.flexible;
    } else {
      all.min = std::max(all.min, child.needs.min);
      all.preferred = std::max(all.preferred, child.needs.preferred);
      all.flexible = std::max(all.flexible, child.needs.flexible);
    }
  }
  float around = axis == 0 ? _padding.x + _padding.z : _padding.y + _padding.w;
  if (axis == _along && !children.empty()) around += _spacing * float(children.size() - 1);
  all.min += around;
  all.preferred += around;
  _needs[axis] = all;
}

// The share of the free room (0 to 1) to the left of the children (`axis` 0) or above them (1).
float LayoutGroup::freeBefore(int axis) const {
  // Relies on the order of Alignment, three per row: `right` is 5, so 5 % 3 = 2 gives 1 for the
  // width, and 5 / 3 = 1 gives 0.5 for the height.
  return float(axis == 0 ? int(_alignment) % 3 : int(_alignment) / 3) / 2;
}

// Half a unit of overflow is tolerated, so rounding doesn't scale anything: room 100 holds 100.4,
// but a need of 125 gives 0.8. Without positive room the scale stays 1.
float LayoutGroup::ShrinkInto(float room, float need) {
  return room > 0 && room + 0.5f < need ? room / need : 1;
}

void LayoutGroup::Place(const Child& child, int axis, float begin, float size, float shrink) const {
  // The child is scaled around its pivot, so the unscaled child must begin before `begin`.
  Vector2 pivot = child.rect->pivot();
  // With size 100, shrink 0.8 and pivot 0.5, the child begins 100 * 0.2 * 0.5 = 10 earlier, and
  // its scaled 80 units start exactly at `begin`. Heights count from the top, hence 1 - pivot.y.
  begin -= size * (1 - shrink) * (axis == 0 ? pivot.x : 1 - pivot.y);
  child.rect->SetInsetAndSize(axis, axis == 1, begin, size);
}

void LayoutGroup::SettleChildren(int axis) {
  float begin = axis == 0 ? _padding.x : _padding.w, end = axis == 0 ? _padding.z : _padding.y;
  float room = PartOf(rectTransform().size(), axis) - begin - end;
  std::vector<Child> children = Children(axis);
  if (axis == _along) return SettleAlong(axis, children, begin, room);
  for (const Child& child : children) {
    bool fills = _stretch || child.needs.flexible > 0;
    // The minimum wins over the room. With room 100 and a minimum of 120, a centred child
    // overhangs by 10 on both sides.
    float size = fills ? room : std::max(child.needs.min, std::min(child.needs.preferred, room));
    Place(child, axis, begin + (room - size) * freeBefore(axis), size);
  }
}

// Places the children one after another. Each child gets its minimal size and then more room, up to its
// preferred size. Room that is left over goes to flexible children. If there isn't even room for the minimal
// sizes, all children are scaled down.
void LayoutGroup::SettleAlong(int axis, const std::vector<Child>& children, float begin, float room) {
  LayoutSizes all;
  for (const Child& child : children) {
    all.min += child.needs.min;
    all.preferred += child.needs.preferred;
    all.flexible += child.needs.flexible;
  }
  float gaps = children.empty() ? 0 : _spacing * float(children.size() - 1);
  // Gaps shrink along with the children, so they are part of the need here and are taken off the
  // room only afterwards.
  float shrink = ShrinkInto(room, all.min + gaps);
  room -= gaps;
  // With room 150 left, minimums of 50 + 50 and preferred sizes of 100 + 100, `grown` is 50 / 100
  // = 0.5, and both children get 75. If the sums are equal, 1 avoids a division by zero.
  float grown = all.preferred > all.min ? Clamp01((room - all.min) / (all.preferred - all.min)) : 1;
  float over = std::max(room - all.preferred, 0.0f);
  // Flexible children use up all leftover room, so alignment matters only without them.
  if (all.flexible == 0) begin += over * freeBefore(axis);
  for (const Child& child : children) {
    float size = Lerp(child.needs.min, child.needs.preferred, grown);
    if (all.flexible > 0) size += over * child.needs.flexible / all.flexible;
    // Also set when it is 1, so that children scaled down earlier return to full size.
    child.rect->SetShrink(shrink);
    Place(child, axis, begin, size, shrink);
    // Two children with minimum 100 and a gap of 10 need 210. In a room of 168 the scale is 0.8,
    // so the second begins 110 * 0.8 = 88 later and ends at 168.
    begin += (size + _spacing) * shrink;
  }
}

// Inactive children are left out, so switching a child on or off changes the hash too.
uint64_t LayoutGroup::sizesNow() const {
  uint64_t sizes = LayoutController::sizesNow();
  for (SceneObject* child : object().childList())
    if (RectTransform* rect = child->transform().rect(); rect && child->isActive())
      sizes = Join(sizes, rect->size());
  return sizes;
}

// ---- GridGroup

float GridGroup::CellSize(const std::vector<Child>& children) const {
  float size = 0;
  for (const Child& child : children) size = std::max(size, child.needs.preferred);
  return size;
}

// Uses widths for both axes, as the rows depend on the columns. One extra spacing in the room
// makes up for the last column, which has no gap after it: width 310, padding 10 + 10, spacing 10
// and cells of 90 give 300.01 / 100, so 3 columns. The 0.01 keeps rounding from losing a column
// that just fits. There is at least one column.
size_t GridGroup::ColumnCount() const {
  if (_columns > 0) return size_t(_columns);
  float room = rectTransform().width() - padding().x - padding().z + spacing() + 0.01f;
  return size_t(std::max(room / std::max(CellSize(Children(0)) + spacing(), 1.0f), 1.0f));
}

// Rows are rounded up: 7 children in 3 columns give (7 + 2) / 3 = 3. Without a fixed column count,
// the grid asks for the width of one cell and takes a flexible share, so it can widen into
// leftover room.
void GridGroup::Measure(int axis) {
  std::vector<Child> children = Children(axis);
  size_t cells = axis == 1 ? (children.size() + ColumnCount() - 1) / ColumnCount()
                           : std::min(children.size(), size_t(std::max(_columns, 1)));
  float size = axis == 0 ? padding().x + padding().z : padding().y + padding().w;
  if (cells > 0) size += float(cells) * (CellSize(children) + spacing()) - spacing();
  _needs[axis] = {size, size, axis == 0 && _columns <= 0 ? 1.0f : 0.0f};
}

// Fills the rows from left to right. If all rows together are higher than the grid, all cells are scaled
// down.
void GridGroup::SettleChildren(int axis) {
  std::vector<Child> children = Children(axis);
  // Fewer children than columns are aligned as a shorter row. Without children this is 0, and the
  // return below prevents a division by zero.
  size_t columns = std::min(ColumnCount(), children.size());
  if (columns == 0) return;
  size_t cells = axis == 0 ? columns : (children.size() + columns - 1) / columns;
  float cell = CellSize(children), step = cell + spacing();
  float begin = axis == 0 ? padding().x : padding().w, end = axis == 0 ? padding().z : padding().y;
  float room = PartOf(rectTransform().size(), axis) - begin - end, need = float(cells) * step - spacing();
  float shrink = axis == 1 ? ShrinkInto(room, need) : 1;
  begin += std::max(room - need, 0.0f) * freeBefore(axis);
  // With 3 columns, child 4 lands in column 4 % 3 = 1 and row 4 / 3 = 1, both counted from 0.
  for (size_t i = 0; i < children.size(); ++i) {
    if (axis == 1) children[i].rect->SetShrink(shrink);
    Place(children[i], axis, begin + float(axis == 0 ? i % columns : i / columns) * step * shrink, cell,
          shrink);
  }
}

}  // namespace engine
