#pragma once

#include <vector>

#include "engine/input/DragSpeed.h"
#include "engine/input/Handlers.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Event.h"

namespace gui {

// Something in an elastic queue: a craft slot, a run.
class UIElasticQueueElement : public UIElement {
 public:
  Event<UIElasticQueueElement&> resortEvent;

  double sortIndex() const { return _sortIndex; }
  virtual void UpdateSortIndex() = 0;
  // What is ready comes first, the rest by when it will be.
  void UpdateSortIndex(double endTime, bool ready);
  void SetFade(float alpha);
  void Clear() { resortEvent.Clear(); }

 private:
  double _sortIndex = 0;
};

// A row that runs to the left from its pivot. What has no room is squeezed together at both ends, where it
// fades; then the player can drag the row.
class UIElasticQueue final : public UIElement,
                             public IBeginDragHandler,
                             public IDragHandler,
                             public IEndDragHandler {
 public:
  void AddElement(const Ref<UIElasticQueueElement>& element);
  void RemoveElement(const Ref<UIElasticQueueElement>& element);
  // It leaves the row, and shrinks away unless `instant`.
  void DestroyElement(const Ref<UIElasticQueueElement>& element, bool instant);

  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;

  SETTING(int, elasticOffset, 10);  // the width of each zone in which they are squeezed
  SETTING(int, itemOffset, 10);     // from one to the next
  SETTING(float, innertionKoef, 1);
  SETTING(float, maxIntertion, 10);  // released at this speed, in units a frame, it runs on
  float delta = 0;                   // how far it was dragged

 private:
  void Started() override;
  void Frame() override;
  void Resort(UIElasticQueueElement& element);
  void PlaceMarkers();
  // Returns the index of the first that isn't squeezed.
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
