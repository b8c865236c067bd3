/*
 * Plays the hero roster inside a running game, with scripts of taps and waits passed to Play.
 * Every test case runs on RosterGame, whose helpers set rests, prepare refusals by the servers,
 * pay for healing and read the cells in order. Most steps come in the same pattern: a case changes
 * a status, rank or amount through the character manager or a server message, lets the windows
 * react, and then compares the screen with the model. The order inside a script matters, because
 * many cases look at the moment before a late answer arrives and again after it.
 */
#include <cmath>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/time/IServerTimeModel.h"
#include "engine/ui/Text.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/common/notifications/INotificationManager.h"
#include "gui/heroes/cells/CharacterDungeonPerksContainerWidgets.h"
#include "gui/heroes/cells/CharacterStateWidgets.h"
#include "gui/heroes/consumables/ConsumablePresenterHelper.h"
#include "gui/heroes/heal/HealPresenters.h"
#include "gui/heroes/levelup/CharacterLevelUpWindow.h"
#include "gui/heroes/roster/CharacterWindowPresenter.h"
#include "libs/base/Text.h"
#include "tests/support/Have.h"
#include "tests/support/PlayedGame.h"

using namespace heroes_gui;

namespace {

struct RosterGame : demo::PlayedGame {
  RosterGame() : PlayedGame("as veteran \n expect ready", "roster") {}

  ICharacterManager& roster() { return Get<ICharacterManager>(); }
  int64_t gems() { return Have(ResourceType::hard); }
  // The rest starts at the server's present time, so a script can end it by jumping ahead:
  // Rest(hero, 60) is over after "jump 1m". Heroes and champions both fit, since both pass as a
  // CharacterPtr.
  void Rest(const CharacterPtr& who, double seconds) {
    const double now = Get<IServerTimeModel>().GetTime();
    who->status().SetRestStatus(now, now + seconds);
  }
  // Makes the servers refuse this command after two seconds.
  void Refuse(std::string_view command) {
    // The braces of the JSON are doubled because Format reads single ones as places for its
    // arguments; {0} becomes the name of the command.
    Play(Format(R"(allow "not today"
      given {{"answers": {{"{0}": {{"after": 2, "xclient.transaction_rollback": {{"error_msg": "not today", "fatal": 0}}}}}}}})",
                command));
  }
  // Waits until healing is cheaper, then heals for gems. Checks that this costs the price on the button.
  void HealForGems() {
    Play("jump 20m \n wait 1.5");
    // The gems and the price are read before the first tap, because paying changes the first and
    // can take away the window that shows the second.
    const int64_t before = gems();
    const std::string asked = SceneObject::FindByName("consumeHard")->FindDeep("price")->Get<Text>()->text();
    // The button is tapped twice, but only one price may be paid: at a price of 12, a loss of 24
    // fails the check. The comparison is between texts, so the button has to show plain digits
    // without a separator.
    Play("tap consumeHard \n tap consumeHard \n wait 1");
    CHECK(std::to_string(before - gems()) == asked);
  }
  // Returns the names on the cells that the tutorial can point at, and "+" for a cell without a character.
  std::string Cells() {
    Play("wait 0.5");
    std::string names;
    // The roster window must be open already, since at(0) needs a first CharacterWindow. Each
    // entry ends with a comma and a space, the last one too, and the expected strings have to end
    // in the same way.
    for (const auto& [key, cell] : Get<IGUIManager>().GetAllWindows<CharacterWindow>().at(0)->GetElements()) {
      Ref<SceneObject> name = cell->object().FindDeep("characterName");
      names += (name ? name->Get<Text>()->text() : "+") + ", ";
    }
    return names;
  }
};

}  // namespace

