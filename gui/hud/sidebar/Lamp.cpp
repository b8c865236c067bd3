/*
 * Builds an endless fade in and out for a lamp image.
 */
#include "gui/hud/sidebar/Lamp.h"

#include "engine/motion/Ease.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"

namespace gui {

Sequence BlinkLamp(const Tracked* owner, const Ref<Image>& lamp) {
  // Each direction takes half the period: a period of 1 s gives 0.5 s up and 0.5 s down. Each loop
  // starts and ends at alpha 0, so the repeat shows no jump.
  const float half =
      GUIConstants::settings().towerDefenceWidgetSettings.lampAnimationSettings.blinkPeriod / 2;
  lamp->object().SetActive(true);
  lamp->SetAlpha(0);
  return Sequence(owner)
      .Append(TweenAlpha(lamp, 1, half).SetEase(Ease::inQuad))
      .Append(TweenAlpha(lamp, 0, half).SetEase(Ease::outQuad))
      .SetLoops(Endless);
}

}  // namespace gui
