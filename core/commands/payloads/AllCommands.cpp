/*
 * Builds the complete command list by passing one object through the register function of each
 * command group. Each function adds its own group's commands, so this code needs to know the
 * groups but not their members. At the end, two message names are marked as ignored. A new group
 * needs both an include and a call here.
 */
#include "core/commands/payloads/AllCommands.h"

#include "core/commands/chance/RandomPoolCommands.h"
#include "core/commands/developer/TestCommands.h"
#include "core/commands/payloads/EconomyPayloads.h"
#include "core/commands/payloads/games/RunGamePayloads.h"
#include "core/commands/payloads/games/ShellGamePayloads.h"
#include "core/commands/payloads/games/WagonPayloads.h"
#include "core/commands/payloads/heroes/DungeonPayloads.h"
#include "core/commands/payloads/heroes/HeroActionPayloads.h"
#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "core/commands/payloads/player/CustomisationPayloads.h"
#include "core/commands/payloads/player/PlayerPayloads.h"
#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "core/commands/payloads/quests/AchievementPayloads.h"
#include "core/commands/payloads/quests/BattlePassPayloads.h"
#include "core/commands/payloads/quests/DailyBonusPayloads.h"
#include "core/commands/payloads/quests/QuestPayloads.h"
#include "core/commands/payloads/shop/CraftPayloads.h"
#include "core/commands/payloads/shop/CustomerPayloads.h"
#include "core/commands/payloads/shop/InventoryPayloads.h"
#include "core/commands/payloads/shop/MapPayloads.h"
#include "core/commands/payloads/social/BountyBoardPayloads.h"
#include "core/commands/payloads/social/ChatPayloads.h"
#include "core/commands/payloads/social/GuildHelpPayloads.h"
#include "core/commands/payloads/social/GuildPayloads.h"
#include "core/commands/payloads/social/MailPayloads.h"
#include "core/commands/payloads/social/NewsPayloads.h"
#include "core/commands/payloads/store/AdPayloads.h"
#include "core/commands/payloads/store/OfferPayloads.h"
#include "core/commands/payloads/town/OutpostPayloads.h"
#include "core/commands/payloads/town/TownDefencePayloads.h"
#include "core/commands/payloads/town/TownPayloads.h"
#include "core/commands/session/GameSettingsCommands.h"
#include "core/commands/session/SessionCommands.h"
#include "core/commands/time/TimeCommands.h"

namespace payloads {

// The CommandList base is fully built before this body runs, so the register functions can already
// use *this as a list.
AllCommands::AllCommands() {
  // The first calls cover what lies outside the subfolders of payloads: session, time, random
  // pools, settings, tests and economy.
  RegisterSessionCommands(*this);
  RegisterTimeCommands(*this);
  RegisterRandomPoolCommands(*this);
  RegisterGameSettingsCommands(*this);
  // Called without a condition; the choice between developer and ordinary commands is made for
  // each command, by AddForDevelopers or Add.
  RegisterTestCommands(*this);
  RegisterEconomyPayloads(*this);

  // From here on, each block stands for one subfolder of payloads, beginning with games. Blocks
  // and calls follow the order of the includes above, so a forgotten call shows up when the two
  // are compared.
  RegisterRunGamePayloads(*this);
  RegisterShellGamePayloads(*this);
  RegisterWagonPayloads(*this);

  RegisterDungeonPayloads(*this);
  RegisterHeroActionPayloads(*this);
  RegisterHeroPayloads(*this);

  RegisterCustomisationPayloads(*this);
  RegisterPlayerPayloads(*this);
  RegisterUserInfoPayloads(*this);

  RegisterAchievementPayloads(*this);
  RegisterBattlePassPayloads(*this);
  RegisterDailyBonusPayloads(*this);
  RegisterQuestPayloads(*this);

  RegisterCraftPayloads(*this);
  RegisterCustomerPayloads(*this);
  RegisterInventoryPayloads(*this);
  RegisterMapPayloads(*this);

  // Guild help has its own register function, so RegisterGuildPayloads doesn't stand for both.
  RegisterBountyBoardPayloads(*this);
  RegisterChatPayloads(*this);
  RegisterGuildHelpPayloads(*this);
  RegisterGuildPayloads(*this);
  RegisterMailPayloads(*this);
  RegisterNewsPayloads(*this);

  RegisterAdPayloads(*this);
  RegisterOfferPayloads(*this);

  RegisterOutpostPayloads(*this);
  RegisterTownDefencePayloads(*this);
  RegisterTownPayloads(*this);

  // Servers send these messages, but the client doesn't need them.
  Ignore("xclient.craft_debug");
  // Ignored messages are given by name, as no command type is needed for them.
  Ignore("xclient.learned_blueprint");
}

}  // namespace payloads