TEST_CASE_FIXTURE(RosterGame, "the roster sorts heroes by state, also when a rest ends") {
  Play("tap charactersButton");
  CHECK(Cells() == "+, Tobin, Big Norman, Hazel, ");  // Tobin is first: he has a free perk slot
  Play("expect no RepairAllCarouselView*");

  // Uid 1 is Big Norman, 2 is Hazel and 3 is Tobin. Hazel is already resting when the game begins,
  // so Tobin's minute makes two heroes who rest at the same time.
  Rest(roster().GetHero(3), 60);
  // This dungeon run doesn't exist, so the roster shows that the hero is back.
  roster().GetHero(1)->status().SetInDungeonStatus(7, 1, 2e9);
  // The offer to heal all needs more than one resting hero: it was absent while only Hazel rested.
  // The counter says 0 because nobody is ready, not even Big Norman, who is shown as back but
  // still has the dungeon status.
  Play(R"(tap buttons1
          expect RepairAllCarouselView*
          expect "Is back!"
          expect countTexts1/"0/4"
          wait 2
          shot busy)");
  // The hero who is back moves ahead of those who rest. Tobin's rest of one minute comes before
  // Hazel's, which has more than ten minutes left.
  CHECK(Cells() == "+, Big Norman, Tobin, Hazel, ");

  // The jump ends Tobin's 60 seconds while the roster stays open. He has to return to the front,
  // and the offer to heal all has to go, as Hazel is the only one left who rests.
  Play("jump 1m \n until no RepairAllCarouselView* 5");
  CHECK(Cells() == "+, Tobin, Big Norman, Hazel, ");
  Play("expect \"11m \" \n jump 5m \n expect \"6m \"");  // Hazel's countdown goes on
  Play(R"(say xclient.create_hero {"data": {"uid": 9, "class": "support_class_1", "name": "Ada"}}
          expect CharacterWindow/"Ada")");               // the servers confirm the purchase of this hero late
}

TEST_CASE_FIXTURE(
    RosterGame,
    "a hero who was just sent out isn't shown as back, and has a countdown after the server's answer") {
  auto& dungeons = Get<dungeons::IDungeonManager>();
  // The delay has to be set before the run starts, so that the roster opens while the server's
  // answer is still on its way.
  Play("trouble {\"delay\": 2}");
  REQUIRE(dungeons.StartRun({{.uid = 1, .checks = {0}}}, "", dungeons.possibleRuns().at(0)->ident));
  // Before the answer, Big Norman's card already says that he is on a raid, but it can't show a
  // countdown yet. The script waits for that countdown, goes back, and then looks for a second one
  // in the roster, since resting Hazel has one from the beginning.
  Play(R"(tap charactersButton
          expect no "Is back!" 0
          expect no timerProgress*#2 0
          tap "Big Norman"
          expect "On a raid"
          expect no timerGroup
          until timerGroup 8
          key back
          expect timerProgress*#2
          expect no "Is back!" 0)");
}

TEST_CASE_FIXTURE(RosterGame,
                  "the open roster shows the end of a rest, though the countdown ends a second early") {
  // Here the client's copy of the server's time is always a whole number. So the countdown ends exactly when
  // the rest should end, but the hero is ready only a second later.
  Play(Format(R"(say xclient.sync.time {{"srv_time": {0}}}
                 wait 0.2)",
              int64_t(Get<IServerTimeModel>().GetTime())));
  // Everything below depends on a whole number here. With a fraction, the countdown and the rest
  // would not end as described above, and the case could pass without testing anything.
  REQUIRE(std::fmod(Get<IServerTimeModel>().GetTime(), 1) == 0);
  Rest(roster().GetHero(2), 3);
  // The counter reaches 3 when Hazel becomes ready, which shows that the open roster noticed the
  // late end. She has only rested, so she must not be shown as back from a dungeon.
  Play(R"(tap charactersButton
          until countTexts1/"3/4" 5
          expect no "Is back!")");
  // The same rest is repeated to look at the hero's own card. The last step returns to the roster,
  // where the next script taps "Champions".
  Rest(roster().GetHero(2), 3);
  Play("tap \"Hazel\" \n expect \"Resting\" \n until sleepWidget/ready 5 \n key back");

  // While a champion rests, his bubble replaces his badge.
  roster().GetChampion(901u)->SetRankExp(15);
  Rest(roster().GetChampion(901u), 4);
  Play(R"(tap "Champions"
          expect characterStateWidget
          expect no notification#2 0
          until no characterStateWidget 5
          expect notification#2)");
}

