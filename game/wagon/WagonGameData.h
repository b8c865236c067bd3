/*
 * Holds an event's state as plain values, whose defaults describe an event that is pending and not
 * yet initialized.
 */
#pragma once

#include <string>
#include <vector>

#include "core/commands/payloads/games/WagonEnums.h"
#include "core/commands/payloads/games/WagonPayloads.h"
#include "libs/base/Clock.h"

namespace wagon {

// The data of the wagon's current event.
struct WagonGameData {
  int64_t id = 0;
  int32_t current_stars = 0;
  bool initialized = false;
  DateTime started_at;
  // ScheduleBuyItems takes indices into this list, so its order matters.
  std::vector<WagonStoreItem> store;
  ExtraTimeData extra_time;
  std::string instance_key;
  WagonInstanceStatus instance_status = WagonInstanceStatus::pending;
  std::string difficulty_stage;
  int32_t extra_time_current_match = 0;
};

}  // namespace wagon
