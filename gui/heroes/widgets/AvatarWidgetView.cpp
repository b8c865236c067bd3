/*
 * Draws the avatar: a cropped portrait, the level, the experience bar and the edit button. The
 * presenter pushes values in through the setters, and clicks go out through onEditClicked.
 * SetExperience also keeps its numbers, which the experience tooltip reads when the player taps
 * the bar's button.
 */
#include "gui/heroes/widgets/AvatarWidgetView.h"

#include <algorithm>

#include "engine/render/Texture.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace heroes_gui {

void AvatarWidgetView::Created() {
  // The event itself is the listener, so a click raises it directly.
  _editButton->AddClickListener(this, onEditClicked);
  _expButton->AddClickListener(this, &AvatarWidgetView::ShowExperienceTooltip);
}

void AvatarWidgetView::SetPortrait(const Ref<Texture>& texture) {
  // Cuts a wide texture to its middle square: 400 by 300 gives 0.75, and the rectangle starts at
  // 0.125. Square or taller textures are used whole, as is a null one; the width check also avoids
  // dividing by 0.
  float part = texture && texture->width() > 0
                   ? std::min(1.0f, float(texture->height()) / float(texture->width()))
                   : 1;
  _avatarImage->SetTexture(texture);
  _avatarImage->SetUvRect({(1 - part) / 2, 0, part, 1});
}

void AvatarWidgetView::SetLevel(const Ref<Sprite>& icon, int32_t level) {
  _levelIcon->SetSprite(icon);
  _levelText->SetText(std::to_string(level));
}

void AvatarWidgetView::SetExperience(bool isMaxLevel, bool blocked, int32_t currentExp, int32_t maxExp) {
  _currentExp = currentExp;
  _maxExp = maxExp;
  SetShown(_expBar, true);
  _expBar->blocked = blocked;
  _expBar->SetProgress(currentExp, maxExp, isMaxLevel ? LocalizationUtils::GetMaxLevelText() : "");
  // When blocked, the requirement takes the place of the progress text, and the level turns to the
  // warning colour.
  if (blocked) _blockedText->SetText(LocalizationUtils::GetNextBootCampReq());
  SetShown(_blockedText, blocked);
  SetShown(_expBar->progressText(), !blocked);
  _levelText->SetColor(blocked ? GUIConstants::settings().text_colors.warningText : Color::White());
}

void AvatarWidgetView::SetInteractable(CharacterState state) {
  // Locks from the previous character are cleared first. The two states below use separate lock
  // reasons, and other states add no lock.
  _editButton->ClearLocks();
  _editButton->SetLock(ButtonLockReasons::character_unavailable, state == CharacterState::InDungeon);
  _editButton->SetLock(ButtonLockReasons::character_unavailable_runner_game,
                       state == CharacterState::InRunnerGame);
}

void AvatarWidgetView::ShowExperienceTooltip() {
  TooltipLibrary::ShowCharacterProgressTooltip(&_expButton->object(), _currentExp, _maxExp,
                                               "tooltip/exp/description");
}

}  // namespace heroes_gui
