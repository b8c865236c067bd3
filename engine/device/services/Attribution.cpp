/*
 * Reports the preset attribution through onChanged in a later frame, and answers requests for the
 * install referrer with none.
 */
#include "engine/device/services/Attribution.h"

#include "engine/device/services/AnswerLater.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

void Attribution::Start(std::string, std::string) {
  // `data` is read again when the callback runs, so it must stay set until then.
  if (data) AnswerLater([] { TheAttribution().onChanged.Raise(*TheAttribution().data); });
}

Attribution& TheAttribution() { return ResettableSingleton<Attribution>(); }

void RequestInstallReferrer(std::function<void(const std::optional<std::string>&)> answer) {
  AnswerLater([answer] { answer(std::nullopt); });
}

}  // namespace engine
