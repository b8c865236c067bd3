/*
 * Reads gestures from the "motions" entries and bends scene objects accordingly. Gestures parses
 * the entries and stores them by the hash of their names. Poser::Show takes the goal of each limb
 * from the curves, blends towards it from the offsets held when the gesture began, and applies the
 * result by name to objects below the root. Offsets are added to a remembered pose at rest, not to
 * the current pose, so they don't pile up from frame to frame.
 */
#include "engine/motion/Poses.h"

#include <algorithm>
#include <unordered_map>

#include "engine/assets/NamedEntries.h"
#include "engine/motion/Animator.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/base/Json.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

// Reads the offsets for one channel of an object, such as "armL.pitch": [30, -30].
void ReadSwing(Gesture& gesture, const std::string& key, JsonReader& in) {
  // Splits at the last dot, so an object's name may contain dots: "arm.L.pitch" is the pitch of
  // "arm.L". Without a dot, `what` is empty and the key is rejected.
  size_t dot = key.rfind('.');
  std::string object = key.substr(0, dot), what = dot == key.npos ? "" : key.substr(dot + 1);
  using enum Gesture::Channel;
  std::vector<Gesture::Channel> channels{width, height, depth};
  if (what != "size") {
    const auto& all = EnumValues<Gesture::Channel>();
    auto found = std::ranges::find(all, what, NameOf<Gesture::Channel>);
    if (found == all.end())
      in.Fail(
          "only seconds, loops, like, and NAME.x, .y, .z, .pitch, .yaw, .roll, .width, .height, .depth, "
          ".size");
    channels = {*found};
  }
  auto keys =
      in.Peek() == JsonKind::array ? ReadJson<std::vector<float>>(in) : std::vector{ReadJson<float>(in)};
  auto swing = std::ranges::find(gesture.swings, object, &Gesture::Swing::object);
  if (swing == gesture.swings.end()) swing = gesture.swings.insert(swing, {object, {}});
  for (Gesture::Channel channel : channels) swing->keys[size_t(channel)] = keys;
}

struct Gestures {
  Gestures() {
    for (const auto& named : table.all()) {
      const NamedEntries::Entry& entry = named.second;
      NamedEntries::Read(entry, [&](JsonReader& in) { all[Animator::Hash(entry.name)] = Read(in, 0); });
    }
    for (const std::string& clash : table.clashes()) TheConsole().Write(ConsoleKind::error, clash);
  }

  // A text instead of a JSON object is the name of another gesture, which is copied.
  Gesture Read(JsonReader& in, int depth) const {
    if (in.Peek() == JsonKind::text) {
      const NamedEntries::Entry* other = table.Find(in.ReadText());
      if (!other || depth > 8) in.Fail(other ? "this motion is based on itself" : "there is no such motion");
      JsonReader text = other->text;
      return Read(text, depth + 1);
    }
    Gesture gesture;
    std::string_view key;
    for (in.BeginObject(); in.NextKey(key);) {
      // This replaces the whole gesture, so "like" has to come before the entries that change the
      // copy.
      if (key == "like")
        gesture = Read(in, depth);
      else if (key == "seconds")
        gesture.seconds = std::max(ReadJson<float>(in), 0.01f);
      else if (key == "loops")
        gesture.loops = in.ReadBool();
      else
        ReadSwing(gesture, std::string(key), in);
    }
    return gesture;
  }

  NamedEntries table{"motions"};
  std::unordered_map<int32_t, Gesture> all;
};

// The value at `progress` (0 to 1) on a smooth curve through the keys, which never overshoots them.
float ValueAt(const std::vector<float>& keys, float progress, bool loops) {
  auto count = int(keys.size());
  if (count < 2) return count ? keys[0] : 0;
  // A loop has one more interval, from the last key back to the first. With three keys, progress
  // 0.5 gives 1.5 in a loop, halfway between the second and third key, but otherwise 1, exactly on
  // the second.
  float way = loops ? Repeat(progress, 1) * float(count) : Clamp01(progress) * float(count - 1);
  int at = int(way);
  auto key = [&](int i) { return keys[size_t(loops ? (i + count) % count : std::clamp(i, 0, count - 1))]; };
  // The harmonic mean of the differences on both sides: 10 and 30 give 15. Where the direction
  // changes or one side is flat, the slope is 0, so a key at a peak remains the highest point.
  auto slope = [&](int i) {
    float in = key(i) - key(i - 1), out = key(i + 1) - key(i);
    return in * out > 0 ? 2 * in * out / (in + out) : 0;
  };
  float t = way - float(at), rest = 1 - t;
  return Lerp(key(at), key(at + 1), t * t * (3 - 2 * t)) + t * rest * (slope(at) * rest - slope(at + 1) * t);
}

}  // namespace

