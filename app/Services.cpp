/*
 * Tells the game's container which services exist. Three functions each fill a container for one
 * purpose: the main game, a visit to a neighbour's shop and the outpost that is open. NameServices
 * doesn't register anything in a container itself but hands these functions to TheGame as its
 * content. Each feature brings an object whose RegisterServices adds its own classes, so this file
 * knows the features but not what they consist of. The constructor of Client calls NameServices
 * before Start asks the container for its first service.
 */
#include "app/Services.h"

#include "app/AllSubscribers.h"
#include "core/CoreServices.h"
#include "core/application/ApplicationService.h"
#include "core/assets/AssetServices.h"
#include "core/audio/AudioManager.h"
#include "core/commands/CommandServices.h"
#include "core/commands/payloads/AllCommands.h"
#include "core/commands/session/SessionServices.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/debugmode/DebugModeServices.h"
#include "core/events/TavrekEventGenerationChecker.h"
#include "core/filesync/FileSyncServices.h"
#include "core/input/InputServices.h"
#include "core/logging/LogServices.h"
#include "core/loop/CoroutineServices.h"
#include "core/network/NetworkServices.h"
#include "core/pools/PoolServices.h"
#include "core/scenes/MockSceneController.h"
#include "core/scenes/SceneControllerInstaller.h"
#include "core/settings/GameSettingsServiceInitializer.h"
#include "core/settings/LocalUserSettingsInitializer.h"
#include "core/start/StartServices.h"
#include "core/statistics/BrambleCoreServiceInitializer.h"
#include "core/web/HttpManagerServices.h"
#include "external/ExternalSDkServiceInitializer.h"
#include "game/ads/AdServices.h"
#include "game/buffs/BuffServices.h"
#include "game/craft/CraftServices.h"
#include "game/customers/CustomerServices.h"
#include "game/customisation/CustomisationManagerServiceInitializer.h"
#include "game/data/library/DataServices.h"
#include "game/dungeons/DungeonServices.h"
#include "game/economy/EconomyServices.h"
#include "game/goals/GoalServices.h"
#include "game/goals/quests/QuestServices.h"
#include "game/guild/GuildServices.h"
#include "game/heroes/HeroServices.h"
#include "game/inventory/InventoryServices.h"
#include "game/login/LoginServices.h"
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
#include "gui/customers/CustomerGuiServices.h"
#include "gui/dungeons/DungeonGuiServices.h"
#include "gui/goals/GoalGuiServices.h"
#include "gui/hud/HudServices.h"
#include "gui/localisation/LocalizationServices.h"
#include "gui/outposts/OutpostGuiServices.h"
#include "gui/quests/QuestGuiServices.h"
#include "gui/rewards/RewardGuiServices.h"
#include "gui/rungame/RunGameGuiServices.h"
#include "gui/shell/ShellGuiServices.h"
#include "gui/shop/ShopScreenServices.h"
#include "gui/shop/counter/CounterServices.h"
#include "gui/town/TownGuiServices.h"
#include "gui/wagon/WagonGuiServices.h"
#include "gui/widgets/WidgetServices.h"

