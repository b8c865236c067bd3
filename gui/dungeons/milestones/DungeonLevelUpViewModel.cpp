/*
 * Builds what the player is told about a dungeon's next level: the reward's icons, name and
 * description. CreateViewModel finds the level and its info, then takes one of two ways. A level
 * that unlocks a dungeon is described by its first reward, any other by the first change in
 * `update_self`. Both ways fill the same model step by step, and the room comes first because
 * icons and texts are derived from it. If essential data is missing, an error is logged and the
 * model comes back empty. Smaller gaps are logged too, but the rest is still filled.
 */
#include "gui/dungeons/milestones/DungeonLevelUpViewModel.h"

#include "core/utils/StringExtensions.h"
#include "game/data/ModFunction.h"
#include "game/dungeons/Dungeon.h"
#include "game/dungeons/IDungeonManager.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/localisation/Texts.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons_gui {

namespace {

using Scope = DungeonLevelInfoTemplate::Scope;
using Type = DungeonLevelInfoTemplate::Type;

constexpr std::string_view UNLOCK_DIFFICULTY = "dl_difficulty_unlock", UNLOCK_ROOM = "dl_room_unlock";

// Logs the reason and gives back an empty model, so that a caller can stop with a single return.
DungeonLevelUpViewModel Refuse(const std::string& why) {
  CustomLog::LogError(why);
  return DungeonLevelUpViewModel();
}

std::string ReagentIcon(const std::string& ident) {
  // An empty ident gives an empty path instead of the address of a sprite without a name.
  return ident.empty() ? "" : Format(GUIConstants::REAGENTS_SPRITE_PATH, ident);
}

// The room or reagent that a level changes.
std::string FirstIdent(const std::vector<UpdateSelfTemplate>& changes) {
  // Only the first change counts. An empty list gives an empty ident without an error here, but a
  // change without an `ident` is logged.
  if (changes.empty()) return "";
  if (const std::string* ident = changes.front().args.Find("ident")) return *ident;
  CustomLog::LogError("can not find reward ident");
  return "";
}

RoomPtr RoomOf(const Dungeon& dungeon, Scope scope, const std::string& ident) {
  if (scope == Scope::unknown) {
    CustomLog::LogError(Format("unexpeceted type {0}", scope));
    return nullptr;
  }
  // The scope decides what `ident` is compared with: the room's group for `dungeon`, otherwise the
  // room's key. The first match wins, so a group stands for its first room in the order of
  // rooms().
  for (const auto& [name, room] : dungeon.rooms())
    if ((scope == Scope::dungeon ? room->group() : name) == ident) return room;
  CustomLog::LogError("can not find room with ident " + ident);
  return nullptr;
}

std::string RewardIcon(const DungeonLevelUpViewModel& model, const std::string& ident) {
  const DungeonLevelInfoTemplate& info = *model.levelInfo;
  // An icon set in the level info comes before any derived one. After that the scope decides:
  // `dungeon` takes the reagent's icon, and the others take the room's icon, which must already be
  // in the model.
  if (!info.icon.empty()) return info.icon;
  // This only reports an unknown name. The room's icon is used all the same.
  if (info.scope == Scope::room && info.name != UNLOCK_DIFFICULTY && info.name != UNLOCK_ROOM)
    CustomLog::LogError("unexpected type reward " + info.name + ", use default strategy");
  if (info.scope != Scope::dungeon) return model.roomIconFullPath;
  if (ident.empty()) CustomLog::LogError("can not get reagent ident from update self reward");
  return ReagentIcon(ident);
}

// Needs `levelInfo` and `room` in the model. Without a room the place name is empty and the texts
// are still made.
void SetDescriptionAndTitle(DungeonLevelUpViewModel& model) {
  const DungeonLevelInfoTemplate& info = *model.levelInfo;
  const std::string title = Localized(info.l10n);
  const std::string place =
      model.room ? Localized(LocalizationUtils::GetDungeonGroupNameKey(model.room->group())) : "";
  // Puts a coloured second line under the title, such as the new difficulty in that difficulty's
  // colour, and describes the reward by its place.
  auto withSecondLine = [&](const std::string& text, const Color& color) {
    model.rewardName = title + "\n" + WrapWithColorTag(text, "#" + GUIUtils::ColorToHexWithoutAlpha(color));
    model.rewardDescription = Localized("gui/window/end_run/dungeon_levelup/room_unlock/description", place);
  };
  if (info.type == Type::bonus) {
    withSecondLine(info.count_override, GUIConstants::settings().levelUpColors.levelUpLevelColor);
  } else if (info.type == Type::unlock_room) {
    // Here the two texts change roles: the info's description, with the place filled in, becomes
    // the name, and the title becomes the description.
    model.rewardName = Localized(info.description, place);
    model.rewardDescription = title;
  } else if (info.type == Type::unlock_difficulty) {
    // Without a room there is no difficulty to read, so `easy` stands in.
    const Difficulty difficulty = model.room ? model.room->template_().client.difficulty : Difficulty::easy;
    withSecondLine(Localized(LocalizationUtils::GetDifficultyKey(NameOf(difficulty))),
                   GUIConstants::GetDifficultyColor(difficulty));
  } else {
    CustomLog::LogError(Format("Unexpected level info type {0}", info.type));
    model.rewardName = title;
  }
}

DungeonLevelUpViewModel CreateFromUpdateSelf(const Dungeon& dungeon, const MilestoneData& level,
                                             DungeonLevelUpViewModel model) {
  if (level.update_self.empty()) return Refuse("empty updatae self unexpected");
  // Only the first entry is read. The bindings refer to data inside `level`, so nothing is copied.
  const auto& [function, changes] = *level.update_self.begin();
  const DungeonLevelInfoTemplate& info = *model.levelInfo;
  const std::string ident = FirstIdent(changes);

  model.dungeonIdent = dungeon.ident();
  // The order from here on is fixed: the room gives the room icon, RewardIcon may use that icon,
  // and the texts need the room.
  model.room = RoomOf(dungeon, info.scope, ident);
  if (model.room) model.roomIconFullPath = ReagentIcon(model.room->group());
  if (info.scope == Scope::room && info.name == UNLOCK_DIFFICULTY) {
    // The small corner icon shows the room's difficulty. If the room wasn't found, the model goes
    // on without it.
    if (model.room)
      model.rewardRightBottomCornerIconFullPath =
          GUIConstants::LoadDifficultyIcon.Address(model.room->template_().client.difficulty);
    else
      CustomLog::LogError(ident.empty() ? "can not get room from update self reward"
                                        : "can not get room " + ident);
  }
  model.rewardIconFullPath = RewardIcon(model, ident);
  SetDescriptionAndTitle(model);
  // Both must hold: the change opens a room, and the level's info key is the one for unlocking
  // rooms. A room opened under another key doesn't count as a new location.
  model.unlockNewLocation = function == ModFunction::action_open_room && level.level_info == UNLOCK_ROOM;
  return model;
}

}  // namespace

