/*
 * Declares the GUI's side of ICustomerScreens, through which the game code opens bubbles and
 * counter windows without knowing the widget classes. The bubble manager creates the bubbles, and
 * the fan spreads those at the counter.
 */
#pragma once

#include "game/customers/ICustomerScreens.h"
#include "gui/customers/BubbleFan.h"

namespace gui {
class IBubbleManager;
}

namespace customers_gui {

class CustomerScreens final : public ICustomerScreens {
 public:
  explicit CustomerScreens(IBubbleManager& bubbles) : _bubbles(bubbles) {}

  Ref<ITradeBubble> AddTradeBubble(const Anchor& anchor, std::shared_ptr<OfferTransaction> deal) override;
  Ref<ITradeBubble> AddQuestDealBubble(const Anchor& anchor, const QuestDealWrapper& deal) override;
  Ref<ITappedBubble> AddDialogBubble(const Anchor& anchor, const CustomerModel* customer,
                                     QuestDataType questType) override;
  Ref<ITappedBubble> AddEmotionBubble(const Anchor& anchor, SceneType scene, BubbleEmotionState state,
                                      const std::string& sprite) override;
  Ref<IArcadeBubble> AddArcadeBubble(const Anchor& anchor) override;
  Ref<IWorkbenchBubble> AddWorkbenchBubble(const Anchor& anchor) override;

  void ShowCounter(std::shared_ptr<OfferTransaction> deal, CounterAnswers answers) override;
  void ShowQuestDeal(std::shared_ptr<QuestDealWrapper> deal, bool isCancelable,
                     CounterAnswers answers) override;

 private:
  // Not owned: the manager must outlive this object.
  IBubbleManager& _bubbles;
  // Holds bubbles from three of the Add methods. It drops destroyed ones itself, so nothing here
  // has to remove them.
  BubbleFan _atCounter;
};

}  // namespace customers_gui
