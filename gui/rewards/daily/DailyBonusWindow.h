#pragma once

#include "gui/core/GUIDialog.h"

namespace engine {
class Text;
}
namespace gui {
class ScrollRectCarouselView;
class ScrollViewShadowController;
}  // namespace gui

namespace rewards_gui {

// The calendar of daily bonuses: a row of pages, and the days of the selected page.
class DailyBonusWindow final : public GUIDialog {
 public:
  static constexpr std::string_view MarksCountLoc = "gui/window/daily_bonus/marks_count",
                                    NormalDescLoc = "gui/window/daily_bonus/description",
                                    FinalDescLoc = "gui/window/daily_bonus/final_description";

  Event<> onCloseButton;
  AUTHORED(ScrollRectCarouselView, eliteCarouselView);
  AUTHORED(ScrollRectCarouselView, normalCarouselView);
  AUTHORED(ScrollViewShadowController, shadowController);

  void InitHeader(int32_t markCount, bool final);
  void SetTimerText(const std::string& text);

 private:
  void OnCreated() override;

  AUTHORED(Text, _timerText);
  AUTHORED(Text, _description);
  AUTHORED(Text, _marksCountText);
  AUTHORED(SceneObject, _timerRoot);
};

}  // namespace rewards_gui
