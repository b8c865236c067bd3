#pragma once

#include <vector>

#include "engine/input/DragSpeed.h"
#include "engine/input/PointerHandlers.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Event.h"

namespace gui {

// An element of a UIElasticQueue: a slot for crafting, or for a dungeon run.
class UIElasticQueueElement : public UIElement {
 public:
  Event<UIElasticQueueElement&> resortEvent;

  double sortIndex() const { return _sortIndex; }
  virtual void UpdateSortIndex() = 0;
  // Elements that are ready come first. The others are sorted by the time at which they will be ready.
  void UpdateSortIndex(double endTime, bool ready);
  void SetFade(float alpha);
  void Clear() { resortEvent.Clear(); }

 private:
  double _sortIndex = 0;
};

// A row that extends to the left from its pivot. If there isn't enough room, the elements at both ends are
// squeezed together and faded, and the player can drag the row.
class UIElasticQueue final : public UIElement,
                             public IBeginDragHandler,
                             public IDragHandler,
                             public IEndDragHandler {
 public:
  void AddElement(const Ref<UIElasticQueueElement>& element);
  void RemoveElement(const Ref<UIElasticQueueElement>& element);
  // Removes the element from the row and destroys it. Unless `instant` is set, the element first shrinks.
  void DestroyElement(const Ref<UIElasticQueueElement>& element, bool instant);

  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;

  SETTING(int, elasticOffset, 10);  // the width of the zone at each end where elements are squeezed
  SETTING(int, itemOffset, 10);     // the distance from one element to the next
  SETTING(float, innertionKoef, 1);
  // Really a minimum speed, in units per frame: after a faster drag, the row glides on.
  SETTING(float, maxIntertion, 10);
  float delta = 0;  // -30 after a drag by 30 units to the right; never positive

 private:
  void Started() override;
  void Frame() override;
  void Resort(UIElasticQueueElement& element);
  void PlaceMarkers();
  // Returns the index of the first element that isn't squeezed, or 0. `over` is how many elements don't fit
  // into the row.
  int PlaceItems(int over);
  void FadeItems(int front);

  OPTIONAL(Transform, _leftMarker);
  OPTIONAL(Transform, _rightMarker);
  OPTIONAL(Transform, _leftElasticMarker);
  OPTIONAL(Transform, _rightElasticMarker);

  std::vector<Ref<UIElasticQueueElement>> _items;
  DragSpeed<float> _speed;
  int _maxCountInMainBorder = 0;
  float _leftBorder = 0, _rightBorder = 0, _innertion = 0;
};

}  // namespace gui
