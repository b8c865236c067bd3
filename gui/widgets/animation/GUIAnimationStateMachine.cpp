/*
 * Keeps a set of string values and, on session ticks, compares it with what the states require.
 * SetValue and ClearValue change the set and subscribe UpdateMachine to the tick. UpdateMachine
 * ends the current state or starts the next, and unsubscribes when none fits. Start and End also
 * change values through Apply, which is how one state can lead to another.
 */
#include "gui/widgets/animation/GUIAnimationStateMachine.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "core/loop/IHomeThreadHelper.h"
#include "gui/widgets/animation/AnimationHelper.h"

namespace gui {

void GUIAnimationStateMachine::SetValue(const std::string& value) {
  _values.insert(value);
  Play();
}

void GUIAnimationStateMachine::ClearValue(const std::string& value) {
  _values.erase(value);
  Play();
}

GUIAnimationStateMachine::StateEvents* GUIAnimationStateMachine::GetState(const std::string& stateName) {
  return std::ranges::count(_states, stateName, &GUIAnimationState::stateName) ? &_events[stateName]
                                                                               : nullptr;
}

void GUIAnimationStateMachine::Play() {
  LazyInjection<IHomeThreadHelper>()->OnSessionTick.Add(this, &GUIAnimationStateMachine::UpdateMachine);
}

void GUIAnimationStateMachine::Sleep() {
  LazyInjection<IHomeThreadHelper>()->OnSessionTick.Remove(this, &GUIAnimationStateMachine::UpdateMachine);
}

void GUIAnimationStateMachine::UpdateMachine() {
  if (_current) {
    // The next state is chosen on a later tick, after `setOnEnd` and the listeners have changed
    // the values.
    if (!IsInProgress() || !Fits(*_current)) End();
    return;
  }
  auto next = std::ranges::find_if(_states, [this](const GUIAnimationState& state) { return Fits(state); });
  if (next == _states.end())
    Sleep();
  else
    Start(*next);
}

bool GUIAnimationStateMachine::Fits(const GUIAnimationState& state) const {
  return std::ranges::all_of(state.requirement,
                             [&](const std::string& value) { return _values.contains(value); });
}

bool GUIAnimationStateMachine::IsInProgress() const {
  // Tweens and targets are matched by index. If no target has `wait`, the state ends at the next
  // update.
  for (size_t i = 0; i < _tweens.size(); ++i)
    if (_current->targets[i].wait && _tweens[i].isPlaying()) return true;
  return false;
}

void GUIAnimationStateMachine::Start(const GUIAnimationState& state) {
  _current = &state;
  // An animation that can't be played must still add its empty tween, or the indexes in
  // IsInProgress would shift.
  for (const GUIAnimationState::Target& line : state.targets)
    _tweens
        .emplace_back(AnimationHelper::GetCustomAnimation(line.target, line.animationName, !line.alwaysReset))
        .Play();
  Apply(state.setOnStart);
  _events[state.stateName].onStateStart.Raise();
}

void GUIAnimationStateMachine::End() {
  const GUIAnimationState& state = *std::exchange(_current, nullptr);
  // Also stops the animations without `wait`, which may still be running.
  KillTweens();
  Apply(state.setOnEnd);
  _events[state.stateName].onStateEnd.Raise();
}

void GUIAnimationStateMachine::Apply(const std::vector<GUIAnimationState::StateParam>& params) {
  for (const auto& [value, set] : params)
    if (set)
      SetValue(value);
    else
      ClearValue(value);
}

void GUIAnimationStateMachine::KillTweens() {
  for (Tween& tween : std::exchange(_tweens, {})) tween.Kill();
}

}  // namespace gui
