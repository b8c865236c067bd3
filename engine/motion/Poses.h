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

// A motion that an Animator or a ClipPlayer can show, such as waving a hand. It moves objects away from their
// positions at rest and back. The files in assets/motions define gestures (docs/figures-and-furniture.md).
struct Gesture {
  MEMBER_ENUM(Channel, uint8_t, x, y, z, pitch, yaw, roll, width, height, depth)
  // How far an object is from its position, rotation and size at rest: one number for each Channel.
  using Offsets = std::array<float, 9>;
  struct Swing {
    std::string object;
    // For each Channel, the offsets at equal intervals.
    std::array<std::vector<float>, 9> keys;
  };

  // Finds a gesture by its name's hash (Animator::Hash). Null if no file defines this gesture.
  static const Gesture* Find(int32_t name);
  // The offsets of the swing's object at this point of the gesture: 0 is its start, 1 its end.
  Offsets At(const Swing& swing, float progress) const;

  float seconds = 1;
  bool loops = false;
  std::vector<Swing> swings;
};

// Shows gestures on the objects below a root object, and makes smooth transitions between them. Leaves out
// the objects below another Animator or ClipPlayer, which moves them itself.
class Poser {
 public:
  // Call this once a frame. `progress` is that of Gesture::At. If `gesture` is null, the objects return to
  // their positions at rest.
  void Show(SceneObject& root, const Gesture* gesture, float progress, float blendSeconds);

 private:
  // The offsets of all objects with this name.
  struct Limb {
    std::string name;
    Gesture::Offsets now{}, before{};  // `before`: when the current gesture began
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
