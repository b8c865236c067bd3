/*
 * Sends teams on dungeon runs through the game's managers, without tapping through windows, and
 * compares what the preparation promised with what the run logs and gives. Send puts together a
 * pending team, works out the promise from it and starts the run; Logged and ShownAndGiven then
 * read the run's log and rewards. The tests restart the game between steps, so that later checks
 * see what was kept rather than what was in memory. Since run() returns the first run of the list,
 * a test should have one run at a time.
 */
#include <cmath>

#include "core/commands/payloads/heroes/DungeonLogArgs.h"
#include "game/ads/AdActions.h"
#include "game/dungeons/DungeonUtils.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/dungeons/team/IPendingRunService.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "game/inventory/repair/IRepairItemManager.h"
#include "game/player/IPlayerManager.h"
#include "tests/support/PlayedGame.h"

using namespace dungeons;
using heroes::CharacterState;

namespace {

struct Runs : demo::PlayedGame {
  // `rules` replaces values in demo/town/dungeons/runs.json.
  explicit Runs(const std::string& setUp, const Json::Object& rules = {})
      : PlayedGame(setUp + Given(rules)) {}
  // A name that has a value in dungeonChances is replaced there, and another name goes to
  // dungeonRuns, even if it is misspelt. The line break at the start separates the command from
  // the set-up before it.
  static std::string Given(const Json::Object& changes) {
    Json file = demo::ReadDataFile("demo/town/dungeons/runs.json").content;
    Json& data = file.Member("data");
    for (const auto& [name, value] : changes)
      data.Member(data["dungeonChances"][name].isNull() ? "dungeonRuns" : "dungeonChances").Member(name) =
          value;
    return "\ngiven " + file.ToText();
  }

  IDungeonManager& manager() { return Get<IDungeonManager>(); }
  heroes::ICharacterManager& roster() { return Get<heroes::ICharacterManager>(); }
  heroes::CharacterPtr Who(uint32_t uid) {
    // The tests number champions from 901 on and heroes far below that, so the number is enough to
    // tell the type.
    return roster().GetCharacter(uid, uid > 900 ? CharacterType::champion : CharacterType::hero);
  }
  RKDungeonRun& run() { return *manager().runs().at(0); }

  // What the window for preparing a run shows.
  struct Promise {
    // One value for each check, in the order of the checks, to be compared with the log of the
    // run.
    std::vector<int32_t> stats;
    int32_t finds = 0;
    double duration = 0, rest = 0;
  };
  // Starts a run in which each character of `uids` performs one skill check, in this order. Returns what the
  // window for preparing the run would have shown.
  Promise Send(const char* roomIdent, const std::vector<uint32_t>& uids, const std::string& consumable = "") {
    const RoomPtr room = manager().GetDungeon("mall")->FindRoom(roomIdent);
    // Taken before the start, because the room gets another offer once this one is used.
    const RunPtr offer = room->GetCurrentRunData();
    auto& pending = Get<IPendingRunService>();
    pending.AddHazards(offer->hazards);
    // The command wants one record per character with all his checks. For {1, 901, 901} the loop
    // makes 1 with check 0 and 901 with checks 1 and 2: TryAdd leaves the existing entry alone,
    // and the check is appended to it.
    OrderedMap<uint32_t, RKStartDungeonRunCommand::Character> members;
    for (int32_t check = 0; uint32_t uid : uids) {
      REQUIRE(pending.AddToPendingTeam(Who(uid), check));
      members.TryAdd(uid, {Who(uid)->characterType(), uid});
      members.At(uid).checks.push_back(check++);
    }
    // The consumable has to be used before the modifiers are read below, or the promise would
    // leave out its effect.
    if (auto& consumables = Get<inventory::IConsumableService>(); !consumable.empty())
      REQUIRE(consumables.GetConsumptionActionContext(inventory::ConsumptionActionType::UseOnRun)
                  ->Use(*consumables.GetItem(consumable)->item,
                        Ref<inventory::IConsumableRun>(pending.pending())));

    // Belongs to the pending team, so it is read in full before ClearPendingTeam dissolves that
    // team.
    const IRunModifiers& modifiers = pending.pending()->runModifiers();
    Promise promise{.duration = room->GetDuration() * modifiers.runDurationModifier(),
                    .rest = room->restDuration().value() * modifiers.restDurationModifier()};
    for (const auto& [check, member] : pending.charactersInSlots()) {
      const RKDungeonRunCheck& trial = offer->checks.at(size_t(check));
      const auto drop = room->GetPossibleDropForStatCheck(check).Multiply(modifiers.checkDropModifier());
      promise.stats.push_back(member->GetStat(trial.stat));
      // Rounds up for each check, not for the sum: two checks worth 2.2 each promise 3 + 3 = 6
      // finds, not 5.
      promise.finds += int32_t(std::ceil(DungeonUtils::CalculateStatCheckReward(
          trial.difficulty, promise.stats.back(), DungeonUtils::CalculateCheckDifficultyFor(*member, trial),
          drop.min, drop.max)));
    }
    IDungeonManager::Team team;
    for (const auto& [uid, member] : members) team.push_back(member);
    REQUIRE(manager().StartRun(team, consumable, offer->ident));
    // Cleared after the start, as the game's own window isn't there to do it. The wait gives the
    // new run time to arrive before a test calls run().
    pending.ClearPendingTeam();
    Play("wait 2");
    return promise;
  }

