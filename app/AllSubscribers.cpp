/*
 * Builds the list of classes that handle commands. The constructor hands itself to a row of
 * functions, which add the classes of their features through the SubscriberList base, and then
 * sorts the result by startOrder. For the classes named in that table, the table and not the order
 * of the calls decides which is created first and which of two handlers gets a command.
 * app/Services.cpp registers this class under its base type, so code that asks the container for
 * the list needs to know nothing of the features behind it.
 */
#include "app/AllSubscribers.h"

#include "core/CoreSubscribers.h"
#include "core/commands/session/SessionServices.h"
#include "external/ExternalSDkServiceInitializer.h"
#include "game/ads/AdServices.h"
#include "game/buffs/BuffServices.h"
#include "game/craft/CraftServices.h"
#include "game/customers/CustomerServices.h"
#include "game/customisation/CustomisationManagerServiceInitializer.h"
#include "game/dungeons/DungeonServices.h"
#include "game/economy/EconomyServices.h"
#include "game/goals/GoalServices.h"
#include "game/goals/quests/QuestServices.h"
#include "game/guild/GuildServices.h"
#include "game/heroes/HeroServices.h"
#include "game/inventory/InventoryServices.h"
#include "game/outposts/OutpostServices.h"
#include "game/pathfinder/PathfinderServices.h"
#include "game/payments/PaymentServices.h"
#include "game/player/PlayerServices.h"
#include "game/rewards/RewardProgrammeServices.h"
#include "game/rungame/RunGameServices.h"
#include "game/scene/SceneServices.h"
#include "game/shell/ShellGameServices.h"
#include "game/shop/ShopServices.h"
#include "game/town/TownServices.h"
#include "game/towndefence/TownDefenceServices.h"
#include "game/wagon/WagonServices.h"
#include "gui/common/CommonGuiServices.h"
#include "gui/core/GuiServices.h"
#include "gui/goals/GoalGuiServices.h"
#include "gui/guild/GuildGuiServices.h"
#include "gui/heroes/HeroGuiServices.h"
#include "gui/hud/HudServices.h"
#include "gui/mail/MailGuiServices.h"
#include "gui/news/NewsGuiServices.h"
#include "gui/offers/OffersGuiServices.h"
#include "gui/outposts/OutpostGuiServices.h"
#include "gui/profile/ProfileGuiServices.h"
#include "gui/quests/QuestGuiServices.h"
#include "gui/rewards/ProgrammeGuiServices.h"
#include "gui/rewards/RewardGuiServices.h"
#include "gui/rungame/RunGameGuiServices.h"
#include "gui/shop/ShopScreenServices.h"
#include "gui/town/TownGuiServices.h"
#include "gui/towndefence/TownDefenceGuiServices.h"
#include "gui/wagon/WagonGuiServices.h"

