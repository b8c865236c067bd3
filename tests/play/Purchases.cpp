/*
 * Repeats every purchase in a table under several kinds of trouble, and compares the player's
 * state with the states before and after one undisturbed purchase. The game can take its shop and
 * clock back to a saved moment, so each attempt begins alike. While it reconnects, a hook at the
 * back ends restores the shop, and during the attempts it can refuse requests. A second test uses
 * the same refusals against messages that buy nothing.
 */
#include <functional>
#include <set>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/games/RunGamePayloads.h"
#include "core/commands/payloads/games/WagonPayloads.h"
#include "core/commands/payloads/quests/QuestDealWrapper.h"
#include "core/commands/payloads/social/GuildHelpPayloads.h"
#include "core/commands/payloads/social/GuildPayloads.h"
#include "core/commands/payloads/town/OutpostPayloads.h"
#include "core/commands/payloads/town/TownDefencePayloads.h"
#include "core/network/RKMessage.h"
#include "core/start/GameConnection.h"
#include "demo/FakeServers.h"
#include "demo/tour/PlayerSnapshot.h"
#include "engine/device/services/RewardedAds.h"
#include "game/ads/AdActions.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/craft/talents/ISkillTreeManager.h"
#include "game/customers/ICustomerManager.h"
#include "game/customers/deals/OfferTransaction.h"
#include "game/customers/models/CustomerModels.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/data/heroes/IHeroClassLibrary.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/economy/prices/IRefillService.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/goals/achievements/IAchievementManager.h"
#include "game/goals/quests/IQuestService.h"
#include "game/guild/IGuildHelpManager.h"
#include "game/guild/IGuildManager.h"
#include "game/guild/bounty/IGuildBountyBoardManager.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/boosters/IBoosterService.h"
#include "game/mail/IMailService.h"
#include "game/outposts/IOutpostsManager.h"
#include "game/payments/IPaymentManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/resources/IResourceService.h"
#include "game/rewards/IDailyBonusManager.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/shell/IShellGameManager.h"
#include "game/shop/grid/MapArithmetic.h"
#include "game/shop/items/IShopItemsManager.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "game/shop/walls/IShopSurfaceKitsModel.h"
#include "game/town/ITownBuildingsService.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "game/wagon/IWagonGameFacade.h"
#include "libs/base/Clock.h"
#include "libs/base/Random.h"
#include "libs/base/Text.h"
#include "tests/play/customers/BusyShop.h"

using namespace heroes;
using enum data::DealType;
using demo::PlayerSnapshot;

namespace {

// A game that can return to an earlier state, to repeat a purchase.
struct Till : demo::PlayedGame {
  // The data makes results predictable and gives the purchases something to work on: a guild led
  // by the player, a milestone, a daily bonus and an arcade. There the first pick loses and the
  // pick after a retry wins 7 gems.
  Till()
      : PlayedGame(R"(as veteran
          given {"data": {"siegeHoldChance": [1, 1], "dailyBonusComes": true,
                          "beginsInGuild": {"id": 11, "rank": "leader"},
                          "bountyBoard": {"milestone": {"goal": 3, "rewards": [{"type": "resource", "item": "hard", "count": 4}]}},
                          "shellGame": {"inOrder": true, "levels": [
            {"retry_price": [{"type": "resource", "item": "hard", "count": 10}],
             "shells": [{"win": 0}, {"win": 1, "rewards": [{"type": "resource", "item": "hard", "count": 7}]}]},
            {"shells": [{"win": 0}]}]}}})") {
    // The game logs these lines when the test repeats a purchase that is still under way.
    Play(R"(allow "Unable to show ad"
            allow "Ad request canceled by server"
            allow "RECEIVING"
            jump 1h
            wait 2)");  // lets all timers end
    // From here on the back ends ask AnswerTo about what they hear. The function holds a pointer
    // to this object, so a Till must not be moved or copied.
    backEnds().standIn = [this](const network::RKMessage& heard) { return AnswerTo(heard); };
    // Fills `kept`, which Connect needs.
    Keep();
  }

