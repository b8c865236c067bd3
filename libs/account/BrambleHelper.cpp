#include "libs/account/BrambleHelper.h"

#include "libs/account/IBrambleManager.h"
#include "libs/base/ResettableSingleton.h"

namespace account {

namespace {
struct LiveManager {
  Ref<IBrambleManager> instance;
  bool isDestroyed = false;
};
}  // namespace

Ref<IBrambleManager> BrambleHelper::Instance() { return ResettableSingleton<LiveManager>().instance; }
bool BrambleHelper::InstanceIsDestroyed() { return ResettableSingleton<LiveManager>().isDestroyed; }

void BrambleHelper::SetInstance(Ref<IBrambleManager> instance, bool isDestroyed) {
  ResettableSingleton<LiveManager>() = {std::move(instance), isDestroyed};
}

void BrambleHelper::Log(std::string_view message, LogLevel level) {
  LogManager::Instance().Log(LOG_TAG, level, message);
}

void BrambleHelper::Merge(Json& into, const Json& from) {
  for (const auto& [key, value] : from.members()) {
    Json& member = into.Member(key);
    if (member.isObject() && value.isObject())
      Merge(member, value);
    else if (!value.isNull())
      member = value;
  }
}

}  // namespace account
