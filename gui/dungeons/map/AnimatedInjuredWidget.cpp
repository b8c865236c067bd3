/*
 * Plays the injury banner in two steps. Init places the banner and starts the sequence that brings
 * it to the centre; at its end, TextCentered fades the banner out while the cancelled checks play
 * their own animations. After that the widget destroys itself and `_onComplete` is called. The
 * checks, the watcher and the callback are stored as members because the second step needs them
 * later.
 */
#include "gui/dungeons/map/AnimatedInjuredWidget.h"

#include "core/audio/AudioHelper.h"
#include "core/audio/GUISound.h"
#include "engine/audio/SoundGroup.h"
#include "engine/motion/Tween.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/dungeons/map/DungeonCheckView.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/TweenAnimationWatcher.h"

namespace dungeons_gui {

void AnimatedInjuredWidget::Init(const Vector3& fromLocalPosition, const Vector3& centerLocalPosition,
                                 std::vector<Ref<DungeonCheckView>> diedChecks,
                                 const Ref<TweenAnimationWatcher>& watcher, Delegate<> onComplete) {
  _diedChecks = std::move(diedChecks);
  _watcher = watcher;
  _onComplete = std::move(onComplete);
  _text->SetText(Localized(INJURED_LOCALE_KEY));
  // The new text can change the root's width, so the layout must be rebuilt before the width is
  // read below. With a root 300 wide and an icon 60 wide, the banner is shifted by 120.
  RebuildLayout(_root);
  // At first only the banner's icon is visible, exactly over the check.
  _root->transform().SetLocalPosition(fromLocalPosition +
                                      Vector3((_root->width() - _icon->width()) / 2, 0, 0));

  const DungeonRunWalkthrough& how = GUIConstants::settings().dungeonRunWalkthrough;
  TweenAnimationWatcher::Watched(this, _watcher)
      .Append(TweenAlpha(_canvasGroup, 1, 0.15f).From(0))
      .Append(TweenPunchScale(_icon, Vector3::One() * how.injureFullscreenTextPunchDeltaScale,
                              how.injureFullscreenTextPunchTime, 1))
      .Append(TweenLocalMove(_root, centerLocalPosition, 0.5f).SetEase(Ease::inOutQuad))
      .Join(TweenScale(_root, 1.5f, 0.5f).SetEase(Ease::inOutQuad))
      .Join(TweenAlpha(_text, 1, 0.25f).From(0))
      .Append([] { AudioHelper::PlaySound(AudioHelper::SoundGroup::BaseAdventures, GUISound::adv_injury); })
      .Append(TweenPunchScale(_root, Vector3::One() * 0.5f, 0.25f, 1))
      .AppendInterval(0.5f)
      .OnComplete(this, &AnimatedInjuredWidget::TextCentered);
}

void AnimatedInjuredWidget::TextCentered() {
  Sequence leaving =
      TweenAnimationWatcher::Watched(this, _watcher).Append(TweenAlpha(_canvasGroup, 0, 0.25f));
  // Checks that no longer exist by now are skipped. SetDied takes a world position, unlike the
  // local positions given to Init.
  for (const Ref<DungeonCheckView>& check : _diedChecks)
    if (check) leaving.Join(check->SetDied(_icon->transform().position()));
  leaving.OnComplete([this] {
    object().Destroy();
    _onComplete();
  });
}

}  // namespace dungeons_gui
