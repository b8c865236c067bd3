/*
 * Animates the rewards that come out of a loot box. A BoosterRewardItem goes from the screen to
 * the table through SetFixedOnScreen, SetGoToTable and SetFixedOnTable, and its _state makes it
 * ignore steps that are repeated or come too late. SpecialBoosterRewardView presents one reward in
 * full screen: after Init, Show plays a flash, SetFixedOnScreen reveals the reward and finally
 * accepts a click, and SetGoToTable turns it into a small card that can fly away. Both hold pooled
 * effects in members and release them when the next stage no longer needs them.
 */
#include "gui/rewards/lootboxes/BoosterRewardItems.h"

#include "core/audio/AudioHelper.h"
#include "core/container/LazyInjection.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/controls/Controls.h"
#include "gui/common/rewards/RewardHaloHelper.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/core/canvas/IUISafeAreaManager.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace rewards_gui {
namespace {

constexpr float Beat = 0.25f;  // seconds; the duration of most animations below

}  // namespace

void BoosterRewardItem::Init(const Reward& reward, bool isPremium, bool looseState) {
  Init(reward, looseState);
  _premiumEffect->SetActive(isPremium);
  if (isPremium) _recolorBack->SetColor(_premiumColor);
}

void BoosterRewardItem::Init(const Reward& reward, bool looseState) {
  ShellGameRewardCarouselItem::Init(reward, looseState);
  _pooledParticle = SpawnEffect(RewardHaloHelper::GetEffectName(reward), _shiningContainer);
  _previewCountText->SetText(TextValueFormatter::FormatNumerical(reward.count));
  // The count and the table preview start invisible. SetFixedOnScreen() fades in the count, and
  // SetFixedOnTable() shows the preview.
  _previewCountText->SetAlpha(0);
  _tablePreviewCanvasGroup->SetAlpha(0);
}

Tween BoosterRewardItem::Punch(InSpace thing) const {
  return TweenPunchScale(thing, _punchScale, Beat, 1, 1);
}

void BoosterRewardItem::SetFixedOnScreen(bool skip) {
  // Skipping jumps to the final look of the count, with no sound and no change of state. Alpha and
  // scale are set by hand because a killed animation leaves them wherever they were.
  if (skip) {
    _postFixedOnScreenAnimation.Kill();
    _previewCountText->SetAlpha(1);
    _previewCountText->transform().SetLocalScale(Vector3::One());
    return;
  }
  if (_state != State::Spawned) return;
  _state = State::FixedOnScreen;
  AudioHelper::PlayGUISound(GUISound::lootbox_reward);
  _postFixedOnScreenAnimation = Sequence(this)
                                    .Append(Punch(this))
                                    .Join(TweenAlpha(_previewCountText, 1, Beat))
                                    .Join(Punch(_previewCountText));
}

void BoosterRewardItem::SetGoToTable() {
  if (_state >= State::GoingToTable) return;
  _state = State::GoingToTable;
  _previewCountText->SetAlpha(0);
  TweenScale(_shiningContainer, 0, Beat);
  // The glow is released when the animations end, so it shrinks out of sight instead of vanishing
  // at once.
  TweenScale(_previewPunchContainer, 1, Beat).OnComplete(this, [this] {
    AudioHelper::PlayGUISound(GUISound::click_carousel);
    ReleaseEffect(_pooledParticle);
  });
}

void BoosterRewardItem::SetFixedOnTable() {
  // Runs before the state check, so the effects go even if the card is already on the table. It
  // also removes a preview glow that is still shrinking.
  ReleaseEffects();
  if (_state >= State::InTable) return;
  _state = State::InTable;
  _tablePreviewCanvasGroup->SetAlpha(1);
  Punch(this);
  _fixEffect = SpawnEffect("UI_Booster_Reward_Fixed", &object());
  if (_fixEffect) _fixEffect->transform().SetLocalScale(fixEffectScale);
  // The effect that marks the landing stays for 3 seconds and then returns to the pool.
  Sequence(this).AppendInterval(3).Append({this, &BoosterRewardItem::ReleaseEffects});
}

void BoosterRewardItem::ReleaseEffects() {
  ReleaseEffect(_pooledParticle);
  ReleaseEffect(_fixEffect);
}

// ---- SpecialBoosterRewardView

void SpecialBoosterRewardView::OnCreated() {
  _claimButton->AddClickListener(this, &SpecialBoosterRewardView::OnCloseClick);
  _closeButton->onClick.Add(this, &SpecialBoosterRewardView::OnCloseClick);
  _tooltipButton->onClick.Add(
      this, [this] { TooltipLibrary::ShowRewardTooltip(&_tooltipButton->object(), _reward); });
  if (LazyInjection<IUISafeAreaManager> safeArea; safeArea) {
    safeArea->IndentChange.Add(this, &SpecialBoosterRewardView::ChangeScreen);
    // The event reports later changes, so the current indent is applied here once.
    ChangeScreen(safeArea->Indent());
  }
}

void SpecialBoosterRewardView::ChangeScreen(int indent) {
  // An indent of 40 gives a size change of -40 and a shift of -20. With a centred pivot, the shift
  // of half the lost height keeps the lower edge in place and moves the upper edge down by 40.
  background->SetSizeDelta({0, float(-indent)});
  background->SetAnchoredPosition({0, float(-indent) / 2});
}