namespace app {
namespace {

// Every feature has a line here, in any order.
void RegisterServices(core::IIoC& ioc) {
  // Each object here is a temporary that is gone at the end of its line. It may put things into
  // the container, but nothing that it registers may keep a pointer or reference to it.
  core::CoroutineServices().RegisterServices(ioc);
  core::CoreServices().RegisterServices(ioc);
  core::HttpManagerServices().RegisterServices(ioc);
  core::FileSyncServices().RegisterServices(ioc);
  core::LocalUserSettingsInitializer().RegisterServices(ioc);
  core::GameSettingsServiceInitializer().RegisterServices(ioc);
  core::ApplicationService().RegisterServices(ioc);
  core::TavrekEventGenerationCheckerInitializer().RegisterServices(ioc);
  core::AssetServices().RegisterServices(ioc);
  core::DebugModeServices().RegisterServices(ioc);
  core::PoolServices().RegisterServices(ioc);
  core::AudioManagerService().RegisterServices(ioc);
  core::InputSystemLastActionsCacheServiceInitializer().RegisterServices(ioc);
  core::FPSTargetingSystemServiceInitializer().RegisterServices(ioc);
  core::SceneControllerInstaller().RegisterServices(ioc);
  core::StartServices().RegisterServices(ioc);
  login::LoginServices().RegisterServices(ioc);
  core::LogServices().RegisterServices(ioc);
  core::BrambleCoreServiceInitializer().RegisterServices(ioc);
  external::ExternalSDkServiceInitializer().RegisterServices(ioc);
  ads::AdServices().RegisterServices(ioc);
  // The network, data and login services have no line in AllSubscribers or NameComponents. If one
  // of these features gets a class that handles commands, it must be added there too, as a line
  // here makes it a service and no more.
  network::NetworkServices().RegisterServices(ioc);
  commands::CommandServices().RegisterServices(ioc);
  commands::SessionServices().RegisterServices(ioc);
  data::DataServices().RegisterServices(ioc);
  buffs::BuffServices().RegisterServices(ioc);
  heroes::HeroServices().RegisterServices(ioc);
  guild::GuildServices().RegisterServices(ioc);
  town::TownServices().RegisterServices(ioc);
  dungeons::DungeonServices().RegisterServices(ioc);
  dungeons_gui::DungeonGuiServices().RegisterServices(ioc);
  rungame::RunGameServices().RegisterServices(ioc);
  outposts::OutpostServices().RegisterServices(ioc);
  // Just the scene manager of outposts_gui belongs to the main game. The services for its screens
  // are in RegisterOutpostServices, which is for an open outpost.
  outposts_gui::OutpostSceneManagerServiceInitializer().RegisterServices(ioc);
  towndefence::TownDefenceServices().RegisterServices(ioc);
  wagon::WagonServices().RegisterServices(ioc);
  wagon_gui::WagonGuiServices().RegisterServices(ioc);
  craft::CraftServices().RegisterServices(ioc);
  customers::CustomerServices().RegisterServices(ioc);
  customers_gui::CustomerGuiServices().RegisterServices(ioc);
  // The counter has its own object, apart from ShopScreenServices below, though both are in
  // shop_gui. A visit to a neighbour registers other services for the shop screen, and none for
  // the counter by a line of its own.
  shop_gui::CounterServices().RegisterServices(ioc);
  inventory::InventoryServices().RegisterServices(ioc);
  customisation::CustomisationManagerServiceInitializer().RegisterServices(ioc);
  scene::SceneServices().RegisterServices(ioc);
  economy::EconomyServices().RegisterServices(ioc);
  player::PlayerServices().RegisterServices(ioc);
  // Goals and quests are registered by two objects of the same namespace, just as they have two
  // functions in AllSubscribers.
  goals::GoalServices().RegisterServices(ioc);
  goals::QuestServices().RegisterServices(ioc);
  rewards::RewardProgrammeServices().RegisterServices(ioc);
  payments::PaymentServices().RegisterServices(ioc);
  shell::ShellGameServices().RegisterServices(ioc);
  shell_gui::ShellGuiServices().RegisterServices(ioc);
  shop::ShopServices().RegisterServices(ioc);
  shop_gui::ShopScreenServices().RegisterServices(ioc);
  pathfinder::PathfinderServices().RegisterServices(ioc);
  goals_gui::GoalGuiServices().RegisterServices(ioc);
  rewards_gui::RewardGuiServices().RegisterServices(ioc);
  quests_gui::QuestGuiServices().RegisterServices(ioc);
  rungame_gui::RunGameGuiServices().RegisterServices(ioc);
  town_gui::TownGuiServices().RegisterServices(ioc);
  // Of these five gui objects, the ones for localisation and widgets have no counterpart in
  // AllSubscribers or NameComponents; the other three do.
  gui::LocalizationServices().RegisterServices(ioc);
  gui::GuiServices().RegisterServices(ioc);
  gui::CommonGuiServices().RegisterServices(ioc);
  gui::HudServices().RegisterServices(ioc);
  gui::WidgetServices().RegisterServices(ioc);

  // Both lists are registered under their base types from core/commands, so the code there can ask
  // for a list without including anything from app or the payloads. A new feature changes what the
  // AllSubscribers constructor adds, not this registration.
  ioc.Register<commands::CommandList, payloads::AllCommands>();
  ioc.Register<commands::SubscriberList, AllSubscribers>();
}

// Services for a visit to a neighbour's shop. They leave the player's own shop as it is.
void RegisterTemporaryServices(core::IIoC& ioc) {
  // The main game gets its scene controller from SceneControllerInstaller. Here the interface is
  // tied directly to the mock class, so code that asks for ISceneController works unchanged during
  // a visit. The mock command and player services below are set up for the same container.
  ioc.Register<core::ISceneController, core::MockSceneController>();
  commands::MockCommandServices().RegisterServices(ioc);
  player::MockPlayerServices().RegisterServices(ioc);
  // The visited shop has its own service objects for the game part and the screen, in place of the
  // ShopServices and ShopScreenServices that the main game uses. A change to the services of one
  // shop may therefore be needed in the other.
  shop::VisitedShopServices().RegisterServices(ioc);
  shop_gui::VisitedShopScreenServices().RegisterServices(ioc);
}

// Services for the outpost that is open.
void RegisterOutpostServices(core::IIoC& ioc) {
  // As in the main game, the game part and the gui part come from separate objects, and an open
  // outpost needs both.
  outposts::OutpostShopServices().RegisterServices(ioc);
  outposts_gui::OutpostScreenServices().RegisterServices(ioc);
}

}  // namespace

void NameServices() {
  // The fields must stay in the order in which the struct declares them, as C++ demands for
  // initializers with names. All three functions have the same signature, so the compiler wouldn't
  // notice if two were exchanged; the field names are what keeps them apart.
  core::TheGame::SetContent(
      {.main = RegisterServices, .temporary = RegisterTemporaryServices, .outpost = RegisterOutpostServices});
}

}  // namespace app
