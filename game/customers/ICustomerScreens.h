#pragma once

#include <memory>
#include <string>

#include "core/commands/payloads/quests/QuestEnums.h"
#include "core/scenes/SceneType.h"
#include "game/customers/bubbles/ICustomerBubbles.h"

namespace engine {
class SceneObject;
}
namespace payloads {
class QuestDealWrapper;
}

namespace customers {

class CustomerModel;

// Callbacks of a window for a deal. They are called after the deal was made or cancelled.
struct CounterAnswers {
  Delegate<> onConfirm, onCancel;
};

// Creates the UI for customers: bubbles that follow an anchor in the scene, and the windows for deals. The
// caller must delete the bubbles.
class ICustomerScreens {
 public:
  using Anchor = Ref<SceneObject>;
  virtual ~ICustomerScreens() = default;

  virtual Ref<ITradeBubble> AddTradeBubble(const Anchor& anchor, std::shared_ptr<OfferTransaction> deal) = 0;
  virtual Ref<ITradeBubble> AddQuestDealBubble(const Anchor& anchor, const QuestDealWrapper& deal) = 0;
  // `customer` is null if a script has created the character.
  virtual Ref<ITappedBubble> AddDialogBubble(const Anchor& anchor, const CustomerModel* customer,
                                             QuestDataType questType = QuestDataType::unknown) = 0;
  virtual Ref<ITappedBubble> AddEmotionBubble(const Anchor& anchor, SceneType scene, BubbleEmotionState state,
                                              const std::string& sprite) = 0;
  virtual Ref<IArcadeBubble> AddArcadeBubble(const Anchor& anchor) = 0;
  virtual Ref<IWorkbenchBubble> AddWorkbenchBubble(const Anchor& anchor) = 0;

  virtual void ShowCounter(std::shared_ptr<OfferTransaction> deal, CounterAnswers answers) = 0;
  virtual void ShowQuestDeal(std::shared_ptr<QuestDealWrapper> deal, bool isCancelable,
                             CounterAnswers answers) = 0;
};

}  // namespace customers
