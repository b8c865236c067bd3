/*
 * Opens the inventory with stored settings that this game may not know, then changes the goods
 * while the window is open. The settings have to be written before the first tap, and each later
 * step relies on the tab that the script opened before it.
 */
#include "core/settings/ILocalUserSettings.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/inventory/sorting/SubSortFunc.h"
#include "tests/support/PlayedGame.h"

using namespace inventory;

TEST_CASE("the inventory's tabs show changes, and accept settings saved by other versions of the game") {
  demo::PlayedGame game("as veteran");
  auto& settings = game.Get<ILocalUserSettings>();
  settings.inventorySaveTab.SetValue("Pets");
  settings.reagentsSort.SetValue(int32_t(SubSortFunc::rarity));
  ResourcesToShowSettings everHad = settings.resourcesSettings.value();
  // One of these reagents has to appear in its tab by name, although it comes from the settings.
  everHad.reagents.insert(everHad.reagents.end(), {"moon_dust", "gold_tooth"});
  settings.resourcesSettings.SetValue(everHad);
  game.Play(R"(tap inventoryButton
               expect "Newest first"
               tap sortButtonsParent/Reagents
               expect "By kind"
               expect "Gold Tooth"
               tap sortButtonsParent/Boost)");

  auto& misc = game.Get<IMiscItemsManager>();
  // Removes the whole count at once. The card has to stay and show "x0" instead of vanishing.
  auto spend = [&](std::string_view ident) {
    misc.RemoveItems(*misc.GetItemStack(ident)->item, misc.GetCount(ident), ItemSource::Reward);
  };
  spend("booster_tier_02");
  spend("consumable_heal");
  game.Play(R"(expect ConsumableItemView*/"x0"
               expect ConsumableItemView*/"x5"
               expect no "Lost Parcel" 0
               tap sortButtonsParent/LootBox
               tap "Bank Strongbox"
               expect "You have no")");
  // All of these were spent above, so adding 7 has to show exactly "x7".
  misc.AddItems("booster_tier_02", 7, ItemSource::Reward);
  game.Play(R"(expect "x7")");
}
