#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/UIElement.h"
#include "gui/widgets/feedback/ScreenAnimationsPresenter.h"

namespace core {
class PoolObject;
}
namespace engine {
class CanvasGroup;
class Image;
class Text;
}  // namespace engine

namespace craft_gui {

struct BubbleAnimationOptions {
  float throwHeight = 130, throwUpDuration = 1.2f, hangingHeight = 0, hangingDuration = 1;
  // The names are the wrong way round: the bubble appears during fadeOutDuration, begins to vanish after
  // fadeInDelay, and is gone fadeInDuration later.
  float fadeOutDuration = 0.5f;
  float fadeInDelay = 1, fadeInDuration = 1.4f;
  float sparksScale = 12.5f, sparksScaleDuration = 0.3f;
  Easing curve, sparksCurve;
  FIELDS(throwHeight, throwUpDuration, hangingHeight, hangingDuration, fadeOutDuration, fadeInDelay,
         fadeInDuration, sparksScale, sparksScaleDuration, curve, sparksCurve)
};

// Tells the player that a talent has had an effect: the talent's icons fly up and fade. Then the bubble
// destroys itself.
class TalentMechanicBubble final : public UIElement, public ITalentMechanicBubble {
 public:
  static constexpr const char* ParticleName = "UI_TalentMechanicEffect";

  void Init(const std::string& title, const std::string& mainImage, const std::string& contentImage,
            const std::string& subContentImage, const Vector3& worldPos, int32_t offset) override;
  void Show() override;

 private:
  void OnAnimationComplete();

  AUTHORED(Text, _title);
  AUTHORED(Image, _mainImage);
  AUTHORED(Image, _contentImage);
  AUTHORED(Image, _subContentImage);
  AUTHORED(RectTransform, _contentTransform);
  AUTHORED(CanvasGroup, _canvasGroup);
  SETTING(BubbleAnimationOptions, _animationOptions);

  Sequence _sequence;
  Vector3 _showWorldPosition;
  int32_t _offset = 0;
  Ref<PoolObject> _pooledParticle;
};

}  // namespace craft_gui
