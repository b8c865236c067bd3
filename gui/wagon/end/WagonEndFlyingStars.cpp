/*
 * Animates the earned stars between the header and the rewards. Stars are first added from left to
 * right, which records their home places; Assign then sends the rightmost ones to a reward's
 * anchors, and Return brings them back to the first free places. The stars still in the header
 * always hold the indexes from 0 to _lastIndexInHeader, once each, and both directions depend on
 * this.
 */
#include "gui/wagon/end/WagonEndFlyingStars.h"

#include <algorithm>

#include "engine/motion/Ease.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Image.h"
#include "gui/wagon/end/WagonEndWidgets.h"

namespace wagon_gui {
namespace {

// Turns a z angle above 180 into its negative equal, for example 350 into -10, so that a tween to
// 360 makes a full turn and not just the last 10 degrees.
Vector3 AnglesOf(const Transform& star) {
  Vector3 angles = star.localEuler();
  if (angles.z > 180) angles.z -= 360;
  return angles;
}

}  // namespace

void WagonEndFlyingStars::AddAnimatedStar(const StarWagonEndWindowWidget& star,
                                          const Ref<SceneObject>& parent) {
  // The parent changes first, because the place recorded below is relative to it.
  star.starImage->object().SetParent(parent);
  Transform& image = star.starImage->transform();
  _startPositions.push_back({image.localPosition(), AnglesOf(image), image.localScale()});
  // The new index equals the position of the entry just added to _startPositions.
  _animatedStar.push_back({.transform = &image, .indexInHeader = ++_lastIndexInHeader});
}

void WagonEndFlyingStars::Assign(const WagonEndRewardItemViewModel& lot) {
  // Stops early if the header runs out of stars. With three stars, a price of 2 takes indexes 2
  // and 1 and leaves _lastIndexInHeader at 0.
  for (size_t k = 0; k < lot.starAnchors.size() && _lastIndexInHeader >= 0; ++k) {
    AnimatedStarViewModel& star =
        *std::ranges::find(_animatedStar, _lastIndexInHeader--, &AnimatedStarViewModel::indexInHeader);
    star.indexInHeader = -1;
    // Return finds the star by this address, so the lot must not move in memory while it holds
    // stars.
    star.item = &lot;

    // The stars fly along curves, alternately to the left and to the right.
    Vector3 from = star.transform->position(), to = lot.starAnchors[k]->position(), way = to - from;
    Vector3 swing =
        star.transform->VectorToWorld(Vector3::Right() * (k % 2 ? -1.0f : 1.0f) * _settings.offsetAmplitude);
    float seconds = _settings.duration;
    // The star may still be flying back. The new path starts from wherever it is now.
    star.animationTween.Kill();
    star.animationTween =
        Sequence(star.transform.get())
            .Append(TweenPath(star.transform,
                              {from + way * 0.25f + swing, from + way * 0.75f - swing * 0.5f, to}, seconds,
                              PathType::curved))
            .Join(TweenScale(star.transform, 0.2f, seconds))
            .Join(TweenLocalAngles(star.transform, {0, 0, float(_settings.rotation)}, seconds)
                      .From(AnglesOf(*star.transform))
                      .SetEase(Ease::linear));
  }
}

void WagonEndFlyingStars::Return(const WagonEndRewardItemViewModel& lot) {
  for (AnimatedStarViewModel& star : _animatedStar) {
    if (star.item != &lot) continue;
    star.item = nullptr;
    // A star gets the first free place, not necessarily its old one: if the stars from places 2
    // and 1 went to different rewards and the first of them returns, it lands in place 1.
    star.indexInHeader = ++_lastIndexInHeader;
    const PositionAndRotation& home = _startPositions[star.indexInHeader];
    float seconds = _settings.duration;
    star.animationTween.Kill();
    // Turns the star backwards. With a rotation of 360, a home angle of -10 becomes -370, which
    // looks the same; a setting that isn't a whole number of turns would leave the star tilted.
    star.animationTween =
        Sequence(star.transform.get())
            .Append(TweenLocalMove(star.transform, home.position, seconds))
            .Join(TweenScale(star.transform, home.scale, seconds))
            .Join(TweenLocalAngles(star.transform, home.rotation - Vector3(0, 0, float(_settings.rotation)),
                                   seconds));
  }
}

}  // namespace wagon_gui