  demo::FakeBackEnds& backEnds() { return client().town().backEnds(); }
  // Returns an answer that stands in for the servers' own, or nothing to let them answer as usual.
  // It also restores the shop when a session starts, before that start is answered, so that the
  // client loads the restored state.
  std::optional<std::vector<demo::Answer>> AnswerTo(const network::RKMessage& heard) {
    if (_goesBack && heard.cmd_id == "xserver.game_start") backEnds().Restore(kept.shop);
    // "xserver.quest_set_to_stash" is no purchase, but only reports the progress of an errand.
    if (refusals.empty() || heard.transaction_id == 0 || heard.cmd_id == "xserver.quest_set_to_stash")
      return std::nullopt;
    auto refusal = std::make_shared<network::RKMessage>();
    // The rollback repeats the request's transaction and session, which tie it to the purchase
    // that it refuses.
    refusal->cmd_id = "xclient.transaction_rollback";
    refusal->transaction_id = heard.transaction_id;
    refusal->session_id = heard.session_id;
    refusal->args.text = refusals;
    // The name is noted so that the tests can tell a refused purchase from one that sent no
    // request. Repeated requests count once.
    refused.insert(heard.cmd_id);
    demo::Answer answer;
    answer.messages.messages = {refusal};
    return std::vector{answer};
  }

  // The wait gives the client time to report its latest changes. Without it, the saved shop could
  // lack them. Shop and time are saved together, as timers in the shop only make sense with the
  // clock of that moment.
  void Keep() {
    Play("wait 4");
    kept = {backEnds().shop(), TheClock().utcNow()};
  }
  // Sets the clock back to the last call of Keep, and reconnects. If `goesBack`, the shop is restored, too.
  void Connect(bool goesBack = true) {
    // Must be set before the reconnect, as AnswerTo reads it when the new session's
    // "xserver.game_start" arrives.
    _goesBack = goesBack;
    // Ends the trouble of the previous attempt first, as it would hinder the new connection as
    // well.
    Play("trouble {} \n jump 60");
    client().GoBackTo(kept.at);
    Get<core::GameConnection>().SoftReconnect();
    // The short wait lets the reconnect begin. Otherwise "until ready" could still see the old
    // session, which is ready too.
    Play("wait 0.2 \n until ready \n wait 0.5");
    // The same seed for each attempt lets purchases with random results come out alike. It is set
    // after the reconnect, which may draw numbers itself.
    Chance().Seed(1);
    taps = 0;
  }

  struct Kept {
    demo::SavedShop shop;
    double at = 0;
  } kept;
  std::string refusals;           // if not empty, the answer to every purchase
  std::set<std::string> refused;  // names of the refused requests
  int taps = 0;                   // since the last call of Connect

 private:
  // Keeps its value until the next Connect, so a session that the client starts by itself in
  // between restores the shop too, or leaves it, as chosen last.
  bool _goesBack = false;
};

// `prepare` may be empty; it brings the game into a state in which the purchase is possible, and
// its result is saved before the attempts. `buy` is called up to three times in a row, and must
// then have the effect of one purchase. It looks up services and objects at each call, as a
// reconnect may have replaced them.
struct Purchase {
  const char* name;
  std::function<void(Till&)> prepare, buy;
};

ICharacterManager& Roster(Till& game) { return game.Get<ICharacterManager>(); }
const RolledPerks& Offer(Till& game) { return Roster(game).rolledPerks().at(0); }
// Serves both as a purchase of its own and as the preparation for those that need an offer of
// perks.
void RollPerks(Till& game) { Roster(game).CreateReRollHeroPerkRequest(0, *Roster(game).GetHero(1)); }

shell::IShellGameManager& Arcade(Till& game) { return game.Get<shell::IShellGameManager>(); }
// Starts a shell game, and picks the first shell, which loses.
void StartGame(Till& game) {
  Arcade(game).StartNewGame(deal_guildcoin);
  game.Play("wait 1");
  Arcade(game).RollShell(0);
  game.Play("wait 1");
}

// Does nothing if the quest "errand" is missing, completed or being paid, as the counter's window doesn't
// open then.
void MakeQuestDeal(Till& game) {
  auto& quests = game.Get<goals::IQuestService>();
  goals::QuestPtr quest = quests.GetQuest("errand");
  if (!quest || quest->completed() || game.Get<economy::PendingPurchases>().isUnderWay("quest/errand"))
    return;
  payloads::QuestDealWrapper& deal = *quest->customerModel()->wrapper();
  // The price is taken here, and what TryPay returns travels with the deal as its refund. The
  // checks above must therefore come first, or a repeated call would pay again.
  deal.refund = game.Get<economy::IPriceService>().TryPay(deal.Price());
  quests.SendQuestDeal("errand", deal, {});
}

