/*
 * Customers are sent into a busy shop, and the tests serve them through the counter's window:
 * selling, refusing, crafting, confirming and rating the game. A deal appears as a bubble;
 * clicking it moves the camera and opens the window, whose arrows lead to the other bubbles. The
 * Counter fixture creates ordinary customers with Comes and quest givers with QuestGiverWants, and
 * opens the first bubble with OpenFirst. After most deals CheckBackInShop makes sure that window
 * and camera have returned to the start, so a test can open the window again from a known state.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/quests/QuestDealWrapper.h"
#include "core/commands/payloads/views/ShowCommands.h"
#include "engine/device/services/Browser.h"
#include "engine/render/Camera.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/player/rating/IRateService.h"
#include "game/player/resources/IResourceService.h"
#include "game/scene/camera/CameraManager.h"
#include "gui/customers/ShopBubbleWidget.h"
#include "gui/inventory/info/InventoryItemInfoPopupWindow.h"
#include "gui/shop/counter/QuestGiverTransactionPresenter.h"
#include "tests/play/customers/BusyShop.h"
#include "tests/support/Have.h"

namespace shop_gui {
namespace {

using customers_gui::ShopBubbleWidget;
using Bubbles = customers::CustomersTransactionBubbles;

struct Counter : customers::BusyShop, Tracked {
  Counter() : BusyShop("as veteran", "counter") {}

  // The call returns once the deal exists, so the bubble can be opened straight away. The returned
  // deal later shows what the window has done to it.
  std::shared_ptr<customers::OfferTransaction> Comes(int ident, const std::string& record) {
    Send(ident, record);
    return AwaitDeal(ident);
  }
  void OpenFirst() { Get<Bubbles>().customersBubbles().at(0)->FireClickIfVisible(); }
  // The second of waiting is for the camera's way back. Both checks are needed: the flag alone
  // would miss a camera that has stopped in the wrong place, the distance alone one that is just
  // passing by.
  void CheckBackInShop() {
    Play("expect no CustomerCounterInteractionWindow \n wait 1");
    CHECK_FALSE(scene::CameraManager::instance()->state().HasFlag(scene::CameraStateFlag::PlayingAnimation));
    CHECK(Distance(Eye(), eyeAtFirst) < 0.1f);
  }
  static Vector3 Eye() { return scene::CameraManager::instance()->MainCamera()->transform().position(); }
  // The shop is already running when this is initialised, and no window has been opened yet, so
  // this is the position to which the camera must return.
  Vector3 eyeAtFirst = Eye();

  // Adds a customer who wants `count` pieces of `good` for a quest.
  void QuestGiverWants(const std::string& good, int32_t count, bool isCancelable) {
    RKCustomerData::QuestDealTarget target;
    target.reward = FromJson<Reward>(R"({"type": "resource", "item": "soft", "count": 900})");
    target.objective = {
        .category = "inv_item", .type = QuestObjectiveType::customer_sell_item, .goal = count};
    // The category alone would accept any inventory item; the filter narrows the quest to this
    // good.
    target.objective.filters.Set("ident", {good});
    std::shared_ptr deal = IoCUtility::InstantiateWithDependencies<QuestDealWrapper>(TheGame::ioc(), target);
    Ref<SceneObject> giver = SceneObject::Create("giver");
    auto bubble = Get<IBubbleManager>().AddNewBubble<ShopBubbleWidget>(
        {.anchorTransform = &giver->transform(), .sceneType = {SceneType::shopScene}});
    bubble->Init(*deal);
    Get<Bubbles>().AddBubble(bubble);
    // The handler copies its variables, so the shared deal and the scene object remain available
    // after this method has returned.
    bubble->onDealClick.Add(this, [=, this](bool isHandedOver) {
      // Each click makes a new presenter for the same deal, so a window that was closed can be
      // opened again.
      auto presenter = NewPresenter<QuestGiverTransactionPresenter>(deal, bool(isCancelable));
      Get<Bubbles>().SetCurrent(bubble);
      scene::CameraManager::instance()->AnimateFlowToBubble(giver, isHandedOver);
      // A confirmed quest is counted and its bubble removed, so it can't be opened a second time.
      // A count above 1 would thus come from one window confirming twice.
      presenter->onConfirm.Add(this, [=, this] {
        ++questDeals;
        Get<Bubbles>().RemoveBubble(bubble);
      });
    });
  }
  int questDeals = 0;

  void OnHint(const RKShowMenuBubbleAnimation& hint) { hints.push_back(hint.title); }
  std::vector<std::string> hints;
};

TEST_CASE_FIXTURE(Counter,
                  "the window switches between customers, and its buttons affect only the visible one") {
  auto buyer = Comes(1, Wants("machete", 1));
  auto seller = Comes(2, VisitorJson("seller", "cap"));
  QuestGiverWants("sandwich", 5, false);
  OpenFirst();
  // The arrow goes from the buyer to the seller, who gets the "Chat", and then to the quest giver.
  // With too few sandwiches for the five wanted, neither "Refuse" nor "Sell" ends that deal, and
  // neither may reach one of the other two customers.
  Play(R"(tap rightButton
          tap "Chat"
          tap rightButton
          expect "Too few in stock"
          expect no "Chat"
          tap "Refuse"
          tap "Sell"
          shot quest)");
  CHECK(seller->smallTalkPrise());
  CHECK_FALSE(buyer->smallTalkPrise());
  CHECK(questDeals == 0);

  // When the window shows the buyer again, its buttons no longer show the quest's texts.
  Play(R"(tap rightButton
          expect no "Too few in stock"
          tap "Sell"
          tap "Refuse")");
  CHECK((buyer->resolved() && seller->resolved()));
  CheckBackInShop();

  // The quest's bubble is now the first. When the connection is lost, the open window has to close
  // and give the camera back.
  OpenFirst();
  Play(
      "expect waitButton \n trouble {\"silent\": true} \n until no ready 2m \n trouble {} \n until ready 2m");
  CheckBackInShop();
}

TEST_CASE_FIXTURE(Counter, "two quick taps refuse only one customer") {
  auto first = Comes(1, Wants("machete")), second = Comes(2, Wants("sandwich"));
  OpenFirst();
  // Both taps go to the same position without a pause. By the second one the window may already be
  // turning to the other customer, who must not be refused by it; the check demands that exactly
  // one deal is resolved.
  Play("wait 1 \n tap 88,837 \n tap 88,837 \n wait 1");
  CHECK(first->resolved() != second->resolved());
}

TEST_CASE_FIXTURE(Counter, "a locked good is sold only after a confirmation, and only once") {
  QuestGiverWants("cap", 1, true);
  OpenFirst();
  Play(
      "tap confirmButtonView \n tap ItemMessageDialogWindow/cancelButton \n expect no "
      "ItemMessageDialogWindow");
  CHECK(Goods("cap") == 1);
  Play("wait 0.5");
  auto window = Get<IGUIManager>().currentWindow().As<CustomerCounterInteractionWindow>();
  // Raising the event twice imitates two confirmations in the same moment, faster than taps
  // through the screen could be. Together they may lead to one sale.
  window->OnConfirm.Raise();
  window->OnConfirm.Raise();
  // The game asks twice before selling the cap: because it is locked, and because it is legendary.
  for (int question = 0; question < 2 && questDeals == 0; ++question)
    Play("tap ItemMessageDialogWindow/okButton \n wait 1");
  CHECK((questDeals == 1 && Goods("cap") == 0));
  CheckBackInShop();

  auto& inventory = Get<inventory::IInventoryManager>();
  // A common sandwich is locked here, so the same confirmation is tried with an ordinary customer
  // instead of a quest giver.
  inventory.SetLock(*inventory.GetStackFor("sandwich", Rarity::common)->item, true);
  auto deal = Comes(1, Wants("sandwich"));
  OpenFirst();
  Play("tap confirmButtonView \n tap ItemMessageDialogWindow/cancelButton \n wait 1");
  CHECK_FALSE(deal->resolved());
  Play("tap confirmButtonView \n tap ItemMessageDialogWindow/okButton");
  CheckBackInShop();
  CHECK(Goods("sandwich") == 0);
}

TEST_CASE_FIXTURE(Counter, "the window closes when its deal ends by itself, even while the camera moves") {
  auto deal = Comes(1, Wants("machete"));
  OpenFirst();
  // No time passes between opening the window and this cancellation, so the camera is still on its
  // way. The window must cope with the end of its deal before it is fully open.
  SUBCASE("the deal is cancelled") { deal->Cancel(); }
  SUBCASE("the customer is sent away") {
    // The cast to a reference throws if the customer is in another state, which fails the test
    // instead of skipping the step.
    dynamic_cast<customers::InteractWithCounterState&>(*View(1)->fsm()->currentState()).OnCancel();
  }
  SUBCASE("an arrow leads to a customer without a deal") {
    QuestGiverWants("sandwich", 1, true);
    // Without its handler, this bubble opens nothing when the arrow leads to it. The window then
    // has no deal to show and has to close.
    Get<Bubbles>().customersBubbles().back()->onDealClick.Clear();
    Play("tap rightButton");
  }
  CheckBackInShop();
}

TEST_CASE_FIXTURE(Counter, "buttons change with the player's energy, and a talent's hint is shown once") {
  // The handler is added before the window opens, so the first hint is counted too.
  Get<IRKCommandDispatcher>().AddHandler(this, &Counter::OnHint);
  Comes(1, VisitorJson("seller", "cap") + R"(, "amount_modifiers": {"bp_talents": 800})");
  // With no energy, the tap on "Pay less" must not send anything to the server. The same tap with
  // 50 has to.
  SetEnergy(0);
  OpenFirst();
  Play(R"(tap "Pay less"
          expect no sent xserver.customer_action "pay_less"
          wait 1
          shot tired)");
  SetEnergy(50);
  Play(R"(tap "Pay less"
          expect sent xserver.customer_action "pay_less"
          tap "Wait"
          wait 1)");
  // The window shows the same customer again with the same talent bonus, but the number of hints
  // stays at 1.
  OpenFirst();
  Play("wait 2");
  CHECK(hints.size() == 1);
}

TEST_CASE_FIXTURE(Counter, "a missing good can be crafted, finished and sold from the counter's window") {
  Comes(1, Wants("trainers"));
  OpenFirst();
  // The first visit to the blueprint ends with the back key, which has to return to the counter:
  // the next tap names its window explicitly.
  Play(R"(tap craftButton
          until BlueprintItemInfoWindow
          key back
          tap CustomerCounterInteractionWindow/craftButton)");
  auto& resources = Get<player::IResourceService>();
  const int64_t plants = Have(ResourceType::plant);
  // A negative amount takes away everything the player has. The number is kept so that exactly as
  // much can be given back afterwards.
  resources.AddResource(ResourceType::plant, -plants);
  // Giving up for lack of plants leads out to the shop and not back to the counter, hence the
  // check and the new OpenFirst.
  Play(R"(tap BlueprintItemInfoWindow/craftButton
          tap NotEnoughResourcesWindow/closeButton)");
  CheckBackInShop();
  resources.AddResource(ResourceType::plant, plants);
  OpenFirst();
  Play(R"(tap craftButton
          tap BlueprintItemInfoWindow/craftButton
          expect sent xserver.craft_request "trainers")");
  CheckBackInShop();

  OpenFirst();
  // The crafting is still running, so claiming offers to speed it up. When the trainers are
  // finished, the window that stayed open lets the player sell them.
  Play(R"(tap claimButton
          tap speedUpBtn
          tap "Sell"
          expect sent xserver.customer_action "sell_item")");
  CheckBackInShop();
}

TEST_CASE_FIXTURE(Counter,
                  "a sale to a gambler closes the window, and is counted for the request to rate the game") {
  Comes(1, Wants("machete"));
  // Comes isn't used for the gambler, because his deal doesn't follow directly: a
  // QuestBubbleWidget has to be tapped and his talk read before the second shop bubble appears.
  Send(2, VisitorJson("gambler", "sandwich") + R"(, "prepared": {"gambling": true})");
  Play("until QuestBubbleWidget \n tap QuestBubbleWidget \n until readyImage \n tap nextButton");
  Play("until ShopBubbleWidget#2");
  // The buyer of the machete holds the first place, so the gambler's bubble is at index 1.
  Get<Bubbles>().customersBubbles().at(1)->FireClickIfVisible();
  // The counters in the log must both be 1, which shows that this sale was counted once and as one
  // to a gambler.
  Play(R"(wait 1
          shot gambler
          tap "Sell"
          until log "buyCount: 1 gamblerTransactionsCountInRow: 1" 3
          until readyImage
          tap nextButton)");
  CheckBackInShop();
}

TEST_CASE_FIXTURE(Counter,
                  "after sales to gamblers the player is asked to rate the game, but not again soon") {
  // The reference leads into the settings that the running game reads, so each assignment in the
  // loop takes effect without a restart.
  auto& condition = const_cast<SettingsTemplate&>(Get<ISettingsDict>().template_()).rate_condition;
  // In each step 2 sales to gamblers are reported. The first three rows stop the request: switched
  // off, 3 sales demanded, and a huge reg_off. The fourth lets it through. An hour later spam_off
  // still prevents another one, and after a further 86,400 seconds the second request comes.
  struct {
    SettingsTemplate::RateSettings condition;
    double later;
    size_t askedSoFar;
  } steps[] = {{{.is_on = 0, .gambler_sells = 2}, 0, 0},
               {{.is_on = 1, .gambler_sells = 3}, 0, 0},
               {{.is_on = 1, .reg_off = 2'000'000'000, .gambler_sells = 2}, 0, 0},
               {{.is_on = 1, .spam_off = 86400, .gambler_sells = 2}, 0, 1},
               {{.is_on = 1, .spam_off = 86400, .gambler_sells = 2}, 3600, 1},
               {{.is_on = 1, .spam_off = 86400, .gambler_sells = 2}, 86400, 2}};
  for (const auto& step : steps) {
    condition = step.condition;
    Play(Format("jump {0} \n wait 1", step.later));
    Get<player::IRateService>().TryRateAfterBuy(5, 2);
    Play("wait 2");
    // The list of opened pages isn't emptied between the steps, so the expected number is a
    // running total.
    CHECK(TheBrowser().opened.size() == step.askedSoFar);  // the request for a rating opens a web page
  }
}

TEST_CASE_FIXTURE(Counter, "gear can be taken off only if it isn't locked") {
  auto popup = NewPresenter<inventory_gui::InventoryItemInfoPopupWindowPresenter>();
  int removed = 0;
  popup->OnRemoveItem.Add(this, [&] { ++removed; });
  popup->ShowWindow(*Get<inventory::IInventoryManager>().CreateItemPreview("machete", Rarity::epic), false,
                    true);
  Play("shot popup \n tap \"Take off\"");
  // The item is locked at first, and "Take off" leaves it alone and the popup open. After the tap
  // on lockPopup the same button removes it once and closes the popup.
  CHECK(removed == 0);
  Play("tap lockPopup \n tap \"Take off\" \n expect no InventoryItemInfoPopupWindow");
  CHECK(removed == 1);
}

}  // namespace
}  // namespace shop_gui
