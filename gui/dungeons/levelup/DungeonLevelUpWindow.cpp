/*
 * Shows what a dungeon's new level brings, either a new location or a higher level with its
 * reward. Both Init overloads end in InitTexts, which loads the reward widget and branches to
 * InitNewLocation or InitLevelUp. The short overload takes the modes from the view model and fills
 * `_dungeonLevelUpItem`, while the long one takes them from the caller and fills plain images and
 * texts. Call one Init once per window, because each call loads another reward widget.
 */
#include "gui/dungeons/levelup/DungeonLevelUpWindow.h"

#include "core/container/LazyInjection.h"
#include "core/pools/PoolObject.h"
#include "core/pools/SimplePoolManager.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/dungeons/DungeonRoom.h"
#include "game/dungeons/list/DungeonsRoomGroupService.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/core/IGUILoader.h"
#include "gui/dungeons/DungeonLevel.h"
#include "gui/dungeons/levelup/DungeonLevelUpWidgets.h"
#include "gui/dungeons/milestones/DungeonLevelUpViewModel.h"
#include "gui/localisation/Texts.h"

namespace dungeons_gui {

namespace {

using Model = DungeonLevelUpViewModel;

// A room's group serves as the key for both the place's name and the reagent's name, so this and
// ReagentName differ just in the kind of text they look up.
std::string PlaceName(const Model& model) {
  return Localized(LocalizationUtils::GetDungeonGroupNameKey(model.room->group()));
}
std::string ReagentName(const Model& model) {
  return Localized(LocalizationUtils::GetReagentNameKey(model.room->group()));
}

}  // namespace

void DungeonLevelUpWindow::OnCreated() {
  _commitButton->AddClickListener(this, onCommit);
  if (!_animationHelper) return;
  // Prepared at creation so that the parts already stand at their starting state when the window
  // appears. onShow then only has to start the sequence.
  _animationHelper->Prepare();
  onShow.Add(&*_animationHelper, &DungeonLevelUpWindowShowAnimation::PlayAnimation);
}

void DungeonLevelUpWindow::OnDestroyed() {
  // The particle comes from a pool, so it is handed back with the window's end. It is null unless
  // InitNewLocation ran for a new dungeon.
  if (_poolParticleGO) _poolParticleGO->Release();
}

void DungeonLevelUpWindow::Init(const Model& viewModel) {
  _dungeonLevelUpItem->Init(viewModel);
  // The icons of the dungeon's other rooms are filled just for a new location. On a plain level-up
  // they stay as the template has them.
  if (viewModel.unlockNewLocation) InitFakeIcons(viewModel);
  InitTexts(viewModel, viewModel.unlockNewLocation, viewModel.unlockNewDungeon);
}

void DungeonLevelUpWindow::Init(const Model& viewModel, bool newLocationMode, bool newDungeonMode) {
  _locationNameCard->SetText(PlaceName(viewModel));
  LoadRoomIconOrKeep(_dungeonIcon, *viewModel.room);
  // The root is switched along with the icon, so that no empty frame remains when the path is
  // empty.
  _dungeonSubIconRoot->SetActive(!viewModel.roomIconFullPath.empty());
  SetIconOrDisable(_dungeonSubIcon, viewModel.roomIconFullPath);
  _dropName->SetText(ReagentName(viewModel));
  InitTexts(viewModel, newLocationMode, newDungeonMode);
}

void DungeonLevelUpWindow::InitTexts(const Model& viewModel, bool newLocationMode, bool newDungeonMode) {
  // The location's name and the level container exclude each other: a new location shows the name,
  // a level-up shows the old and new level.
  SetShown(_localtionName, newLocationMode);
  _levelUpContainer->SetActive(!newLocationMode);
  const auto reward = LazyInjection<IGUILoader>()->LoadWidget<DungeonLevelUpRewardWidget>(_rewardAnchor);
  if (newLocationMode) {
    InitNewLocation(viewModel, newDungeonMode);
    // For a new location the reward is its reagent, so the room icon and the reagent's name
    // replace the reward icon and name of the view model, and the value is the word for unlocking.
    reward->Init(viewModel.roomIconFullPath, viewModel.rewardSubIconFullPath, ReagentName(viewModel),
                 Localized("gui/general/unlock"));
  } else {
    InitLevelUp(viewModel);
    reward->Init(viewModel.rewardIconFullPath, viewModel.rewardSubIconFullPath, viewModel.rewardName,
                 viewModel.rewardValue);
  }
}

void DungeonLevelUpWindow::InitNewLocation(const Model& viewModel, bool newDungeonMode) {
  _rewardTitle->SetText(Localized("gui/window/end_run/dungeon_levelup/room_unlock"));
  // `newDungeonMode` matters only within a new location. It picks the title, names the dungeon
  // instead of the place, and adds the particle.
  _title->SetText(Localized(newDungeonMode ? "gui/window/end_run/dungeon_unlock/title"
                                           : "gui/window/end_run/room_unlock/title"));
  _localtionName->SetText(newDungeonMode
                              ? Localized(LocalizationUtils::GetDungeonNameKey(viewModel.dungeonIdent))
                              : PlaceName(viewModel));
  if (newDungeonMode) _poolParticleGO = SimplePoolManager::Spawn(Particle, _particlesRoot);
}

void DungeonLevelUpWindow::InitLevelUp(const Model& viewModel) {
  _title->SetText(Localized("gui/general/levelup/title"));
  // The view model holds just the level reached, so the earlier one is derived: a `newLevel` of 5
  // shows the wordings for 4 and 5.
  _fromLevel->SetText(DungeonLevel::Wording(viewModel.newLevel - 1));
  _toLevel->SetText(DungeonLevel::Wording(viewModel.newLevel));
  _rewardTitle->SetText(Localized("gui/window/end_run/reward_title/dungeon_levelup"));
}

void DungeonLevelUpWindow::InitFakeIcons(const Model& viewModel) {
  LazyInjection<DungeonsRoomGroupService> groups;
  auto icon = _fakeIcons.begin();
  // Normal rooms come before boss rooms, so bosses get whatever slots are left.
  for (const auto& rows : {groups->ConstructRoomsGroupList(), groups->ConstructBoosRoomsGroupList()})
    for (const DungeonListItemData& row : rows)
      if (icon != _fakeIcons.end() && row.dungeonIdent() == viewModel.dungeonIdent &&
          row.defaultRoomData()->ident() != viewModel.room->ident())
        LoadRoomIconOrKeep(*icon++, *row.defaultRoomData());
}

}  // namespace dungeons_gui
