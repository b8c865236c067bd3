// Tests customers' whole visits, from the street to the counter and back.
#include <map>

#include "core/scenes/ISceneController.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Physics.h"
#include "engine/scene/SceneObject.h"
#include "game/customers/deals/ICustomerCounterLimitService.h"
#include "game/customers/interactions/IArcadeManager.h"
#include "game/customers/services/ICustomersHideService.h"
#include "game/customers/spawn/QuestCustomers.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/grid/IMapGeometricService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/IShopItemsManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "gui/widgets/bubbles/UIBubble.h"
#include "libs/utils/Collections.h"
#include "tests/play/customers/BusyShop.h"
#include "tests/support/ExpectErrors.h"

namespace customers {
namespace {

using enum CustomerActionType;

// Breaks the connection until the client gives up, and restores it. The client then begins with a new sync.
constexpr const char* LostLine =
    "trouble {\"silent\": true} \n until no ready 2m \n trouble {} \n until ready";

// Counts the customers' bubbles, but not those of furniture.
size_t Bubbles() {
  return size_t(std::ranges::count(SceneObject::FindAll<gui::UIBubble>(), gui::BubbleTag::Default,
                                   &gui::UIBubble::bubbleTag));
}

struct SeenShop : BusyShop {
  SeenShop() : BusyShop("", "visits") {}
};

TEST_CASE_FIXTURE(SeenShop, "if the counter is moved, a waiting customer follows it, and keeps his deal") {
  Send(1, Wants("bread_knife"));
  auto deal = AwaitDeal(1);
  // Enough for the surcharge of 16, which marks the deal: if the move made a new one, the haggling
  // would be lost.
  SetEnergy(20);
  deal->IncreasePrice();
  const Vector3 before = View(1)->position();
  Play("tap designButton \n drag counter_1 to 215,500 1 \n tap apply \n tap doneButton");
  CHECK(client().Until([&] { return Distance(View(1)->position(), before) > 1; }, 5));
  // Compares pointers: it has to be the very same deal, not an equal one.
  CHECK(DealOf(*View(1)) == deal);
}

TEST_CASE_FIXTURE(SeenShop, "a buyer comes from the street, buys an item, wears it, and leaves") {
  Chance().Seed(1);  // with other random numbers the buyer may leave without the item
  // Only blades are wanted, so of the shop's goods just the bread knife will do.
  Send(1, R"("target": {"item": {"filters": [{"subtype": ["blade"]}]}}, "stamina_retry": {"charge": 9})");
  CHECK(Get<pathfinder::IPathfinderService>().InNavMeshControlZone(View(1)->position()));
  REQUIRE(client().Until([&] { return View(1)->position().z > 3.75f; }, 20));
  CHECK(std::abs(View(1)->position().x - 13.8f) < 1);  // through the gate, not the fence
  auto deal = AwaitDeal(1);
  SetEnergy(20);
  deal->IncreasePrice();
  Close(*View(1), true);
  // The surcharge doubles the knife's 50 coins, so 2500 become 2600. Of the 20 energy it takes 16,
  // and the sale itself brings 2, which makes 6.
  CHECK(Have(ResourceType::soft) == 2600);
  CHECK(Have(ResourceType::energy) == 6);
  CHECK(Goods("bread_knife") == 1);
  CHECK(deal->visitor()->gear().at(0).item == "bread_knife");

  Play(R"(expect sent xserver.customer_action "sell_item" )"
       "\n wait 1");
  CHECK(Get<player::IPlayerManager>().GetPlayer().experience() == 10);
  Play("shot sold now \n wait 4 \n shot going now");

  CHECK(Leaves(1));
  CHECK(Get<ICustomerManager>().GetCustomers().empty());
  // A sale ends the visit for the server, so the client mustn't report the departure as well.
  Play(R"(expect no sent xserver.customer_action "leave")");

  // The higher a customer's level, the more energy the player gets when the customer admires the furniture.
  Play(R"(say xclient.map_items_new {"map_items": {"id": "fern_1", "name": "fern", "level": 1,
                                                   "placement": {"map_id": "default", "anchor_id": 625}}})");
  // The shop has no bows, so this customer doesn't buy and has time to look around. The huge
  // weight makes the fern practically certain to be what he looks at. Energy then has to rise from
  // 6 to 17.
  Send(2, R"("target": {"item": {"filters": [{"subtype": ["bow"]}]}},
             "meta": {"customer": {"class": "scout_class_1", "level": 40, "max_tier": 1},
                      "map_items_wgts": {"fern": 1000000}})");
  CHECK(client().Until([&] { return Have(ResourceType::energy) == 17; }, 120));
}

