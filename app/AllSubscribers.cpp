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

// These services come first, in this order: at a connect services are made in the order of the list, and
// where two classes want the same command the first gets it. All others follow.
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

// Every feature has its line here; their order doesn't matter.
AllSubscribers::AllSubscribers() {
  core::ListCoreSubscribers(*this);
  commands::ListSessionSubscribers(*this);
  external::ListExternalSubscribers(*this);
  ads::ListAdSubscribers(*this);
  buffs::ListBuffSubscribers(*this);
  heroes::ListHeroSubscribers(*this);
  guild::ListGuildSubscribers(*this);
  guild_gui::ListGuildGuiSubscribers(*this);
  profile_gui::ListProfileGuiSubscribers(*this);
  news_gui::ListNewsGuiSubscribers(*this);
  mail_gui::ListMailGuiSubscribers(*this);
  town::ListTownSubscribers(*this);
  dungeons::ListDungeonSubscribers(*this);
  rungame::ListRunGameSubscribers(*this);
  outposts::ListOutpostSubscribers(*this);
  outposts_gui::ListOutpostGuiSubscribers(*this);
  towndefence::ListTownDefenceSubscribers(*this);
  wagon::ListWagonSubscribers(*this);
  wagon_gui::ListWagonGuiSubscribers(*this);
  craft::ListCraftSubscribers(*this);
  customers::ListCustomerSubscribers(*this);
  inventory::ListInventorySubscribers(*this);
  customisation::ListCustomisationSubscribers(*this);
  scene::ListSceneSubscribers(*this);
  economy::ListEconomySubscribers(*this);
  player::ListPlayerSubscribers(*this);
  goals::ListGoalSubscribers(*this);
  goals::ListQuestSubscribers(*this);
  rewards::ListRewardProgrammeSubscribers(*this);
  payments::ListPaymentSubscribers(*this);
  offers_gui::ListOffersGuiSubscribers(*this);
  shell::ListShellGameSubscribers(*this);
  shop::ListShopSubscribers(*this);
  pathfinder::ListPathfinderSubscribers(*this);
  goals_gui::ListGoalGuiSubscribers(*this);
  rewards_gui::ListRewardGuiSubscribers(*this);
  rewards_gui::ListProgrammeGuiSubscribers(*this);
  quests_gui::ListQuestGuiSubscribers(*this);
  heroes_gui::ListHeroGuiSubscribers(*this);
  rungame_gui::ListRunGameGuiSubscribers(*this);
  town_gui::ListTownGuiSubscribers(*this);
  towndefence_gui::ListTownDefenceGuiSubscribers(*this);
  gui::ListGuiSubscribers(*this);
  gui::ListCommonGuiSubscribers(*this);
  gui::ListHudSubscribers(*this);
  shop_gui::ListShopScreenSubscribers(*this);

  SortBy(startOrder);
}

}  // namespace app
