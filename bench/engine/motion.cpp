// Measures a frame with 2,000 running tweens.
#include <cstdio>
#include <vector>

#include "bench/Timing.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"

using namespace engine;

int main() {
  constexpr int count = 2000, frames = 1000;
  // Each object gets four tweens, so 500 objects make 2,000. All are endless: the measurement
  // spans about 18 simulated seconds, and the shortest tween lasts 0.7.
  for (int i = 0; i < count / 4; ++i) {
    Ref<SceneObject> object = SceneObject::Create("thing");
    TweenLocalMove(object, {1, 2, 3}, 1).SetLoops(Endless, LoopType::yoyo);
    TweenScale(object, 2, 0.7f).SetEase(Ease::outBack).SetLoops(Endless);
    TweenLocalRotate(object, {0, 90, 0}, 2).SetLoops(Endless);
    Transform* transform = &object->transform();
    // Reads the place anew each time and replaces only `z`, as another tween moves the same
    // object.
    TweenValue(transform, 0.0f, 5.0f, 1, [transform](float z) {
      Vector3 place = transform->localPosition();
      transform->SetLocalPosition({place.x, place.y, z});
    }).SetLoops(Endless);
  }
  // Runs 100 frames first, so that starting the tweens isn't measured.
  TheFrameLoop().Step(1.0 / 60, 100);
  Stopwatch watch;
  TheFrameLoop().Step(1.0 / 60, frames);
  const double taken = watch.milliseconds();
  std::printf("A frame with %d running tweens: %.3f ms\n", count, taken / frames);
}
