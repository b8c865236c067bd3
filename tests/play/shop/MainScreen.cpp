/*
 * Checks that the shop's main screen follows the game's data: goods on showcases, craft tiles, the
 * inventory's button, the shopkeeper's clothes and a panel for developers. The tests change the
 * data through the managers or give it at the start, and then look at the scene or the windows.
 * Goods need time to reach their places, so the waits between a change and its check are part of
 * what is tested.
 */
#include "core/scenes/ISceneController.h"
#include "engine/scene/SceneObject.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/customisation/avatar/PlayerAvatarView.h"
#include "game/inventory/IStashLimitService.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/stock/IStockService.h"
#include "game/inventory/stock/ShowcaseView.h"
#include "game/player/resources/IResourceService.h"
#include "game/shop/items/IShopItemsManager.h"
#include "gui/craft/factories/DebugPanelFactoryPresenter.h"
#include "gui/shop/hub/ShopHubPresenter.h"
#include "libs/base/Text.h"
#include "tests/support/PlayedGame.h"

using namespace inventory;

namespace {

// Counts the goods on this showcase, without those that are still moving.
size_t GoodsOn(const std::string& id) {
  // A slot counts only if it has an item, holds exactly one object, and the item lies within 0.01
  // of the slot's origin. An old model left beside a new one therefore makes the number too small,
  // and the test fails.
  auto showcase = SceneObject::FindByName(id)->Get<ShowcaseView>();
  return size_t(std::ranges::count_if(showcase->slotViews, [](const ShowcaseSlotView& slot) {
    return slot.itemInStock && slot.transform->object().childCount() == 1 &&
           slot.itemInStock->transform().localPosition().length() < 0.01f;
  }));
}

}  // namespace

TEST_CASE_FIXTURE(demo::PlayedGame,
                  "a showcase shows its stock after a craft, a sale, an upgrade and an absence") {
  IInventoryManager& goods = Get<IInventoryManager>();
  CHECK(GoodsOn("weapon_rack_1") == 1);
  goods.AddItemToInventory("frying_pan", 1, ItemSource::Craft, Rarity::common);
  Play("wait 0.3");
  CHECK(GoodsOn("weapon_rack_1") == 1);  // the pan is still moving to its place
  Play("wait 1");
  CHECK(GoodsOn("weapon_rack_1") == 2);

  // At level 4 the showcase has another model, and room for more goods.
  goods.AddItemToInventory("machete", 4, ItemSource::Reward, Rarity::common);
  Get<player::IResourceService>().AddResource(ResourceType::hard, 500);
  Get<shop::IShopItemsManager>().MoveShopItem("weapon_rack_1", 418, 0);
  // The rack could be given at least six goods by now: the first one, the pan and four machetes.
  // What it shows is thus limited by its room, which gives 3, 4 and 5 goods at levels 2, 3 and 4.
  for (int level = 2; level <= 4; ++level) {
    Get<shop::IShopItemsManager>().UpgradeShopItem("weapon_rack_1", true);
    Get<shop::IShopItemsManager>().UpdateShopItemAfterComplete("weapon_rack_1");
    Play("wait 0.1");
    CHECK(GoodsOn("weapon_rack_1") == size_t(level + 1));
  }

  Get<ISceneController>().ChangeScene(SceneType::cityScene);
  Play("expect no ShopGuiWindow");
  CHECK_FALSE(shop_gui::ShopHubPresenter::instance());
  // The sandwiches are taken away while the shop's scene isn't there, so the table can't follow
  // the change. It must be empty when the scene is built again.
  goods.RemoveItemFromInventory(goods.GetStackFor("sandwich", Rarity::common)->item->template_(), 2,
                                ItemSource::Bought, Rarity::common);
  Get<ISceneController>().ChangeScene(SceneType::shopScene);
  Play("expect ShopGuiWindow \n expect no ShopGuiWindow#2");
  CHECK(GoodsOn("table_1") == 0);
  CHECK(GoodsOn("weapon_rack_1") == 5);
}

