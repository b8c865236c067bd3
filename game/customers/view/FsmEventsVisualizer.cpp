/*
 * Turns the state machine's events into animations, emotion bubbles and requests to stop, walk or
 * turn. HandleEvent drops repeats and picks a reaction; most reactions are put into the animation
 * queue with callbacks for the start and end of a motion. TickTack drives that queue, so an
 * accepted event may show its effect much later. The view carries out movement and turning through
 * this object's events, while animationReady reports that the states can go on. Callbacks must
 * therefore own copies of what they need from the event's arguments.
 */
#include "game/customers/view/FsmEventsVisualizer.h"

#include "core/container/LazyInjection.h"
#include "engine/motion/Animator.h"
#include "game/customers/services/ICustomersDialogService.h"
#include "game/customers/view/CustomerView.h"
#include "game/customers/walking/ShopFloor.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/pathfinder/PathfinderHelpers.h"
#include "game/shop/items/IMapItemManager.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace customers {
namespace {

using Bubble = BubbleEmotionState;

// The pointer form of any_cast gives null instead of throwing when the arguments are empty or of
// another type. The type must match exactly: a const char* is not found as a std::string.
template <class T>
std::optional<T> Given(const std::any& args) {
  const T* value = std::any_cast<T>(&args);
  return value ? std::optional(*value) : std::nullopt;
}

std::optional<Vector3> PlaceOfCounter() {
  shop::MapItemOnGridPtr counter = LazyInjection<shop::IMapItemManager>()->GetCounter();
  return counter ? std::optional(PlaceOf(*counter)) : std::nullopt;
}

// The animation of a customer who puts on an item that he has bought.
const char* MotionOfPurchase(const std::string& ident) {
  static constexpr std::pair<const char*, const char*> motions[] = {
      {"torso", "buy_body"}, {"gloves", "buy_hands"}, {"helmet", "buy_head"}, {"shoes", "buy_feet"}};
  // The subtype only has to contain the part's name, and the first match in the table wins: one
  // containing "helmet" gives "buy_head". An empty ident, a missing entry or a subtype without a
  // match gives the default motion.
  if (const auto* good = ident.empty() ? nullptr : LazyInjection<IInventoryLibrary>()->GetEntryByName(ident))
    for (const auto& [part, motion] : motions)
      if (good->subtype.find(part) != std::string::npos) return motion;
  return "buy_default";
}

Bubble NoPathTo(ShopItemType type) {
  if (type == ShopItemType::counter || type == ShopItemType::outpost_counter) return Bubble::CounterNoPath;
  return type == ShopItemType::decor ? Bubble::DecorNoPath : Bubble::StandNoPath;
}

}  // namespace

FsmEventsVisualizer::FsmEventsVisualizer(Ref<Animator> animator, Ref<SceneObject> bubbleRoot, Journal journal)
    : _animator(animator),
      _animationQueue(animator),
      _bubbleVisualizer(std::move(bubbleRoot)),
      _journal(std::move(journal)) {}

