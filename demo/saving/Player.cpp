#include "core/commands/payloads/player/PlayerPayloads.h"
#include "core/settings/IGameSettingsManager.h"
#include "demo/saving/PlayerStateReport.h"
#include "game/customisation/CustomisationItem.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"

namespace saving {
namespace {

// Values for the fake servers' rules. They aren't sent back to the client, which works them out from the
// furniture.
struct Standing : Command<"town.standing"> {
  int32_t prestige = 0, customers_limit = 0;
  FIELDS(prestige, customers_limit)
};

}  // namespace

// Markers and the modifiers from talents aren't reported, because only the fake servers change them.
void ReportPlayer(PlayerStateReport& report) {
  auto& manager = report.Get<player::IPlayerManager>();
  const player::PlayerModel& player = manager.GetPlayer();
  RKSyncPlayerCommand sync{
      .settings = report.Get<IGameSettingsManager>().CloneCurrentGameSettings().value_or(RKGameSettings()),
      .heroes_max_level = player.maxCharacterLevel().sourceValue(),
      .max_guild_capacity = player.minGuildCapacity(),
      .exp = player.experience(),
      .level = player.level(),
      .current_slots = {.dungeon_runs = manager.DungeonSlotLevel(),
                        .heroes = manager.HeroSlotLevel(),
                        .craft = manager.CraftSlotLevel()}};

  customisation::CustomisationItems worn = report.Get<customisation::ICustomisationManager>().avatarItems();
  customisation::SortBySlot(worn);
  for (const auto& item : worn) sync.avatar.push_back(item->ToPart());
  report.Add(sync);
  report.Add(Standing{.prestige = player.prestige(), .customers_limit = manager.GetCustomerLimit()});
}

}  // namespace saving
