/*
 * Fills a defender's card and keeps its portrait, strength and cooldown up to date. SetCharacter
 * copies the data and starts a new portrait only when the character changes. Portraits may arrive
 * later, so each request has a number that SetIcon checks. The card has no frame handler: after
 * SetCooldown its owner must keep calling UpdateCooldown, and end the cooldown with another
 * SetCooldown.
 */
#include "gui/towndefence/tower/TownDefenceHeroWidget.h"

#include "core/container/LazyInjection.h"
#include "engine/render/Texture.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/heroes/ICharacterManager.h"
#include "game/player/IUserInfoService.h"
#include "game/scene/CharacterLooks.h"
#include "game/scene/photo/IPhotoService.h"
#include "game/towndefence/Ratio.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/avatars/AvatarHelper.h"
#include "gui/towndefence/battle/TownDefendersHelper.h"
#include "gui/widgets/Grayscaler.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"

namespace towndefence_gui {

void TownDefenceHeroWidget::Created() { _button->AddClickListener(this, onClick); }

void TownDefenceHeroWidget::SetCharacter(const SiegeCharacter& character, float radius) {
  // Must be found out before _character is overwritten. For the same character, only the strength
  // and the health bar are refreshed.
  const bool isNew = !_character.Is(character.id, character.characterType);
  _character = character;
  _attackRadius = radius;
  // The bar shows the lost part: with 150 left of 200 it gets Ratio(50, 200), a quarter.
  _healthBar->SetFillAmount(Ratio(character.initialStrength - character.strength, character.initialStrength));
  // Rounded up, so that a defender with 0.3 left shows 1 and not 0.
  _strength->SetText(std::to_string(ToInt32(std::ceil(character.strength))));
  if (!isNew) return;
  TownDefendersHelper::LoadTypeCornerIcon(_classIcon, character.characterType);
  if (auto* looks = GUIConstants::cityDefenceSettings().GetDefenderSettings(character.characterType))
    _backImage->SetColor(looks->color);
  LoadPortrait();
}

void TownDefenceHeroWidget::LoadPortrait() {
  // Hides the previous character's portrait. The icon stays off if no picture is found, as for a
  // garrison.
  _icon->SetEnabled(false);
  const Delegate<const Ref<Texture>&> show(
      this, [this, load = ++_loads](const Ref<Texture>& texture) { SetIcon(texture, load); });
  auto shoot = [&](const scene::CharacterLooks& looks) {
    LazyInjection<scene::IPhotoService>()->GetHeroPhoto(looks).OnLoaded(show);
  };
  LazyInjection<heroes::ICharacterManager> roster;
  using enum TownDefenderCharacterType;
  switch (_character.characterType) {
    case hero:
      if (heroes::HeroPtr him = roster->GetHero(_character.id)) shoot(him->looks());
      break;
    case champion:
      if (heroes::ChampionPtr him = roster->GetChampion(_character.id)) shoot(him->looks());
      break;
    case worker:
    case town_character:
      // Looks that can be photographed come first. The fixed picture is used if there are none,
      // and is shown at once.
      if (auto looks = GUIConstants::GetWorkerLooks(_character.ident))
        shoot(*looks);
      else if (auto picture = FindAsset<Texture>(Format(GUIConstants::WORKER_ICONS_PATH, _character.ident)))
        show(picture);
      break;
    case player:
      return AvatarHelper::LoadAvatar(LazyInjection<::player::IUserInfoService>()->currentUserId(), "",
                                      [show](int64_t, const Ref<Texture>& texture) { show(texture); });
    case garrison:
      break;
  }
}

void TownDefenceHeroWidget::SetIcon(const Ref<Texture>& texture, uint32_t load) {
  // If the card passes from A (load 1) to B (load 2), A's late photo still carries 1 and is
  // dropped.
  if (load != _loads) return;
  _icon->SetTexture(texture);
  _icon->SetEnabled(true);
}

void TownDefenceHeroWidget::SetActive(bool isActive) { CanvasGroupExtension::Show(_mainGroup, isActive); }
void TownDefenceHeroWidget::SetSelected(bool isSelected) { _selectedGroup->SetAlpha(isSelected ? 1 : 0); }

void TownDefenceHeroWidget::SetCooldown(bool isActive, float duration, double endTime) {
  _cooldownDuration = duration;
  _cooldownEndTime = endTime;
  _cooldownGroup->SetAlpha(isActive ? 1 : 0);
  _button->SetLock(ButtonLockReasons::siege_character_unavailable, isActive);
  _grayscaler->SetGrayscaleMode(isActive, true);
}

void TownDefenceHeroWidget::UpdateCooldown(double currentTime) {
  // Past the end time the image is left alone, which avoids a negative share. With 5 left of 20,
  // the fill is Ratio(5, 20).
  if (_cooldownEndTime >= currentTime)
    _cooldownImage->SetFillAmount(Ratio(_cooldownEndTime - currentTime, _cooldownDuration));
}

}  // namespace towndefence_gui