TEST_CASE("a craft's tile counts down; a double product needs two taps; more slots are offered") {
  demo::PlayedGame game(R"(
    as veteran
    given {"sync": {"xclient.sync.craft_slots": {"data": {
      "1": {"status": 3, "blueprint": "sandwich", "product": {"ident": "sandwich", "rarity": 1, "count": 2}},
      "2": {"status": 2, "blueprint": "cap", "started_at": "$time", "duration": 600}}}}})",
                        "craft-queue");
  // The second craft takes 600 seconds. After a jump of 300 and the moments already played, a
  // little less than five minutes is left, so the tile's text contains "4m 5".
  game.Play(R"(
    expect buySlotsButton
    jump 5m
    expect CraftSlotWidget/"4m 5"
    tap CraftSlotWidget/"Ready"
    shot double)");
  craft::ICraftManager& crafts = game.Get<craft::ICraftManager>();
  // The first tap took only one of the two sandwiches, so the slot is still occupied.
  CHECK_FALSE(crafts.HasFreeCraftSlots());
  // The second tap frees the slot: its tile goes, more slots are no longer offered, and the button
  // shows 1. After five more minutes the cap is ready too, and collecting it makes this 2.
  game.Play(R"(
    tap CraftSlotWidget/"Ready"
    expect no CraftSlotWidget#2
    expect no buySlotsButton
    expect blueprintButton/"1"
    jump 5m
    tap CraftSlotWidget/"Ready"
    expect blueprintButton/"2")");
}

TEST_CASE_FIXTURE(demo::PlayedGame,
                  "the inventory's button warns for a while if it is nearly full, and permanently if full") {
  IInventoryManager& goods = Get<IInventoryManager>();
  int32_t limit = Get<IStashLimitService<InventoryItemTemplate>>().overallLimit();
  // Adds just what is missing to reach the count. It can't take goods away, so the calls must go
  // from small counts to large ones.
  auto fillTo = [&](int32_t count) {
    goods.AddItemToInventory("sandwich", count - goods.GetItemsCount(), ItemSource::Reward, Rarity::common);
  };
  fillTo(limit / 2);
  Play("wait 0.5 \n expect no inventoryButton/progressBar 0");
  fillTo(limit - 1);
  Play("wait 0.5 \n expect inventoryButton/progressBar 0 \n expect no inventoryButton/progressBar 5");
  fillTo(limit);
  // At limit - 1 the bar disappeared again; when full, it must still be there after ten seconds
  // and after a restart. For a limit of 50 the expected text would be "50/50".
  Play(
      Format("wait 10 \n expect inventoryButton/\"{0}/{0}\" \n restart \n expect inventoryButton/progressBar",
             limit));
}

TEST_CASE("the shopkeeper's figure wears the player's clothes") {
  demo::PlayedGame game("as veteran");
  game.Play("wait 0.1");
  // The figure is looked up on each call, so the answer is about what it wears now.
  auto wears = [](const std::string& ident) {
    auto keeper = SceneObject::FindByName("counter_1")->GetInChildren<customisation::PlayerAvatarView>();
    return std::ranges::any_of(keeper->view()->customisation(),
                               [&](auto& meta) { return meta->ident == ident; });
  };
  CHECK(wears("hat_feather"));
  auto& wardrobe = game.Get<customisation::ICustomisationManager>();
  customisation::CustomisationItems worn = wardrobe.avatarItems();
  std::erase_if(worn, [](auto& item) { return item->ident() == "hat_feather"; });
  // The whole set is written back without the hat. No time is played before the checks, so the
  // figure must change at once, and the coat shows that the rest stayed on.
  wardrobe.SetCustomisationItems(worn);
  CHECK_FALSE(wears("hat_feather"));
  CHECK(wears("torso_coat"));
}

TEST_CASE_FIXTURE(demo::PlayedGame, "developers can display factories by name") {
  // Three names but two items: the name without a factory is left out and doesn't stop the one
  // after it.
  gui::NewPresenter<craft_gui::DebugPanelFactoryPresenter>()->ShowWindow({"weavery", "nothing", "scrapyard"});
  Play("expect DebugPanelFactoryItem#2 \n expect no DebugPanelFactoryItem#3 \n inspect");
}
