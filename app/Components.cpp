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
  core::ListCoreComponents(list);
  scene::ListSceneComponents(list);
  customers::ListCustomerComponents(list);
  heroes_gui::ListHeroComponents(list);
  dungeons::ListDungeonComponents(list);
  dungeons_gui::ListDungeonGuiComponents(list);
  customers_gui::ListCustomerGuiComponents(list);
  customisation::ListCustomisationComponents(list);
  inventory::ListInventoryComponents(list);
  wagon::ListWagonComponents(list);
  wagon_gui::ListWagonGuiComponents(list);
  craft_gui::ListCraftGuiComponents(list);
  shop_gui::ListCounterComponents(list);
  rungame::ListRunGameComponents(list);
  shell_gui::ListShellGuiComponents(list);
  shop::ListShopComponents(list);
  shop_gui::ListShopScreenComponents(list);
  pathfinder::ListPathfinderComponents(list);
  outposts::ListOutpostComponents(list);
  outposts_gui::ListOutpostGuiComponents(list);
  guild_gui::ListGuildGuiComponents(list);
  rungame_gui::ListRunGameGuiComponents(list);
  profile_gui::ListProfileGuiComponents(list);
  chat_gui::ListChatGuiComponents(list);
  mail_gui::ListMailGuiComponents(list);
  news_gui::ListNewsGuiComponents(list);
  inventory_gui::ListInventoryGuiComponents(list);
  offers_gui::ListOffersGuiComponents(list);
  goals_gui::ListGoalGuiComponents(list);
  rewards_gui::ListRewardGuiComponents(list);
  rewards_gui::ListProgrammeGuiComponents(list);
  quests_gui::ListQuestGuiComponents(list);
  town_gui::ListTownGuiComponents(list);
  towndefence_gui::ListTownDefenceGuiComponents(list);
  gui::ListGuiComponents(list);
  gui::ListCommonGuiComponents(list);
  gui::ListHudComponents(list);
  if constexpr (commands::IsDeveloperBuild) {
    debug::ListDebugComponents(list);
    debug::ListWagonEditorComponents(list);
  }
}

}  // namespace app
