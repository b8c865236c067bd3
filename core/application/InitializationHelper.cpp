/*
 * Keeps the hooks of all moments in one list sorted by priority, and at each moment runs those
 * registered for it. The list is shared by all InitializationHelper objects, as is the flag that
 * lets only the first of them stay.
 */
#include "core/application/InitializationHelper.h"

#include <algorithm>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/ResettableSingleton.h"

namespace core {
namespace {

struct StartHook {
  StartHookMoment moment;
  void (*method)();
  int32_t priority;
};

struct StartHooks {
  std::vector<StartHook> all;  // higher priorities first
  bool initialized = false;
};

}  // namespace

void InitializationHelper::AddHook(StartHookMoment moment, void (*method)(), int32_t priority) {
  std::vector<StartHook>& all = ResettableSingleton<StartHooks>().all;
  auto isBefore = [](int32_t priority, const StartHook& hook) { return priority > hook.priority; };
  // upper_bound inserts behind hooks of equal priority, so these run in the order they were added.
  // With priorities 5, 0 and 0 in the list, a 3 goes second and another 0 goes last.
  all.insert(std::upper_bound(all.begin(), all.end(), priority, isBefore), {moment, method, priority});
}

void InitializationHelper::ExecuteAll(StartHookMoment moment) {
  // The loop runs over a copy, so a hook may call AddHook without invalidating it.
  for (const StartHook& hook : std::vector(ResettableSingleton<StartHooks>().all))
    if (hook.moment == moment) CatchAndLog("a start hook", hook.method);
}

void InitializationHelper::Created() {
  // exchange returns the old value, so the first object gets false and continues, while a later
  // one leaves before it can run the first-start hooks again.
  if (std::exchange(ResettableSingleton<StartHooks>().initialized, true)) return object().DestroyNow();
  object().KeepAcrossScenes();
  intializeOnFirstRun();
}

void InitializationHelper::ApplicationPause(bool paused) {
  ExecuteAll(paused ? StartHookMoment::onApplicationSuspend : StartHookMoment::OnApplicationResume);
}

}  // namespace core
