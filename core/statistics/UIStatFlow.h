/*
 * Declares the events for windows and their elements. The object remembers the time of its last
 * event, so use the shared one from StatHelper::GetCustomFlow.
 */
#pragma once

#include <optional>
#include <string_view>

#include "core/statistics/StatHelper.h"

namespace core {

// Events about the player's use of windows, buttons and lists.
class UIStatFlow final : public BaseStatFlow {
 public:
  // The names are sent as the events' reasons.
  MEMBER_ENUM(UiReason, int32_t, window_open = 0, user_tap, user_scroll)

  TavrekStatEvent statType() const override { return TavrekStatEvent::ui_flow; }

  void SendWindow(UiReason reason, std::string_view windowId);
  void SendElement(UiReason reason, std::string_view windowId, std::string_view elementName,
                   std::string_view elementMeta = {});

 private:
  BrambleStatEventWrapper FillWindowData(UiReason reason, std::string_view windowId);

  // Unix seconds of the last event in any window; none before the first event.
  std::optional<double> _lastTime;
};

}  // namespace core