TEST_CASE_FIXTURE(BusyShop, "a seller's goods are paid for") {
  Send(1, VisitorJson("seller", "cap", 2));
  AwaitDeal(1);
  Close(*View(1), true);
  // Two caps for 25 coins each: 2500 - 50.
  CHECK((Have(ResourceType::soft) == 2450 && Goods("cap") == 2));
}

TEST_CASE_FIXTURE(BusyShop, "a buyer on his way to the counter finds it at its new place") {
  for (int ident : {1, 2}) {
    Send(ident, Wants("sandwich"));
    // Waits until he is well inside and walking. If the counter moved earlier, he might simply
    // plan his first path to the new place, and nothing would be tested.
    REQUIRE(client().Until([&] { return View(ident)->position().z > 6.5f; }, 20));
    // Row 15, first at column 23 and then at 17, so the counter really moves for the second buyer
    // too.
    Get<shop::IShopItemsManager>().MoveShopItem("counter_1", (ident == 1 ? 23 : 17) + 40 * 15, 0);
    AwaitDeal(ident);
  }
}

TEST_CASE_FIXTURE(BusyShop,
                  "a drag that begins on a customer moves the camera; hidden customers can't be touched") {
  auto camera = scene::CameraManager::instance();
  Send(1, Wants("sandwich"));
  AwaitDeal(1);
  Vector3 before = camera->centerCameraTransformWorld();
  Play("drag customers/1 up 150 \n expect no CustomerCounterInteractionWindow");
  CHECK(Distance(camera->centerCameraTransformWorld(), before) > 1);

  // Sends a ray from the camera through a point one unit above the customer's feet, and names the
  // object it hits first. Customers' objects are named by their ident. When he is hidden, the ray
  // has to go on to whatever is behind him.
  auto touched = [&] {
    Vector3 chest = View(1)->position() + Vector3::Up();
    return CastRay(camera->MainCamera()->ScreenToRay(Vector2(camera->MainCamera()->WorldToScreen(chest))),
                   500)
        ->collider->object()
        .name();
  };
  CHECK(touched() == "1");
  Get<ICustomersHideService>().Hide();
  CHECK(touched() != "1");
}

TEST_CASE_FIXTURE(BusyShop, "the counter has room for three customers, not counting gamblers") {
  for (int ident : {1, 2, 3}) Send(ident, Wants("sandwich"));
  for (int ident : {1, 2, 3}) AwaitDeal(ident);
  // The three places are taken, so the fourth buyer gives up and goes. The fifth has a charge to
  // renew his stamina, and asks for that instead. The gambler comes last, when the counter is
  // certainly full, and must still begin his dialogue.
  Send(4, Wants("sandwich"));
  CHECK(Leaves(4));
  Send(5, Wants("sandwich") + R"(, "stamina_retry": {"charge": 1, "extra_stamina_value": 2})");
  Play(R"(until sent xserver.customer_action "try_renew_stamina")");
  Send(6, VisitorJson("gambler", "sandwich"));
  CHECK(Reaches(6, "GamblerDialogBubbleState"));

  // The arrows of the counter's window lead from customer to customer, round and round.
  auto& bubbles = Get<CustomersTransactionBubbles>();
  // A copy, because closing a deal below changes the service's own list.
  auto all = bubbles.customersBubbles();
  REQUIRE(all.size() == 3);
  bubbles.SetCurrent(all[0]);
  // From the first of three, the next is the second, while the previous wraps round to the last.
  CHECK((bubbles.TryGetNext() == all[1] && bubbles.TryGetPrevious("customer") == all[2]));
  // The current bubble loses its customer here. The arrow must still find the second one
  // afterwards.
  Close(*Everybody().At(all[0]->transaction()->visitor()->ident()), false);
  CHECK(bubbles.TryGetNext(bubbles.currentTag()) == all[1]);
  CHECK(Get<ICustomerCounterLimitService>().HasFreeSpace());
}

