/*
 * Checks the registered results again after every UpdatePeriod in one coroutine, until Stop or the
 * destructor cancels it.
 */
#pragma once

#include <vector>

#include "game/player/requirements/IRequirementStateUpdateManger.h"
#include "libs/base/Ref.h"
#include "libs/base/Routine.h"

namespace core {
class ICoroutineState;
class IHomeThreadHelper;
}  // namespace core

namespace player {

class RequirementStateUpdateManger final : public IRequirementStateUpdateManger, public Tracked {
 public:
  explicit RequirementStateUpdateManger(IHomeThreadHelper& homeThread) : _homeThread(homeThread) {}
  ~RequirementStateUpdateManger() override { Stop(); }

  void Start() override;
  void Stop() override;
  void Register(const std::shared_ptr<RequirementCheckResult>& result) override;
  // Only empties the entry, because CheckAll may be walking through the list by index at that
  // moment. CheckAll erases it later.
  void UnRegister(const RequirementCheckResult& result) override;

 private:
  Routine Process();
  void CheckAll();

  IHomeThreadHelper& _homeThread;
  // Null while no coroutine runs, which is how Start recognizes a second call.
  std::shared_ptr<ICoroutineState> _process;
  std::vector<std::weak_ptr<RequirementCheckResult>> _results;  // CheckAll removes expired results
};

}  // namespace player
