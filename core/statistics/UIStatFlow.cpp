/*
 * Sends the player's actions in windows, each with the time since the previous one. Both public
 * methods start with FillWindowData, which also moves the stored time forward, so it must run
 * exactly once for each event.
 */
#include "core/statistics/UIStatFlow.h"

#include "libs/base/Clock.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace core {

void UIStatFlow::SendWindow(UiReason reason, std::string_view windowId) {
  FillWindowData(reason, windowId).Send(AnalyticRichData::DefaultWithSessionData);
}

void UIStatFlow::SendElement(UiReason reason, std::string_view windowId, std::string_view elementName,
                             std::string_view elementMeta) {
  BrambleStatEventWrapper event = FillWindowData(reason, windowId);
  event.SetStringPD("ui_element_name", elementName);
  if (!elementMeta.empty()) event.SetStringPD("ui_element_meta", elementMeta);
  event.Send(AnalyticRichData::DefaultWithSessionData);
}

BrambleStatEventWrapper UIStatFlow::FillWindowData(UiReason reason, std::string_view windowId) {
  if (windowId.empty()) {
    CustomLog::LogErrorWithRovlogs("windowId can't be empty");
    windowId = "unknown";
  }
  double now = TheClock().utcNow();
  BrambleStatEventWrapper event = CreateEventWrapper();
  // The first event has no predecessor and gets 0. If the last one was at 100.0 s and this one is
  // at 102.5 s, the value is 2500 ms.
  event.SetStringPD("ui_window_id", windowId)
      .SetReason(NameOf(reason))
      .SetLong("time_to_action", ToInt32((now - _lastTime.value_or(now)) * 1000));
  _lastTime = now;
  return event;
}

}  // namespace core