TEST_CASE_FIXTURE(BusyShop, "a customer who gets stuck leaves, and another one can take his place") {
  // A state that fails as soon as it is entered, to provoke an error in the middle of a visit.
  struct Trap final : CustomerState<> {
    explicit Trap(CustomerView& view) : CustomerState(view) {}
    void OnEnter() override { throw IoError("a trap"); }
    void Update() override {}
  };
  for (int ident : {1, 2, 3}) Send(ident, Wants("sandwich"));
  for (int ident : {1, 2, 3}) AwaitDeal(ident);
  // Both have to be in place before the state changes, since the error comes from inside the
  // game's own loop.
  ExpectErrors expected("a trap");
  Play("allow \"a trap\"");
  fsm::SceneObjectStateMachine& machine = *View(1)->fsm();
  machine.ChangeState(machine.currentState(), machine.Make<Trap>(*View(1)));
  Play("wait 0.1");
  // He is removed at once, rather than walking out. The counter was full before, so free space
  // proves that his place was given back.
  CHECK_FALSE(View(1));
  CHECK(Get<ICustomerCounterLimitService>().HasFreeSpace());
}

TEST_CASE_FIXTURE(BusyShop, "a customer and his deal survive a broken connection and a restart") {
  Send(1, Wants("bread_knife"));
  auto deal = AwaitDeal(1);
  // The lost talk leaves 25 energy, and the surcharge 9. Only the 16 of the surcharge can come
  // back when the deal is cancelled, which the loop checks after each trouble.
  SetEnergy(30);
  deal->SmallTalk();  // fails: 5 energy are lost for good
  deal->IncreasePrice();
  std::string looks = ToJson(deal->visitor()->customisation()) + ToJson(deal->visitor()->gear());
  Vector3 place = View(1)->position();
  // Lets go of the old deal, so that the test doesn't keep it alive and the one found later has to
  // come from the restored state.
  deal.reset();

  // The second round starts from what the first one restored, so errors that add up would show as
  // well.
  for (const char* trouble : {LostLine, "restart"}) {
    CAPTURE(std::string(trouble));
    Play("wait 2");
    Play(trouble);
    // One second is too short to walk in from the street: he must reappear where he stood.
    REQUIRE(client().Until([&] { return bool(View(1)); }, 1));
    CHECK(Distance(View(1)->position(), place) < 1.5f);
    auto again = AwaitDeal(1);
    CHECK(ToJson(again->visitor()->customisation()) + ToJson(again->visitor()->gear()) == looks);
    CHECK(again->price() == 100);
    CHECK(again->smallTalkPrise() == -5);
    CHECK(again->GetEnergyPrice(cancel) == 16);
    CHECK(again->GetUnavailabilityReason(discount) == UnavailabilityReason::AlreadyDone);
    // A second bubble would mean that the old one outlived the reconnect.
    CHECK(Bubbles() == 1);
  }
}

