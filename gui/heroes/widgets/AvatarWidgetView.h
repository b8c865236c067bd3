/*
 * Callers push a character's picture, level and experience into this portrait one setter at a
 * time. Hero and champion levels share one path, SetLevel, and differ only in the sprite passed
 * along with the number.
 */
#pragma once

#include "game/heroes/CharacterState.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace heroes_gui {

// A character's portrait with his level and experience. In templates it is `heroAvatar`.
class AvatarWidgetView final : public UIElement {
 public:
  Event<> onEditClicked;

  void SetPortrait(const Ref<Texture>& texture);  // cuts it to fill the frame
  void SetHeroLevel(int32_t level) { SetLevel(_heroIcon, level); }
  void SetChampionLevel(int32_t level) { SetLevel(_championIcon, level); }
  void SetExperience(bool isMaxLevel, bool blocked, int32_t currentExp, int32_t maxExp);
  // Acts on the group object, so everything under it in the template appears or disappears
  // together.
  void AllowEdit(bool allow) { _editGroup->SetActive(allow); }
  void SetInteractable(CharacterState state);

 private:
  void Created() override;
  void SetLevel(const Ref<Sprite>& icon, int32_t level);
  void ShowExperienceTooltip();

  AUTHORED(RawImage, _avatarImage);
  AUTHORED(Text, _levelText);
  AUTHORED(Image, _levelIcon);
  // Set up in the template; callers choose between the two icons only by the setter they call.
  SETTING(Ref<Sprite>, _heroIcon);
  SETTING(Ref<Sprite>, _championIcon);
  AUTHORED(CustomProgressBar, _expBar);
  AUTHORED(Text, _blockedText);
  AUTHORED(ButtonProxy, _expButton);
  AUTHORED(SceneObject, _editGroup);
  AUTHORED(ButtonProxy, _editButton);

  int32_t _currentExp = 0, _maxExp = 0;
};

}  // namespace heroes_gui
