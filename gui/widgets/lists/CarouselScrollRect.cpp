/*
 * Moves a list's content to a normalized position without ending a drag or a glide, reports
 * finished drags to the statistics, and raises an event after the base class's frame update.
 */
#include "gui/widgets/lists/CarouselScrollRect.h"

#include "core/statistics/UIStatFlow.h"

namespace gui {

void CarouselScrollRect::CustomSetVerticalNormalizedPosition(float position) {
  MoveBy(&ScrollView::SetVerticalNormalizedPosition, position);
}

void CarouselScrollRect::CustomSetHorizontalNormalizedPosition(float position) {
  MoveBy(&ScrollView::SetHorizontalNormalizedPosition, position);
}

void CarouselScrollRect::MoveBy(void (ScrollView::*set)(float), float position) {
  // The base class's setter only serves to measure how far the content would move. The content is
  // then put back, and ShiftContent covers the same distance. The velocity is read first and
  // restored last, so neither step can change it for good.
  Vector2 speed = velocity(), before = content()->anchoredPosition();
  (this->*set)(position);
  Vector2 way = content()->anchoredPosition() - before;
  content()->SetAnchoredPosition(before);
  ShiftContent(way);
  SetVelocity(speed);
}

void CarouselScrollRect::OnEndDrag(PointerEvent& event) {
  ScrollView::OnEndDrag(event);
  if (const UIStatInfo info = FullStatInfo(object(), _uiStatInfo); info.statSend)
    StatHelper::GetCustomFlow<UIStatFlow>().SendElement(UIStatFlow::UiReason::user_scroll, info.rootName,
                                                        info.statName);
}

void CarouselScrollRect::ScrollFrame() {
  ScrollView::ScrollFrame();
  onAfterLateUpdate.Raise();
}

}  // namespace gui
