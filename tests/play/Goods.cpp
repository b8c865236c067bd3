/*
 * Tests what happens to crafted and stored goods: that they are saved, that crafts can be sped up,
 * and that payments with goods ask the player first. Requests go straight to the services, while
 * scripts let time pass, press the buttons of dialogs, and cut or restart the game. Counts are
 * compared with values taken before the change where the start script supplies the goods.
 */
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/craft/talents/ISkillTreeManager.h"
#include "game/economy/prices/IInventoryItemsPriceServiceExtension.h"
#include "game/inventory/boosters/IBoosterService.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/stock/IStockService.h"
#include "tests/support/PlayedGame.h"

using namespace craft;
using namespace inventory;

TEST_CASE("crafts, talents, goods, showcases and the contents of a box are saved") {
  demo::PlayedGame game("as veteran");
  auto crafts = [&]() -> auto& { return game.Get<ICraftManager>(); };
  auto count = [&](std::string_view ident) { return game.Get<IInventoryManager>().GetItemsCount(ident); };
  int32_t machetes = count("machete"), axes = count("fire_axe");

  // Claiming the finished machete comes first, because it frees slot 1 for the sandwich that is
  // checked there after the restart.
  crafts().CraftClaim(1);
  crafts().CraftRequest(game.Get<IBlueprintManager>().GetUnlockedBlueprint("sandwich"));
  game.Get<IBlueprintManager>().SetFavorite("cap");
  game.Get<ISkillTreeManager>().GetTree("food");
  CHECK(game.Get<ISkillTreeManager>().UpgradeNode("food", "speed", DealType::deal_bp_talent_coin) == 1);
  game.Get<IBoosterService>().OpenBooster("booster_tier_01", DealType::deal_soft);
  game.Play("wait 20 \n cut \n until ready \n restart same");
  CHECK(count("machete") == machetes + 1);
  CHECK(crafts().GetCraftSlot(1)->craftedItem()->ident() == "sandwich");
  CHECK(game.Get<ISkillTreeManager>().GetSummaryTreeLevels() == 1);
  CHECK(game.Get<IBoosterService>().GetPossibleKeyCount("booster_tier_01") == 1);
  CHECK(game.Get<IStockService>().GetBestStockWithItem("machete", Rarity::uncommon));

  // Slot 2 is still empty-handed after a restart without a pause. A minute with the game closed
  // completes its craft, which can then be claimed.
  CHECK_FALSE(crafts().GetCraftSlot(2)->craftedItem());
  game.Play("restart 1m");
  crafts().CraftClaim(2);
  CHECK(count("fire_axe") > axes);
}

TEST_CASE("speeding up a craft with a start time in the future doesn't block later requests") {
  // The craft starts an hour from now and takes 600 seconds, so it hasn't begun when it is sped
  // up. The later ping shows that requests still go out.
  demo::PlayedGame game(R"(as veteran
    given {"sync": {"xclient.sync.craft_slots": {"data":
      {"1": {"status": 2, "blueprint": "fire_axe", "started_at": "$time+3600", "duration": 600}}}}})");
  game.Get<ICraftManager>().CraftSpeedup(1, PriceContainer::FromResource(100, ResourceType::hard));
  game.Play("expect sent xserver.craft_complete \n wait 6 \n expect sent xserver.game_ping");
}

TEST_CASE_FIXTURE(demo::PlayedGame, "the player is asked before a payment takes rare or locked goods") {
  auto& goods = Get<IInventoryManager>();
  goods.SetLock(*goods.AddItemToInventory("machete", 2, ItemSource::Reward, Rarity::common)->item, true);
  goods.AddItemToInventory("machete", 1, ItemSource::Reward, Rarity::epic);
  std::string told;
  auto pay = [&] {
    PriceContainer price{
        .type = RewardType::inv_item, .filters = Filters{{"ident", {"machete"}}}, .count = 1};
    Get<economy::IInventoryItemsPriceServiceExtension>()
        .TryPayWithAskingPermissionsAwaitable({price}, [&](const std::string& why) { told += why + " "; })
        .Done([&](const auto& refund) { told += refund ? "paid " : "unpaid "; });
  };

  // The filter matches both stacks, so two questions can come: first about the locked goods, then
  // about the rare ones. Refusing both leaves the price unpaid. Refusing the first and accepting
  // the second takes the epic machete. The third payment then has only the locked stack, unlocks
  // it and takes one of its two, which leaves 1.
  pay();
  Play("tap cancelButton \n wait 1 \n tap cancelButton \n wait 1");
  CHECK(std::exchange(told, "") == "denied Rarity Permission by user unpaid ");
  pay();
  Play("tap cancelButton \n wait 1 \n tap okButton \n wait 1");
  CHECK_FALSE(goods.GetStackFor("machete", Rarity::epic));
  pay();
  Play("tap okButton \n expect sent xserver.inventory_toggle_lock");
  CHECK(told == "paid paid ");
  CHECK(goods.GetItemsCount("machete") == 1);
  CHECK_FALSE(goods.GetStackFor("machete", Rarity::common)->item->isLocked());
  Play("expect no sent xserver.map_items_inventory_set");

  // A reconnect cancels the payment, and closes the window that asks the player to confirm it.
  goods.SetLock(*goods.AddItemToInventory("machete", 1, ItemSource::Reward, Rarity::common)->item, true);
  goods.AddItemToInventory("machete", 1, ItemSource::Reward, Rarity::epic);
  pay();
  Play(R"(trouble {"silent": true}
          until no ready 2m
          trouble {}
          until ready
          expect no ItemMessageDialogWindow)");
  // The text still holds the "paid paid " from before, so only its end is compared.
  CHECK(told.ends_with("unpaid "));
}
