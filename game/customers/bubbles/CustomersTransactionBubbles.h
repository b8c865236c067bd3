#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/commands/Command.h"
#include "game/customers/bubbles/ICustomerBubbles.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace customers {

// The player has tapped a customer over whose head a bubble is shown. This counts as a tap on the bubble.
struct ClickedOnCustomerViewCommand : Command<"internal.customer.view.clicked"> {
  uint64_t bubbleId = 0;
};

// Lists the bubbles of all open deals, the oldest first. The counter's window uses the list to switch between
// deals. Other classes create and delete the bubbles. Before every sync the list is cleared.
class CustomersTransactionBubbles final : public Tracked {
 public:
  using Bubble = Ref<ITradeBubble>;
  explicit CustomersTransactionBubbles(IRKCommandDispatcher& dispatcher);

  Event<> onBubblesCountChanged;

  const std::vector<Bubble>& customersBubbles() const { return _bubbleWidgets; }
  int32_t TransactionsCount() const { return int32_t(_bubbleWidgets.size()); }
  void AddBubble(const Bubble& bubble);
  void RemoveBubble(const Bubble& bubble);
  // Shows or hides all trade bubbles, including those that are added later.
  void SetVisualState(bool state);

  // The bubble whose deal the counter's window showed last. When that bubble is deleted, currentBubble
  // becomes empty, but currentTag keeps the bubble's tag.
  const Bubble& currentBubble() const { return _currentBubble; }
  const std::string& currentTag() const { return _currentTag; }
  void SetCurrent(const Bubble& bubble);
  // The bubble after or before the current one. The last bubble is followed by the first. If `tag` isn't
  // empty, bubbles with other tags are skipped. Returns an empty reference if no bubble is left, or if
  // SetCurrent hasn't been called yet.
  Bubble TryGetNext(std::string_view tag = {}) const { return Neighbour(true, tag); }
  Bubble TryGetPrevious(std::string_view tag = {}) const { return Neighbour(false, tag); }

  // The bubbles of characters who want to talk. They are listed so that a tap on the character also opens his
  // bubble. The counter's window doesn't show them.
  void AddQuestBubble(Ref<ITappedBubble> bubble) { _questBubbles.push_back(std::move(bubble)); }
  void RemoveQuestBubble(const Ref<ITappedBubble>& bubble) { std::erase(_questBubbles, bubble); }

 private:
  Bubble Neighbour(bool next, std::string_view tag) const;
  void OnClickedOnCustomerView(const ClickedOnCustomerViewCommand& command);
  void OnPreSync();

  std::vector<Bubble> _bubbleWidgets;
  std::vector<Ref<ITappedBubble>> _questBubbles;
  Bubble _currentBubble;
  std::string _currentTag;
  bool _visualState = true;
};

}  // namespace customers