void FsmEventsVisualizer::HandleEvent(FsmEvent event, const std::any& args) {
  // Compares the event alone and not its arguments, so a second Inspect in a row is dropped even
  // if it names another place. The last event is the last one accepted, whether or not its
  // animation has played yet.
  if (event == _lastEvent)
    return _journal(Format("Can't play event, {0} last event already {1}", event, _lastEvent));
  _lastEvent = event;
  _journal(Format("Play animation {0}", event));

  switch (event) {
    case FsmEvent::Leave:
    case FsmEvent::Walk:
      return Then([this] { Walk(); });
    case FsmEvent::Idle:
      // Stops him at once, and again in the callback, because a walk queued earlier may have set
      // him going in between.
      Stay();
      return Then([this] { Stay(); });

    case FsmEvent::Inspect:
      return React({"inspect", Given<Vector3>(args)});
    case FsmEvent::SelectedUsableItem:
      return React({"item_found"});
    case FsmEvent::NoUsableItemFound:
      return React({"item_not_found",
                    {},
                    Bubble::NoItem,
                    SceneType::shopScene,
                    Given<std::string>(args).value_or("")});
    case FsmEvent::DecorInteraction:
      return React({"decor_interaction", Given<Vector3>(args), Bubble::Decor});
    case FsmEvent::OutpostDecorInteraction:
      return React({"decor_interaction", Given<Vector3>(args), Bubble::Decor, outpostSceneType});
    case FsmEvent::OutpostCounterInteraction:
      return React(
          {"decor_interaction", Given<Vector3>(args), Bubble::OutpostTradeFinished, outpostSceneType});
    case FsmEvent::CounterOccupied:
      // React pauses movement only when its motion starts, so he is stopped here without waiting
      // for the queue.
      Stay();
      return React({"counter_occupied", PlaceOfCounter(), Bubble::CounterOccupied});
    case FsmEvent::PathNotFound:
      // With an item, the customer looks at it and the bubble depends on its type: an unreachable
      // counter gives CounterNoPath. Without one he has nowhere to look, and the bubble for a
      // stand is used.
      if (auto item = Given<MapItemInfo>(args))
        return React({"counter_occupied", item->worldPosition, NoPathTo(item->type), item->sceneType});
      return React({"counter_occupied", {}, Bubble::StandNoPath});

    case FsmEvent::TradeStarted:
      // The turn to the counter happens immediately, while the flags change in the callback.
      if (auto counter = PlaceOfCounter()) onLookAt.Raise(*counter);
      return Then([this] {
        Set("walk", false);
        Set("buy", true);
      });
    case FsmEvent::TradeFinished:
      // Movement stops before the purchase motion gets its turn. A later Walk or Leave event
      // resumes it.
      pauseMovement.Raise();
      return PlayTrade(MotionOfPurchase(Given<std::string>(args).value_or("")));
    case FsmEvent::TradeCanceled:
      return PlayTrade("trade_canceled");

    case FsmEvent::AwaitDialog:
      Stay();
      // The details are copied into the callback, as the arguments may be gone when it runs.
      // Readiness is reported only after he stands and faces his partner.
      return Then([this, info = Given<DialogInfo>(args).value_or(DialogInfo())] {
        Stay();
        LookAt(info);
        Set("dialog", true);
        animationReady.Raise(FsmEvent::AwaitDialog);
      });
    case FsmEvent::Dialog:
      return PlayDialog(Given<DialogInfo>(args).value_or(DialogInfo()));

    case FsmEvent::Like:
      return PlayLike();
    case FsmEvent::LikeCanceled:
      WaitFor("like_canceled")
          .OnStartWait([this] {
            // Hiding also discards the click delegate, so a late tap no longer counts as a like.
            _bubbleVisualizer.HideBubble();
            Set("like", false);
          })
          .OnFinishWait([this] { animationReady.Raise(FsmEvent::LikeCanceled); });
      return;

    case FsmEvent::GamblerPlay:
      return PlayAtArcade("gambler_play", std::any_cast<Vector2>(&args), false);
    case FsmEvent::GamblerArcadeOccupied:
      return PlayAtArcade("arcade_occupied", std::any_cast<Vector2>(&args), true);
    case FsmEvent::GamblerWin:
      return PlayLuck("gambler_win", Bubble::Happy);
    case FsmEvent::GamblerLose:
      return PlayLuck("gambler_lose", Bubble::Sad);
  }
}

void FsmEventsVisualizer::React(Reaction reaction) {
  Set("walk", false);
  scene::AnimatorWaiter& wait = WaitFor(reaction.motion);
  // Tests the bubble before the reaction is moved into the start callback below. For Decor, the
  // whole course is: trigger the motion, stop, look at the place if there is one, show the bubble,
  // and hide it when the motion ends.
  if (reaction.bubble) wait.OnFinishWait([this] { _bubbleVisualizer.HideBubble(); });
  wait.OnStartWait([this, reaction = std::move(reaction)] {
    Trigger(reaction.motion);
    Stay();
    if (reaction.lookAt) onLookAt.Raise(*reaction.lookAt);
    if (reaction.bubble)
      _bubbleVisualizer.ShowBubble(*reaction.bubble, reaction.bubbleParam, reaction.sceneType);
  });
}

void FsmEventsVisualizer::PlayTrade(const char* motion) {
  WaitFor(motion)
      .OnStartWait([this, motion] {
        Trigger(motion);
        // Starts the count that TickTack watches; the end of the motion clears it.
        _awaitTradeTime = 0;
      })
      .OnFinishWait([this] {
        Set("buy", false);
        _awaitTradeTime.reset();
      });
}

// Each of the two customers speaks once and listens once.
void FsmEventsVisualizer::PlayDialog(const DialogInfo& info) {
  for (bool isFirstHalf : {true, false}) {
    // Equal flags mean that he speaks. With isSpeaker true, the halves give speaker, then
    // listener; with false, they give listener, then speaker. Both halves are queued here, one
    // behind the other.
    bool speaks = info.isSpeaker == isFirstHalf;
    const char* motion = speaks ? "dialog_speaker" : "dialog_listener";
    WaitFor(motion)
        .OnStartWait([=, this] {
          if (isFirstHalf) {
            Stay();
            LookAt(info);
          }
          Trigger(motion);
          if (speaks)
            _bubbleVisualizer.ShowBubble(Bubble::Dialog, {}, info.sceneType);
          else
            _bubbleVisualizer.HideBubble();
        })
        .OnFinishWait([this, isFirstHalf] {
          _bubbleVisualizer.HideBubble();
          if (!isFirstHalf) Set("dialog", false);
        });
  }
  // Waits for one more state behind the two halves, so the dialog is reported as ready only after
  // both have been played.
  WaitFor("dialog").OnFinishWait([this] { animationReady.Raise(FsmEvent::Dialog); });
}

