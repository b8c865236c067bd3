#pragma once

#include <optional>
#include <string>
#include <vector>

#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace outposts {

// Announces new outposts to the player. Until an outpost is announced, it has a badge, and its name is stored
// on the device.
class UnlockedOutpostRewardService final : public Tracked {
 public:
  explicit UnlockedOutpostRewardService(IRKCommandDispatcher& dispatcher);

  Event<const std::string&> onOutpostOpened;
  void OpenOutpost(std::string outpostId);

  // After EnableShow(true), new outposts are announced at once. After EnableShow(false), they are announced
  // only when TryShowOpenedOutpost is called.
  void EnableShow(bool show);
  // TryShowOpenedOutpost announces one outpost in a window. It calls `onComplete` when the window is closed,
  // or at once if there is nothing to announce.
  void SetOnCompleteAction(Delegate<> onComplete) { _onComplete = std::move(onComplete); }
  void TryShowOpenedOutpost();
  // Removes the outpost `name`, or the first one, from those to announce. Returns its name, if there was one.
  std::optional<std::string> DequeueOpenedOutpostName(const std::optional<std::string>& name = {});

 private:
  void OnOutpostOpened(const std::string&) { TryShowOpenedOutpost(); }

  IRKCommandDispatcher& _dispatcher;
  std::vector<std::string> _pendingOpenedOutposts;
  Delegate<> _onComplete;
};

}  // namespace outposts
