#pragma once

#include <vector>

#include "gui/widgets/lists/geometry/IScrollElementFactory.h"
#include "gui/widgets/lists/geometry/IScrollElementsHolder.h"

namespace gui {

struct ScrollNode {
  int index = 0;
  Ref<IScrollElement> scrollElement;
};

// Creates and disposes the elements of a list, so that exactly the visible ones exist, and sets their
// positions. When items were added or removed, the owner must call Reload.
class ScrollController final : public Tracked {
 public:
  // Both arguments must outlive this object.
  ScrollController(IScrollElementsHolder& elementsHolder, IScrollElementFactory& elementsFactory);

  // Raised with the old and the new value.
  Event<float, float> OnPositionChanged, OnSizeChanged;
  Event<int, int> OnStartItemChanged;
  // Raised with the old and the new size (0 if missing) when an element that begins before the visible area
  // has changed its size. The view must scroll by the difference.
  Event<float, float> OnPositionCompensation;

  // The beginning of the visible area within the content. It may be outside the content if the player has
  // pulled the list beyond its end.
  float Position() const { return _position; }
  float WindowSize() const { return _windowSize; }
  const std::vector<ScrollNode>& GetScrollElements() const { return _nodes; }

  // Does nothing if there are no elements.
  void SetPosition(float position);
  void SetWindowSize(float windowSize);
  void Reset();
  // Creates all elements again, without scrolling. Items get their old elements back from the pool, so that a
  // press or a tooltip doesn't move to another row.
  void Reload();

 private:
  void ElementSizeChanged(const SizeChangedEventArgs& change);
  void HolderChanged(const ElementsHolderChangedArgs& change);
  void KeepAlive(int start, int end);
  void Create(int index);
  float RelativePositionOf(int index) const { return _elementsHolder.GetElementPosition(index) - _position; }
  bool BeginsWithWindow(int index) const;
  int startIndex() const { return _nodes.empty() ? 0 : _nodes.front().index; }

  IScrollElementsHolder& _elementsHolder;
  IScrollElementFactory& _elementsFactory;
  std::vector<ScrollNode> _nodes;  // sorted by index
  float _position = 0, _windowSize = 0;
};

}  // namespace gui
