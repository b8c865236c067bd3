#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/Math.h"
#include "libs/base/Ref.h"

namespace engine {

class SceneObject;
class Transform;

// The motion that a clip or an animator's state shows: how objects with certain names swing about their
// places. Gestures are defined in the files of assets/motions (docs/figures-and-furniture.md).
struct Gesture {
  MEMBER_ENUM(Channel, uint8_t, x, y, z, pitch, yaw, roll, width, height, depth)
  using Offsets = std::array<float, 9>;  // from the position at rest, by channel
  struct Swing {
    std::string object;
    std::array<std::vector<float>, 9> keys;  // by channel, evenly spread over the time
  };

  // Finds a gesture by its name's hash (Animator::Hash). Null when no file has it.
  static const Gesture* Find(int32_t name);
  // `progress` is 1 when the gesture has played once.
  Offsets At(const Swing& swing, float progress) const;

  float seconds = 1;
  bool loops = false;
  std::vector<Swing> swings;
};

// Moves the objects below an object as gestures say, and blends smoothly from one gesture into the next. Each
// call searches for the names again, because figures change their clothes. Whatever lies below an object with
// its own animator or clip player is left out.
class Poser {
 public:
  // Call it once a frame. If `gesture` is null, the objects return to their positions at rest.
  void Show(SceneObject& root, const Gesture* gesture, float progress, float blendSeconds);

 private:
  // The offsets of all objects with this name.
  struct Limb {
    std::string name;
    Gesture::Offsets now{}, before{};  // `before`: when the gesture began
  };
  struct Rest {
    Ref<Transform> transform;
    Vector3 position, scale;
    Quaternion rotation;
  };
  void Begin(const Gesture* gesture);
  void BendBelow(const SceneObject& object);
  void Bend(Transform& transform, const Gesture::Offsets& by);

  const Gesture* _gesture = nullptr;
  float _blend = 1;
  std::vector<Limb> _limbs;
  std::vector<Rest> _rests;
};

}  // namespace engine
