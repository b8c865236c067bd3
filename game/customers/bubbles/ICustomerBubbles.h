#pragma once

#include <memory>
#include <string>

#include "game/customers/bubbles/BubbleEmotionState.h"
#include "libs/base/Event.h"

// The bubbles over customers and arcades, as the code that raises them sees them. ICustomerScreens makes
// them.
namespace customers {

class OfferTransaction;

class ICustomerBubble {
 public:
  virtual ~ICustomerBubble() = default;
  virtual uint64_t bubbleId() const = 0;  // never used twice, never 0
  // Called when the player taps the figure below the bubble.
  virtual void FireClickIfVisible() = 0;
  virtual void Delete(bool immediately = false) = 0;
};

// Over somebody who waits at the counter with a deal.
class ITradeBubble : public ICustomerBubble {
 public:
  static constexpr const char *CustomerTag = "customer", *QuestTag = "quest";

  // The argument is true when the player has come from another deal, and tapped nothing.
  Event<bool> onDealClick;

  virtual const std::string& tag() const = 0;
  virtual const std::shared_ptr<OfferTransaction>& transaction() const = 0;  // null for a quest's deal
  virtual void FireClick() = 0;
  virtual void SetVisible(bool visible) = 0;
};

// Over somebody who has something to say, or shows what he feels.
class ITappedBubble : public ICustomerBubble {
 public:
  Event<> onTap;
};

// Over an arcade that holds a reward.
class IArcadeBubble : public ITappedBubble {
 public:
  Event<> onShowAnimationFinished;
  virtual void ShowLimitVisualState(bool isInLimit) = 0;
};

// Over a workbench: it fills while the bench cools down.
class IWorkbenchBubble : public ITappedBubble {
 public:
  virtual void SetComplete(bool complete) = 0;
  virtual void SetProgress(float progress, double secondsLeft) = 0;
};

}  // namespace customers
