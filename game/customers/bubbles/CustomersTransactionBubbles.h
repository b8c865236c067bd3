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

// The player has tapped a customer who has a bubble.
struct ClickedOnCustomerViewCommand : Command<"internal.customer.view.clicked"> {
  uint64_t bubbleId = 0;
};

// The open deals, by their bubbles, in the order they came: the counter's window steps through them. Their
// owners make and delete the bubbles; every sync empties the lists.
class CustomersTransactionBubbles final : public Tracked {
 public:
  using Bubble = Ref<ITradeBubble>;
  explicit CustomersTransactionBubbles(IRKCommandDispatcher& dispatcher);

  Event<> onBubblesCountChanged;

  const std::vector<Bubble>& customersBubbles() const { return _bubbleWidgets; }
  int32_t TransactionsCount() const { return int32_t(_bubbleWidgets.size()); }
  void AddBubble(const Bubble& bubble);
  void RemoveBubble(const Bubble& bubble);
  // Shows or hides all trade bubbles, also those that come later.
  void SetVisualState(bool state);

  // The bubble whose deal the window shows. It reads as none once it is deleted, but its tag stays.
  const Bubble& currentBubble() const { return _currentBubble; }
  const std::string& currentTag() const { return _currentTag; }
  void SetCurrent(const Bubble& bubble);
  // The next and the previous bubble, in a circle: of all bubbles, or of those with one tag. None when there
  // are none.
  Bubble TryGetNext(std::string_view tag = {}) const { return Neighbour(true, tag); }
  Bubble TryGetPrevious(std::string_view tag = {}) const { return Neighbour(false, tag); }

  // The window doesn't step through quests' bubbles: they only take the taps on their customers.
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
