#pragma once

#include "game/data/CharacterType.h"
#include "game/scene/photo/PhotoLoadHandle.h"
#include "gui/heroes/widgets/WidgetForward.h"
#include "gui/widgets/effects/SmallEffects.h"

// The parts of characters' cards in lists. The templates are in assets/kit/heroCells.json.

namespace heroes_gui {

class CharacterCardStatView;
class CharacterDungeonPerksContainerWidgets;

// A hero's name, or a champion's title.
std::string DisplayName(const Character& character);
// The colour of a character's level: a warning colour if he can't gain experience.
Color LevelColor(const Character& character);
// Loads the icon of the champion's first skill. For a champion who isn't hired yet, this is the skill that he
// will have when he is hired.
void LoadChampionSkillIcon(const Ref<Image>& image, const Champion& champion);

// A picture of a hero or champion. If it takes time to load, it fades in. In templates it is `heroPortrait`.
class CharacterPortrait final : public UIElement {
 public:
  void Show(const Character& character);
  void Clear();

 private:
  void SetPortrait(const Ref<Texture>& texture);
  void SetVisible(bool isVisible);

  AUTHORED(RawImage, _picture);
  SETTING(std::vector<Ref<Image>>, _placeholders);  // shown together with the picture

  scene::PhotoLoadHandle _photo;
  PortraitFader _fader;
};

// The icon of a character's class. In templates it is `heroClassIcon`.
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

// The background of a name. It shines for a hero who can only be hired for gems. In templates it is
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

// A character's portrait, name, level and class on a card. In templates it is `heroCardFace`.
class CharacterCardFace final : public UIElement {
 public:
  void Init(const Character& character);
  // Updates the level, the main stat and the perks.
  void Refresh(const Character& character);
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
