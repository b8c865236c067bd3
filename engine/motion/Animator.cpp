/*
 * Runs a figure's states and chooses the motion to show. A changed bool becomes a cause in _queue,
 * or enters its state at once if that state interrupts. Once per frame while enabled, Advance
 * moves the time on, changes the state if it may end, and lets Show pass a gesture to the poser.
 * _held lists the bools that are true, the latest last, so that their states and motions can
 * return after a short one. Names are compared by their hashes.
 */
#include "engine/motion/Animator.h"

#include <algorithm>

#include "engine/device/Digests.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"

namespace engine {
namespace {

// How many frames a state lasts at least, unless it is interrupted. The default state may end at once.
constexpr int ShortestStay = 3;
// After these seconds, the animator itself starts a state that code waits for (Animator::IsIn).
constexpr double Patience = 5;
constexpr float Blend = 0.15f;  // seconds from one motion into the next

// In Animator::_queue, a bool's hash means that it has become true, Falling(hash) that it is now false.
int32_t Falling(int32_t name) { return ~name; }

int32_t CauseOf(const AnimatorState& state) {
  std::string_view on = state.on;
  // A state with `on` = "!open" starts when the bool "open" becomes false.
  return on.starts_with('!') ? Falling(Animator::Hash(on.substr(1))) : Animator::Hash(on);
}

}  // namespace

int32_t Animator::Hash(std::string_view name, int32_t beginning) {
  uint32_t hash = beginning ? StableHash(name, uint32_t(beginning)) : StableHash(name);
  // 0 means no name in _current and _awaited, so no name may have this hash.
  return hash ? int32_t(hash) : 1;
}

// ---- parameters

double Animator::Number(int32_t parameter) const {
  auto found = _numbers.find(parameter);
  return found == _numbers.end() ? 0 : found->second;
}

void Animator::SetBool(Name name, bool value) {
  if (GetBool(name) == value) return;
  _numbers[name.hash] = value;
  if (value) {
    // This must come before Queue, which may enter the state at once. StateFor looks into _held to
    // set byBool.
    _held.push_back(name.hash);
    Queue(name.hash);
    return;
  }
  std::erase(_held, name.hash);
  int32_t cause = Falling(name.hash);
  // A bool that becomes true always gets a state, as StateFor makes one up if needed. Becoming
  // false only matters if a state is declared for it.
  if (std::ranges::find(_states, cause, CauseOf) != _states.end()) Queue(cause);
}

void Animator::Queue(int32_t cause) {
  if (auto state = std::ranges::find(_states, cause, CauseOf); state != _states.end() && state->interrupts) {
    // An interrupting state drops all waiting causes. Otherwise they wait in order, each at most
    // once.
    _queue.clear();
    return Enter(StateFor(cause));
  }
  if (std::ranges::find(_queue, cause) == _queue.end()) _queue.push_back(cause);
}

// ---- states

void Animator::Created() {
  if (!_current.name) _current.name = Hash(_default);
  // Figures start at different points of a looping motion, so that a group doesn't breathe in step.
  _beat = float(id() % 97) / 97;
}
void Animator::Enabled() { TheFrameLoop().at(FramePhase::animators).Add(this, &Animator::Advance); }
void Animator::Disabled() { TheFrameLoop().at(FramePhase::animators).Remove(this, &Animator::Advance); }

void Animator::Advance() {
  _time += TheClock().deltaTime();
  ++_frames;
  bool isDefault = _current.name == Hash(_default);
  // A state of 0.01 seconds still lasts until the third Advance, so code that calls IsIn in every
  // frame can notice it.
  bool isSeen = isDefault || _frames >= ShortestStay;
  bool isOver = isSeen && !_current.stays && _time >= _current.seconds;
  // The next state starts with this time, so that a chain of states doesn't fall behind. If a
  // state of 1 second ends at 1.02, the next one begins at 0.02.
  float over = isOver ? _time - _current.seconds : 0;  // seconds since the state's end
  // A waiting cause must let a timed state finish, but a state that stays or was started by a held
  // bool gives way as soon as it has been seen.
  if (!_queue.empty() && (isOver || (isSeen && (_current.stays || _current.byBool)))) {
    int32_t cause = _queue.front();
    _queue.erase(_queue.begin());
    Enter(StateFor(cause), over);
  } else if (isOver) {
    // After a passing state, the state of the latest held bool returns. If that state itself is
    // over, the default follows, so that it doesn't repeat without end.
    bool returns = !_held.empty() && !_current.byBool;
    Enter(returns ? StateFor(_held.back()) : Current{.name = Hash(_default)}, over);
  } else if (_current.stays && IsAwaitedInVain()) {
    TheConsole().Write(ConsoleKind::warning,
                       "The game waits for a state of \"" + object().path() +
                           "\" that nothing starts. The hash of its name: " + std::to_string(_awaited));
    // This makes IsIn true for the waiting code. The state ends by itself after 1 second.
    Enter({_awaited, 1, false, false});
  }
  Show();
}

bool Animator::IsIn(Name state) {
  bool isCurrent = state.hash == _current.name;
  const Clock& clock = TheClock();
  // Asking also keeps the time of waiting, for one state at once. It goes on only if the same
  // state is asked for in each frame: after frame 10, asking in frame 11 continues it, but asking
  // in frame 12 starts it again.
  if (isCurrent || state.hash != _awaited || _askedIn < clock.frame() - 1) {
    _awaited = isCurrent ? 0 : state.hash;
    _awaitedSince = clock.time();
  }
  _askedIn = clock.frame();
  return isCurrent;
}

bool Animator::IsAwaitedInVain() const {
  const Clock& clock = TheClock();
  return _awaited && _askedIn >= clock.frame() - 1 && clock.time() - _awaitedSince > Patience;
}

void Animator::Enter(const Current& next, float time) {
  _current = next;
  _time = time;
  _frames = 0;
}

Animator::Current Animator::StateFor(int32_t cause) const {
  bool byBool = std::ranges::find(_held, cause) != _held.end();
  for (const AnimatorState& state : _states)
    if (CauseOf(state) == cause) return {Hash(state.name), state.seconds, state.stays, byBool, cause};
  // Without a declared state, one is made up. Its name is the cause's hash continued with _suffix,
  // and it lasts as long as its gesture, or 1 second if that loops or is missing.
  const Gesture* gesture = GestureFor(cause);
  return {Hash(_suffix, cause), gesture && !gesture->loops ? gesture->seconds : 1, false, byBool, cause};
}

void Animator::Play(Name name, float normalizedTime) {
  const Gesture* gesture = GestureFor(name.hash);
  Current next{name.hash, gesture ? gesture->seconds : 1, false, false};
  // A declared state's length takes the place of the gesture's. With 2 seconds, a normalizedTime
  // of 0.5 starts at 1 second. The queue isn't cleared, so waiting causes can follow.
  for (const AnimatorState& state : _states)
    if (Hash(state.name) == name.hash) next = {name.hash, state.seconds, state.stays, false};
  Enter(next, normalizedTime * next.seconds);
}

// A state without length counts as finished, which also avoids a division by 0.
float Animator::normalizedTime() const { return _current.seconds > 0 ? _time / _current.seconds : 1; }

// ---- motions

const Gesture* Animator::GestureFor(int32_t clip) const {
  auto other = _overrides.find(clip);
  return Gesture::Find(other == _overrides.end() ? clip : Hash(other->second));
}

void Animator::Show() {
  float speed = 1;
  const Gesture* gesture = nullptr;
  // The gait comes before everything else, then the current state's gesture by name or cause, then
  // the loop of the latest held bool, and last the default.
  if (int32_t gait = Hash(_gait); GetBool(gait)) {
    gesture = GestureFor(gait);
    if (int32_t pace = Hash("_speed", gait); _numbers.contains(pace)) speed = GetFloat(pace);
  }
  if (!gesture && _current.name != Hash(_default)) {
    gesture = GestureFor(_current.name);
    if (!gesture) gesture = GestureFor(_current.cause);
    // A loop whose bool has been switched off isn't shown for the rest of the state.
    if (gesture && gesture->loops && _numbers.contains(_current.cause) && !GetBool(_current.cause))
      gesture = nullptr;
  }
  for (auto held = _held.rbegin(); !gesture && held != _held.rend(); ++held)
    if (const Gesture* lasting = GestureFor(*held); lasting && lasting->loops) gesture = lasting;
  if (!gesture) gesture = GestureFor(Hash(_default));

  // With 0.1 seconds per frame, speed 1.5 and a gesture of 2 seconds, the beat grows by 0.075 and
  // wraps around at 1. All loops share it, so a change of loop doesn't start at the beginning.
  if (gesture) _beat = Repeat(_beat + float(TheClock().deltaTime()) * speed / gesture->seconds, 1);
  _poser.Show(object(), gesture, gesture && gesture->loops ? _beat : normalizedTime(), Blend);
}

float Animator::GetLayerWeight(int layer) const {
  auto found = _layerWeights.find(layer);
  // Unless set, layer 0 has full weight and the others have none.
  return found != _layerWeights.end() ? found->second : layer == 0 ? 1 : 0;
}

void Animator::OverrideClip(const std::string& clip, std::string by) {
  // An empty name removes the replacement, and the clip stands for itself again.
  if (by.empty())
    _overrides.erase(Hash(clip));
  else
    _overrides[Hash(clip)] = std::move(by);
}

std::string Animator::ClipFor(const std::string& clip) const {
  auto found = _overrides.find(Hash(clip));
  return found == _overrides.end() ? clip : found->second;
}

}  // namespace engine