const Gesture* Gesture::Find(int32_t name) {
  const auto& all = ResettableSingleton<Gestures>().all;
  auto found = all.find(name);
  return found == all.end() ? nullptr : &found->second;
}

Gesture::Offsets Gesture::At(const Swing& swing, float progress) const {
  Offsets offsets;
  for (size_t i = 0; i < offsets.size(); ++i) offsets[i] = ValueAt(swing.keys[i], progress, loops);
  return offsets;
}

// ---- Poser

void Poser::Show(SceneObject& root, const Gesture* gesture, float progress, float blendSeconds) {
  if (gesture != _gesture) Begin(gesture);
  if (_limbs.empty()) return;
  // The blend grows linearly: with frames of 0.05 seconds and a blend of 0.2 seconds, each call
  // adds 0.25, and the fourth completes it.
  _blend = blendSeconds > 0 ? std::min(_blend + float(TheClock().deltaTime()) / blendSeconds, 1.0f) : 1;

  // `_limbs` begins with the limbs that the gesture moves, in the order of `swings`.
  size_t swinging = gesture ? gesture->swings.size() : 0;
  for (size_t i = 0; i < _limbs.size(); ++i) {
    Gesture::Offsets goal = i < swinging ? gesture->At(gesture->swings[i], progress) : Gesture::Offsets{};
    for (size_t k = 0; k < goal.size(); ++k) _limbs[i].now[k] = Lerp(_limbs[i].before[k], goal[k], _blend);
  }
  std::erase_if(_rests, [](const Rest& rest) { return !rest.transform; });
  BendBelow(root);
  // This must follow BendBelow, which puts these limbs at rest a last time. Once no limbs are
  // left, Show returns early and no longer touches the objects.
  if (_blend == 1) _limbs.resize(swinging);  // the other limbs are back at rest
}

// Starts from the offsets shown now, even in the middle of a transition, so nothing jumps. Limbs
// that only the old gesture moved go to the end of the list, where Show leads them back to zero.
void Poser::Begin(const Gesture* gesture) {
  std::vector<Limb> limbs;
  if (gesture)
    for (const Gesture::Swing& swing : gesture->swings) limbs.push_back({swing.object});
  for (const Limb& old : _limbs) {
    auto limb = std::ranges::find(limbs, old.name, &Limb::name);
    if (limb == limbs.end()) limb = limbs.insert(limb, old);
    limb->before = old.now;
  }
  _limbs = std::move(limbs);
  _gesture = gesture;
  _blend = 0;
}

void Poser::BendBelow(const SceneObject& object) {
  for (SceneObject* child : object.childList()) {
    for (const Limb& limb : _limbs)
      if (limb.name == child->name()) Bend(child->transform(), limb.now);
    // A child with its own Animator or ClipPlayer is still bent itself; just the objects below it
    // are left out.
    if (child->childCount() > 0 && !child->Get<Animator>() && !child->Get<ClipPlayer>()) BendBelow(*child);
  }
}

void Poser::Bend(Transform& transform, const Gesture::Offsets& by) {
  auto rest = std::ranges::find(_rests, &transform, [](const Rest& known) { return known.transform.get(); });
  if (rest == _rests.end())
    rest = _rests.insert(
        rest, {&transform, transform.localPosition(), transform.localScale(), transform.localRotation()});
  transform.SetLocalPosition(rest->position + Vector3(by[0], by[1], by[2]));
  transform.SetLocalRotation(Quaternion::FromEuler(by[3], by[4], by[5]) * rest->rotation);
  transform.SetLocalScale(rest->scale * Vector3(1 + by[6], 1 + by[7], 1 + by[8]));
}

}  // namespace engine
