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
  int oldStart = startIndex();
  for (const ScrollNode& node : std::views::reverse(std::exchange(_nodes, {})))
    _elementsFactory.DisposeElement(node.scrollElement);
  if (_elementsHolder.TotalCount() == 0) _position = 0;
  if (_windowSize > 0)
    KeepAlive(_elementsHolder.FindElementOnPosition(_position),
              _elementsHolder.FindElementOnPosition(_position + _windowSize));
  if (startIndex() != oldStart) OnStartItemChanged.Raise(oldStart, startIndex());
}

// New ones come before old ones go: none is given back and used again in one step.
void ScrollController::KeepAlive(int start, int end) {
  end = std::min(end, _elementsHolder.TotalCount() - 1);
  for (int index = start; index <= end; ++index) {
    auto place = [&] { return std::ranges::lower_bound(_nodes, index, {}, &ScrollNode::index); };
    if (auto known = place(); known != _nodes.end() && known->index == index) continue;
    Ref<IScrollElement> element = _elementsFactory.CreateElement(index);
    if (!element) throw ArgumentMissingError("scrollElement");
    _nodes.insert(place(), {index, element});
  }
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

bool ScrollController::BeginsWithWindow(int index) const {
  return std::abs(RelativePositionOf(index)) <= 0.1f;
}

void ScrollController::ElementSizeChanged(const SizeChangedEventArgs& change) {
  if (_nodes.empty() || change.index > _nodes.back().index) return;
  if (change.index > startIndex())
    return KeepAlive(startIndex(),
                     std::max(startIndex(), _elementsHolder.FindElementOnPosition(_position + _windowSize)));

  // What follows it keeps its place on the screen.
  if (!BeginsWithWindow(change.index)) OnPositionCompensation.Raise(change.oldSize, change.newSize);
  float oldPosition = std::exchange(_position, _position + change.delta());
  OnPositionChanged.Raise(oldPosition, _position);
}

void ScrollController::HolderChanged(const ElementsHolderChangedArgs& change) {
  if (change.index > startIndex() || BeginsWithWindow(change.index)) return;
  if (change.reason == ElementChangeReason::Added)
    OnPositionCompensation.Raise(0, change.elementSize);
  else
    OnPositionCompensation.Raise(change.elementSize, 0);
}

}  // namespace gui
