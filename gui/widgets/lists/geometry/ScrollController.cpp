#include "gui/widgets/lists/geometry/ScrollController.h"

#include <algorithm>
#include <cmath>
#include <ranges>
#include <utility>

#include "engine/Math.h"
#include "libs/base/Errors.h"

namespace gui {

ScrollController::ScrollController(IScrollElementsHolder& elementsHolder,
                                   IScrollElementFactory& elementsFactory)
    : _elementsHolder(elementsHolder), _elementsFactory(elementsFactory) {
  elementsHolder.OnElementSizeChanged().Add(this, &ScrollController::ElementSizeChanged);
  elementsHolder.OnHolderChanged().Add(this, &ScrollController::HolderChanged);
}

void ScrollController::SetWindowSize(float windowSize) {
  if (windowSize < 0) throw OutOfRangeError("Cannot be less then zero", "windowSize");
  if (Approximately(windowSize, _windowSize)) return;
  float oldSize = std::exchange(_windowSize, windowSize);
  KeepAlive(startIndex(), _elementsHolder.FindElementOnPosition(_position + windowSize));
  OnSizeChanged.Raise(oldSize, windowSize);
}

void ScrollController::SetPosition(float position) {
  if (_nodes.empty()) return;
  float oldPosition = std::exchange(_position, position);
  int oldStart = startIndex(), start = _elementsHolder.FindElementOnPosition(position);
  KeepAlive(start, _elementsHolder.FindElementOnPosition(position + _windowSize));
  if (start != oldStart) OnStartItemChanged.Raise(oldStart, start);
  OnPositionChanged.Raise(oldPosition, position);
}

void ScrollController::Reset() {
  KeepAlive(0, -1);
  _position = _windowSize = 0;
}

void ScrollController::Reload() {
  if (_elementsHolder.TotalCount() == 0) _position = 0;
  int oldStart = startIndex(), start = _elementsHolder.FindElementOnPosition(_position),
      end = std::min(_elementsHolder.FindElementOnPosition(_position + _windowSize),
                     _elementsHolder.TotalCount() - 1);
  // The element that was disposed last is the first to be reused. So the elements that stay visible are
  // disposed after the others, in reverse order. Then each item gets the same element as before.
  std::vector<ScrollNode> nodes = std::exchange(_nodes, {});
  auto others = std::ranges::stable_partition(
      nodes, [&](const ScrollNode& node) { return node.index >= start && node.index <= end; });
  for (const ScrollNode& node : std::views::reverse(nodes))
    _elementsFactory.DisposeElement(node.scrollElement);
  nodes.erase(others.begin(), others.end());
  if (_windowSize > 0) {
    for (const ScrollNode& node : nodes) Create(node.index);
    KeepAlive(start, end);
  }
  if (startIndex() != oldStart) OnStartItemChanged.Raise(oldStart, startIndex());
}

// Creates the missing elements from `start` to `end`, and then disposes all others. In this order, the
// disposed ones aren't reused at once.
void ScrollController::KeepAlive(int start, int end) {
  end = std::min(end, _elementsHolder.TotalCount() - 1);
  for (int index = start; index <= end; ++index)
    if (!std::ranges::binary_search(_nodes, index, {}, &ScrollNode::index)) Create(index);
  for (size_t i = 0; i < _nodes.size();) {
    ScrollNode node = _nodes[i];
    if (node.index < start || node.index > end) {
      _nodes.erase(_nodes.begin() + ptrdiff_t(i));
      _elementsFactory.DisposeElement(node.scrollElement);
      continue;
    }
    if (node.scrollElement) node.scrollElement->SetPosition(RelativePositionOf(node.index));
    ++i;
  }
}

void ScrollController::Create(int index) {
  Ref<IScrollElement> element = _elementsFactory.CreateElement(index);
  if (!element) throw ArgumentMissingError("scrollElement");
  _nodes.insert(std::ranges::lower_bound(_nodes, index, {}, &ScrollNode::index), {index, element});
}

bool ScrollController::BeginsWithWindow(int index) const {
  return std::abs(RelativePositionOf(index)) <= 0.1f;
}

void ScrollController::ElementSizeChanged(const SizeChangedEventArgs& change) {
  if (_nodes.empty() || change.index > _nodes.back().index) return;
  if (change.index > startIndex())
    return KeepAlive(startIndex(),
                     std::max(startIndex(), _elementsHolder.FindElementOnPosition(_position + _windowSize)));

  // If the element begins before the visible area, the view scrolls to keep the following elements in place.
  if (!BeginsWithWindow(change.index)) OnPositionCompensation.Raise(change.oldSize, change.newSize);
  float oldPosition = std::exchange(_position, _position + change.delta());
  OnPositionChanged.Raise(oldPosition, _position);
}

void ScrollController::HolderChanged(const ElementsHolderChangedArgs& change) {
  bool isAdded = change.reason == ElementChangeReason::Added, isBefore = change.index <= startIndex();
  // Visible elements keep their items, so their indexes change. The element of a removed item is disposed.
  auto next = std::ranges::lower_bound(_nodes, change.index, {}, &ScrollNode::index);
  if (!isAdded && next != _nodes.end() && next->index == change.index) {
    Ref<IScrollElement> gone = next->scrollElement;
    next = _nodes.erase(next);
    for (auto node = next; node != _nodes.end(); ++node) --node->index;
    _elementsFactory.DisposeElement(gone);
  } else {
    for (; next != _nodes.end(); ++next) next->index += isAdded ? 1 : -1;
  }
  if (!isBefore || BeginsWithWindow(change.index)) return;
  if (isAdded)
    OnPositionCompensation.Raise(0, change.elementSize);
  else
    OnPositionCompensation.Raise(change.elementSize, 0);
}

}  // namespace gui