  template <class Args>
  std::vector<Args> Logged(LogTypes type) {
    std::vector<Args> found;
    // Each step is copied, so that reading its arguments as a type leaves the run's own log as it
    // was. The comma makes sure that they are read before they are used.
    for (RKDungeonLog step : run().logs)
      if (step.type == type) found.push_back((step.args.ReadAs<Args>(), *step.args.As<Args>()));
    return found;
  }
  // Returns how much loot the replay shows, and how much the player gets.
  std::pair<int32_t, int32_t> ShownAndGiven() {
    int32_t shown = 0, given = 0;
    for (const RKDungeonLog& step : run().logs) {
      const Json args = ToJsonValue(step)["args"];
      // A reagent_reward counts with its value, and other steps count with what they add as extra.
      // An increase therefore doesn't count its base, just what goes beyond it. Items in nodes are
      // added in the next line.
      shown += int32_t(args[step.type == LogTypes::reagent_reward ? "value" : "extra"].AsWhole());
      for (const Json& node : args["nodes"].items()) shown += int32_t(node["count"].AsWhole());
    }
    for (const Reward& reward : run().rewards) given += reward.count;
    return {shown, given};
  }
};

TEST_CASE("a video shortens a run by the time on its button, also after a restart") {
  // A fixed length of 1000, whatever the level, leaves enough time for the video to take away.
  Runs game("as veteran", {{"duration", Json::Object{{"base", 1000}, {"perLevel", 0}}}});
  game.Send("duct_tape_easy", {1, 1, 1});
  auto video = std::make_shared<ads::AdActionDungeonRunTime>(game.run().ident, Delegate<bool>());
  // Calculated before the video is shown, because the video moves the end of the run. The check
  // below demands a skip of more than 100 seconds, so that the tolerance of 2 can't hide a video
  // without effect.
  const double promised = game.run().endTime() - video->CalculateSkipTime();
  REQUIRE(video->CalculateSkipTime() > 100);
  game.Get<ads::IAdManager>().ShowAdForAction(video);
  game.Play("wait 4");
  CHECK(std::abs(game.run().endTime() - promised) < 2);
  game.Play("restart");
  CHECK(std::abs(game.run().endTime() - promised) < 2);
}

}  // namespace

