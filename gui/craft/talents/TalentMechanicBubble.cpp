/*
 * Fills a bubble with a title and up to three icons, then plays it as one timed sequence: it fades
 * in while its content is thrown up, hangs, fades out and destroys itself. Init only stores the
 * place and offset that Show reads, so it must come first. A pooled particle effect joins the
 * sequence and goes back to its pool at the end.
 */
#include "gui/craft/talents/TalentMechanicBubble.h"

#include "core/pools/SimplePoolManager.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/SetShown.h"
#include "gui/core/assets/GOUtils.h"

namespace craft_gui {

void TalentMechanicBubble::Init(const std::string& title, const std::string& mainImage,
                                const std::string& contentImage, const std::string& subContentImage,
                                const Vector3& worldPos, int32_t offset) {
  // An empty address hides the image, so a bubble can show fewer than three icons.
  auto show = [](const Ref<Image>& image, const std::string& address) {
    SetShown(image, !address.empty());
    if (!address.empty()) GOUtils::LoadAddressableIcon(image, address);
  };
  _title->SetText(title);
  show(_mainImage, mainImage);
  show(_contentImage, contentImage);
  show(_subContentImage, subContentImage);
  _showWorldPosition = worldPos;
  _offset = offset;
}

void TalentMechanicBubble::Show() {
  const BubbleAnimationOptions& options = _animationOptions;
  // A sequence left from an earlier call would go on animating the same alpha and content.
  _sequence.Kill();
  _canvasGroup->SetAlpha(0);
  transform().SetPosition(_showWorldPosition);
  Vector3 place = transform().localPosition();
  // The offset is in the parent's local units, so it's added after the world position has been
  // converted. z is set to 0 to keep the bubble in its parent's plane.
  transform().SetLocalPosition({place.x, place.y + float(_offset), 0});
  object().SetActive(true);

  auto up = [](float height) { return Vector3(0, height, 0); };
  _sequence = Sequence(this)
                  .Append(TweenAlpha(_canvasGroup, 1, options.fadeOutDuration))
                  .Join(TweenLocalMove(_contentTransform, up(options.throwHeight), options.throwUpDuration)
                            .SetEase(options.curve));
  // Without a particle the bubble plays the same, but with no sparks.
  if (!_pooledParticle) _pooledParticle = SimplePoolManager::Spawn(ParticleName, &object());
  if (_pooledParticle)
    _sequence.Join(TweenScale(_pooledParticle, options.sparksScale, options.sparksScaleDuration)
                       .From(0)
                       .SetEase(options.sparksCurve));
  // The inserted times count from the start of the sequence, not from the hanging phase. With the
  // default options the throw ends at 1.2 s, but fading begins at 1 s and the bubble is removed at
  // 1 + 1.4 = 2.4 s.
  _sequence
      .Append(TweenLocalMove(_contentTransform, up(options.throwHeight + options.hangingHeight),
                             options.hangingDuration))
      .Insert(options.fadeInDelay, TweenAlpha(_canvasGroup, 0, options.fadeInDuration))
      .Insert(options.fadeInDelay + options.fadeInDuration,
              {this, &TalentMechanicBubble::OnAnimationComplete});
}

void TalentMechanicBubble::OnAnimationComplete() {
  // The particle was spawned under this object, so it's returned to its pool before the object is
  // destroyed.
  if (_pooledParticle) _pooledParticle->Release();
  _sequence.Kill();
  object().SetActive(false);
  object().Destroy();
}

}  // namespace craft_gui
