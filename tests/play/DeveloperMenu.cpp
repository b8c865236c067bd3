/*
 * Uses the cheats of the developer menu in a played game and checks their effect in the game's
 * managers or in the data the client keeps. Press() works on the page data from AllPages() and not
 * on the widgets, so the cheats can be used while the menu is closed. The page filter is tested
 * separately, on a small page built by hand.
 */
#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "debug/menu/DebugMenuView.h"
#include "debug/pages/AllPages.h"
#include "engine/scene/SceneObject.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/goals/quests/IQuestService.h"
#include "game/heroes/Hero.h"
#include "game/heroes/ICharacterManager.h"
#include "game/player/markers/IInspectModifiersService.h"
#include "game/shop/outside/IShopExternalItemsManger.h"
#include "tests/support/Have.h"
#include "tests/support/PlayedGame.h"

namespace debug {
namespace {

using Kind = DebugUIControl::Kind;

struct Developer : demo::PlayedGame {
  using PlayedGame::PlayedGame;

  // Finds the page's first item that has a button with `caption` in its text, types `texts` into the item's
  // inputs, and presses the button.
  void Press(const std::string& path, const std::string& caption, std::vector<std::string> texts = {}) {
    for (const DebugUIData& item : AllPages().GetData(path).items) {
      // The caption may be just a part of the button's text, but upper and lower case have to
      // match.
      auto button = std::ranges::find_if(item.controls, [&](const DebugUIControl& control) {
        return control.kind == Kind::button && control.text().find(caption) != std::string::npos;
      });
      if (button == item.controls.end()) continue;
      // The texts go to the inputs in their order. Inputs without a text keep their value, and
      // surplus texts are ignored. The click has to come last, because it acts on what was typed.
      auto text = texts.begin();
      for (const DebugUIControl& control : item.controls)
        if (control.kind == Kind::input && text != texts.end()) control.onValueChanged(*text++);
      button->onClick();
      // Gives the game time to carry out the command and returns, so later items with the same
      // caption aren't pressed.
      return Play("wait 1.2");
    }
    FAIL(path, " has no button ", caption);
  }
  int64_t coins() { return Have(ResourceType::soft); }
};

}  // namespace

TEST_CASE("a page's filter finds entries that contain all its words, if these are in lower case") {
  DebugUIPageContext page;
  // Adds a group and returns the object whose visibility the filter decides: the element itself
  // with ElementFilter, otherwise the container of the group.
  auto add = [&](std::vector<std::string> captions, DebugUiFilterSource source) {
    DebugUIGroupContext& group = page.groups.emplace_back(SceneObject::Create("item"));
    for (const std::string& caption : captions)
      group.elements.push_back({SceneObject::Create("control"), source, [caption] { return caption; }});
    return source == DebugUiFilterSource::ElementFilter ? group.elements[0].object : group.container;
  };
  // The order of these objects is the order of the signs in the expected texts below.
  const Ref<SceneObject> watched[] = {add({"Hard & Soft"}, DebugUiFilterSource::GroupFilter),
                                      add({"hard", "metal"}, DebugUiFilterSource::GroupFilter),
                                      add({"soft"}, DebugUiFilterSource::ElementFilter),
                                      add({"plain"}, DebugUiFilterSource::None)};
  // Words are found inside longer ones ("met" in "metal"), in any order and with any number of
  // spaces between them. "Hard" doesn't even find "Hard & Soft", because the captions are compared
  // in lower case. The group of "hard" and "metal" is hidden by "hard" and shown by "met". The
  // last object has no filter and stays visible.
  for (auto [filter, expected] : {std::pair("hard", "+--+"),
                                  {"soft", "+-++"},
                                  {"soft  hard", "+--+"},
                                  {"met", "-+-+"},
                                  {"Hard", "---+"},
                                  {"", "++++"}}) {
    CAPTURE(filter);
    // The filters are applied to the same page one after the other, so each has to show again what
    // the one before has hidden.
    page.ApplyFilter(filter);
    std::string shown;
    for (const Ref<SceneObject>& object : watched) shown += object->isActive() ? '+' : '-';
    CHECK(shown == expected);
  }
}

TEST_CASE("every page of the developer menu opens, and its cheats work") {
  Developer game("as veteran");
  game.Play("key tab \n expect DebugMenuView");
  Ref<DebugMenuView> menu = SceneObject::FindAll<DebugMenuView>().at(0);
  // Only opens the pages; a page that can't be built makes the test fail, and CAPTURE names it.
  for (const std::string& path : AllPages().paths()) {
    CAPTURE(path);
    menu->Open(path);
    game.Play("wait 0.1");
  }
  game.Play("key tab");

  auto& roster = game.Get<heroes::ICharacterManager>();
  // A copy of the value, to compare with after the cheat.
  const auto exp = roster.GetHero(1)->experience();
  game.Press("Character|Exp", "Big Norman", {"7"});
  CHECK(roster.GetHero(1)->experience() == exp + 7);

  const int32_t heroCount = roster.heroCount();
  game.Press("Rewards|Heroes", "scout_class_2");
  // The hero comes as a reward and joins the roster only when it is taken.
  game.TakeRewards();
  CHECK(roster.heroCount() == heroCount + 1);

  auto& modifiers = game.Get<player::IInspectModifiersService>();
  game.Press("PlayerInspectModifiers", "Add", {"bp_talents_energy", "blade", "2000", "0"});
  CHECK(modifiers.TryGetModifierValue("bp_talents_energy", "blade"));
  // Removing needs just the first two inputs, which name the modifier.
  game.Press("PlayerInspectModifiers", "Remove", {"bp_talents_energy", "blade"});
  CHECK_FALSE(modifiers.TryGetModifierValue("bp_talents_energy", "blade"));

  game.Press("Map_items|Change External Items Visibility", "Toggle", {"well"});
  CHECK(game.Get<shop::IShopExternalItemsManger>().activeItems().At("well").visible == 0);

  // The command goes to the server, and its effect comes back as a sync message. The script
  // therefore waits until the client has kept the counter.
  game.Press("Raw Commands|Raw Input", "Send",
             {R"({"cmd_name": "xserver.dev_change_counter", "args": {"type": "dares", "value": 3}})"});
  game.Play("until kept xclient.sync.counters \"dares\"");

  game.Press("Offers|Grifter Emulate", "Emulate", {"1"});
  game.Play("until kept xclient.sync.offers \"smith\"");

  game.Play("allow \"Emergency complete quest\"");
  game.Press("BattleBass|Quests", "pass_day1_task1");
  CHECK(game.Get<goals::IQuestService>().IsQuestAlreadyHasBeenCompletedAndClaimed("pass_day1_task1"));

  game.Press("Dungeons|Runs", "Setup", {"1", "1"});
  // Remembers which run was set up, to find it again among the started ones.
  const auto run = game.Get<dungeons::IDungeonManager>().possibleRuns().at(0)->ident;
  game.Press("Dungeons|Runs", "Send Random Hero");
  game.Play("wait 2");
  const auto& runs = game.Get<dungeons::IDungeonManager>().runs();
  auto started = std::ranges::find(runs, run, [](const auto& one) { return one->ident; });
  // Has to stop the test here, because the iterator is used in the next line.
  REQUIRE(started != runs.end());
  CHECK((*started)->team.characters.At(1).broken_gear.size() > 1);

  game.Press("Offers", "show starter pack");
  game.Play("expect CompactSpecialOfferWindow \n key back");

  game.Press("Achievements", "Send", {"roaring_trade", "777"});
  game.Play(R"(until kept xclient.sync.achievements ":1000,")");

  // Levels up first, so that there is something to reset. Once it is reset, the page has no items
  // left.
  game.Press("Skill Tree|Level Up SkillTree", "BLADE");
  game.Press("Skill Tree|Reset SkillTree", "BLADE");
  CHECK(AllPages().GetData("Skill Tree|Reset SkillTree").items.empty());

  game.Press("Chat", "Load history");
  game.Press("Chat", "Send msg");

  // Far more than the player owns, yet within the range of 32 bits. The balance has to stop at 0
  // and not become negative.
  game.Press("Rewards|Resources", "hard & soft", {"-2000000000"});
  CHECK(game.coins() == 0);

  game.Play("allow \"has asked for this error\"");
  // The game has to recover from both kinds of error: it goes away and comes back. Waiting for "no
  // ready" first makes sure that the error has taken effect.
  for (const char* error : {"SIMPLE", "FATAL"}) {
    game.Press("Networking", error);
    game.Play("expect no ready \n until ready");
  }
}

TEST_CASE("a developer can skip the tutorial in the middle of a dialog") {
  Developer game(R"(given {"data": {"storiesAreTold": true}})");
  // Waits until the dialog is open and can be continued, so the skip comes in the middle of it.
  game.Play("until CutsceneWindow \n until readyImage");
  game.Press("Tutorial", "Skip tutorial");
  // The extra three seconds would let a dialog that was merely interrupted appear again.
  game.Play(
      "until ready \n until kept xclient.sync.markers \"tutorial_ended\" \n wait 3 \n expect no readyImage");
  auto& quests = game.Get<goals::IQuestService>();
  // The tutorial's quest is gone, but the player isn't left without any: the normal quests have
  // begun.
  CHECK_FALSE(quests.GetQuest("tutorial_craft"));
  CHECK_FALSE(quests.GetQuests().empty());
  CHECK(game.Get<heroes::ICharacterManager>().heroCount() == 2);
}

}  // namespace debug