TEST_CASE("a run gives what the preparation has promised, survives a restart, and gives levels") {
  Runs game("as veteran", {{"luck", 0}, {"wear", nullptr}});
  // Hero 1 takes check 0, and champion 901 takes checks 1 and 2.
  const Runs::Promise promise = game.Send("duct_tape_normal", {1, 901, 901}, "consumable_bag");
  game.Play("restart same");

  std::vector<int32_t> stats;
  for (const auto& check : game.Logged<StatCheckArgs>(LogTypes::stat_check))
    stats.push_back(check.character_stat_value);
  CHECK(stats == promise.stats);
  const auto bag = game.Logged<IncreaseReagentsArgs>(LogTypes::increase_reagents).at(0);
  // The bag's record has the finds before it and its own addition. Their sum must match the
  // promise, which was made with the bag in use.
  CHECK(bag.base + bag.extra == promise.finds);
  const auto [shown, given] = game.ShownAndGiven();
  CHECK(shown == given);
  CHECK(game.run().duration == promise.duration);
  // The rest is cut down to whole seconds, unlike the finds, which are rounded up.
  CHECK(game.run().team.characters.At(1).rest_duration == int32_t(promise.rest));
  CHECK(game.Who(1)->status().state == CharacterState::InDungeon);
  // The player had a single bag, so using it leaves no stack at all.
  CHECK(game.Get<inventory::IMiscItemsManager>().GetItemStack("consumable_bag") == nullptr);
  CHECK(game.manager().GetDungeon("mall")->FindRoom("duct_tape_normal")->GetCurrentRunData()->ident !=
        game.run().ident);
  CHECK(game.manager().GetFreeRunSlotCount() == 1);

  REQUIRE(game.manager().SkipRunTimeByPrice(game.run().ident));
  game.Play("wait 2 \n restart same");
  REQUIRE(game.run().status == DungeonRunStatus::finished);
  game.manager().FinishDungeonRun(game.run().ident);
  game.Get<player::IPlayerManager>().BuyNextDungeonSlot(DealType::deal_hard);
  game.Play("wait 4 \n restart same");

  // One slot was free during the run; the finished run gives back its own, and one was bought: 1 +
  // 1 + 1 = 3.
  CHECK(game.manager().GetFreeRunSlotCount() == 3);
  CHECK(game.manager().GetDungeon("mall")->level() == 6);
  CHECK(game.manager().GetDungeon("mall")->FindRoom("batteries_normal")->status() == LockStatus::open);
  CHECK(game.manager().GetDungeon("mall")->FindRoom("duct_tape_normal")->favorite());
  CHECK(game.Who(1)->experience() == 250);
  CHECK(game.Who(1)->status().state == CharacterState::Resting);
  CHECK(game.Who(901)->status().state == CharacterState::Resting);
}

TEST_CASE("a new player's first run gives his hero a level instead of a rest") {
  Runs game("", {{"luck", 100}});
  game.Send("duct_tape_easy", {1, 1, 1});
  // With luck at 100, each of the three checks has to bring an additional reward.
  CHECK(game.Logged<AdditionalRewardArgs>(LogTypes::add_rewards).size() == 3);
  CHECK(game.ShownAndGiven().first == game.ShownAndGiven().second);
  game.Play("cut \n until ready \n jump 30 \n wait 2");
  REQUIRE(game.run().status == DungeonRunStatus::finished);
  game.manager().FinishDungeonRun(game.run().ident);
  game.Play("wait 4 \n restart same");
  CHECK(game.Who(1)->level() == 2);
  CHECK(game.Who(1)->perks().size() == 1);
  CHECK(game.Who(1)->status().state == CharacterState::Ready);
}

TEST_CASE("a hero without stamina is injured, and repairs of his gear survive a restart") {
  Runs game("as veteran", {{"stamina", Json::Object{{"easy", 99}}},
                           {"wear", Json::Object{{"hard", 100}}},
                           {"freeRepairChance", 1}});
  game.Send("duct_tape_normal", {1, 1, 1}, "consumable_no_hazards");
  CHECK(game.Logged<HazardConsumedArgs>(LogTypes::consumable_bonus_from_hazard).size() == 1);
  // The first check costs more stamina than the hero has. He is injured there, so the two others
  // are never carried out and leave no record.
  CHECK(game.Logged<StatCheckArgs>(LogTypes::stat_check).size() == 1);
  CHECK(game.Logged<SpendStaminaArgs>(LogTypes::spend_stamina).at(0).is_death == 1);
  game.Play("jump 5m \n wait 1");

  // Asks for the manager at each call instead of keeping a reference, because the game is
  // restarted between the calls.
  auto repairs = [&]() -> auto& { return game.Get<inventory::IRepairItemManager>(); };
  repairs().InitRepairItems(game.run().ident);
  REQUIRE(repairs().itemCountLeftToRepair() == 4);
  // Of the four worn items one is destroyed, one repaired for hard currency and one for free, so
  // that 4 - 3 = 1 is left after the restart.
  repairs().DestroyItem(0);
  REQUIRE(repairs().TryRepairItemByHard(1));
  repairs().TryRepairItemForFree(2);
  game.Play("wait 2 \n restart same");

  repairs().InitRepairItems(game.run().ident);
  CHECK(repairs().itemCountLeftToRepair() == 1);
  CHECK(repairs().freeRepairs() == 0);
  REQUIRE(repairs().RepairAllItemsByHard());
  game.Play("wait 2 \n restart same");
  CHECK_FALSE(repairs().IsNeedRepair(game.run().ident));
  game.manager().FinishDungeonRun(game.run().ident);
  game.Play("wait 4 \n restart same");
  // The destroyed item is gone for good, and the three repaired ones are still with the hero.
  CHECK(game.Who(1)->inventory().size() == 3);
  CHECK(game.Who(1)->markers().injured);
}