TEST_CASE_FIXTURE(SeenShop, "a gambler buys, plays, and leaves a prize in the arcade") {
  Play(R"(say xclient.map_items_new {"map_items": {"id": "arcade_1", "name": "arcade", "level": 1,
                                                   "placement": {"map_id": "default", "anchor_id": 625}}}
          wait 1
          restart)");  // the prestige of furniture that wasn't bought counts only after a restart
  auto& arcades = Get<IArcadeManager>();
  REQUIRE(arcades.IsFree("arcade_1"));
  // The prepared result makes him win, so the rest of the test can count on a prize.
  Send(1, VisitorJson("gambler", "sandwich") +
              R"(, "amount_modifiers": {"gambler": 3000}, "prepared": {"gambling": true})");
  Play(
      "until QuestBubbleWidget \n tap customers/1 \n until \"One more go.\" \n until readyImage \n shot talk "
      "\n tap nextButton");
  CHECK(AwaitDeal(1)->price() == 120);
  Play("shot deal");
  Close(*View(1), true);
  Play("until \"high score\" \n until readyImage \n tap nextButton");

  REQUIRE(Reaches(1, "InteractWithSlotMachineState"));
  // The arcade is taken while he plays, and free again once he is gone.
  CHECK_FALSE(arcades.IsFree("arcade_1"));
  Play("until EmotionBubbleWidget \n wait 0.4 \n shot won now");
  CHECK(Leaves(1));
  CHECK(arcades.IsFree("arcade_1"));
  // The prize has to survive a restart before it is collected.
  Play(R"(restart same
          tap ArcadeBubbleWidget/button
          expect sent xserver.map_items_player_interact
          expect no ArcadeBubbleWidget)");
  CHECK(Have(ResourceType::hard) == 121);

  // The arcade holds up to three prizes, which the player gets when he removes it.
  for (int i = 0; i < 4; ++i) Get<IArcadeManager>().Interact("arcade_1");
  Play("wait 1 \n shot full now");
  Get<shop::IShopItemsManager>().RemoveShopItem("arcade_1");
  CHECK(Have(ResourceType::hard) == 124);
  CHECK_FALSE(Get<IArcadeManager>().HasArcadesOnMap());
  Play("expect no ArcadeBubbleWidget \n expect sent xserver.maps_remove_item");
  // Searches the sent commands from the end for the last one that names the arcade. It surely
  // finds one, since the removal was expected just above.
  auto last =
      std::ranges::find_if(client().commands.rbegin(), client().commands.rend(),
                           [](const std::string& sent) { return sent.find("arcade_1") != sent.npos; });
  CHECK(last->starts_with("xserver.maps_remove_item"));  // the prizes are given before the arcade is removed
}

TEST_CASE_FIXTURE(
    SeenShop,
    "a customer who likes the shop says so on the street, and later leaves even if nobody taps him") {
  // Changes the shared settings in place, past their const access, so that both customers are
  // certain to like the shop.
  const_cast<SettingsTemplate&>(Get<ISettingsDict>().template_()).emotion_chance.Set(EmotionType::like, 1);
  for (int ident : {1, 2}) {
    Send(ident, Wants("sandwich"));
    AwaitDeal(ident);
    Close(*View(ident), false);
    REQUIRE(Reaches(ident, "CustomerLikeState"));
    // Brings the customer into view; otherwise his bubble couldn't be tapped or seen in the shots.
    scene::CameraManager::instance()->TeleportToPoint({View(ident)->position().x, View(ident)->position().z});
    if (ident == 1) Play("wait 1 \n shot like now \n tap EmotionBubbleWidget \n wait 0.5 \n shot heart now");
    // Only the first one is tapped, and he alone may go within four seconds. The second must still
    // be standing then, but leave by himself within a minute.
    CHECK(Reaches(ident, "BuyerLeaveShopState", 4) == (ident == 1));
    CHECK(Leaves(ident));
  }
  Play("expect no EmotionBubbleWidget");
}

TEST_CASE_FIXTURE(
    BusyShop, "new customers appear three seconds apart, and a sync drops only customers of unknown types") {
  // Doesn't use Send, which would wait for the first customer before it announces the second, and
  // so hide the pause between them.
  for (int ident : {1, 2}) Play(R"(say xclient.customers.spawn {"data": )" + Record(ident) + "}");
  // Checks half a second before and half a second after the three seconds are over.
  Play("wait 2.5");
  CHECK((View(1) && !View(2)));
  Play("wait 1");
  CHECK(View(2));

  // A sync replaces everybody: customers 1 and 2 aren't in it and disappear, 3 has a type that
  // nobody knows, and only 4 remains. The bad record must not spoil the good one beside it.
  Play(Format(R"(allow "goes on without data/3"
                 say xclient.sync.customers {{"data": {{"3": {0}, "4": {1}}}}}
                 wait 0.5)",
              Record(3, R"("type": "king")"), Record(4)));
  CHECK((Everybody().size() == 1 && View(4)));
}

TEST_CASE("a quest's customer always has a figure, even if his id is unknown") {
  demo::PlayedGame game("as veteran");
  // The last id has no figure of its own, so it has to get a substitute rather than nothing.
  for (const char* id : {"champ_1", "Characters/Template/Trader", "Characters/Template/Nobody"})
    CHECK(GetCustomerInstance(id)->GetInChildren<Renderer>());
}

