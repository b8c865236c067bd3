/*
 * Answers the dependency check in a later frame, and appends events to a list whether or not
 * collection is enabled.
 */
#include "engine/device/services/Analytics.h"

#include "engine/device/services/AnswerLater.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

void Analytics::CheckDependencies(std::function<void(bool)> answer) {
  // `isAvailable` is copied now, so changing it before the answer comes has no effect.
  AnswerLater([answer, available = isAvailable] { answer(available); });
}

void Analytics::LogEvent(std::string name, Json::Object parameters) {
  events.push_back({std::move(name), std::move(parameters)});
}

Analytics& TheAnalytics() { return ResettableSingleton<Analytics>(); }

}  // namespace engine
