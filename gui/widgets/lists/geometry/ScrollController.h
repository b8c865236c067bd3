#pragma once

#include <vector>

#include "gui/widgets/lists/geometry/IScrollElementFactory.h"
#include "gui/widgets/lists/geometry/IScrollElementsHolder.h"

namespace gui {

struct ScrollNode {
  int index = 0;
  Ref<IScrollElement> scrollElement;
};

// Keeps exactly those elements that the window of a list touches, and tells each its position. When items
// come or go, the owner must call Reload.
class ScrollController final : public Tracked {
 public:
  // Both must outlive this object.
  ScrollController(IScrollElementsHolder& elementsHolder, IScrollElementFactory& elementsFactory);

  // Raised with the old and the new value.
  Event<float, float> OnPositionChanged, OnSizeChanged;
  Event<int, int> OnStartItemChanged;
  // Something before the window has changed its size: the view has to scroll by the difference.
  Event<float, float> OnPositionCompensation;

  // The beginning of the window in the content; it may lie before or behind the content when the list is
  // pulled too far.
  float Position() const { return _position; }
  float WindowSize() const { return _windowSize; }
  const std::vector<ScrollNode>& GetScrollElements() const { return _nodes; }

  // Ignored while there are no elements.
  void SetPosition(float position);
  void SetWindowSize(float windowSize);
  void Reset();
  // Makes all elements anew, without scrolling. From a pool each item gets its old element, so that a press
  // or a tooltip on a row doesn't end up on another one.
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
  std::vector<ScrollNode> _nodes;  // by their indices
  float _position = 0, _windowSize = 0;
};

}  // namespace gui