// Sends hero 1 to the room "duct_tape_easy". If no offer leads there, nothing is sent.
void SendOnRun(Till& game) {
  auto& dungeons = game.Get<dungeons::IDungeonManager>();
  for (const auto& offer : dungeons.possibleRuns())
    if (offer->room == "duct_tape_easy") dungeons.StartRun({{.uid = 1, .checks = {0}}}, "", offer->ident);
}

// Takes the first run in the list, so a run must have been started before.
void SkipRun(Till& game) {
  auto& dungeons = game.Get<dungeons::IDungeonManager>();
  dungeons.SkipRunTimeByPrice(dungeons.runs().at(0)->ident);
}

void ReachOutpost(Till& game) {
  game.Get<commands::IRKCommandServer>().SendCommandToServer(
      payloads::RK_Dev_RunnerSetGlobalProgress{.ident = "outpost_1", .value = 3});
}

// Each entry restarts from the same saved game, so their order doesn't matter. Where a second call
// would be a second, valid purchase, `buy` guards against it, either by `taps` or by looking at
// the state that the first call has changed.
const Purchase purchases[] = {
    {"a recruit",
     {},
     [](Till& game) {
       auto hero = Roster(game).CreateHeroPreview(*game.Get<data::IHeroClassLibrary>()["scout_class_1"]);
       Roster(game).BuyHero(*hero, "Ida", false, {}, 3);
     }},
    {"furniture",
     {},
     [](Till& game) {
       auto& furniture = game.Get<shop::IShopItemsManager>();
       const auto& kind = *game.Get<data::IMapItemLibrary>().TryGetValue("fern");
       furniture.AddShopItem(furniture.GenerateNewMapItem(
           kind, {20, 12}, 0, shop::MapArithmetic::NewItemId(kind.name, "tap"), 1, "tap"));
     }},
    {"perks to choose from", {}, RollPerks},
    {"other perks", RollPerks, [](Till& game) { Roster(game).RefreshHeroPerk(Offer(game).requestId); }},
    {"a perk", RollPerks,
     [](Till& game) { Roster(game).FinishPerkSelection(Offer(game).requestId, Offer(game).perks.at(0)); }},
    {"a blueprint",
     {},
     [](Till& game) {
       auto& blueprints = game.Get<craft::IBlueprintManager>();
       blueprints.BlueprintPurchase(blueprints.GetUnlockedBlueprint("broom")->template_(), false);
     }},
    {"a pack from the guild's shop",
     {},
     [](Till& game) { game.Get<payments::IPaymentManager>().BuyOffer("guild_scrolls", {}); }},
    {"a loot box",
     {},
     [](Till& game) {
       // Opening another box would be a new purchase, so only the first call after a Connect
       // counts. This stands for a window that closes or a button that goes away after the tap.
       if (game.taps++ == 0) game.Get<inventory::IBoosterService>().OpenBooster("booster_tier_01", deal_soft);
     }},
    {"a game in the arcade", {}, [](Till& game) { Arcade(game).StartNewGame(deal_guildcoin); }},
    {"another try", StartGame, [](Till& game) { Arcade(game).PayForRetry(); }},
    {"the arcade's prizes",
     [](Till& game) {
       // Plays through a lost pick, a paid retry and a winning pick, so that there are prizes to
       // collect. Each wait lets the answer arrive before the next step.
       StartGame(game);
       Arcade(game).PayForRetry();
       game.Play("wait 1");
       Arcade(game).RollShell(0);
     },
     [](Till& game) { Arcade(game).FinishGame(); }},
    {"a run", {}, SendOnRun},
    {"the end of a run", SendOnRun, SkipRun},
    {"a guild's name", {}, [](Till& game) { game.Get<guild::IGuildManager>().RenameGuild("Day Shift"); }},
    {"help for a mate",
     {},
     [](Till& game) {
       const PriceContainer price = PriceContainer::FromResource(9, ResourceType::hard);
       // Needs at least one open request in the guild.
       const std::string hkey = game.Get<guild::IGuildHelpManager>().HelpRequests().front().key;
       game.Get<guild::IGuildHelpManager>().ApplyGuildRequest(hkey, false, DealHelpType::deal_hard, &price,
                                                              {});
     }},
    {"the guild's milestone",
     {},
     [](Till& game) { game.Get<guild::IGuildBountyBoardManager>().ClaimMilestoneRewards(); }},
    {"a sector of the shop",
     {},
     [](Till& game) {
       auto& layout = game.Get<shop::IShopBuilderManager>();
       layout.ExpandMapHard(layout.extensionGrid().GetItems().at(2));
     }},
    {"a siege that others fight",
     [](Till& game) {
       game.Get<commands::IRKCommandServer>().SendCommandToServer(
           payloads::RK_DEV_RequestTownBattle{.is_start_now = 1});
     },
     [](Till& game) {
       auto& sieges = game.Get<towndefence::ITownDefenceMetaManager>();
       // Once the siege has left its preparation, another call does nothing.
       if (sieges.defenceStatus() == payloads::DefenceStatus::prepare) sieges.StartAutoBattle();
     }},
    {"a video", [](Till&) { engine::TheRewardedAds().outcome = engine::RewardedAds::Outcome::rewarded; },
     [](Till& game) {
       // The gems are added by the callback, and only if the video was granted. The preparation
       // sets the outcome that grants it.
       game.Get<ads::IAdManager>().ShowAdForAction(
           std::make_shared<ads::AdRewardAction>("ad_gems", [&game](bool isGranted) {
             if (isGranted) game.Get<player::IResourceService>().AddResource(data::ResourceType::hard, 5);
           }));
     }},
    {"a quest's deal",
     [](Till& game) {
       // The quest asks for 100 coins. It comes as a message from the servers, so that it passes
       // through the same code as a real one.
       game.Play(R"(say xclient.activate_quest {"quests": {"errand": {"ident": "errand",
           "objectives": [{"ident": "pay", "type": "customer_buy_item", "category": "resource", "item": "soft", "goal": 100}],
           "rewards": [{"type": "inv_misc", "item": "consumable_heal", "count": 1}]}}})");
     },
     MakeQuestDeal},
    {"a quest's reward",
     [](Till& game) {
       // The only objective is already completed, so the reward can be claimed at once.
       game.Play(R"(say xclient.activate_quest {"quests": {"favour": {"ident": "favour",
           "objectives": [{"ident": "done", "type": "start_session", "goal": 1, "completed": true}],
           "rewards": [{"type": "resource", "item": "hard", "count": 3}]}}})");
     },
     [](Till& game) {
       goals::QuestCompletionError why;
       auto& quests = game.Get<goals::IQuestService>();
       // The quest may be gone after the first claim, and then a repeated call does nothing.
       if (quests.GetQuest("favour")) quests.TryCompleteQuest("favour", why);
     }},
    {"what a mail brings",
     {},
     [](Till& game) {
       auto& mails = game.Get<mail::IMailService>();
       // Opens one letter per call. The return also ends the loop before reading a letter can
       // change the list under it.
       for (const mail::MailPtr& letter : mails.GetMails())
         if (letter->HasReward()) return mails.ReadMail(letter->id);
     }},
    {"an achievement",
     {},
     [](Till& game) { game.Get<goals::IAchievementManager>().CollectAchievement("household_name"); }},
    {"energy",
     [](Till& game) { game.Get<player::IResourceService>().RemoveResource(data::ResourceType::energy, 40); },
     [](Till& game) { game.Get<economy::IRefillService>().RefillByHard(data::ResourceType::energy); }},
    {"the wagon's lots",
     [](Till& game) {
       auto& server = game.Get<commands::IRKCommandServer>();
       server.SendCommandToServer(payloads::RK_Dev_WagonGameTestEventCommand());
       server.SendCommandToServer(
           payloads::RK_Dev_WagonGamePrepareDebugGameInstanceCommand{.level = "first_day"});
     },
     [](Till& game) {
       auto& wagon = game.Get<wagon::IWagonGameFacade>();
       // The order matters: while the event isn't available, `taps` isn't raised, so a later call
       // can still play.
       if (!wagon.IsEventAvailable() || game.taps++ > 0) return;
       // Hands the level's configuration to the client as if a server had sent it. RunLoadedGame
       // needs it, and the purchase must be scheduled before the game is finished.
       game.Get<commands::IRKCommandDispatcher>().DispatchCommand(
           payloads::WagonSessionConfig{.level = "first_day"});
       wagon.RunLoadedGame({});
       wagon.ScheduleBuyItems({0});
       game.Get<commands::IRKCommandServer>().SendCommandToServer(
           payloads::RK_Dev_WagonGameFinishInstanceCommand{.stars = 3});
     }},
    {"room for a hero",
     {},
     [](Till& game) {
       if (game.taps++ == 0) game.Get<player::IPlayerManager>().BuyNextHeroSlot(deal_soft);
     }},
    {"a talent",
     {},
     [](Till& game) {
       auto& talents = game.Get<craft::ISkillTreeManager>();
       talents.GetTree("food");
       if (game.taps++ == 0) talents.UpgradeNode("food", "speed", deal_hard);
     }},
    {"what was crafted",
     {},
     [](Till& game) {
       // The slot has no crafted item after the claim, so a repeated call does nothing.
       if (game.Get<craft::ICraftManager>().GetCraftSlot(1)->craftedItem())
         game.Get<craft::ICraftManager>().CraftClaim(1);
     }},
    {"a sale",
     [](Till& game) {
       // Sends in customer 1, who wants a bread knife. The purchase finds him by the same number.
       game.Play("say xclient.customers.spawn {\"data\": " +
                 customers::BusyShop::Record(1, customers::BusyShop::Wants("bread_knife")) + "}");
     },
     [](Till& game) {
       auto buyer = game.Get<customers::ICustomerManager>().GetCustomer("1");
       // The customer may have left or have been served by an earlier call. The cast below isn't
       // checked, and relies on the preparation having spawned a visitor.
       if (!buyer || buyer->IsTransactionCompleted()) return;
       customers::OfferTransaction::For(std::static_pointer_cast<customers::Visitor>(buyer))->TryCommit();
     }},
    {"clothes",
     {},
     [](Till& game) {
       auto& wardrobe = game.Get<customisation::ICustomisationManager>();
       if (!wardrobe.IsItemBought("torso_robe")) wardrobe.BuyCustomisationItems({"torso_robe"});
     }},
    {"better furniture",
     {},
     [](Till& game) {
       if (game.taps++ == 0) game.Get<shop::IShopItemsManager>().UpgradeShopItem("fern_1", true);
     }},
    {"a floor",
     {},
     [](Till& game) { game.Get<shop::IShopSurfaceKitsModel>().SetSurfaceKit("floor_marble"); }},
    {"a building",
     {},
     [](Till& game) {
       if (game.taps++ == 0)
         game.Get<town::ITownBuildingsService>().BuildingPurchase("clan_house", deal_soft);
     }},
    {"an investment",
     {},
     [](Till& game) {
       if (game.taps++ == 0) game.Get<town::ITownBuildingsService>().Invest("greenhouse", 1, deal_soft);
     }},
    {"a hero's rest",
     [](Till& game) {
       // Only a hero who is back from a run needs rest, so the preparation plays a whole one:
       // start, skip, finish. The waits let each step be answered before the next one reads the
       // list of runs.
       SendOnRun(game);
       game.Play("wait 1");
       SkipRun(game);
       game.Play("wait 1");
       auto& dungeons = game.Get<dungeons::IDungeonManager>();
       dungeons.FinishDungeonRun(dungeons.runs().at(0)->ident);
     },
     [](Till& game) { Roster(game).SkipRestForAllCharactersByPrice(); }},
    {"the calendar's gift",
     {},
     [](Till& game) {
       auto& calendar = game.Get<rewards::IDailyBonusManager>();
       calendar.ClaimDailyBonus(calendar.currentDay());
     }},
    {"what the team has gathered",
     [](Till& game) {
       game.Get<commands::IRKCommandServer>().SendCommandToServer(
           payloads::RK_DEV_RunGameOfflineModeSimulateCommand{.pass = 3600}, BackName::Runner);
     },
     [](Till& game) { game.Get<rungame::IRunGameFacadeManager>().ClaimRewardsStash(); }},
    {"an outpost's gift", {}, ReachOutpost},
    {"what an outpost has gathered",
     [](Till& game) {
       ReachOutpost(game);
       // Takes the gift for reaching the outpost now. Otherwise it would be counted with what the
       // outpost has gathered.
       game.TakeRewards();
       game.Get<commands::IRKCommandServer>().SendCommandToServer(
           payloads::RK_Dev_OutpostSkipHour{.outpost_id = "outpost_1"});
     },
     [](Till& game) { game.Get<outposts::IOutpostsManager>().ClaimReward("outpost_1"); }},
    {"a guild",
     {},
     [](Till& game) { game.Get<guild::IGuildManager>().CreateGuild({.name = "Early Birds"}, deal_soft); }},
};

