/*
 * Fills the debug menu's pages for the player's own progress: experience, skill trees,
 * achievements, counters, modifiers, markers and the tutorial. RegisterPlayerPages hands the
 * providers to the menu, and their buttons act on a click with the values the fields hold then.
 * Changes mostly go to the server through Send or Transact, while Dispatch raises triggers inside
 * the client so that its own goals can react. The page "Player" has two providers, so the menu
 * must accept one name twice.
 */
#include "core/commands/developer/TestCommands.h"
#include "core/commands/payloads/EconomyPayloads.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/payloads/player/PlayerPayloads.h"
#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "core/commands/payloads/quests/AchievementPayloads.h"
#include "core/commands/payloads/quests/QuestPayloads.h"
#include "core/commands/payloads/shop/CraftPayloads.h"
#include "core/container/IoCUtility.h"
#include "core/login/IKinswayConnect.h"
#include "debug/pages/Cheats.h"
#include "game/craft/talents/ISkillTreeManager.h"
#include "game/craft/talents/SkillTreeItem.h"
#include "game/customisation/CustomisationItem.h"
#include "game/customisation/CustomizationObjectType.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/data/ActionType.h"
#include "game/data/CustomisationSlot.h"
#include "game/data/DealType.h"
#include "game/data/craft/ISkillTreeLibrary.h"
#include "game/data/craft/SkillTreeTemplate.h"
#include "game/data/player/IWorkerLibrary.h"
#include "game/data/player/WorkerTemplate.h"
#include "game/economy/ICounterService.h"
#include "game/heroes/RandomizeNameGenerator.h"
#include "game/scene/render/ReColorPalette.h"