void FsmEventsVisualizer::PlayLike() {
  Stay();
  Then([this] {
    Stay();  // stop again: a walk from the queue may have begun
    Set("like", true);
    _bubbleVisualizer.ShowBubble(Bubble::Like);
    _bubbleVisualizer.SetClickDelegate({this, &FsmEventsVisualizer::OnLikeClicked});
  });
}

void FsmEventsVisualizer::OnLikeClicked() {
  if (_lastEvent == FsmEvent::LikeCanceled) return;  // the bubble is already being hidden
  bubbleClicked.Raise();
  // The click is reported at once, but Like becomes ready only when this motion ends, after the
  // flags are reset and the heart is gone.
  WaitFor("like_clicked")
      .OnStartWait([this] {
        Set("like_clicked", true);
        _bubbleVisualizer.ShowBubble(Bubble::Heart);
      })
      .OnFinishWait([this] {
        Set("like", false);
        Set("like_clicked", false);
        _bubbleVisualizer.HideBubble();
        animationReady.Raise(FsmEvent::Like);
      });
}

void FsmEventsVisualizer::PlayAtArcade(const char* motion, const Vector2* cell, bool isOccupied) {
  std::optional<Vector3> place;
  // The cell points into the event's arguments, so it is converted now and the callbacks keep the
  // resulting position. Without a cell he doesn't turn.
  if (cell) place = pathfinder::PathfinderHelpers::GetWorldPosition(Vector2Int::Truncated(*cell), {});
  Set("walk", false);
  WaitFor(motion)
      .OnStartWait([=, this] {
        Set(motion, true);
        if (isOccupied)
          _bubbleVisualizer.ShowBubble(Bubble::ArcadeNoPath);
        else
          Stay();
        if (place) onLookAt.Raise(*place);
      })
      .OnFinishWait([=, this] {
        _bubbleVisualizer.HideBubble();
        Set(motion, false);
      });
}

void FsmEventsVisualizer::PlayLuck(const char* motion, Bubble bubble) {
  WaitFor(motion)
      .OnStartWait([=, this] { Trigger(motion); })
      .OnStateStarted([=, this] { _bubbleVisualizer.ShowBubble(bubble); })
      .OnFinishWait([this] { _bubbleVisualizer.HideBubble(); });
}

// ---- the figure's animations

scene::AnimatorWaiter& FsmEventsVisualizer::WaitFor(const char* motion) {
  // The state waited for is identified by the motion's hash combined with "_state", while the
  // parameter that starts it bears the plain motion name.
  return _animationQueue.Wait(Animator::Hash("_state", Animator::Hash(motion)));
}

void FsmEventsVisualizer::Stay() {
  pauseMovement.Raise();
  Set("walk", false);
}

// Counterpart of Stay: movement and the walking animation are switched together, so the figure
// neither slides nor walks on the spot.
void FsmEventsVisualizer::Walk() {
  continueMovement.Raise();
  Set("walk", true);
}

void FsmEventsVisualizer::LookAt(const DialogInfo& info) {
  if (info.dialogCustomer) onLookAt.Raise(info.dialogCustomer->position());
}

void FsmEventsVisualizer::Set(const char* parameter, bool value) {
  // The animator is empty after Clear, and late callbacks then do nothing here.
  if (_animator) _animator->SetBool(parameter, value);
}

void FsmEventsVisualizer::Trigger(const char* parameter) {
  if (_animator) _animator->SetTrigger(parameter);
}

void FsmEventsVisualizer::SetWalkSpeedMultiplier(float multiplier) {
  if (_animator) _animator->SetFloat("walk_speed", multiplier);
}

void FsmEventsVisualizer::CheckBuyState() { Set("buy", true); }

void FsmEventsVisualizer::TickTack() {
  // While the scene is hidden, the animator doesn't run, so the queue of animations must stop, too.
  if (_animator && !_animator->isWorking()) return;
  _animationQueue.TickTack();
  // An empty value means that no trade motion is running. Otherwise the frame's time is added, and
  // once the sum exceeds TradeMaxTime, the "buy" flag is set again and the count ends, so this
  // happens once per motion.
  if (!_awaitTradeTime || (*_awaitTradeTime += TheClock().deltaTime()) <= TradeMaxTime) return;
  CustomLog::LogError("Trade animation fix");
  CheckBuyState();
  _awaitTradeTime.reset();
}

// The animator and the movement listeners go first, so nothing that happens while the queue and
// the bubble are cleared can move or animate a figure that is being destroyed.
void FsmEventsVisualizer::Clear() {
  _animator = {};
  pauseMovement.Clear();
  continueMovement.Clear();
  onLookAt.Clear();
  _animationQueue.Clear();
  _bubbleVisualizer.HideBubble();
}

}  // namespace customers