TEST_CASE_FIXTURE(
    RosterGame, "the first tap on a hero with the highest level only warns; choosing a hero opens no card") {
  // Puts the notice about the highest level on hero 1, Big Norman. It is what makes the first tap
  // on him warn instead of opening his card.
  Get<IRKCommandDispatcher>().DispatchCommand(NewNotificationCommand{
      .pattern = NotificationHelper::GetNameForLevelCapHero(1), .forceAddingToActive = true});
  // The waits give a card time to appear by mistake after the first tap. The two steps back close
  // the card and then the roster, so the picker below starts without them.
  Play(R"(tap charactersButton
          tap "Big Norman"
          wait 1
          expect no CharacterInfoWindow
          tap "Big Norman"
          expect nameWidget/"Big Norman"
          key back
          wait 1
          key back
          wait 1)");

  // Zero stands for "nobody picked yet", as the heroes here have uids from 1 upwards. The listener
  // writes to this variable, so it must outlive the taps.
  uint32_t picked = 0;
  auto picker = NewPresenter<CharacterWindowPresenter>();
  Subscription onPick = picker->onHeroPick.Add([&](const HeroPtr& hero) { picked = hero->uid(); });
  picker->ShowWindow(true);
  // Tapping "Recruit a hero" must not get in the way of the choice that follows. Choosing Hazel
  // reports uid 2, closes the roster and doesn't open her card.
  Play(
      "tap \"Recruit a hero\" \n tap \"Hazel\" \n expect no CharacterWindow \n expect no "
      "CharacterInfoWindow");
  CHECK(picked == 2);
}

TEST_CASE_FIXTURE(RosterGame, "a badge shows that a champion can be promoted, unless he is away") {
  // Asks the notification manager anew at each call. No script runs between the changes and the
  // checks, so the badge has to follow each change at once.
  auto isLit = [&] {
    return Get<INotificationManager>().HasNotification("characters.Champion.champ_1.general");
  };
  ChampionPtr digger = roster().GetChampion(901u);
  digger->SetRankExp(14);
  CHECK_FALSE(isLit());
  digger->SetRankExp(15);
  CHECK(isLit());
  // The points stay at 15 during the trip. Only the status puts the badge out, and only the status
  // brings it back.
  digger->status().SetInDungeonStatus(7, 1, 2e9);
  CHECK_FALSE(isLit());
  digger->status().SetReadyState();
  CHECK(isLit());
  // The promotion leaves too few points for another one, so the badge goes out although he is
  // ready.
  roster().RankUpChampion(901);
  CHECK_FALSE(isLit());
}

TEST_CASE_FIXTURE(RosterGame,
                  "healing costs the price that its window shows, and the window follows heroes' rests") {
  // Together with Hazel and the champion, four characters now rest. The carousel shows three of
  // them and counts the fourth as "+1". After a minute two are left, so the third picture and the
  // number disappear.
  for (uint32_t uid : {1, 3}) Rest(roster().GetHero(uid), 60);
  Rest(roster().GetChampion(901u), 3600);
  Play(R"(tap charactersButton
          tap RepairAllCarouselView*
          expect hiddenQuantity/"+1"
          wait 1
          shot heal-all
          jump 1m
          until no smallCharacterWidgets3 5
          expect no hiddenQuantity)");
  Rest(roster().GetHero(1), 7200);  // he rests, as after a dungeon run
  // The event is raised after the status has been set, so that its listeners find the hero already
  // resting.
  roster().onCharacterChanged.Shoot(roster().GetHero(1));
  // The 15 minutes let Hazel's rest end before the price is read. HealForGems jumps another 20,
  // which makes 36 since the champion's hour began, so he has 24 minutes left and nobody becomes
  // ready without being paid for.
  Play("jump 15m \n wait 1");  // nobody's rest ends during the following steps
  HealForGems();
  Play("expect countTexts1/\"3/4\"");

  // Nobody rests any more, so this window has nothing to offer. It must call back during Show(),
  // as the check follows without any waiting, and must not appear.
  bool hasClosed = false;
  NewPresenter<HealAllCharactersWindowPresenter>()->Show([&] { hasClosed = true; });
  CHECK(hasClosed);
  Play("expect no HealAllCharactersWindow");

  // He has just been healed and needs a new rest before the window for a single hero can ask a
  // price. Both windows name their button consumeHard, so the same helper serves them.
  Rest(roster().GetHero(1), 7200);
  NewPresenter<HealSingleCharacterPresenter>()->Show(roster().GetHero(1));
  HealForGems();
  CHECK(roster().GetHero(1)->status().state == CharacterState::Ready);
}