namespace debug {
namespace {

void PlayerExpDebugUIProvider(DebugUIPage& page) {
  Field<int32_t> exp = 100;
  // The trigger is dispatched right after the call to Transact, not from its callback as the
  // worker page does, so it does not depend on the server's answer.
  auto add = [=] {
    Transact(RK_Dev_AddPlayerExpCommand{.exp = *exp});
    Dispatch(PlayerAddExpTrigger{.exp = *exp});
  };
  page.Row().Button("Add player experience", add).Input(exp);
}

void UserInfoDebugUIProvider(DebugUIPage& page) {
  page.Item().Button("Request profile", [] {
    Send(RKGetUserInfoCommand{.ids = {The<IKinswayConnect>().userId()}}, BackName::UserInfo);
  });
}

void WorkerExpDebugDataProvider(DebugUIPage& page) {
  for (const auto* worker : The<IWorkerLibrary>().entries()) {
    std::string ident = worker->ident;
    Field<int32_t> count = 100;
    auto send = [=] {
      // The callback takes the experience as it was at the click. Editing the field before the
      // callback runs therefore cannot make the trigger differ from what the server was sent.
      Transact(RK_Dev_AddWorkerExp{.ident = ident, .exp = *count},
               [ident, exp = *count] { Dispatch(FreeSlotTrigger{.devExp = exp, .devIdent = ident}); });
    };
    page.Row().Entry(ident, send).Input(count);
  }
}

// Gives 0 both for a tree the player does not have and for a root node at level 0, so callers need
// no null check.
uint32_t RootLevel(const SkillTreeTemplate& tree) {
  auto own = The<craft::ISkillTreeManager>().GetTree(tree.name);
  return own ? own->GetNodeLevel(tree.root_node) : 0;
}

void SkillTreeLevelUpDebugDataProvider(DebugUIPage& page) {
  for (const auto* tree : The<ISkillTreeLibrary>().entries())
    page.Item().Entry(
        Format("Level Up {0} skill tree (Current = {1})", ToUpper(tree->name), RootLevel(*tree)),
        [name = tree->name, node = tree->root_node] {
          // Goes through the regular manager and its deal, not through a developer command as the
          // reset page does. The level in the entry's text was read when the page was built.
          The<craft::ISkillTreeManager>().UpgradeNode(name, node, DealType::deal_bp_talent_coin);
        });
}

void SkillTreeResetDebugDataProvider(DebugUIPage& page) {
  // The condition also filters: a tree whose root level is 0 gets no entry, while one at level 3
  // is listed with "(3 level)".
  for (const auto* tree : The<ISkillTreeLibrary>().entries())
    if (uint32_t level = RootLevel(*tree))
      page.Item().Entry(Format(" Reset  {0} skill tree ({1} level)", ToUpper(tree->name), level),
                        [name = tree->name] { Send(RKDevResetSkillTreeCommand{.ident = name}); });
}

void AchievementsDebugDataProvider(DebugUIPage& page) {
  TextField ident;
  Field<int64_t> value;
  page.Item().Input(ident, "ident").Input(value, "value change diff").Button("Send", [=] {
    Send(RK_DEV_ChangeAchievementProgessCommand{.ident = *ident, .value = *value});
  });
}

void CountersDebugDataProvider(DebugUIPage& page) {
  // Captures page by reference, which is fine because add runs only while this provider does. The
  // button's handler outlives that call, so it holds copies of the two fields.
  auto add = [&](TextField type, Field<int64_t> value) {
    page.Item().Input(type, "type").Input(value, "value change diff").Button("Send", [=] {
      Transact(RK_DEV_ChangeCounterCommand{.type = *type, .value = *value});
    });
  };
  // A blank row first, for a counter that is not in the service's list yet and so has no row of
  // its own below.
  add({}, {});
  for (const auto& [name, value] : The<economy::ICounterService>().counters()) add(name, value);
}

// Sends a command with a single entry, filed under its action type. Entry has to be something the
// command's list for that type can construct an element from, as Modifier and Marker are.
template <class Entry>
void Produce(ActionType type, Entry entry) {
  RKDevProduceActions command;
  command.actions[type].emplace_back(std::move(entry));
  Send(std::move(command));
}

void PlayerInspectModifiersDebugUIProvider(DebugUIPage& page) {
  using Modifier = RKDevProduceActions::InspectModifierActionData;
  TextField type, item;
  Field<int32_t> flat, percent;
  // The two number inputs have callbacks that parse the text into flat and percent, so "Add" reads
  // ready numbers. Their order in the braces matters: both are int32_t, and swapping them would
  // still compile. "Remove" sends only the type and the item.
  page.Item()
      .Input(type, "Type:")
      .Input(item, "Item:")
      .Input(flat, "Flat (without delimiter):",
             [=](auto& text) { *flat = OrComplain<int32_t>(text, "Can't parse to int flat value: {0}"); })
      .Input(
          percent, "Percent (without delimiter):",
          [=](auto& text) { *percent = OrComplain<int32_t>(text, "Can't parse to int percent value: {0}"); })
      .Button("Remove", [=] { Produce(ActionType::remove_inspect_modifier, Modifier{*type, *item}); })
      .Button("Add",
              [=] { Produce(ActionType::add_inspect_modifier, Modifier{*type, *item, {*flat, *percent}}); });
}

void PlayerMarkersDebugUIProvider(DebugUIPage& page) {
  using Marker = RKDevProduceActions::ActionData;
  TextField marker;
  page.Item()
      .Input(marker, "Marker:")
      .Button("Remove", [=] { Produce(ActionType::remove_marker, Marker{*marker}); })
      .Button("Add", [=] { Produce(ActionType::add_marker, Marker{*marker}); });
}

// Sends the server three random heroes along with the request to skip. Each is filled in place
// after the resize, with looks first and the name last, because the name depends on the gender
// found among the looks.
void SkipTutorial() {
  constexpr int HERO_GEN_COUNT = 3;
  constexpr auto Wardrobe = customisation::CustomizationObjectType::heroes;
  auto& looks = The<customisation::ICustomisationManager>();
  auto names = IoCUtility::InstantiateWithDependencies<heroes::RandomizeNameGenerator>(TheGame::ioc());
  RK_Dev_SkipTutorialCommand command;
  command.heroes.resize(HERO_GEN_COUNT);
  for (auto& hero : command.heroes) {
    // Gathered with |= over all items, so the gender item may stand anywhere in the list. It
    // starts as false for each hero, and a look without a "female" gender item gets a name that is
    // not female.
    bool isFemale = false;
    for (const auto& item : looks.GetRandomCustomisationFor(Wardrobe)) {
      hero.customisation.emplace_back(item->ident());
      isFemale |= item->slot() == CustomisationSlot::Gender && item->ident() == "female";
    }
    // There may be no colour, or one without a name; the hero's colour then stays at its default.
    if (const auto* color = looks.GetRandomColorFor(Wardrobe); color && !color->name.empty())
      hero.color = {color->name};
    hero.name = names->GetHeroRandomName(isFemale, "");
  }
  // Reconnects, because only a new session ends the tutorial's script and removes its pointers and blockers.
  Transact(std::move(command), [] { Dispatch(RKTestDisconnectCommand()); });
}

void TutorialDebugUIProvider(DebugUIPage& page) { page.Item().Opener("Skip tutorial", SkipTutorial); }

}  // namespace

void RegisterPlayerPages(DebugUIMenu& menu) {
  menu.Add("Player", PlayerExpDebugUIProvider);
  menu.Add("Player", UserInfoDebugUIProvider);
  menu.Add("Worker|Exp", WorkerExpDebugDataProvider);
  menu.Add("Skill Tree | Level Up SkillTree", SkillTreeLevelUpDebugDataProvider);
  menu.Add("Skill Tree | Reset SkillTree", SkillTreeResetDebugDataProvider);
  menu.Add("Achievements", AchievementsDebugDataProvider);
  menu.Add("Counters", CountersDebugDataProvider);
  menu.Add("PlayerInspectModifiers", PlayerInspectModifiersDebugUIProvider);
  menu.Add("PlayerMarkers", PlayerMarkersDebugUIProvider);
  menu.Add("Tutorial", TutorialDebugUIProvider);
}

}  // namespace debug
