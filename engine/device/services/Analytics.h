#pragma once

#include <functional>
#include <string>
#include <vector>

#include "libs/base/Json.h"

namespace engine {

// Reports to the publisher what players do.
class Analytics {
 public:
  // Checks whether the device has all that the service needs, and answers in a later frame. Log no events
  // before the answer.
  void CheckDependencies(std::function<void(bool available)> answer);
  void SetCollectionEnabled(bool enabled) { isCollecting = enabled; }
  void SetUserId(std::string id) { userId = std::move(id); }
  void LogEvent(std::string name, Json::Object parameters = {});

  // This simulated service sends nothing: it only stores the events. CheckDependencies answers with
  // `isAvailable`.
  bool isAvailable = true;
  bool isCollecting = false;
  std::string userId;
  struct Event {
    std::string name;
    Json::Object parameters;
  };
  std::vector<Event> events;
};

Analytics& TheAnalytics();

}  // namespace engine