// Two forms in which servers refuse a purchase.
constexpr const char* Refusals[] = {R"({"error_msg": "no", "fatal": 0})",
                                    R"({"type": "throw", "error_msg": "no", "fatal": 0})"};

}  // namespace

// For each purchase, the test saves a prepared state, buys once without trouble to learn the right
// result, and then goes back for each further attempt. Repeated taps must end like one purchase,
// refusals like none, and a broken connection like either, but never like a mixture, such as a
// price paid for nothing.
TEST_CASE("whatever happens to the connection, a purchase is paid and received once, or not at all") {
  Till game;
  const Till::Kept start = game.kept;
  for (const Purchase& purchase : purchases) {
    CAPTURE(std::string(purchase.name));
    // Keep replaces `kept` below, so without this line each purchase would start from the previous
    // one's preparation.
    game.kept = start;
    game.Connect();
    if (purchase.prepare) purchase.prepare(game);
    // From now on Connect returns to the prepared state, so `prepare` runs once per purchase.
    game.Keep();
    const PlayerSnapshot before = PlayerSnapshot::Read().value();
    // Returns one line for each difference from the current state, or an empty text if there is
    // none. The checks compare it with "" so that a failure prints the differences.
    auto differences = [](const PlayerSnapshot& expected) {
      return Join(expected.DifferencesTo(PlayerSnapshot::Read().value()), "\n");
    };

    game.Connect();
    purchase.buy(game);
    game.TakeRewards();
    const PlayerSnapshot after = PlayerSnapshot::Read().value();
    // If the purchase had no effect, `before` and `after` would be equal, and the checks below
    // would prove nothing.
    CHECK(differences(before) != "");
    // Empty if nothing has happened since `before`, or if everything has. Otherwise it lists what
    // is missing or too much compared with the full purchase.
    auto unlikeOneOrNone = [&] { return differences(before).empty() ? "" : differences(after); };

    game.Connect();
    // The delay of 2 outlasts the wait of 1, so the third call, like the second, meets a purchase
    // that has no answer yet. The waits add up to 3, so the answer arrives before the comparison.
    game.Play(R"(trouble {"delay": 2})");
    purchase.buy(game);
    purchase.buy(game);
    game.Play("wait 1");
    purchase.buy(game);
    game.Play("wait 2");
    game.TakeRewards();
    CHECK(differences(after) == "");

    // Some refusals make the client reconnect, so the test waits for that.
    for (const char* refusal : Refusals) {
      game.Connect();
      // Set after Connect, as messages of the session's start can be refused as well.
      game.refusals = refusal;
      purchase.buy(game);
      game.Play("wait 0.5");
      // Must come before "until ready": a client that reconnects after the refusal would otherwise
      // be refused again.
      game.refusals = "";
      game.Play("until ready");
      game.TakeRewards();
      // Some purchases send no request, so nothing was refused.
      CHECK(differences(std::exchange(game.refused, {}).empty() ? after : before) == "");
    }

    // In neither case does an answer come within the 2.5 that the test waits, so the client
    // reconnects without knowing what became of its purchase.
    for (const char* trouble : {R"({"silent": true})", R"({"delay": 900})"}) {
      game.Connect();
      game.Play(Format("trouble {0}", trouble));
      purchase.buy(game);
      game.Play("wait 2.5");
      // Leaves the shop as the servers have it, whether or not the request got through. The client
      // must accept either result.
      game.Connect(false);
      game.TakeRewards();
      CHECK(unlikeOneOrNone() == "");
    }
  }
}

TEST_CASE("the game goes on if the servers refuse a command that only reports something") {
  Till game;
  for (const char* refusal : Refusals) {
    game.refusals = refusal;
    // Here the refusal is set before the reconnect on purpose, so that "xserver.game_start_finish"
    // is refused too. The timer and the customer below bring about the other two requests.
    game.Connect();
    game.Play(R"(say xclient.plan_timer {"timer_id": "rent", "time": 1}
                 say xclient.customers.spawn {"data": )" +
              customers::BusyShop::Record(1) + "}");
    game.Play("wait 20 \n expect no errorWindow \n expect no warning");
    // The sets must be equal, so an unexpected request with a transaction fails the test as well.
    // The exchange empties the set for the second form of refusal.
    CHECK(std::exchange(game.refused, {}) == std::set<std::string>{"xserver.check_timer",
                                                                   "xserver.customer_action",
                                                                   "xserver.game_start_finish"});
  }
}
