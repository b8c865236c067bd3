#pragma once

#include "gui/heroes/roster/CharacterCarouselWrapper.h"
#include "gui/heroes/widgets/WidgetForward.h"

// How heroes and champions look in the list of the player's characters.

namespace heroes_gui {

class CharacterCardFace;
class CharacterDungeonPerksContainerWidgets;
class CharacterStateWidget;

class HeroWidget final : public UIElement {
 public:
  Event<> RefreshWindow;  // the hero's rest or dungeon run is over

  void InitHero(const CharacterCarouselWrapper& wrapper);
  // Draws the hero in grey if the player hasn't unlocked the heroes' cards yet.
  void SetLockCard(bool isLock);
  void Dispose();

 private:
  void Created() override;

  AUTHORED(CharacterCardFace, _face);
  AUTHORED(CharacterDungeonPerksContainerWidgets, _perks);
  AUTHORED(CharacterStateWidget, _state);
  AUTHORED(SceneObject, _heroReady);
  AUTHORED(SceneObject, _heroInRun);
  AUTHORED(Grayscaler, _lockGrayscaler);
  AUTHORED(Image, _back);
  SETTING(Ref<Sprite>, _activeBack);
  SETTING(Ref<Sprite>, _inactiveBack);
};

class ChampionDescription : public UIElement {
 public:
  static constexpr std::string_view NewChampion = "general/new", NewRank = "general/new/rank";

  virtual void Init(const CharacterCarouselWrapper& wrapper);
  virtual void Dispose();

 private:
  AUTHORED(CharacterCardFace, _face);
  OPTIONAL(Text, _newChampionStatus);
  OPTIONAL(Text, _newChampionRankStatus);
};

// A champion who isn't hired yet, with the number of tokens that are needed to hire him.
class ChampionDescriptionLock final : public ChampionDescription {
 public:
  static constexpr std::string_view LockedDescription =
                                        "gui/window/characters/champions/unlock_req/description",
                                    UpgradeAvailableDescription =
                                        "gui/window/characters/champions/unlock_available/description";

  void Init(const CharacterCarouselWrapper& wrapper) override;

 private:
  AUTHORED(Text, _coinCountDescription);
  AUTHORED(CustomProgressBar, _progress);
  AUTHORED(Image, _rankUpIcon);
  AUTHORED(CanvasGroup, _lockState);
  AUTHORED(CanvasGroup, _upgradeState);
  AUTHORED(Grayscaler, _grayscaler);
};

class ChampionDescriptionNormal final : public ChampionDescription {
 public:
  void Init(const CharacterCarouselWrapper& wrapper) override;
  void Dispose() override;

 private:
  AUTHORED(CharacterStateWidget, _characterStateWidget);
};

}  // namespace heroes_gui
