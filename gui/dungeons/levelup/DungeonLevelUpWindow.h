#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/dungeons/DungeonForward.h"
namespace core {
class PoolObject;
}

namespace dungeons_gui {

class DungeonLevelUpItemView;
class DungeonLevelUpWindowShowAnimation;
struct DungeonLevelUpViewModel;

// Shows the reward for a dungeon's new level, such as a new place or dungeon.
class DungeonLevelUpWindow final : public GUIDialog {
 public:
  static constexpr const char* Particle = "UI_Large_Glow_booster";
  static constexpr std::string_view NewDungeonVariant = "DungeonLevelUpWindowOpenNewDungeonVariant";

  Event<> onCommit;

  // `viewModel` must have a room.
  void Init(const DungeonLevelUpViewModel& viewModel);
  // Shows the place that the level opens or improves, and its reagent, with simple images and texts instead
  // of `_dungeonLevelUpItem`. `newLocationMode`: the place is new. `newDungeonMode`: its dungeon is new, too.
  void Init(const DungeonLevelUpViewModel& viewModel, bool newLocationMode, bool newDungeonMode);

 private:
  void OnCreated() override;
  void OnDestroyed() override;

  void InitTexts(const DungeonLevelUpViewModel& viewModel, bool newLocationMode, bool newDungeonMode);
  void InitNewLocation(const DungeonLevelUpViewModel& viewModel, bool newDungeonMode);
  void InitLevelUp(const DungeonLevelUpViewModel& viewModel);
  void InitFakeIcons(const DungeonLevelUpViewModel& viewModel);

  AUTHORED(DungeonLevelUpItemView, _dungeonLevelUpItem);
  AUTHORED(SceneObject, _levelUpContainer);
  AUTHORED(Text, _fromLevel);
  AUTHORED(Text, _toLevel);
  AUTHORED(Text, _localtionName);
  AUTHORED(Text, _title);
  AUTHORED(Text, _rewardTitle);
  AUTHORED(SceneObject, _rewardAnchor);
  AUTHORED(ButtonProxy, _commitButton);
  AUTHORED(SceneObject, _particlesRoot);
  OPTIONAL(DungeonLevelUpWindowShowAnimation, _animationHelper);
  SETTING(std::vector<Ref<Image>>, _fakeIcons);  // other rooms of the dungeon

  // ---- only for the Init with three parameters
  AUTHORED(Image, _dungeonIcon);
  AUTHORED(Image, _dungeonSubIcon);
  AUTHORED(SceneObject, _dungeonSubIconRoot);
  AUTHORED(Text, _dropName);
  AUTHORED(Text, _locationNameCard);

  Ref<PoolObject> _poolParticleGO;
};

}  // namespace dungeons_gui