// A model without a room counts as `simple`, so callers needn't test for one.
RoomType DungeonLevelUpViewModel::type() const { return room ? room->template_().type : RoomType::simple; }

DungeonLevelUpViewModel DungeonLevelUpViewModelService::CreateViewModel(const Dungeon& dungeon,
                                                                        int32_t nextLevel) const {
  const MilestoneData* level = dungeon.GetByLevel(nextLevel);
  if (!level) return Refuse(Format("can not find next level {0}", nextLevel));
  // A level without info is a normal case with nothing to show, so the empty model is returned
  // without an error.
  if (level->level_info.empty()) return {};
  const DungeonLevelInfoTemplate* info = _library.TryGetValue(level->level_info);
  if (!info) return Refuse(Format("can not find next level {0} level info", nextLevel));

  DungeonLevelUpViewModel model{.newLevel = nextLevel,
                                .levelInfo = info,
                                .rewardValue = info->count_override,
                                .rewardSubIconFullPath = info->sub_icon};
  // `info` points into the library, so it stays usable after the model has been moved.
  return info->type == Type::unlock_dungeon ? CreateFromReward(*level, std::move(model))
                                            : CreateFromUpdateSelf(dungeon, *level, std::move(model));
}

DungeonLevelUpViewModel DungeonLevelUpViewModelService::CreateFromReward(
    const MilestoneData& level, DungeonLevelUpViewModel model) const {
  // Only the first reward is read. Its item is the ident of the dungeon that opens.
  if (level.rewards.empty())
    return Refuse(Format("can not find open dungeon reward in level {0}", level.levelNum));
  const std::string& ident = level.rewards.front().item;
  if (ident.empty()) return Refuse(Format("empty reward in level {0}", level.levelNum));
  const DungeonPtr opened = _dungeons.GetDungeon(ident);
  if (!opened) return Refuse("can not find dungeon with ident " + ident);

  // A new dungeon counts as a new location as well, so both flags are set.
  model.unlockNewLocation = model.unlockNewDungeon = true;
  model.dungeonIdent = ident;
  // Picks the first open room in the order of rooms(). Once one is found, the test of `model.room`
  // keeps later ones from replacing it.
  for (const auto& [name, room] : opened->rooms())
    if (!model.room && room->status() == LockStatus::open) model.room = room;
  if (model.room)
    model.rewardIconFullPath = model.roomIconFullPath = ReagentIcon(model.room->group());
  else
    CustomLog::LogError("error: all rooms are closed in " + ident);
  model.rewardName = Localized(model.levelInfo->l10n);
  model.rewardDescription = Localized(LocalizationUtils::GetDungeonNameKey(ident));
  return model;
}

}  // namespace dungeons_gui
