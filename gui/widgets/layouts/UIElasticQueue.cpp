/*
 * Lays out a horizontal queue that can be dragged, and squeezes its items together at the borders
 * when they don't all fit. `_items` is sorted by ascending sort index; the first item rests at x =
 * 0, the later ones to its left. Dragging and inertia change only `delta`, then Frame limits it,
 * places the items and fades them by the positions just set. Started must run before Frame,
 * because it computes the borders and the capacity.
 */
#include "gui/widgets/layouts/UIElasticQueue.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Controls.h"
#include "gui/widgets/swipe/DragCatchers.h"
#include "libs/base/Clock.h"
#include "libs/base/Numbers.h"

namespace gui {

void UIElasticQueueElement::UpdateSortIndex(double endTime, bool ready) {
  // `endTime` is lost in this huge number, so all ready elements have the same index and keep their order.
  double old = std::exchange(_sortIndex, ready ? endTime - std::numeric_limits<double>::max() : endTime);
  // Tiny changes of the end time don't raise the event, which spares the queue a new sort.
  if (std::abs(_sortIndex - old) > 0.01f) resortEvent.Raise(*this);
}

void UIElasticQueueElement::SetFade(float alpha) { object().GetOrAdd<CanvasGroup>()->SetAlpha(alpha); }

// ---- elements

void UIElasticQueue::AddElement(const Ref<UIElasticQueueElement>& element) {
  Resort(*element);
  element->resortEvent.Add(this, &UIElasticQueue::Resort);
}

void UIElasticQueue::RemoveElement(const Ref<UIElasticQueueElement>& element) {
  if (element) element->Clear();
  std::erase(_items, element);
}

void UIElasticQueue::DestroyElement(const Ref<UIElasticQueueElement>& element, bool instant) {
  // The element leaves `_items` at once, so Frame no longer moves it while it shrinks.
  RemoveElement(element);
  if (instant) return element->object().Destroy();
  TweenScale(element, 0, 0.25f).OnComplete([element] { element->object().Destroy(); });
}

void UIElasticQueue::Resort(UIElasticQueueElement& element) {
  // Taking the element out first prevents duplicates. It then goes behind items with an equal
  // index.
  std::erase_if(_items, [&](const auto& item) { return !item || item == &element; });
  auto later =
      std::ranges::find_if(_items, [&](const auto& item) { return item->sortIndex() > element.sortIndex(); });
  _items.insert(later, &element);
}

// ---- dragging

void UIElasticQueue::OnBeginDrag(PointerEvent& event) {
  _innertion = 0;
  _speed = {};
}

void UIElasticQueue::OnDrag(PointerEvent& event) {
  // Negated because PlaceItems subtracts `delta`: a lower value moves the items to the right.
  float step = -DragStepOn(*this, event).x;
  delta += step;
  _speed.Add(step);
}

void UIElasticQueue::OnEndDrag(PointerEvent& event) {
  // Despite its name, `maxIntertion` is the lowest speed at which the queue glides on after the
  // drag.
  if (float step = _speed.perFrame(); std::abs(step) >= maxIntertion) _innertion = step;
}

// ---- positions

void UIElasticQueue::Started() {
  // FadeItems divides by `itemOffset / 2`, which would be 0 for an offset of 1.
  itemOffset = std::max(itemOffset, 2);
  Rect rect = rectTransform().rect();
  _leftBorder = rect.x + float(itemOffset);
  _rightBorder = rect.xMax();
  _maxCountInMainBorder = ToInt32(rect.width / float(itemOffset));
}

void UIElasticQueue::Frame() {
  std::erase(_items, nullptr);
  if (_items.empty()) return;
  PlaceMarkers();
  int over = std::max(int(_items.size()) - _maxCountInMainBorder, 0);
  _innertion = std::copysign(std::max(std::abs(_innertion) - innertionKoef * TheClock().deltaTime(), 0.0f),
                             _innertion);
  // With 8 items, room for 5 and an offset of 100, `delta` goes from -300 to 0. At -300 the last
  // item is at -400, where the fifth one rests. If all items fit, `delta` stays 0.
  delta = std::clamp(delta + _innertion, -float(over * itemOffset), 0.0f);

  int front = PlaceItems(over);
  if (over > 0) return FadeItems(front);
  for (const Ref<UIElasticQueueElement>& item : _items) item->SetFade(1);
}

void UIElasticQueue::PlaceMarkers() {
  auto place = [this](const Ref<Transform>& left, const Ref<Transform>& right, float inset) {
    if (!left || !right) return;
    left->SetLocalPosition({_leftBorder + inset, 0, 0});
    right->SetLocalPosition({_rightBorder - inset, 0, 0});
  };
  place(_leftMarker, _rightMarker, 0);
  place(_leftElasticMarker, _rightElasticMarker, float(elasticOffset));
}

int UIElasticQueue::PlaceItems(int over) {
  int count = int(_items.size()), squeezed = over > 0 ? elasticOffset / over : 0;
  std::optional<int> front;
  for (int index = 0; index < count; ++index) {
    float resting = -float(index * itemOffset), x = resting - delta;
    int behind = count - 1 - index;
    if (over > 0) {
      // With an `elasticOffset` of 60 and 3 items too many, squeezed items are 20 apart: the last
      // one stops at the left border, the one before it 20 further right. The right border mirrors
      // this, beginning with the first item.
      if (x < _leftBorder + float(elasticOffset))
        x = std::max(x, _leftBorder + float(squeezed * behind));
      else if (x > _rightBorder - float(elasticOffset))
        x = std::min(x, _rightBorder - float(squeezed * index));
      else if (!front)
        front = index;
      // Stops an item where those behind it, at full spacing, reach back to the left border, but
      // not left of its resting place.
      x = std::max(resting, std::min(x, _leftBorder + float(itemOffset * behind)));
    }
    SceneObject& item = _items[size_t(index)]->object();
    item.transform().SetLocalPosition({x, 0, 0});
    // In both halves, items nearer the middle get the higher sibling index.
    item.SetSiblingIndex(size_t(x >= (_leftBorder + _rightBorder) / 2 ? index : count - index));
  }
  return front.value_or(0);
}

// An element fades when it comes close to the next one in the direction of `front`, and `front` itself when
// it comes close to the one after it.
void UIElasticQueue::FadeItems(int front) {
  auto x = [this](int index) { return _items[size_t(index)]->transform().localPosition().x; };
  Ref<Button> frontButton = _items[size_t(front)]->object().GetInChildren<Button>();
  for (int index = 0, count = int(_items.size()); index < count; ++index) {
    UIElasticQueueElement& item = *_items[size_t(index)];
    float gap = index > front       ? x(index - 1) - x(index)
                : index + 1 < count ? x(index) - x(index + 1)
                                    : float(itemOffset);
    // With an offset of 100, a gap of 20 gives an alpha of 20 / 50 = 0.4, and items with a gap of
    // 50 or more are opaque.
    item.SetFade(Clamp01(gap / float(itemOffset / 2)));
    Ref<Button> button = item.object().GetInChildren<Button>();
    if (frontButton && button && index != front) button->SetColors(Color::White(), *frontButton);
  }
}

}  // namespace gui
