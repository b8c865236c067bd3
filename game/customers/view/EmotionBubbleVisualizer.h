#pragma once

#include <string>

#include "core/scenes/SceneType.h"
#include "game/customers/bubbles/ICustomerBubbles.h"

namespace engine {
class SceneObject;
}

namespace customers {

// Shows a customer's emotions in a bubble, one at a time.
class EmotionBubbleVisualizer : public Tracked {
 public:
  explicit EmotionBubbleVisualizer(Ref<SceneObject> root) : _root(std::move(root)) {}

  // `param` is the subtype of goods that the customer didn't find. Only `NoItem` uses it.
  void ShowBubble(BubbleEmotionState state, const std::string& param = {},
                  SceneType sceneType = SceneType::shopScene);
  void HideBubble();
  // Call this after ShowBubble. `callback` is called at the first tap on the bubble.
  void SetClickDelegate(Delegate<> callback) { _clickDelegate = std::move(callback); }

 private:
  void OnBubbleClicked() { std::exchange(_clickDelegate, {})(); }

  Ref<SceneObject> _root;
  Ref<ITappedBubble> _emotionBubble;
  Delegate<> _clickDelegate;
};

}  // namespace customers
