/*
 * Drives the windows that show, pick, upgrade, take apart and craft goods, and compares what they
 * display and send with the state of the inventory. Veteran provides the game and adds goods; the
 * cases open a window through its presenter and then act on it with play scripts. Within a case,
 * goods, energy and craft slots carry over from one step to the next, so balances are read just
 * before an action and compared after it.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "engine/ui/Canvas.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/inventory/IStashLimitService.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/inventory/stock/IStockService.h"
#include "game/player/resources/IResourceService.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/craft/slots/CraftInventoryPresenter.h"
#include "gui/inventory/info/InventoryConsumablePresenter.h"
#include "gui/inventory/info/InventoryItemInfoPresenter.h"
#include "gui/inventory/info/InventoryPopupWindow.h"
#include "gui/inventory/info/UpgradeItemWindow.h"
#include "gui/inventory/picker/CustomInventoryPresenter.h"
#include "gui/inventory/picker/CustomInventoryWindow.h"
#include "gui/inventory/picker/RefreshCustomInventoryCommand.h"
#include "libs/base/Text.h"
#include "tests/support/Have.h"
#include "tests/support/PlayedGame.h"

using namespace inventory_gui;

namespace {

struct Veteran : demo::PlayedGame {
  Veteran() : PlayedGame("as veteran", "goods-windows") {}

  IInventoryManager& goods = Get<IInventoryManager>();
  // The returned stack is kept by the tests, which later use its item to remove goods or to
  // compare it with the player's choice.
  IInventoryManager::Stack Add(std::string_view ident, int32_t count, Rarity rarity = Rarity::common) {
    return goods.AddItemToInventory(ident, count, ItemSource::Reward, rarity);
  }
  int64_t energy() { return Have(ResourceType::energy); }

  // Returns the idents on the window's cards, in their order. "-" is the card that takes off a piece of gear.
  std::string Cards() {
    Play("wait 0.5");
    std::string all;
    for (const auto& card :
         SceneObject::FindByName("CustomInventoryWindow")->GetAllInChildren<InventoryItemView>())
      if (card->gridCellCanvasGroup()->alpha() > 0)
        all += (card->Ident().empty() ? "-" : card->Ident()) + " ";
    return all;
  }
};

// Counts refresh commands. The handler is registered only for the last part of the craft test,
// where the count has to stay 0.
struct Refreshes : Tracked {
  void OnRefresh(const RefreshCustomInventoryCommand&) { ++count; }
  int count = 0;
};

}  // namespace

TEST_CASE_FIXTURE(
    Veteran, "in a good's window the player can turn pages, lock the good, and take all its pieces apart") {
  // The axes are added, but the legendary cap has to be among the veteran's goods already. Two
  // stacks are needed to have a page to turn to.
  auto axes = Add("fire_axe", 30, Rarity::rare), cap = goods.GetStackFor("cap", Rarity::legendary);
  // The window opens at index 0, the cap. Scrolling back from there has to wrap around to the
  // axes, which the quantity 30 proves.
  NewPresenter<InventoryItemInfoPresenter>()->ShowWindow({cap, axes}, 0);
  // The count for taking apart stays between 1 and the size of the stack: after minus it is 1, and
  // holding plus for 5 seconds ends at 30.
  Play(R"(tap scrollBack
          expect quantity/"30"
          shot info
          tap InventoryItemInfoWindow/toggle
          expect sent xserver.inventory_toggle_lock "fire_axe"
          expect showcaseQuantity/"0"
          tap removeItemButton
          tap minus
          expect itemCount/"1"
          hold plus 5
          expect itemCount/"30"
          shot take_apart)");
  // Removes 26 of the 30 axes while the window still has 30 selected. The request must then carry
  // the 4 that are left, and it may be sent only after the second question is answered with
  // okButton.
  goods.RemoveItemFromInventory(axes->item->template_(), 26, ItemSource::Bought, Rarity::rare);
  Play(R"(tap confirm
          expect no sent xserver.inventory_break_item
          tap okButton
          expect sent xserver.inventory_break_item "\"count\":4"
          expect no ConfirmRemoveItemWindow
          expect no InventoryItemInfoWindow)");
}

TEST_CASE_FIXTURE(Veteran, "a consumable for heroes has a button, which works only if a hero can use it") {
  std::vector<ConsumableItemViewModel> list;
  // The order of this list is the order of the pages, which the script below walks through with
  // rightArrow.
  for (const char* ident : {"consumable_exp_1", "consumable_heal", "consumable_map"})
    list.push_back(
        ConsumableItemViewModel::InitByConsumableStack(*Get<IMiscItemsManager>().GetItemStack(ident)));
  list.push_back(ConsumableItemViewModel::InitByResource(
      Get<player::IResourceService>().GetResource(ResourceType::scroll)));
  Play("jump 2d \n wait 1");  // all heroes have rested
  NewPresenter<InventoryConsumablePresenter>()->ShowWindow(list, 0);
  // Finds the button anew on each call, because the page changes in between. It can be used only
  // on pages that have a useButton.
  auto lockReason = [] { return SceneObject::FindByName("useButton")->Get<ButtonProxy>()->lockReason(); };
  Play("shot consumable");
  CHECK(lockReason() == ButtonLockReasons::none);
  Play("tap rightArrow");
  // After the two days' rest no hero needs healing, so the button of the second page is locked.
  CHECK(lockReason() == ButtonLockReasons::no_characters_to_heal);
  // The third page, the map, has a description in place of the button. The fourth, a resource, has
  // neither and shows only its count.
  Play(R"(tap rightArrow
          expect no useButton
          expect useDescription
          tap rightArrow
          expect no useDescription
          expect count/"24")");

  auto popup = Get<IGUIManager>().LoadWindow<InventoryPopupWindow>();
  // The popup shows the number it is given, 8, and not the size of the player's stack.
  popup->InitFromReagent(*Get<IReagentManager>().GetStackFor("duct_tape")->item, 8);
  popup->Show();
  Play("expect InventoryPopupWindow/count/\"8\" \n shot popup");

  int upgrades = 0;
  for (const char* answer : {"shot upgrade \n tap upgradeButton", "tap cancelButton"}) {
    auto question = NewPresenter<UpgradeItemPresenter>();
    // The subscription lives for one round of the loop, so it has to stay in scope until the
    // script has answered the question. Both answers close the window, but only the first may
    // raise the event, which makes the total 1.
    Subscription upgrade = question->OnUpgradeItem.Add([&](const auto&) { ++upgrades; });
    question->ShowWindow(goods.CreateItemPreview("machete", Rarity::rare));
    Play(Format("wait 1 \n {0} \n expect no UpgradeItemWindow", answer));
  }
  CHECK(upgrades == 1);
}

TEST_CASE_FIXTURE(
    Veteran,
    "the list of goods for a showcase counts those not on display, and reports the player's choice") {
  auto knives = Add("bread_knife", 12);
  int32_t onDisplay = Get<IStockService>().CountInStock(*knives->item);
  // With nothing on display, the reduced count couldn't be told from the full one.
  REQUIRE(onDisplay > 0);
  auto picker = NewPresenter<CustomInventoryPresenter>();
  std::shared_ptr<InventoryItem> chosen;
  Subscription choice = picker->onSelectInventoryItem.Add([&](const auto& item) { chosen = item; });
  picker->ShowWindow(goods.stacks(), SubSortFunc::quantity, false, true, GUISound::click);
  // The card shows 13 minus the knives on display. With 2 on display, for example, the card to tap
  // reads "x11".
  Play("shot picker \n tap \"x" + std::to_string(13 - onDisplay) + "\" \n expect no CustomInventoryWindow");
  // Compares pointers: the picker has to report the inventory's own item, not an equal copy.
  CHECK(chosen == knives->item);
}

TEST_CASE("the list of gear for a hero has the right order") {
  // One hero's situation: the gear worn in slot 0 (null for none), the highest tier allowed, the
  // goods owned, and the expected result of Cards(), with a space after each ident.
  struct Case {
    const char* worn;
    int32_t maxTier;
    std::vector<const char*> owned;
    const char* cards;
  };
  Veteran game;
  GearContianer gear{{{"subtype", {"blade", "bow"}}}};
  // A card doesn't require that the player owns the piece: fire_axe in the first case and machete
  // in the third are expected without being added. Nor does owning suffice: sabres get no card in
  // the second case, and fire_axe none in the third, where the highest tier is 2.
  for (const Case& given : std::vector<Case>{
           {"bread_knife", 3, {"machete", "sunday_carver"}, "- fire_axe bread_knife machete sunday_carver "},
           {nullptr, 3, {"bread_knife", "fire_axe", "sabres"}, "fire_axe bread_knife "},
           {"cap", 2, {"fire_axe"}, "machete "}}) {
    // Walks over a copy of the list, because each removal changes the inventory that the list
    // comes from.
    for (const auto& stack : IInventoryManager::Stacks(game.goods.stacks()))
      game.goods.RemoveItemFromInventory(stack->item->template_(), stack->count, ItemSource::Bought,
                                         stack->item->rarity());
    IInventoryManager::Stacks better;
    // Each pass replaces the list, so only the last owned piece ends up in it: sunday_carver,
    // sabres, then fire_axe.
    for (const char* ident : given.owned) better = {game.Add(ident, 2)};
    CustomInventoryPresenter::Worn worn;
    if (given.worn) worn[0] = game.goods.CreateItemPreview(given.worn, Rarity::common);
    auto picker = NewPresenter<CustomInventoryPresenter>();
    picker->ShowEquipmentWindow(InventoryFilter(gear.filter), given.maxTier, worn, better, gear,
                                Stats::combat);
    CHECK(game.Cards() == given.cards);
    // Only the first case owns exactly two pieces, so a single picture is taken.
    if (given.owned.size() == 2) game.Play("shot gear");
    picker->CloseWindow();
    // Gives the closed window time to go, since Cards() finds the window by name and must meet the
    // one of the next round.
    game.Play("wait 0.5");
  }
}

TEST_CASE_FIXTURE(
    Veteran, "an instant craft is completed even if its window closes, and a refused one can be repeated") {
  auto open = [&] {
    NewPresenter<craft_gui::CraftInventoryPresenter>()->ShowWindow(
        Get<craft::IBlueprintManager>().GetUnlockedBlueprint("machete"));
  };
  int32_t machetes = goods.GetItemsCount("machete");
  int64_t energyBefore = energy();
  open();
  // The delay of 2 seconds keeps the request unanswered long enough to see the loading sign and to
  // close the window with the back key. The claim has to follow all the same, after the window is
  // gone.
  Play(R"(shot instant
          trouble {"delay": 2}
          tap buyButtonEnergy
          expect loadingGroup
          key back
          until sent xserver.craft_claim
          trouble {})");
  CHECK(goods.GetItemsCount("machete") > machetes);
  CHECK(energy() < energyBefore);

  // If the inventory is full, the machete stays in its craft slot.
  auto filler =
      Add("cap", Get<IStashLimitService<InventoryItemTemplate>>().overallLimit() - goods.GetItemsCount());
  energyBefore = energy();
  open();
  // The speed-up is still paid for with energy, but no claim is sent while there is no room.
  Play(R"(tap buyButtonEnergy
          expect sent xserver.craft_speed_up
          expect "full"
          expect no CraftInventoryWindow
          expect no sent xserver.craft_claim)");
  CHECK(energy() < energyBefore);
  // Makes room and claims the waiting machete, so that the last part starts without a finished
  // craft. at(0) needs a slot with a machete, so this also shows that it was kept.
  goods.RemoveItemFromInventory(filler->item->template_(), 5, ItemSource::Bought, Rarity::common);
  auto& crafts = Get<craft::ICraftManager>();
  crafts.CraftClaim(craft::CraftHelpers::CraftSlotsByProduct(crafts, "machete").at(0)->slotId());

  // No callback of earlier crafts is left, so a refused craft refreshes nothing.
  Refreshes refreshes;
  Get<IRKCommandDispatcher>().AddHandler(&refreshes, &Refreshes::OnRefresh);
  open();
  Play(
      R"(given {"answers": {"xserver.craft_request": {"xclient.transaction_rollback": {"error_msg": "not today", "fatal": 0}}}}
          allow "not today"
          tap buyButtonHard
          expect sent xserver.craft_request
          wait 1
          expect no loadingGroup
          expect buyButtonHard
          expect no sent xserver.craft_speed_up)");
  CHECK(refreshes.count == 0);
}
