#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "game/data/Stats.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace heroes {
class Character;
}
namespace rungame {
class IRunGameFacadeManager;
class IRunGameManager;
class RunGameTimerComponent;
}  // namespace rungame

namespace rungame_gui {

struct AbilityStatus {
  Ref<RunGameTimerComponent> timer;  // runs while the ability cools down, and is none otherwise
  bool inParty = false;
};
using AbilityCheck = std::function<AbilityStatus(uint32_t uid)>;

struct RunGameAbilityStatusHelper {
  static AbilityStatus CheckAbilityStatus(const IRunGameManager& runGameManager,
                                          const IRunGameFacadeManager& runGameFacadeManager, uint32_t uid);
};

// Shows a hero's ability, with a shade that shrinks while the ability cools down. In templates it is
// `runAbility`.
class RunGameAbilityWidget final : public UIElement {
 public:
  void UpdateAbility(const AbilityCheck& check, uint32_t uid);
  void Init(uint32_t uid, const Ref<RunGameTimerComponent>& timer);
  void InitAsNotReady(uint32_t uid);
  void SetEmpty();

 private:
  void Follow(const Ref<RunGameTimerComponent>& timer);
  void RefreshFill();
  void OnComplete() { Follow({}); }

  AUTHORED(SceneObject, _abilityRoot);
  AUTHORED(Image, _timerIcon);
  AUTHORED(Image, _icon);
  Ref<RunGameTimerComponent> _timer;
};

// Shows the value that one of a hero's stats has in the run game. In templates it is `runStat`.
class RunGameStatWidget final : public UIElement {
 public:
  Stats stat() const { return _stat; }

  void Init(std::string_view value, bool isPercent, bool isShortVal);
  void InitIcon(Stats stat);
  void SetActive(bool isActive);
  void SetEmpty() { SetActive(false); }

 private:
  SETTING(Stats, _stat, Stats::none);
  AUTHORED(Image, _statIcon);
  AUTHORED(Text, _statText);
};

float RunGameAttackOf(const heroes::Character& hero);
// Shows a hero's hit points, attack and chance of a critical hit, each in the widget of that stat.
void ShowRunGameStats(const std::vector<Ref<RunGameStatWidget>>& widgets, const heroes::Character& hero);

}  // namespace rungame_gui
