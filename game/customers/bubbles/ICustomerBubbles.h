#pragma once

#include <memory>
#include <string>

#include "game/customers/bubbles/BubbleEmotionState.h"
#include "libs/base/Event.h"

// Interfaces of the bubbles over customers and furniture. ICustomerScreens creates them.
namespace customers {

class OfferTransaction;

class ICustomerBubble {
 public:
  virtual ~ICustomerBubble() = default;
  virtual uint64_t bubbleId() const = 0;  // unique, never 0
  // Called when the player taps the figure below the bubble.
  virtual void FireClickIfVisible() = 0;
  virtual void Delete(bool immediately = false) = 0;
};

// A bubble over a customer who waits at the counter with a deal.
class ITradeBubble : public ICustomerBubble {
 public:
  static constexpr const char *CustomerTag = "customer", *QuestTag = "quest";

  // True if the player switched to this deal in the counter's window, not by a tap on the bubble.
  Event<bool> onDealClick;

  virtual const std::string& tag() const = 0;
  virtual const std::shared_ptr<OfferTransaction>& transaction() const = 0;  // null for a quest's deal
  virtual void FireClick() = 0;
  virtual void SetVisible(bool visible) = 0;
};

// A bubble that the player can tap, for example over a character who wants to talk.
class ITappedBubble : public ICustomerBubble {
 public:
  Event<> onTap;
};

// A bubble over an arcade that holds rewards.
class IArcadeBubble : public ITappedBubble {
 public:
  Event<> onShowAnimationFinished;
  virtual void ShowLimitVisualState(bool isInLimit) = 0;
};

// A bubble over a workbench. The bubble fills while the workbench cools down.
class IWorkbenchBubble : public ITappedBubble {
 public:
  virtual void SetComplete(bool complete) = 0;
  virtual void SetProgress(float progress, double secondsLeft) = 0;
};

}  // namespace customers
