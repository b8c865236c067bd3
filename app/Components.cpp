/*
 * Fills the engine's component list with the classes of the core, the features and the gui, one
 * function after the other on the same list. The constructor of Client calls it before Start loads
 * the first scene, because scenes and templates refer to components by name. Each new client calls
 * it again, also after a change of player.
 */
#include "app/Components.h"

#include "core/CoreComponents.h"
#include "core/commands/IsDeveloperBuild.h"
#include "debug/DebugUISpawner.h"
#include "debug/wagon/WagonEditor.h"
#include "engine/scene/ComponentList.h"
#include "game/customers/CustomerServices.h"
#include "game/customisation/CustomisationManagerServiceInitializer.h"
#include "game/dungeons/DungeonServices.h"
#include "game/inventory/InventoryServices.h"
#include "game/outposts/OutpostServices.h"
#include "game/pathfinder/PathfinderServices.h"
#include "game/rungame/RunGameServices.h"
#include "game/scene/SceneServices.h"
#include "game/shop/ShopServices.h"
#include "game/wagon/WagonServices.h"
#include "gui/chat/ChatGuiServices.h"
#include "gui/common/CommonGuiServices.h"
#include "gui/core/GuiServices.h"
#include "gui/craft/CraftGuiServices.h"
#include "gui/customers/CustomerGuiServices.h"
#include "gui/dungeons/DungeonGuiServices.h"
#include "gui/goals/GoalGuiServices.h"
#include "gui/guild/GuildGuiServices.h"
#include "gui/heroes/HeroGuiServices.h"
#include "gui/hud/HudServices.h"
#include "gui/inventory/InventoryGuiServices.h"
#include "gui/mail/MailGuiServices.h"
#include "gui/news/NewsGuiServices.h"
#include "gui/offers/OffersGuiServices.h"
#include "gui/outposts/OutpostGuiServices.h"
#include "gui/profile/ProfileGuiServices.h"
#include "gui/quests/QuestGuiServices.h"
#include "gui/rewards/ProgrammeGuiServices.h"
#include "gui/rewards/RewardGuiServices.h"
#include "gui/rungame/RunGameGuiServices.h"
#include "gui/shell/ShellGuiServices.h"
#include "gui/shop/ShopScreenServices.h"
#include "gui/shop/counter/CounterServices.h"
#include "gui/town/TownGuiServices.h"
#include "gui/towndefence/TownDefenceGuiServices.h"
#include "gui/wagon/WagonGuiServices.h"

namespace app {

void NameComponents() {
  engine::ComponentList& list = engine::TheComponentList();
  core::RegisterCoreComponents(list);
  scene::RegisterSceneComponents(list);
  // Features with a game part and a gui part have a function for each, as customers and
  // customers_gui do here. A class that moves from one part to the other has to move between those
  // functions too.
  customers::RegisterCustomerComponents(list);
  heroes_gui::RegisterHeroComponents(list);
  dungeons::RegisterDungeonComponents(list);
  dungeons_gui::RegisterDungeonGuiComponents(list);
  customers_gui::RegisterCustomerGuiComponents(list);
  customisation::RegisterCustomisationComponents(list);
  inventory::RegisterInventoryComponents(list);
  wagon::RegisterWagonComponents(list);
  wagon_gui::RegisterWagonGuiComponents(list);
  // craft_gui, chat_gui and inventory_gui have a line here but none in AllSubscribers or
  // RegisterServices. A service or a command handler added to one of them needs a new line there
  // as well.
  craft_gui::RegisterCraftGuiComponents(list);
  // The counter and the shop screen share the namespace shop_gui but have separate functions, so
  // both calls are needed.
  shop_gui::RegisterCounterComponents(list);
  rungame::RegisterRunGameComponents(list);
  shell_gui::RegisterShellGuiComponents(list);
  shop::RegisterShopComponents(list);
  shop_gui::RegisterShopScreenComponents(list);
  pathfinder::RegisterPathfinderComponents(list);
  outposts::RegisterOutpostComponents(list);
  outposts_gui::RegisterOutpostGuiComponents(list);
  guild_gui::RegisterGuildGuiComponents(list);
  rungame_gui::RegisterRunGameGuiComponents(list);
  profile_gui::RegisterProfileGuiComponents(list);
  chat_gui::RegisterChatGuiComponents(list);
  mail_gui::RegisterMailGuiComponents(list);
  news_gui::RegisterNewsGuiComponents(list);
  inventory_gui::RegisterInventoryGuiComponents(list);
  offers_gui::RegisterOffersGuiComponents(list);
  goals_gui::RegisterGoalGuiComponents(list);
  rewards_gui::RegisterRewardGuiComponents(list);
  rewards_gui::RegisterProgrammeGuiComponents(list);
  quests_gui::RegisterQuestGuiComponents(list);
  town_gui::RegisterTownGuiComponents(list);
  towndefence_gui::RegisterTownDefenceGuiComponents(list);
  gui::RegisterGuiComponents(list);
  gui::RegisterCommonGuiComponents(list);
  gui::RegisterHudComponents(list);
  // Client::Start installs DebugUISpawner under the same constant, so the debug components are
  // named in the builds that install it. This isn't a template, so the compiler checks the branch
  // in other builds too, and the debug headers must stay included.
  if constexpr (commands::IsDeveloperBuild) {
    debug::RegisterDebugComponents(list);
    debug::RegisterWagonEditorComponents(list);
  }
}

}  // namespace app
