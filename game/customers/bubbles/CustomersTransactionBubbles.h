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

// The player has tapped a customer who has a bubble. This counts as a tap on the bubble.
struct ClickedOnCustomerViewCommand : Command<"internal.customer.view.clicked"> {
  uint64_t bubbleId = 0;
};

// The bubbles of all open deals, the oldest first. The counter's window uses them to switch between deals.
// Other classes create and delete the bubbles. Every sync clears the list.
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

  // The bubble whose deal the counter's window showed last. When it is deleted, currentBubble becomes empty,
  // but currentTag stays.
  const Bubble& currentBubble() const { return _currentBubble; }
  const std::string& currentTag() const { return _currentTag; }
  void SetCurrent(const Bubble& bubble);
  // The bubble after or before the current one; the last is followed by the first. Unless `tag` is empty,
  // bubbles with other tags are skipped. Empty if no bubble is left, or before SetCurrent.
  Bubble TryGetNext(std::string_view tag = {}) const { return Neighbour(true, tag); }
  Bubble TryGetPrevious(std::string_view tag = {}) const { return Neighbour(false, tag); }

  // The bubbles of characters who want to talk. They are listed only so that a tap on the character works.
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
