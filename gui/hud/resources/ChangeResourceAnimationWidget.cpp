/*
 * Fills in the amount and the icon, then plays a single sequence that either fades the widget in
 * place or flies it to a target. The sequence is assembled from named presets and extra tweens,
 * and its end raises onComplete.
 */
#include "gui/hud/resources/ChangeResourceAnimationWidget.h"

#include "engine/motion/Tweens.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/AnimationHelper.h"

namespace gui {

void ChangeResourceAnimationWidget::Init(std::string_view icon, std::string_view iconPath, int64_t count,
                                         float delay, const HideActions& hideAction) {
  // The sign is written separately, so the number is formatted without its own. Zero counts as
  // spending: it gets a minus and the downward animation.
  _text->SetText((count > 0 ? "+ " : "- ") +
                 TextValueFormatter::FormatNumerical(std::abs(count), {.shortValue = true}));
  GOUtils::LoadAddressableIcon(_icon, iconPath, icon);
  RebuildLayout(_animatedRoot);

  auto preset = [this](std::string_view name) {
    return AnimationHelper::GetCustomAnimation(_animatedRoot, name, false);
  };
  bool flies = hideAction.action == HideActions::Action::MoveToGlobalPos;
  Sequence sequence(this);
  sequence.Join(preset(count <= 0 ? "consume_show_move_down"
                       : flies    ? "consume_show_move_half"
                                  : "consume_show_move"));
  // The delay begins when the joined presets have ended, and the flight follows it. Fading out and
  // shrinking to half size start together with the flight.
  if (flies)
    sequence.Join(preset("consume_show_alpha_half"))
        .AppendInterval(delay)
        .Append(TweenMove(_animatedRoot, hideAction.actionValue, hideAction.actionDuration)
                    .SetEase(Ease::inOutQuad))
        .Join(preset("consume_show_alpha_reverse"))
        .Join(TweenScale(_animatedRoot, 0.5f, 0.25f));
  else
    sequence.Join(preset("consume_show_alpha")).PrependInterval(delay);
  // Set for both branches, because the owner relies on onComplete to know when to destroy the
  // widget.
  sequence.OnComplete(this, &ChangeResourceAnimationWidget::Complete);
}

void ChangeResourceAnimationWidget::Complete() {
  onComplete.Raise(*this);
  onComplete.Clear();
}

}  // namespace gui
