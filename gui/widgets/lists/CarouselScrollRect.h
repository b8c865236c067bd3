#pragma once

#include "engine/ui/controls/ScrollView.h"
#include "gui/core/IStatInfo.h"

namespace gui {

// The scroll view of a list: it raises an event when it has moved its content, and reports its use to the
// statistics.
class CarouselScrollRect final : public ScrollView, public IStatInfo {
 public:
  Event<> onAfterLateUpdate;

  // A drag or a fling goes on from the new place.
  void CustomSetVerticalNormalizedPosition(float position);
  void CustomSetHorizontalNormalizedPosition(float position);

  UIStatInfo& statInfo() override { return _uiStatInfo; }
  const std::string& itemName() const override { return object().name(); }
  void OnEndDrag(PointerEvent& event) override;

 private:
  void ScrollFrame() override;
  void MoveBy(void (ScrollView::*set)(float), float position);

  SETTING(UIStatInfo, _uiStatInfo);
};

}  // namespace gui
