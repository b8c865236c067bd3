/*
 * Replaces a customer's emotion bubble and keeps its tap handling tied to the bubble on show.
 */
#include "game/customers/view/EmotionBubbleVisualizer.h"

#include "core/container/LazyInjection.h"
#include "game/customers/ICustomerScreens.h"
#include "game/customers/looks/ICustomerEmotionHelper.h"

namespace customers {

void EmotionBubbleVisualizer::ShowBubble(BubbleEmotionState state, const std::string& param,
                                         SceneType sceneType) {
  HideBubble();
  std::string sprite = state == BubbleEmotionState::NoItem
                           ? param
                           : LazyInjection<ICustomerEmotionHelper>()->GetEmotionSprite(state);
  _emotionBubble = LazyInjection<ICustomerScreens>()->AddEmotionBubble(_root, sceneType, state, sprite);
  // No bubble may come back, in which case there is nothing to tap.
  if (_emotionBubble) _emotionBubble->onTap.Add(this, &EmotionBubbleVisualizer::OnBubbleClicked);
}

void EmotionBubbleVisualizer::HideBubble() {
  // ShowBubble also passes through here, so a delegate set before it would be lost.
  _clickDelegate = {};
  if (Ref<ITappedBubble> bubble = std::exchange(_emotionBubble, {})) {
    // Taps are disconnected before the deletion, so an outgoing bubble can't trigger its
    // successor's delegate.
    bubble->onTap.Clear();
    bubble->Delete();
  }
}

}  // namespace customers
