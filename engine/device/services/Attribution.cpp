#include "engine/device/services/Attribution.h"

#include "engine/device/services/AnswerLater.h"
#include "libs/base/PerRun.h"

namespace engine {
namespace {

struct InstallReferrer {
  std::optional<std::string> text;
};

}  // namespace

void Attribution::Start(std::string, std::string) {
  if (data) AnswerLater([] { TheAttribution().onChanged.Raise(*TheAttribution().data); });
}

Attribution& TheAttribution() { return PerRun<Attribution>(); }

void RequestInstallReferrer(std::function<void(const std::optional<std::string>&)> answer) {
  AnswerLater([answer] { answer(PerRun<InstallReferrer>().text); });
}

void SetInstallReferrer(std::optional<std::string> referrer) {
  PerRun<InstallReferrer>().text = std::move(referrer);
}

}  // namespace engine
