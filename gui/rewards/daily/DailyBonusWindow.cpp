/*
 * Puts texts into the header of the calendar window and passes a click on the close button on as
 * an event, while the presenter supplies the values and fills the carousels.
 */
#include "gui/rewards/daily/DailyBonusWindow.h"

#include "core/utils/StringExtensions.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "gui/widgets/lists/ScrollViewShadowController.h"

namespace rewards_gui {

void DailyBonusWindow::OnCreated() { closeButton()->AddClickListener(this, onCloseButton); }

// With `final` set, the description changes to the final text and the timer is hidden. The count
// is green and follows its label.
void DailyBonusWindow::InitHeader(int32_t markCount, bool final) {
  _marksCountText->SetText(Localized(MarksCountLoc) + " " +
                           WrapWithColorTag(std::to_string(markCount), "#00FF00"));
  _description->SetText(Localized(final ? FinalDescLoc : NormalDescLoc));
  _timerRoot->SetActive(!final);
}

void DailyBonusWindow::SetTimerText(const std::string& text) { _timerText->SetText(text); }

}  // namespace rewards_gui
