/*
 * Turns a coefficient index into a customer's mood with a small table that can also be searched at
 * compile time.
 */
#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace wagon {

ENUM(CustomerSatisfaction, int32_t, easy = 0, normal, hard)

// Converts WagonOrderEntity::GetKoefIndex into the mood that the customer shows.
struct WagonGUISettings {
  struct TimerVisualSettings {
    int32_t koefIndex;
    CustomerSatisfaction satisfactionEmoji;
    bool operator==(const TimerVisualSettings&) const = default;
  };

  static constexpr TimerVisualSettings wagonTimerSettings[] = {
      {0, CustomerSatisfaction::easy}, {1, CustomerSatisfaction::normal}, {2, CustomerSatisfaction::hard}};

  // Index 1 gives `normal`. An index without a row, such as 3 or -1, gets the first row, `easy`,
  // so that row must stay first.
  static constexpr TimerVisualSettings GetTimerVisualSettings(int32_t koefIndex) {
    for (const TimerVisualSettings& settings : wagonTimerSettings)
      if (settings.koefIndex == koefIndex) return settings;
    return wagonTimerSettings[0];
  }
};

}  // namespace wagon
