/*
 * Drives the card of one check, before a run and in its replay. Before a run, SetCharacter and
 * ClearCharacter switch between the parts for a chosen and a missing character. In the replay,
 * SetStatus takes the card through its statuses, and SetDied leads to the cancelled one. Setup
 * must come before any animation, because it stores the watcher with which the sequences are
 * registered. `_statValueAnimationProgress` ties the value's alpha to the width of the bar behind
 * it.
 */
#include "gui/dungeons/map/DungeonCheckView.h"

#include "core/audio/AudioHelper.h"
#include "core/audio/GUISound.h"
#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "core/utils/StringExtensions.h"
#include "engine/audio/SoundGroup.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/heroes/Character.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/SetShown.h"
#include "gui/core/IGUILoader.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/dungeons/map/DungeonView.h"
#include "gui/heroes/cells/CharacterCardParts.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "gui/widgets/animation/TweenAnimationWatcher.h"
#include "libs/base/Text.h"

namespace dungeons_gui {

namespace {

constexpr std::string_view INJURED_ICON_NAME = "injured";
constexpr float ActiveScale = 1.3f, FinishedIconAlpha = 0.6f;

const DungeonRunWalkthrough& Timing() { return GUIConstants::settings().dungeonRunWalkthrough; }

}  // namespace

void DungeonCheckView::Created() {
  // The buttons only raise events. The card itself changes when SetCharacter or ClearCharacter is
  // called.
  _setCharacterButton->AddClickListener(this, onSetCharactersButtonClick);
  _deselectCharacterButton->AddClickListener(this, onDeselectCharactersButtonClick);
}

Sequence DungeonCheckView::NewSequence() { return TweenAnimationWatcher::Watched(this, _watcher); }

void DungeonCheckView::Setup(const DungeonCheckPosition& checkPosition,
                             Ref<TweenAnimationWatcher> animationWatcher) {
  _watcher = std::move(animationWatcher);
  _positionIndex = checkPosition.index;
  transform().SetPosition(checkPosition.statPosition());
}

void DungeonCheckView::SetCheckData(const RKDungeonRunCheck& check, const std::string& group, Mode mode,
                                    int32_t checkIndex) {
  _mode = mode;
  _checkName->SetText(Localized(LocalizationUtils::GetCheckNameKey(group, checkIndex)));
  if (mode == Mode::run_in_progress) {
    SetStatus(CheckStatus::pending);
    SetStatValueAnimationProgress(0);
    SetElementGroupVisibility(_walkthroughElements, true);
  } else {
    _status->SetText("");
  }
  // This also calls ClearCharacter, which switches the card to its parts without a character, so
  // SetCharacter has to follow. The alpha of 0 set above for the replay survives, since the base
  // class keeps it when it colours the value.
  ShowCheck(check, checkIndex);
}

void DungeonCheckView::Show(float delay) {
  // An alpha of 0 marks a card that hasn't appeared yet. A second run would number the names
  // again: at position 2, `Card_2` would become `Card_2_2`.
  if (_rootGroup->alpha() != 0) return;
  _showAnimation->extraDelay = delay;
  _showAnimation->Init({this, &DungeonCheckView::SetTutorialNames}, [] {
    AudioHelper::PlaySound(AudioHelper::SoundGroup::BaseAdventures, GUISound::adv_dungeon_check_show);
  });
}

void DungeonCheckView::SetTutorialNames() {
  auto number = [this](SceneObject& named) {
    named.SetName(Format("{0}_{1}", named.name(), _positionIndex));
  };
  number(object());
  for (const Ref<ButtonProxy>& button : {_setCharacterButton, _deselectCharacterButton})
    if (button) number(button->object());
}

// ---- character

void DungeonCheckView::SetElementGroupVisibility(const ModeGroupElement& group, bool isVisible) {
  if (group.canvasGroup) CanvasGroupExtension::Show(group.canvasGroup, isVisible);
  if (isVisible && group.statPosition != Vector2()) _statusRoot->SetAnchoredPosition(group.statPosition);
  SetShown(group.sceneObject, isVisible);
}

void DungeonCheckView::SetHasCharacter(bool hasCharacter) {
  SetElementGroupVisibility(_hasCharacterElements, hasCharacter);
  SetElementGroupVisibility(_noCharacterElements, !hasCharacter);
}

void DungeonCheckView::ClearCharacter() {
  CheckView::ClearCharacter();
  SetHasCharacter(false);
}

void DungeonCheckView::SetCharacter(const heroes::Character& character, CheckDifficulty checkDifficulty,
                                    bool animate) {
  SetHasCharacter(true);
  // Reaches this class's UpdateCheckDiffuculty through the virtual call, so in the replay the
  // difficulty icon is transparent again afterwards.
  ShowCharacter(character, checkDifficulty);
  if (!animate) return;
  const DungeonRunPrepare& how = GUIConstants::settings().dungeonRunPrepare;
  PunchCheckIcon(
      NewSequence().Append(
          TweenScale(this, 1, how.dungeonCheckSetCharacterTime).From(how.dungeonCheckSetCharacterPunchScale)),
      true);
}

// In the replay, an animation shows the difficulty when the check begins.
void DungeonCheckView::UpdateCheckDiffuculty(CheckDifficulty checkDifficulty) {
  CheckView::UpdateCheckDiffuculty(checkDifficulty);
  if (_mode == Mode::run_in_progress) _checkDifficultyIcon->SetColor(Color::Clear());
}

void DungeonCheckView::PunchCheckIcon(Sequence sequence, bool useColorAnimation) {
  // The callback runs later, when the icon may be gone, so it holds its own reference and tests
  // it. The scale is set back to 1 so that the punch starts from the normal size.
  sequence
      .Append([icon = _checkDifficultyIcon] {
        if (icon) icon->transform().SetLocalScale(Vector3::One());
      })
      .Append(TweenPunchScale(_checkDifficultyIcon, Vector3::One() * 0.5f, 0.5f, 1));
  if (useColorAnimation)
    sequence.Join(TweenColor(_checkDifficultyIcon, Color::White(), 0.15f).From(Color::Clear()));
}

// ---- status

std::string DungeonCheckView::GetStatusName(CheckStatus status) {
  return Localized(LocalizationUtils::GetCheckStatusNameKey(NameOf(status)));
}

void DungeonCheckView::SetStatus(CheckStatus status) {
  if (status == CheckStatus::empty) return;
  // Set before the text animation is built, because its callback reads this field to choose the
  // colour.
  _currentStatus = status;
  if (status == CheckStatus::pending) return _status->SetText(GetStatusName(status));

  const float time = Timing().dungeonCheckScaleTime;
  Sequence sequence = NewSequence().Append(ChangeToTextAnimation(status));
  const Ref<RawImage> face = _portrait->object().GetInChildren<RawImage>(Inactive::included);
  // The tweens joined here and below run alongside the change of text. At the start of a check the
  // card grows from 1 to 1.3 and the value fades in.
  if (status == CheckStatus::in_progress) {
    sequence.Join(TweenScale(this, ActiveScale, time).From(1)).Join(TweenProgress(0, 1, time));
  } else if (status == CheckStatus::finished) {
    _checkDifficultyIcon->SetSprite(_checkFinishedIcon);
    // Needed because UpdateCheckDiffuculty leaves the icon transparent in the replay.
    _checkDifficultyIcon->SetColor(Color::White());
    face->SetMaterial(GUIConstants::settings().materials.grayScale_full);
    // The progress runs back from its current value, not from 1. If the check finishes while the
    // value is still appearing, say at 0.4, it goes from 0.4 to 0 without a jump.
    sequence.Join(TweenScale(this, 1, time))
        .Join(TweenProgress(_statValueAnimationProgress, 0, time))
        .Join(TweenAlpha(_checkIcon, FinishedIconAlpha, time))
        .Join(TweenScale(_checkDifficultyIcon, 1, Timing().statusTextFadeOutTime).From(ActiveScale));
  } else {
    // Only a cancelled check gets here, as empty and pending have returned above. The icon needs
    // no colour animation, because SetDied has already faded it in.
    face->SetColor(_canceledCheckColor);
    PunchCheckIcon(NewSequence(), false);
  }
}

Tween DungeonCheckView::TweenProgress(float from, float to, float seconds) {
  return TweenValue(this, from, to, seconds,
                    [this](float progress) { SetStatValueAnimationProgress(progress); });
}

void DungeonCheckView::SetStatValueAnimationProgress(float progress) {
  _statValueAnimationProgress = progress;
  _value->SetAlpha(progress);
  // With widths of 40 and 120, a progress of 0.25 gives 60. The clamp keeps the bar between the
  // two widths if the progress leaves the range from 0 to 1.
  _statBackRect->SetWidth(
      std::lerp(_statMinMaxCheckBackPosition.x, _statMinMaxCheckBackPosition.y, Clamp01(progress)));
}

// Not registered with the watcher here, because SetStatus appends it to a sequence that is.
Sequence DungeonCheckView::ChangeToTextAnimation(CheckStatus status) {
  return Sequence(this)
      .Append(TweenAlpha(_status, 0, Timing().statusTextFadeInTime))
      .Append([this, status] {
        // Runs when the old text has faded out, so the swap isn't seen.
        const std::string name = GetStatusName(status);
        _status->SetText(_currentStatus == CheckStatus::in_progress
                             ? WrapWithColorTag(name, GUIConstants::HardColor)
                             : name);
      })
      .Append(TweenAlpha(_status, 1, Timing().statusTextFadeOutTime).SetEase(Ease::outFlash));
}

Sequence DungeonCheckView::SetDied(const Vector3& iconSpawnPos) {
  const Ref<Image>& icon = _checkDifficultyIcon;
  GOUtils::LoadAddressableIcon(icon, GUIConstants::HEROES_ICONS_PATH, INJURED_ICON_NAME);
  icon->SetColor(Color::White().WithAlpha(0));
  const float time = Timing().injureDropIconMoveTime;
  // Read before the tweens move the icon to `iconSpawnPos` at three times its size, since this is
  // where and how it must end. It is fully opaque after a quarter of the flight: with a time of
  // 0.8, after 0.2.
  const Vector3 place = icon->transform().position(), scale = icon->transform().localScale();
  // The caller can join the returned sequence to its own, as AnimatedInjuredWidget does. The
  // animations of the cancelled status start once the icon has landed, in sequences of their own.
  return NewSequence()
      .Append(TweenMove(icon, place, time).From(iconSpawnPos).SetEase(Ease::inOutQuad))
      .Join(TweenAlpha(icon, 1, time / 4))
      .Join(TweenScale(icon, scale, time).From(scale * 3).SetEase(Ease::inOutQuad))
      .OnComplete([this] { SetStatus(CheckStatus::canceled); });
}

void DungeonCheckView::ReplaceWithEmptyCheck(IGUILoader& guiLoader) {
  // Without its name text the card has already been replaced, so a repeated call does nothing.
  if (!_checkName) return;
  // Copied first, because the text object is destroyed with the other parts on the next line.
  std::string name = _checkName->text();
  GUIUtils::DestroyChildren(_contentRoot, true);
  guiLoader.LoadWidget<DungeonNoCheckView>(_contentRoot)->Setup(std::move(name));
}

void DungeonNoCheckView::Setup(std::string checkName) { _checkName->SetText(std::move(checkName)); }

}  // namespace dungeons_gui