TEST_CASE_FIXTURE(
    RosterGame,
    "recruiting costs its price once, even after several taps; a refusal leads back to the list") {
  Refuse("xserver.create_hero");
  const int64_t before = gems();
  // The waits add up to 0.9 seconds and the refusal comes after two, so the gems are counted while
  // the purchase is still open. Two taps on buyForHard may take 25 gems, but not 50.
  Play(R"(tap charactersButton
          tap "Recruit a hero"
          tap buyButton
          tap buyForHard
          wait 0.5
          tap buyForHard
          wait 0.4)");
  CHECK(gems() == before - 25);
  // After the refusal the list returns and its button works again. This tap only reaches the
  // confirmation, so no second purchase starts and the number of heroes stays at 3.
  Play("until BuyCharacterWindow 5 \n tap buyButton \n expect ConfirmBuyingCharacterWindow");
  CHECK(roster().heroCount() == 3);
}

TEST_CASE_FIXTURE(RosterGame,
                  "if the server refuses to offer perks, the windows for perks can still be used") {
  // Runs again for each subcase, so both begin in a new game with the window for Tobin's first
  // perk slot open.
  Play("tap charactersButton \n tap \"Tobin\" \n tap perks1");
  SUBCASE("the first perks") {
    Refuse("xserver.create_heroes_perk_request");
    Play(
        "tap lockButton \n expect loadingGroup \n until emptyGroup 5 \n tap lockButton \n expect "
        "loadingGroup");
  }
  SUBCASE("perks that replace others") {
    // The first offer has to arrive normally, because only an existing offer can be replaced. The
    // refusal is therefore set up after it.
    Play("tap lockButton \n wait 2");
    Refuse("xserver.process_heroes_perk_request");
    // The input is blocked while the request is pending and must be released after the refusal.
    // The earlier perks can then still be chosen, which the filled slot 0 proves.
    Play(R"(tap rerollByHardButton
            expect uiBlocker
            until no uiBlocker 5
            tap chooseButtons1
            tap acceptButton
            tap "Continue"
            wait 1)");
    CHECK_FALSE(roster().GetHero(3)->FindPerkSlot(0)->isEmpty());
  }
}

TEST_CASE_FIXTURE(RosterGame,
                  "the player can choose from perks that he has paid for, even if he has closed the window") {
  // The first window is closed during the delay of two seconds, so the choice has to open by
  // itself when the perks arrive. Closing that too must not lose them: tapping the slot brings the
  // choice back. The second delay keeps the acceptance pending while the player leaves the window
  // and opens the slot again.
  Play(R"(tap charactersButton
          tap "Tobin"
          tap perks1
          trouble {"delay": 2}
          tap lockButton
          tap HeroReRollPerkWindow/closeButton
          until HeroChooseRerollPerkWindow 5
          trouble {}
          wait 2
          tap HeroChooseRerollPerkWindow/closeButton
          tap perks1
          wait 2
          tap chooseButtons1
          trouble {"delay": 4}
          tap acceptButton
          key back
          tap "Continue"
          tap perks1
          expect HeroReRollPerkWindow/activeGroup)");
}