namespace app {
namespace {

// These classes come first in the list; all others follow. The services that were added with AtStart are
// created in this order. If two classes have a handler for the same command, only the first gets it.
constexpr std::string_view startOrder[] = {
    "SchedulerService",
    "ServerTimeModel",
    "WorkerService",
    "ResourceService",
    "IndustriesService",
    "CustomerManager",
    "CustomerSpawnService",
    "RandomPoolModel",
    "TownBuildingsService",
    "GlobalParametersService",
    "SrvService",
    "SkillTreeManager",
    "RunGameFacadeManager",
    "PrepareRebootManager",
    "QuestsCoolDownService",
    "QuestService",
    "MapItemsRouter",
    "NewsFeedManager",
    "MailService",
    "ReagentManager",
    "InventoryManager",
    "IStockService",
    "PlayerMarkerService",
    "InspectModifiersService",
    "GuildBountyBoardManager",
    "WagonGameFacade",
    "TownDefenceMetaManager",
    "IQuestActivityPendingService",
    "PlayerManager",
    "MiscItemsManager",
    "ShellGameManager",
    "GoalManager",
    "GameSettingsManager",
    "DungeonManager",
    "SurfaceKitsManager",
    "ArcadeManager",
    "ShopExternalItemsManger",
    "ShopItemsUnlockBadgeService",
    "ShopCustomInteractionService",
    "WallItemsManager",
    "CustomisationManager",
    "CraftManager",
    "OutpostSceneManager",
    "OutpostsManager",
    "CharacterManager",
    "CharacterDialogService",
    "BuffService",
    "BlueprintManager",
    "AchievementManager",
    "PaymentManager",
    "SubscriptionManager",
    "AdJustEventsManager",
    "BattlePassManager",
    "RewardWindowsQueueService",
    "OffersShowCaseLayoutManager",
    "InventoryItemsPriceServiceExtension",
    "DailyBonusManager",
    "AdManager",
    "CounterService",
    "PathfinderService",
    "UnlockableFeaturePresentersContainer",
    "ShopVisitManager",
    "ITownBuildingViewModelsService",
};

}  // namespace

// Every feature has a line here, in any order.
AllSubscribers::AllSubscribers() {
  // The base class is complete before this body runs, so the functions can already add to `*this`.
  // The rest of the game must not use the list yet, as it has no final order until the last
  // statement. A feature whose line is missing here still compiles, but its classes don't get into
  // the list.
  core::RegisterCoreSubscribers(*this);
  commands::RegisterSessionSubscribers(*this);
  external::RegisterExternalSubscribers(*this);
  ads::RegisterAdSubscribers(*this);
  buffs::RegisterBuffSubscribers(*this);
  heroes::RegisterHeroSubscribers(*this);
  guild::RegisterGuildSubscribers(*this);
  // The gui part of a feature has its own function, apart from the game part. For guild_gui,
  // profile_gui, news_gui and mail_gui this call and the one in NameComponents are the two places
  // to keep up to date, since RegisterServices in app/Services.cpp has no line for them.
  guild_gui::RegisterGuildGuiSubscribers(*this);
  profile_gui::RegisterProfileGuiSubscribers(*this);
  news_gui::RegisterNewsGuiSubscribers(*this);
  mail_gui::RegisterMailGuiSubscribers(*this);
  town::RegisterTownSubscribers(*this);
  dungeons::RegisterDungeonSubscribers(*this);
  rungame::RegisterRunGameSubscribers(*this);
  outposts::RegisterOutpostSubscribers(*this);
  outposts_gui::RegisterOutpostGuiSubscribers(*this);
  towndefence::RegisterTownDefenceSubscribers(*this);
  wagon::RegisterWagonSubscribers(*this);
  wagon_gui::RegisterWagonGuiSubscribers(*this);
  craft::RegisterCraftSubscribers(*this);
  customers::RegisterCustomerSubscribers(*this);
  inventory::RegisterInventorySubscribers(*this);
  customisation::RegisterCustomisationSubscribers(*this);
  scene::RegisterSceneSubscribers(*this);
  economy::RegisterEconomySubscribers(*this);
  player::RegisterPlayerSubscribers(*this);
  // Goals and quests share a namespace but add their classes through separate functions, so both
  // calls are needed. The same holds for the two calls of rewards_gui below.
  goals::RegisterGoalSubscribers(*this);
  goals::RegisterQuestSubscribers(*this);
  rewards::RegisterRewardProgrammeSubscribers(*this);
  payments::RegisterPaymentSubscribers(*this);
  offers_gui::RegisterOffersGuiSubscribers(*this);
  shell::RegisterShellGameSubscribers(*this);
  shop::RegisterShopSubscribers(*this);
  pathfinder::RegisterPathfinderSubscribers(*this);
  goals_gui::RegisterGoalGuiSubscribers(*this);
  rewards_gui::RegisterRewardGuiSubscribers(*this);
  rewards_gui::RegisterProgrammeGuiSubscribers(*this);
  quests_gui::RegisterQuestGuiSubscribers(*this);
  heroes_gui::RegisterHeroGuiSubscribers(*this);
  rungame_gui::RegisterRunGameGuiSubscribers(*this);
  town_gui::RegisterTownGuiSubscribers(*this);
  towndefence_gui::RegisterTownDefenceGuiSubscribers(*this);
  // The general gui classes are split over three functions: the core, the common windows and the
  // HUD. They come late in this list, but that gives them no lower rank than a feature if
  // startOrder names them.
  gui::RegisterGuiSubscribers(*this);
  gui::RegisterCommonGuiSubscribers(*this);
  gui::RegisterHudSubscribers(*this);
  shop_gui::RegisterShopScreenSubscribers(*this);

  // The sort must stay the last step, because it has to see the classes from all the calls above.
  // For example, "CustomerManager" is sixth in the table and "QuestService" sixteenth, so the
  // first goes before the second whichever function added them. The table holds plain text, so the
  // compiler doesn't notice if a class is renamed and its entry isn't: change both together.
  SortBy(startOrder);
}

}  // namespace app
