#pragma once

#include <optional>

#include "game/data/Stats.h"
#include "gui/core/GUIDialog.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"
#include "gui/heroes/widgets/WidgetForward.h"
#include "libs/base/OrderedMap.h"

namespace heroes_gui {

class CharacterLevelUpAnimation;
class NameWidgetView;
class NewPerkSlotView;
class StatsDiffWidgetView;

// What a character gains with one or more new levels.
struct CharacterLevelUpWindowViewModel {
  // `character` must have the old level. `levelDiff` says how many levels he gains.
  static CharacterLevelUpWindowViewModel Create(CharacterPtr character, int32_t levelDiff);

  CharacterPtr character;
  std::string characterName;
  int32_t level = 0;
  std::optional<int32_t> newTier;  // this and `isNewPerk` are only for heroes
  bool isNewPerk = false;
  OrderedMap<Stats, int32_t> mainStatsDelta;  // only the stats that change
};

// Says that the hero can now wear better equipment.
class EquipTierUpgradeView final : public UIElement {
 public:
  void Init(int32_t tier);

 private:
  AUTHORED(Text, _tier);
  AUTHORED(Text, _description);
};

// An icon and a text for one improvement. In templates it is `heroUpgradeLine`.
class StatsUpgradeWidget final : public UIElement {
 public:
  void RawInit(const std::string& iconFullPath, std::string value);
  void InitAsStatDelta(Stats stat, int32_t delta);
  void InitAsPowerDelta(int32_t delta);
  void InitAsNewTier(int32_t tier);

 private:
  AUTHORED(Image, _icon);
  AUTHORED(Text, _value);
  AUTHORED(Text, _tierValue);
  AUTHORED(Text, _tierText);
  SETTING(std::string, _powerSpriteRef);
};

// Presents a character's new level, with an animation.
class CharacterLevelUpWindow final : public GUIDialog {
 public:
  Event<> onCommit;
  AUTHORED(StatsDiffWidgetView, statsDiffWidget);
  AUTHORED(NameWidgetView, nameWidgetView);

  void Init(const CharacterLevelUpWindowViewModel& viewModel);
  void Celebrate();  // plays the animation; call this when the window is filled

 private:
  void OnCreated() override;

  AUTHORED(Text, _levelFrom);
  AUTHORED(Text, _levelTo);
  AUTHORED_LIST(Image, _levelBacks, 2);
  SETTING(Ref<Sprite>, _heroLevelBack);
  SETTING(Ref<Sprite>, _champLevelBack);
  AUTHORED(EquipTierUpgradeView, _tierUpgradeWidget);
  AUTHORED(NewPerkSlotView, _newPerkSlotView);
  AUTHORED(ButtonProxy, _commitButton);
  AUTHORED(CharacterLevelUpAnimation, _characterLevelUpAnimation);
};

}  // namespace heroes_gui