TEST_CASE_FIXTURE(
    RosterGame,
    "the choice of perks opens even if they arrive long before or after the server's confirmation") {
  // The prepared answer confirms the purchase after three seconds and contains no perks. Nothing
  // is bought for Hazel in this script: the message with her uid 2 and slot 0 has to open the
  // choice by itself while her slot is open.
  Play(
      R"(given {"answers": {"xserver.create_heroes_perk_request": {"after": 3, "xclient.transaction_commit": {}}}}
          tap charactersButton
          tap "Tobin"
          tap perks1
          tap lockButton
          tap HeroChooseRerollPerkWindow/closeButton
          tap perks1
          tap HeroChooseRerollPerkWindow/closeButton
          tap CharacterInfoWindow/closeButton
          tap "Hazel"
          tap perks1
          say xclient.heroes.process_perk_request {"id_request": "a", "uid": 2, "slot": 0, "perks": ["swimmer", "elbows", "night_owl"]}
          expect HeroChooseRerollPerkWindow)");
}

TEST_CASE_FIXTURE(RosterGame,
                  "books are offered to champions first, then to the hero who is nearest to a new level") {
  auto listed = [] {
    std::vector<uint32_t> uids;
    for (const CharacterPtr& one : ConsumablePresenterHelper::GetCharactersForGainExp())
      uids.push_back(one->uid());
    return uids;
  };
  // Hazel is in this list although she rests. A dungeon run does exclude a hero, as the second
  // list shows.
  CHECK(listed() == std::vector<uint32_t>{901, 3, 2, 1});
  // Two points short of a new level, hero 1 moves from the last place to the first one after the
  // champion.
  roster().GetHero(1)->SetExp(roster().GetHero(1)->expToNextLevel() - 2);
  roster().GetHero(2)->status().SetInDungeonStatus(7, 1, 2e9);
  CHECK(listed() == std::vector<uint32_t>{901, 1, 3});
}

TEST_CASE_FIXTURE(RosterGame, "the window of a new level shows a new tier or slot only if there is one") {
  // An empty tier means that the window must not announce one. The last field is the number of
  // main stats that have to change.
  struct Row {
    int32_t from, gain;
    std::optional<int32_t> tier;
    bool perk;
    size_t stats;
  };
  // Level 3 brings only better stats, level 4 also tier 3, and level 5 a perk slot as well. A gain
  // of 99 leads beyond the levels that exist, so the model stays empty instead of showing the
  // highest level.
  for (const Row& row :
       {Row{2, 1, {}, false, 5}, Row{3, 1, 3, false, 5}, Row{3, 2, 3, true, 5}, Row{3, 99, {}, false, 0}}) {
    CAPTURE(row.gain);
    auto model = CharacterLevelUpWindowViewModel::Create(
        roster().CreateHeroPreview(roster().GetHero(2)->template_(), {.level = row.from}), row.gain);
    CHECK(model.newTier == row.tier);
    CHECK(model.isNewPerk == row.perk);
    CHECK(model.mainStatsDelta.size() == row.stats);
  }
  CHECK_FALSE(CharacterLevelUpWindowViewModel::Create(roster().GetChampion(902u), 1).newTier);
}

TEST_CASE_FIXTURE(RosterGame, "perks against hazards are larger, and the row still fits them") {
  Play(
      R"(show { "use": "column", "at": "center", "sprite": "panel", "size": 600, "/row": "heroHazardPerkRow", "/short": "heroShortState" })");
  auto row = SceneObject::FindByName("Showcase")->GetInChildren<CharacterDungeonPerksContainerWidgets>();
  // This is a copy, so the additional slot doesn't change the hero.
  std::vector<PerkSlot> slots = roster().GetHero(1)->perks();
  slots.push_back({.slot = 2});
  // The function decides which perks count as perks against a hazard; here it is only the one in
  // slot 0.
  row->UpdatePerkWidgets(slots, [](const PerkSlot& slot) { return slot.slot == 0; }, true);
  std::vector<float> places;
  for (const auto& icon : row->object().GetAllInChildren<CharacterDungeonPerkWidget>())
    places.push_back(icon->rectTransform().anchoredPosition().x);
  // The large icon takes 64 units and the next one 52, so the third starts at 64 + 52 = 116.
  CHECK(places == std::vector<float>{0, 64, 116});

  SceneObject::FindByName("Showcase")->GetInChildren<ShortCharacterStateWidget>()->Init(roster().GetHero(2));
  Play("expect \"Resting\" \n shot perk-row");
}