// Must run before the other stages, which use the reward and call both preview callbacks without
// checking them. `show3dPreview` returns whether a model is shown.
void SpecialBoosterRewardView::Init(const Reward& reward, std::function<bool()> show3dPreview,
                                    Delegate<> hide3dPreview, float claimButtonShowDelay) {
  _reward = reward;
  _show3dPreview = std::move(show3dPreview);
  _hide3dPreview = std::move(hide3dPreview);
  _claimButtonShowDelay = claimButtonShowDelay;
}

// The glow starts at `fromPosition`, grows there, then spreads over the screen while it moves to
// the centre of its parent. The sequence is returned so that the caller can add further steps.
Sequence SpecialBoosterRewardView::Show(const Vector3& fromPosition) {
  _glowEffectContainer->transform().SetPosition(fromPosition);
  _specialRewardEffect = SpawnEffect("UI_Large_Glow_booster", &_glowEffectContainer->object());
  Sequence flash(this);
  flash.Append(TweenAlpha(_glowEffectContainer, 1, onScreenGlowShowTime));
  if (_specialRewardEffect)
    flash.Join(TweenScale(_specialRewardEffect, onScreenGlowScale, onScreenGlowShowTime)
                   .From(Vector3::One() * 0.25f));
  return flash.Append(TweenScale(_glowEffectContainer, onFullScreenGlowScale, 0.2f))
      .Join(TweenLocalMove(_glowEffectContainer, Vector3(), 0.1f))
      .Append([this] {
        // The colour is set before the image is shown, so it doesn't appear for a moment in its
        // previous colour.
        fullScreenBack->SetColor(fullScreenColorFrom);
        SetShown(fullScreenBack, true);
      })
      .Append(TweenColor(fullScreenBack, fullScreenColorTo, fullScreenFlashTime).SetEase(Ease::flash))
      .Join(TweenAlpha(_glowEffectContainer, 0, glowFadeTime))
      .AppendInterval(Beat);
}

void SpecialBoosterRewardView::SetFixedOnScreen(bool) {
  // The flash effect must go back before the member takes the next effect, or its reference would
  // be lost without a release.
  ReleaseEffect(_specialRewardEffect);
  _showsModel = _show3dPreview();
  // The flat picture stands in when there is no 3D model.
  SetShown(_cardIcon, !_showsModel);
  if (!_showsModel) GUIConstants::LoadRewardSprite(_cardIcon, _reward.type, _reward.item);
  SetShown(_descriptionContainer, true);
  _specialRewardEffect = SpawnEffect("UI_Large_Glow_common", &_descriptionContainer->object());
  if (_specialRewardEffect) _specialRewardEffect->transform().SetLocalScale(onScreenEffectScale);
  _itemName->SetText(Localized(LocalizationUtils::GetRewardNameKey(_reward)));
  _itemType->SetText(Localized(LocalizationUtils::GetRewardTypeKey(_reward)));
  _title->SetText(Localized("gui/window/booster_open/special_reward_title"));

  // Clicks count only after the last step. With a delay of 1 second, the claim button appears
  // after 0.25 + 1 = 1.25 seconds and works after 1.5.
  Sequence(this)
      .Append(TweenAlpha(_descriptionContainer, 1, Beat).From(0).SetEase(Ease::flash))
      .Join(TweenPunchScale(_descriptionContainer, previewScalePunch, Beat))
      .AppendInterval(_claimButtonShowDelay)
      .Append([this] { SetShown(_claimButton, true); })
      .Append(TweenPunchScale(_claimButton, Vector3::One() * 0.25f, Beat, 1, 1))
      .Append([this] { _processClicks = true; });
}

void SpecialBoosterRewardView::OnCloseClick() {
  // The flag is cleared by the first accepted click, so onClose is raised once even if the player
  // taps both buttons.
  if (std::exchange(_processClicks, false)) onClose.Raise();
}

void SpecialBoosterRewardView::SetGoToTable() {
  _hide3dPreview();
  if (_specialRewardEffect) {
    // The glow's position is read before anything moves. The view and the fly container jump
    // there, and the glow changes its parent so that it flies with the card. This also takes it
    // out of the description container, which ClearFullscreenComponents() destroys.
    Vector3 middle = _specialRewardEffect->transform().position();
    transform().SetPosition(middle);
    flyContainer->transform().SetPosition(middle);
    _specialRewardEffect->object().SetParent(&flyContainer->object());
    _specialRewardEffect->object().SetAsFirstSibling();
    _specialRewardEffect->transform().SetLocalScale(flyGlowScale);
  }
  TweenAlpha(fullScreenBack, 0.3f, 2 * Beat);  // makes the loot box behind the card visible again
  // The flat icon is used for the flight even if a 3D model was shown, since that model was hidden
  // above.
  SetShown(_icon, true);
  GUIConstants::LoadRewardSprite(_icon, _reward.type, _reward.item);
  transform().SetLocalScale(startFlyContainerScale);
}

void SpecialBoosterRewardView::ClearFullscreenComponents() {
  SetShown(_descriptionContainer, false);
  // SetFixedOnScreen() uses this container, so it must not be called after this.
  _descriptionContainer->object().Destroy();
}

}  // namespace rewards_gui
