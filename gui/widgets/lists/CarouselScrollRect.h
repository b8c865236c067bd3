#pragma once

#include "engine/ui/controls/ScrollView.h"
#include "gui/core/IStatInfo.h"

namespace gui {

// The scroll view of a list. It reports the player's drags to the statistics.
class CarouselScrollRect final : public ScrollView, public IStatInfo {
 public:
  Event<> onAfterLateUpdate;  // in each frame, after the content has moved

  // These functions don't interrupt a drag or a running scroll movement.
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
