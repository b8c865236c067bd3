/*
 * Creates the bubbles and counter windows that the game code asks for through ICustomerScreens.
 * Each bubble comes from the bubble manager, is filled with its data and is returned as an
 * interface. Trade, quest deal and dialog bubbles also go to the fan, which keeps them from
 * covering each other.
 */
#include "gui/customers/CustomerScreens.h"

#include "gui/craft/slots/WorkBenchBubbleWidget.h"
#include "gui/customers/ShopBubbleWidget.h"
#include "gui/customers/TappedBubbles.h"
#include "gui/shop/counter/CustomerCounterInteractionPresenter.h"
#include "gui/shop/counter/QuestGiverTransactionPresenter.h"

namespace customers_gui {
namespace {

// The anchor must not be null, as its transform is taken here. Every scene but the shop gets the
// outpost tag.
BubbleParameters Over(const Ref<SceneObject>& anchor, SceneType scene = SceneType::shopScene) {
  return {.anchorTransform = &anchor->transform(),
          .sceneType = {scene},
          .bubbleTag = scene == SceneType::shopScene ? BubbleTag::Default : BubbleTag::OutpostDefault};
}

// Passes the player's answer in a counter window back to the game code.
void Connect(shop_gui::CounterPresenter& counter, const CounterAnswers& answers) {
  counter.onConfirm.Add(answers.onConfirm).Keep();
  counter.onCancel.Add(answers.onCancel).Keep();
}

}  // namespace

Ref<ITradeBubble> CustomerScreens::AddTradeBubble(const Anchor& anchor,
                                                  std::shared_ptr<OfferTransaction> deal) {
  auto bubble = _bubbles.AddNewBubble<ShopBubbleWidget>(Over(anchor));
  // The manager may return no bubble. The caller then gets an empty reference, and the fan drops
  // its empty entry on its next pass.
  if (bubble) bubble->Init(std::move(deal));
  _atCounter.Add(bubble);
  return bubble;
}

Ref<ITradeBubble> CustomerScreens::AddQuestDealBubble(const Anchor& anchor, const QuestDealWrapper& deal) {
  auto bubble = _bubbles.AddNewBubble<ShopBubbleWidget>(Over(anchor));
  // The widget reads the deal during Init and keeps no reference to it, so the deal needn't
  // outlive this call.
  if (bubble) bubble->Init(deal);
  _atCounter.Add(bubble);
  return bubble;
}

Ref<ITappedBubble> CustomerScreens::AddDialogBubble(const Anchor& anchor, const CustomerModel* customer,
                                                    QuestDataType questType) {
  auto bubble = _bubbles.AddNewBubble<QuestBubbleWidget>(Over(anchor));
  if (bubble) bubble->Init(customer, questType);
  _atCounter.Add(bubble);
  return bubble;
}

Ref<ITappedBubble> CustomerScreens::AddEmotionBubble(const Anchor& anchor, SceneType scene,
                                                     BubbleEmotionState state, const std::string& sprite) {
  // The only bubble here that can stand in another scene than the shop. It isn't added to the fan,
  // so it stays over its anchor even if it covers another.
  auto bubble = _bubbles.AddNewBubble<EmotionBubbleWidget>(Over(anchor, scene));
  if (bubble) bubble->SetState(state, sprite);
  return bubble;
}

Ref<IArcadeBubble> CustomerScreens::AddArcadeBubble(const Anchor& anchor) {
  // Needs no data at creation; the caller sets its state later through the returned interface.
  return _bubbles.AddNewBubble<ArcadeBubbleWidget>(Over(anchor));
}

Ref<IWorkbenchBubble> CustomerScreens::AddWorkbenchBubble(const Anchor& anchor) {
  return _bubbles.AddNewBubble<craft_gui::WorkBenchBubbleWidget>(Over(anchor));
}

void CustomerScreens::ShowCounter(std::shared_ptr<OfferTransaction> deal, CounterAnswers answers) {
  // The presenter is dereferenced unchecked, so NewPresenter has to return one.
  Connect(*NewPresenter<shop_gui::CustomerCounterInteractionPresenter>(deal), answers);
}

void CustomerScreens::ShowQuestDeal(std::shared_ptr<QuestDealWrapper> deal, bool isCancelable,
                                    CounterAnswers answers) {
  // `isCancelable` goes to the presenter only. Both answers are connected either way.
  Connect(*NewPresenter<shop_gui::QuestGiverTransactionPresenter>(deal, isCancelable), answers);
}

}  // namespace customers_gui
