/*
 * Keeps the bubbles of open deals in a list, steps through them as a ring, and forwards taps on
 * customers to their bubbles. A bubble must go through AddBubble before SetCurrent accepts it, and
 * Neighbour finds nothing until SetCurrent has stored a tag. The references become empty when a
 * bubble is deleted elsewhere, so the loops test each one before use.
 */
#include "game/customers/bubbles/CustomersTransactionBubbles.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "libs/logging/CustomLog.h"

namespace customers {

CustomersTransactionBubbles::CustomersTransactionBubbles(IRKCommandDispatcher& dispatcher) {
  dispatcher.onPreSync.Add(this, &CustomersTransactionBubbles::OnPreSync);
  dispatcher.AddHandler(this, &CustomersTransactionBubbles::OnClickedOnCustomerView);
}

void CustomersTransactionBubbles::AddBubble(const Bubble& bubble) {
  // The tag has to be there first, because Neighbour takes an empty current tag to mean that no
  // bubble was chosen.
  if (bubble->tag().empty()) return CustomLog::LogError("need to set bubble tag firstly!");
  _bubbleWidgets.push_back(bubble);
  bubble->SetVisible(_visualState);
  onBubblesCountChanged.Raise();
}

void CustomersTransactionBubbles::RemoveBubble(const Bubble& bubble) {
  // Also sweeps out references whose bubbles are already deleted, so the list shrinks even if
  // `bubble` itself is empty.
  std::erase_if(_bubbleWidgets, [&](const Bubble& listed) { return !listed || listed == bubble; });
  onBubblesCountChanged.Raise();
}

void CustomersTransactionBubbles::SetVisualState(bool state) {
  _visualState = state;
  // Loops over a copy, so the list may change while SetVisible runs.
  for (const Bubble& bubble : std::vector(_bubbleWidgets))
    if (bubble) bubble->SetVisible(state);
}

void CustomersTransactionBubbles::SetCurrent(const Bubble& bubble) {
  if (!bubble || std::ranges::find(_bubbleWidgets, bubble) == _bubbleWidgets.end())
    return CustomLog::LogError("current bubble must be inside bubble list");
  _currentBubble = bubble;
  _currentTag = bubble->tag();
}

CustomersTransactionBubbles::Bubble CustomersTransactionBubbles::Neighbour(bool next,
                                                                           std::string_view tag) const {
  if (_currentTag.empty() || _bubbleWidgets.empty()) {
    const char* complaint = _currentTag.empty() ? "need to set current bubble firstly" : "need more widgets";
    if (next)
      CustomLog::Log(complaint);
    else
      CustomLog::LogError(complaint);
    return {};
  }
  std::vector<Bubble> ring;
  // Stays -1 if the current bubble was deleted or has another tag than `tag`. The next one is then
  // the first of the ring.
  int32_t current = -1;
  for (const Bubble& bubble : _bubbleWidgets) {
    if (!bubble || (!tag.empty() && bubble->tag() != tag)) continue;
    if (bubble == _currentBubble) current = int32_t(ring.size());
    ring.push_back(bubble);
  }
  if (ring.empty()) {
    CustomLog::Log("need more widgets");
    return {};
  }
  auto count = int32_t(ring.size());
  // With three bubbles and current 0, the previous one is (0 + 5) % 3 = 2, the last. Twice the
  // count keeps the sum from going negative if current is -1 and one bubble is left: (-1 + 1) % 1
  // = 0.
  return ring[size_t((current + (next ? 1 : 2 * count - 1)) % count)];
}

void CustomersTransactionBubbles::OnClickedOnCustomerView(const ClickedOnCustomerViewCommand& command) {
  auto tap = [&](const auto& bubbles) {
    auto found = std::ranges::find_if(
        bubbles, [&](const auto& bubble) { return bubble && bubble->bubbleId() == command.bubbleId; });
    if (found == bubbles.end()) return false;
    (*found)->FireClickIfVisible();
    return true;
  };
  // Ids are unique, so the quest bubbles matter only if no trade bubble matched.
  if (!tap(_bubbleWidgets)) tap(_questBubbles);
}

void CustomersTransactionBubbles::OnPreSync() {
  _currentBubble = {};
  _currentTag.clear();
  // Otherwise bubbles hidden before the sync would leave the new ones hidden, too.
  _visualState = true;
  _bubbleWidgets.clear();
  _questBubbles.clear();
}

}  // namespace customers
