/*
 * Keeps a queue of outposts that have been opened but not yet announced, and saves the whole queue
 * to the preferences after each change. OpenOutpost adds an id, sets its badge and raises
 * onOutpostOpened. While showing is enabled, that event leads straight to TryShowOpenedOutpost,
 * which takes the oldest id from the queue, clears its badge and opens the window.
 */
#include "game/outposts/UnlockedOutpostRewardService.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/utils/PreferredRecords.h"
#include "game/outposts/OutpostCommands.h"

namespace outposts {

namespace {
constexpr std::string_view Key = "UserPersistentDataOutpostUnlockReward";
}

UnlockedOutpostRewardService::UnlockedOutpostRewardService(IRKCommandDispatcher& dispatcher)
    : _dispatcher(dispatcher), _pendingOpenedOutposts(ReadPreferred<std::vector<std::string>>(Key)) {}

void UnlockedOutpostRewardService::OpenOutpost(std::string outpostId) {
  // An id that is already queued isn't stored or badged a second time, but the event below is
  // still raised for it.
  if (std::ranges::count(_pendingOpenedOutposts, outpostId) == 0) {
    _pendingOpenedOutposts.push_back(outpostId);
    SavePreferred(Key, _pendingOpenedOutposts);
    _dispatcher.DispatchCommand(
        NewNotificationCommand{.pattern = NotificationHelper::GetOutpostUnlockedName(outpostId)});
  }
  // The handler may dequeue this very id. The reference stays valid, because it refers to the
  // parameter and not to the element of the queue.
  onOutpostOpened.Raise(outpostId);
}

void UnlockedOutpostRewardService::EnableShow(bool show) {
  // Removed first in both cases, so that calling EnableShow(true) twice doesn't leave two
  // handlers.
  onOutpostOpened.Remove(this, &UnlockedOutpostRewardService::OnOutpostOpened);
  if (show) onOutpostOpened.Add(this, &UnlockedOutpostRewardService::OnOutpostOpened);
}

void UnlockedOutpostRewardService::TryShowOpenedOutpost() {
  const Delegate<> onComplete = _onComplete;  // a copy, because the callback may set another one
  const std::optional<std::string> outpostId = DequeueOpenedOutpostName();
  if (!outpostId) return onComplete();
  _dispatcher.DispatchCommand(
      DisposeNotificationCommand{.pattern = NotificationHelper::GetOutpostUnlockedName(*outpostId)});
  _dispatcher.DispatchCommand(ShowOpenedOutpostCommand{.outpostId = *outpostId, .onClosed = onComplete});
}

std::optional<std::string> UnlockedOutpostRewardService::DequeueOpenedOutpostName(
    const std::optional<std::string>& name) {
  // Without a name, begin() is the oldest entry. In an empty queue it equals end(), so both ways
  // of searching share one check.
  auto next = name ? std::ranges::find(_pendingOpenedOutposts, *name) : _pendingOpenedOutposts.begin();
  if (next == _pendingOpenedOutposts.end()) return {};
  // Taken out before the erase, which invalidates `next`.
  std::string taken = std::move(*next);
  _pendingOpenedOutposts.erase(next);
  SavePreferred(Key, _pendingOpenedOutposts);
  return taken;
}

}  // namespace outposts
