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

// The bubbles of all open deals, the oldest first. The counter's window steps through them. Other classes
// create and delete the bubbles. Every sync clears the lists.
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

  // The bubble whose deal the window shows. When the bubble is deleted, the reference becomes empty, but the
  // tag stays.
  const Bubble& currentBubble() const { return _currentBubble; }
  const std::string& currentTag() const { return _currentTag; }
  void SetCurrent(const Bubble& bubble);
  // The next or previous bubble; after the last one comes the first. With a tag, only bubbles that have it
  // are considered. Empty if there is no bubble, or before SetCurrent.
  Bubble TryGetNext(std::string_view tag = {}) const { return Neighbour(true, tag); }
  Bubble TryGetPrevious(std::string_view tag = {}) const { return Neighbour(false, tag); }

  // The counter's window doesn't step through these bubbles: they are listed so that a tap on their customer
  // opens them.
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
