/*
 * Draws the parts of a character's card. CharacterCardFace::Init fills them, and ends with
 * Refresh, which can also be called alone when the same character has changed. Heroes and
 * champions share these widgets, which choose sprites and texts by the character's type. The
 * portrait may come later than the rest: Show asks the photo service for it, and SetPortrait
 * places the texture once it has loaded.
 */
#include "gui/heroes/cells/CharacterCardParts.h"

#include "core/container/LazyInjection.h"
#include "engine/render/Texture.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/heroes/ICharacterManager.h"
#include "game/scene/CharacterLooks.h"
#include "game/scene/photo/IPhotoService.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/cells/CharacterDungeonPerksContainerWidgets.h"
#include "gui/heroes/stats/CharacterStatView.h"
#include "gui/heroes/widgets/ClassBackColor.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace heroes_gui {

std::string DisplayName(const Character& character) {
  return character.characterType() == CharacterType::hero ? character.name()
                                                          : Localized(character.template_().client.title);
}

Color LevelColor(const Character& character) {
  return character.cantTakeExp() ? GUIConstants::settings().text_colors.warningText : Color::White();
}

void LoadChampionSkillIcon(const Ref<Image>& image, const Champion& champion) {
  // Declared outside the if, because skills below may refer into this preview, which must live as
  // long as it does.
  ChampionPtr hired;
  if (champion.skills().skills().empty())
    hired = LazyInjection<ICharacterManager>()->CreateChampionPreview(
        champion.template_(), {.uid = champion.uid(), .rank = 1, .skin = champion.skin()});
  const auto& skills = (hired ? *hired : champion).skills().skills();
  // front() on an empty list is undefined. A champion without skills even in the preview keeps the
  // old icon.
  if (skills.empty()) return CustomLog::LogError(Format("no skill for champion: {0}", champion.uid()));
  GUIConstants::LoadSkillIcon(image, skills.front().name());
}

// ---- CharacterPortrait

void CharacterPortrait::Show(const Character& character) {
  // Drops the previous load first. In a reused card, a late photo of the last character could
  // otherwise replace the new one.
  Clear();
  _fader = {};
  _photo = LazyInjection<scene::IPhotoService>()->GetHeroPhoto(character.looks());
  _photo.OnLoaded({this, &CharacterPortrait::SetPortrait});
}

void CharacterPortrait::Clear() {
  _photo.Dispose();
  _fader.Dispose();
  SetVisible(false);
}

// Cuts the picture so that it fills the frame.
void CharacterPortrait::SetPortrait(const Ref<Texture>& texture) {
  const Vector2 frame = rectTransform().rect().size();
  // The frame's ratio of width to height, divided by the texture's. A 100 by 200 frame and a
  // square texture give 0.5, so the middle half of the width is used: {0.25, 0, 0.5, 1}. A 200 by
  // 100 frame gives 2, and the middle half of the height is used: {0, 0.25, 1, 0.5}.
  const float part = frame.x / frame.y * float(texture->height()) / float(texture->width());
  _picture->SetTexture(texture);
  _picture->SetUvRect(part > 1 ? Rect{0, (1 - 1 / part) / 2, 1, 1 / part} : Rect{(1 - part) / 2, 0, part, 1});
  _picture->rectTransform().SetSizeDelta(frame);
  SetVisible(true);
  _fader.Fade(_picture);
}

void CharacterPortrait::SetVisible(bool isVisible) {
  _picture->SetAlpha(isVisible ? 1 : 0);
  for (const Ref<Image>& placeholder : _placeholders) placeholder->SetAlpha(isVisible ? 1 : 0);
}

// ---- CharacterClassIconView and CharacterCardPremNameView

void CharacterClassIconView::Init(const Character& character) {
  const bool isHero = character.characterType() == CharacterType::hero;
  // The manager is asked only about heroes; for a champion this is false.
  _isPrem = isHero && LazyInjection<ICharacterManager>()->IsPremCharacter(character);
  for (const ClassIconBindings& binding : _bindings) {
    binding.root->SetAlpha(binding.type == character.characterType() ? 1 : 0);
    if (binding.type != character.characterType()) continue;
    binding.classIconBack->SetColor(ClassBackColor::GetColorByClass(character.class_()));
    if (isHero) SetShown(binding.premHalo, _isPrem);
    GUIConstants::LoadClassIcon(binding.classIcon, character.template_().client.class_icon, _isPrem,
                                {.isPool = true});
  }
}

void CharacterCardPremNameView::SetIsPrem(bool isPrem) {
  for (const auto& image : {_nameBack, _buttonEffect})
    image->SetSprite(isPrem ? _premSprite : _defaultSprite);
  // Both images have the same sprite, but the effect is seen only with _premSprite.
  SetShown(_buttonEffect, isPrem);
}

// ---- CharacterCardFace

void CharacterCardFace::Init(const Character& character) {
  const auto* champion = dynamic_cast<const Champion*>(&character);
  _portrait->Show(character);
  _characterName->SetText(DisplayName(character));
  _levelBack->SetSprite(champion ? _championLevelBack : _heroLevelBack);
  _classIcon->Init(character);
  // The class icon works out isPrem in its Init, so this must come after it, or the plate would
  // follow the previous character.
  _namePlate->SetIsPrem(_classIcon->isPrem());
  SetShown(_skillIcon, champion != nullptr);
  if (champion && _skillIcon) LoadChampionSkillIcon(_skillIcon, *champion);
  Refresh(character);
}

void CharacterCardFace::Refresh(const Character& character) {
  _characterLevel->SetText(std::to_string(character.level()));
  _characterLevel->SetColor(LevelColor(character));
  if (_statView)
    _statView->InitMainStat(character.mainStat(), character.GetStatValue(character.mainStat()), true);
  if (_perks) _perks->UpdatePerkWidgets(character.perks());
}

void CharacterCardFace::Dispose() { _portrait->Clear(); }

}  // namespace heroes_gui
