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

// The outposts that the player has won but hasn't been shown yet. They are stored on the device, and each has
// a badge.
class UnlockedOutpostRewardService final : public Tracked {
 public:
  explicit UnlockedOutpostRewardService(IRKCommandDispatcher& dispatcher);

  Event<const std::string&> onOutpostOpened;
  void OpenOutpost(std::string outpostId);

  // Screens that allow the window call this. While it is enabled, each new outpost opens a window at once.
  void EnableShow(bool show);
  // TryShowOpenedOutpost calls `onComplete` when the outpost's window is closed, or at once if there is none
  // to show.
  void SetOnCompleteAction(Delegate<> onComplete) { _onComplete = std::move(onComplete); }
  void TryShowOpenedOutpost();
  // Removes this outpost, or without a name the first one, from those that are still to be shown. Returns its
  // name, or nothing if it wasn't among them.
  std::optional<std::string> DequeueOpenedOutpostName(const std::optional<std::string>& name = {});

 private:
  void OnOutpostOpened(const std::string&) { TryShowOpenedOutpost(); }

  IRKCommandDispatcher& _dispatcher;
  std::vector<std::string> _pendingOpenedOutposts;
  Delegate<> _onComplete;
};

}  // namespace outposts
