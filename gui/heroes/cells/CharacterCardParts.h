#pragma once

#include "game/data/CharacterType.h"
#include "game/scene/photo/PhotoLoadHandle.h"
#include "gui/heroes/widgets/WidgetForward.h"
#include "gui/widgets/effects/SmallEffects.h"

// What the cards of characters in lists are made of. The pieces are in assets/kit/heroCells.json.

namespace heroes_gui {

class CharacterCardStatView;
class CharacterDungeonPerksContainerWidgets;

// A hero's name, or a champion's title.
std::string DisplayName(const Character& character);
// The colour of a character's level, which warns while he can learn no more.
Color LevelColor(const Character& character);
// Loads the icon of the champion's first skill; before he is hired, that of the skill he will bring.
void LoadChampionSkillIcon(const Ref<Image>& image, const Champion& champion);

// A hero's or a champion's photo. A photo that comes late fades in, unless another character is shown by
// then. In templates it is `heroPortrait`.
class CharacterPortrait final : public UIElement {
 public:
  void Show(const Character& character);
  void Clear();

 private:
  void SetPortrait(const Ref<Texture>& texture);
  void SetVisible(bool isVisible);

  AUTHORED(RawImage, _picture);
  SETTING(std::vector<Ref<Image>>, _placeholders);  // they show with the picture

  scene::PhotoLoadHandle _photo;
  PortraitFader _fader;
};

// The sign of a character's class on a disc of its colour. In templates it is `heroClassIcon`.
class CharacterClassIconView final : public UIElement {
 public:
  struct ClassIconBindings {
    CharacterType type = CharacterType::hero;
    Ref<CanvasGroup> root;
    Ref<Image> classIcon, classIconBack, premHalo;
    FIELDS(type, root, classIcon, classIconBack, premHalo)
  };

  void Init(const Character& character);
  bool isPrem() const { return _isPrem; }

 private:
  SETTING(std::vector<ClassIconBindings>, _bindings);
  bool _isPrem = false;
};

// The plate behind a name, which shines for a hero whom only gems can hire. In templates it is
// `heroNamePlate`.
class CharacterCardPremNameView final : public UIElement {
 public:
  void SetIsPrem(bool isPrem);

 private:
  AUTHORED(Image, _nameBack);
  AUTHORED(Image, _buttonEffect);
  SETTING(Ref<Sprite>, _defaultSprite);
  SETTING(Ref<Sprite>, _premSprite);
};

// Shows who the character is, on the kit's `heroCardFace`; and his main stat, where the card has a
// `statView`.
class CharacterCardFace final : public UIElement {
 public:
  void Init(const Character& character);
  void Refresh(const Character& character);  // brings up to date what can grow
  void Dispose();

 private:
  AUTHORED(CharacterPortrait, _portrait);
  AUTHORED(Text, _characterName);
  AUTHORED(Text, _characterLevel);
  AUTHORED(Image, _levelBack);
  SETTING(Ref<Sprite>, _heroLevelBack);
  SETTING(Ref<Sprite>, _championLevelBack);
  AUTHORED(CharacterClassIconView, _classIcon);
  AUTHORED(CharacterCardPremNameView, _namePlate);
  OPTIONAL(CharacterCardStatView, _statView);
  OPTIONAL(CharacterDungeonPerksContainerWidgets, _perks);  // for heroes
  OPTIONAL(Image, _skillIcon);                              // for champions
};

}  // namespace heroes_gui
