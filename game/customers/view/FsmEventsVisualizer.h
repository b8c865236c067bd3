#pragma once

#include <any>
#include <optional>

#include "engine/Math.h"
#include "game/customers/view/EmotionBubbleVisualizer.h"
#include "game/data/shop/ShopEnums.h"
#include "game/fsm/FsmEvent.h"
#include "game/scene/characters/AnimatorWaiterQueue.h"

namespace customers {

struct DialogInfo;

// A piece of furniture that a customer can't get to.
struct MapItemInfo {
  ShopItemType type = ShopItemType::showcase;
  Vector3 worldPosition;
  SceneType sceneType = SceneType::shopScene;
};

// Shows the events of a customer's state machine with animations, turns and bubbles, one event after the
// other. The state machine doesn't wait for the animations, but the customer stands still until they are
// over. If the same event comes twice in a row, the second one is ignored.
//
// The arguments of the events:
//   NoUsableItemFound                        std::string, the subtype that the customer didn't find
//   TradeFinished                            std::string, the item that he has bought, or empty
//   Inspect, …DecorInteraction, Outpost…     Vector3, the point at which he looks
//   AwaitDialog, Dialog                      DialogInfo
//   GamblerPlay, GamblerArcadeOccupied       Vector2, the arcade's cell, or nothing
//   PathNotFound                             MapItemInfo, or nothing
class FsmEventsVisualizer : public Tracked {
 public:
  using FsmEvent = fsm::FsmEvent;
  using Journal = Delegate<const std::string&>;
  static constexpr float TradeMaxTime = 4;

  FsmEventsVisualizer(Ref<Animator> animator, Ref<SceneObject> bubbleRoot, Journal journal = {});

  Event<> pauseMovement, continueMovement;
  Event<const Vector3&> onLookAt;
  Event<FsmEvent> animationReady;  // only for AwaitDialog, Dialog, Like and LikeCanceled
  Event<> bubbleClicked;           // a tap on the bubble of a customer who liked the shop
  // The scene of the customer's outpost, where his bubbles are shown.
  SceneType outpostSceneType = SceneType::outpost_1;

  void HandleEvent(FsmEvent event, const std::any& args = {});
  void TickTack();
  void SetWalkSpeedMultiplier(float multiplier);
  void CheckBuyState();
  scene::AnimatorWaiterQueue& animatorWaiterQueue() { return _animationQueue; }
  // Stops all animations and bubbles. Nothing is played after that.
  void Clear();

 private:
  // An animation for which the customer stops walking.
  struct Reaction {
    const char* motion;
    std::optional<Vector3> lookAt;
    std::optional<BubbleEmotionState> bubble;
    SceneType sceneType = SceneType::shopScene;
    std::string bubbleParam;
  };

  void React(Reaction reaction);
  void PlayTrade(const char* motion);
  void PlayDialog(const DialogInfo& info);
  void PlayLike();
  void OnLikeClicked();
  void PlayLuck(const char* motion, BubbleEmotionState bubble);
  void PlayAtArcade(const char* motion, const Vector2* cell, bool isOccupied);

  // These functions add an entry to the queue of animations. `WaitFor` waits until the animation `motion` has
  // begun and ended. `Then` runs an action.
  scene::AnimatorWaiter& WaitFor(const char* motion);
  template <class Action>
  void Then(Action action) {
    _animationQueue.EmptyWait().OnStartWait(std::move(action));
  }
  void Stay();
  void Walk();
  void LookAt(const DialogInfo& info);
  void Set(const char* parameter, bool value);
  void Trigger(const char* parameter);

  Ref<Animator> _animator;
  scene::AnimatorWaiterQueue _animationQueue;
  EmotionBubbleVisualizer _bubbleVisualizer;
  Journal _journal;
  FsmEvent _lastEvent = FsmEvent::SelectedUsableItem;
  std::optional<float> _awaitTradeTime;  // seconds since the trade's animation began
};

}  // namespace customers