TEST_CASE_FIXTURE(BusyShop, "two customers who meet chat, if they aren't near the counter or the door") {
  // Clears the floor, and puts the counter away from the area where the customers should meet.
  auto& furniture = Get<shop::IShopItemsManager>();
  for (const char* id : {"table_1", "plant_bin_1", "chest_1"}) furniture.RemoveShopItem(id);
  furniture.MoveShopItem("weapon_rack_1", 24 + 40 * 18, 0);
  furniture.MoveShopItem("clothes_rail_1", 24 + 40 * 13, 0);
  furniture.MoveShopItem("counter_1", 15 + 40 * 13, 0);
  // Nothing in the shop suits them and their stamina is large, so they keep strolling until two of
  // them meet.
  for (int ident : {1, 2, 3, 4})
    Send(ident, R"("stamina": 99, "target": {"item": {"filters": [{"subtype": ["bow"]}]}})");

  std::vector<int> chatting;
  // Builds the list anew at each try, and stops at the first moment when anyone chats. Both
  // partners must be in the dialogue by then: if one entered it later, the list would hold a
  // single customer and the test would fail.
  REQUIRE(client().Until(
      [&] {
        chatting = {1, 2, 3, 4};
        std::erase_if(chatting, [&](int ident) {
          return !View(ident) || StateOf(*View(ident)) != "CustomerDialogState";
        });
        return !chatting.empty();
      },
      120));
  REQUIRE(chatting.size() == 2);
  for (int ident : chatting) CHECK(Reaches(ident, "CustomerInteractionState", 30));
}

TEST_CASE_FIXTURE(BusyShop, "a customer who is walled in leaves through the furniture") {
  Send(1, Wants("sandwich"));
  AwaitDeal(1);
  auto& furniture = Get<shop::IShopItemsManager>();
  // Tiles at column 15, row 16 and column 17, row 18. Together with the new position of the
  // customer they close his way out.
  furniture.MoveShopItem("metal_bin_1", 15 + 40 * 16, 0);
  furniture.MoveShopItem("cloth_bin_1", 17 + 40 * 18, 0);
  // Column 15 and row 20 in world units, which gives x = 10.25 and z = 13.5.
  View(1)->transform().SetPosition({0.5f + 15 * 0.65f, 0, 0.5f + 20 * 0.65f});
  Play("wait 1");
  Close(*View(1), false);
  Play("wait 12");
  // After 12 seconds he must still be there and behind the furniture, which proves that he really
  // was shut in. Only then does his departure show that he can pass through it.
  REQUIRE(View(1));
  CHECK(View(1)->position().z > 12);
  CHECK(Leaves(1));
}

TEST_CASE_FIXTURE(BusyShop,
                  "during a visit to another shop the player's own customers are hidden, also new ones") {
  // Counts the visible parts of the figure. The comparison with the earlier number shows that Show
  // brings back the parts that were visible before, no more and no fewer.
  auto seen = [&](int ident) {
    return std::ranges::count_if(View(ident)->object().GetAllInChildren<Renderer>(),
                                 [](const Ref<Renderer>& part) { return part->isEnabled(); });
  };
  Send(1, Wants("sandwich"));
  Play("wait 1");
  auto before = seen(1);
  Get<ICustomersHideService>().Hide();
  // Arrives while the others are hidden. Send still succeeds, because it waits for the view to
  // exist, not for it to be visible.
  Send(2, Wants("sandwich"));
  Play("wait 0.2");
  CHECK(seen(1) + seen(2) == 0);
  Get<ICustomersHideService>().Show();
  CHECK((seen(1) == before && seen(2) > 0));
}

TEST_CASE_FIXTURE(
    BusyShop,
    "customers go on with their visits when the player returns from the city, even after a reconnect") {
  Send(1, Wants("sandwich"));
  Play("wait 1");
  // The same customer goes through both rounds: in the first he may still be on his way, in the
  // second he already has his place, and the connection breaks while the shop's scene is closed.
  for (const char* meanwhile : {"wait 10", LostLine}) {
    Get<ISceneController>().ChangeScene(SceneType::cityScene);
    Play("wait 2");
    Play(meanwhile);
    Get<ISceneController>().ChangeScene(SceneType::shopScene);
    CHECK(AwaitDeal(1));
  }
}

