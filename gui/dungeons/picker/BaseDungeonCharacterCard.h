#pragma once

#include "gui/dungeons/DungeonForward.h"
#include "gui/heroes/cells/Countdown.h"
namespace heroes_gui {
class CharacterCardPremNameView;
class CharacterClassIconView;
class CharacterPortrait;
}  // namespace heroes_gui

namespace dungeons_gui {

// A character's card in a window where the player chooses a team: face, level and class. If the level rises
// meanwhile, the number bounces.
class BaseDungeonCharacterCard : public UIElement {
 public:
  void Init(const heroes::Character& character, bool needShowLevelCapState);
  uint32_t characterId() const { return _characterId; }

 protected:
  AUTHORED(Text, _level);
  AUTHORED(heroes_gui::CharacterClassIconView, _classIconWidget);

 private:
  AUTHORED(heroes_gui::CharacterPortrait, _heroIcon);
  AUTHORED(heroes_gui::CharacterCardPremNameView, _premNameView);
  AUTHORED(Image, _levelBack);
  SETTING(Ref<Sprite>, _heroLvlBack);
  SETTING(Ref<Sprite>, _champLevelBack);

  uint32_t _characterId = 0;
  int32_t _lastLevel = 0;
};

// A card that updates itself when its character's equipment or state changes.
class BaseCharacterClassNoSelector : public BaseDungeonCharacterCard {
 public:
  using CharacterTest = std::function<bool(const heroes::Character&)>;

  Event<> onCharacterChanged, onCharacterInfoClicked;

  // `preselect`: the card shows the character as if he were already in the selected slot.
  virtual void UpdateCharacter(bool preselect) = 0;
  // Stops updating the card.
  void Dispose();
  const CharacterPtr& character() const { return _character; }

 protected:
  void Created() override;
  void Destroyed() override { Dispose(); }

  void InitAndSubscribeOnEvents(CharacterPtr character, CharacterTest selfSelectedFunc);
  void InitSkillOrClassIconImage();
  bool isSelfSelected() const { return _selfSelectedFunc(*_character); }
  // `isBarred` makes the card grey: the player can't choose this character. `mayShowBetterGear` allows the
  // badge for better equipment, which only heroes in the state Ready get.
  void UpdateCharacterBase(bool isBarred, bool mayShowBetterGear);
  void SetCharacterNameAlpha(float alpha);

  AUTHORED(SceneObject, _statusBubble);

 private:
  void OnRosterChanged(const CharacterPtr& character);
  void Changed();
  void UpdateSelectedStatus();

  AUTHORED(Image, _cardBack);
  SETTING(Ref<Sprite>, _activeBack);
  SETTING(Ref<Sprite>, _inActiveBack);
  AUTHORED(Text, _characterName);
  AUTHORED(Grayscaler, _partialGrayScale);
  AUTHORED(Grayscaler, _fullCardGrayScale);
  AUTHORED(SceneObject, _championSkillIconRoot);
  AUTHORED(Image, _skillIcon);
  AUTHORED(SceneObject, _restIcon);
  AUTHORED(SceneObject, _adventureIcon);
  OPTIONAL(SceneObject, _runnerIcon);
  AUTHORED(CanvasGroup, _adventureCompleteStatusRoot);
  AUTHORED(NotificationView, _hasBetterEquipmentNotificationView);
  AUTHORED(Image, _selectedGlow);
  AUTHORED(Image, _selectedStatusBackground);
  AUTHORED(Text, _selectedStatus);
  AUTHORED(ButtonProxy, _characterInfoButton);

  CharacterPtr _character;
  CharacterTest _selfSelectedFunc;
  heroes_gui::Countdown _countdown;
  Subscription _onEquipped, _onRemoved;
};

}  // namespace dungeons_gui