TEST_CASE_FIXTURE(BusyShop,
                  "a day of trade, with a bad connection and moving furniture: no customer stands for ever") {
  Play(R"(allow "rollback"
    given {"data": {"customersCome": true, "crowd": {"pauseFrom": 2, "pauseTo": 4,
      "speedFrom": 1.9, "speedTo": 2.4, "staminaCharges": 1, "staminaOfCharge": 2,
      "sellersFromLevel": 1, "sellerChance": 0.15, "sellerCountAtMost": 1}}})");
  // Tries a random place and rotation on a copy, so that a piece which doesn't fit stays
  // untouched. In that case nothing moves this time.
  auto moveSomething = [&] {
    shop::MapItemOnGridPtr piece = GetRandomElement(Get<shop::IMapItemManager>().GetActiveShopItems());
    shop::MapItemOnGrid trial = *piece;
    trial.anchor_position = {float(Chance().Range(15, 27)), float(Chance().Range(9, 21))};
    trial.rotation = Chance().Range(0, 4);
    if (Get<shop::IMapGeometricService>().CanAddBusyCells(trial))
      Get<shop::IShopItemsManager>().MoveShopItem(
          piece->id, shop::MapArithmetic::VectorToTile(trial.anchor_position, 40), trial.rotation);
  };

  // Where a customer was last seen to move by more than one unit, and when. A new entry starts at
  // the origin, so the first sight of a figure anywhere else starts its clock.
  struct Seen {
    Vector3 place;
    int since = 0;
  };
  std::map<uint64_t, Seen> seen;
  int deals = 0;
  auto second = [&](int now) {
    client().Pass(1);
    // Goes through a copy, because closing deals can change the list of customers during the loop.
    for (const auto& [ident, view] : CustomerViews(Everybody())) {
      Seen& last = seen[view->id()];
      if (Distance(last.place, view->position()) > 1) last = {view->position(), now};
      INFO(view->fsm()->ToString(), " at ", view->position().x, " ", view->position().z, " in second ", now);
      // The rule of this test: nobody stays within one unit for a minute, whatever happens to the
      // line or the furniture.
      REQUIRE(now - last.since < 60);
      auto deal = DealOf(*view);
      // Lets a customer stand for four seconds before his deal is closed, so that several can wait
      // at the counter together.
      if (!deal || now - last.since < 4) continue;
      // Replaces the last piece before it can be sold, so that the stock doesn't run out during a
      // long day.
      if (Goods(deal->item()->ident()) == 1)
        Get<inventory::IInventoryManager>().AddItemToInventory(deal->item()->ident(), 1,
                                                               inventory::ItemSource::Craft, Rarity::common);
      // Agrees at most when the number of finished deals is divisible by eight, starting with the
      // first, and refuses the others.
      Close(*view, deal->IsActionAvailable(sell_item) && deals % 8 == 0);
      ++deals;
    }
  };

  // The day's length in seconds. A longer one from the environment also serves as the seed, so the
  // same number starts from the same random state. Text that isn't a number gives 0, and the count
  // of deals then fails the test.
  const int day = std::getenv("LONG_DAY") ? std::atoi(std::getenv("LONG_DAY")) : 400;
  if (std::getenv("LONG_DAY")) Chance().Seed(uint64_t(day));
  int now = 0;
  for (; now < day; ++now) {
    second(now);
    if (now % 3 == 0) moveSomething();
    // In 400 seconds this gives six short cuts and two full losses, the latter in seconds 149 and
    // 299.
    if (now % 50 == 49) Play(now % 150 == 149 ? LostLine : "cut");
  }
  Play(R"(given {"data": {"customersCome": false}})");
  // No one new comes, and those still inside get up to 150 seconds to leave. The clock runs on, so
  // the limit for standing still applies here as well.
  for (; now < day + 150 && !Get<ICustomerManager>().GetCustomers().empty(); ++now) second(now);
  client().Pass(1);

  // For 400 seconds this means at least 14 deals; without it, a shop that stood idle would pass.
  CHECK(deals > day / 30);
  CHECK(Get<ICustomerManager>().GetCustomers().empty());
  // The figures, walkers and bubbles are kept apart from the list of customers, so each could be
  // left behind without the others.
  CHECK(SceneObject::FindAll<CustomerView>().empty());
  CHECK(Get<pathfinder::IPathfinderService>().GetAgents().empty());
  CHECK(Bubbles() == 0);
}

}  // namespace
}  // namespace customers
