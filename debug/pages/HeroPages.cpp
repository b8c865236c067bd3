/*
 * Builds the pages for hero experience and perks, dungeon experience and runs, and the run game's
 * progress and team. Providers list the heroes, dungeons or runs that exist when the page opens,
 * with one item for each. Handlers keep only idents and shared input fields, and look the object
 * up again where they need it, since it may have gone by the time of the click. Experience is
 * first granted by a server transaction, and only its success dispatches the trigger that tells
 * the game.
 */
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/payloads/heroes/DungeonPayloads.h"
#include "core/commands/payloads/heroes/HeroActionPayloads.h"
#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "core/debugmode/IDebugModeManager.h"
#include "debug/pages/Cheats.h"
#include "game/data/CharacterType.h"
#include "game/data/LocalizationUtils.h"
#include "game/data/dungeons/DungeonTemplate.h"
#include "game/data/dungeons/IDungeonLibrary.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/heroes/CharacterState.h"
#include "game/heroes/CharacterStatus.h"
#include "game/heroes/Hero.h"
#include "game/heroes/ICharacterManager.h"
#include "game/rungame/IRunGameCharacterManager.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameMetaManager.h"
#include "gui/localisation/Texts.h"

namespace debug {
namespace {

using dungeons::IDungeonManager;
using heroes::CharacterState;
using heroes::ICharacterManager;

void CharacterExpDebugDataProvider(DebugUIPage& page) {
  using Job = RKDevPrepareHeroExpJobCommand;
  for (const auto& character : The<ICharacterManager>().GetAllCharacters()) {
    uint32_t uid = character->uid();
    CharacterType type = character->characterType();
    Field<int32_t> count = 100;
    // The amount is copied into the success callback at the click. If 100 is sent and the input is
    // changed to 5 before the answer comes, the trigger still reports 100, which is what was
    // granted.
    auto add = [=] {
      Transact(RK_Dev_AddCharacterExp{.uid = uid, .character_type = type, .value = *count},
               [uid, type, exp = *count] {
                 Dispatch(CharacterExpTrigger{.uid = uid, .characterType = type, .expCount = exp});
               });
    };
    // A character without a name is listed by its class, and the uid tells apart characters with
    // equal captions. Both buttons of the row read the same amount: the first adds it by a
    // transaction, the second starts a job for this uid alone.
    page.Row()
        .Entry(
            Format("{0}({1})", character->name().empty() ? character->heroClass() : character->name(), uid),
            add)
        .Input(count)
        .Button("Start add experience",
                [=] { Send(Job{.mode = Job::Mode::some, .ids = {uid}, .value = *count}); });
  }
  // This amount is separate from those in the rows above and serves only the job for all
  // characters.
  Field<int32_t> count = 100;
  page.Row().Input(count).Button("Start add experience to all",
                                 [=] { Send(Job{.mode = Job::Mode::all, .value = *count}); });
}

void DefPerksDebugDataProvider(DebugUIPage& page) {
  TextField ident, perk1, perk2, perk3;
  auto send = [=] {
    std::vector<std::string> perks = {*perk1, *perk2, *perk3};
    // Empty inputs are dropped and the order is kept: "a", "" and "b" give "a" and "b".
    std::erase(perks, "");
    std::optional<uint32_t> uid = ParseNumber<uint32_t>(*ident);
    // Without a numeric ident and at least one perk, the click does nothing and logs nothing.
    if (uid && !perks.empty()) Transact(RK_Dev_AddCharacterPerks{.ident = *uid, .perks = perks});
  };
  page.Item()
      .Input(ident, "characterIdent")
      .Input(perk1, "perk1")
      .Input(perk2, "perk2")
      .Input(perk3, "perk3")
      .Button("Gain Perks", send);
}

void CharacterPerReRollDebugDataProvider(DebugUIPage& page) {
  for (const auto& listed : The<ICharacterManager>().heroes()) {
    // Starts at 0, so a click without typing rolls the perk in slot 0.
    Field<int32_t> slot;
    auto send = [slot, uid = listed->uid()] {
      // The hero is looked up again by uid. If he no longer exists, the click has no effect.
      if (auto hero = The<ICharacterManager>().GetHero(uid))
        The<ICharacterManager>().ReRollHeroPerk(*slot, *hero);
    };
    page.Row().Entry(Format("{0}({1})", listed->name(), listed->uid()), send).Input(slot);
  }
}

void DungeonExpDebugDataProvider(DebugUIPage& page) {
  for (const auto* dungeon : The<IDungeonLibrary>().entries()) {
    std::string name = dungeon->name;
    Field<int32_t> count = 100;
    // As with characters, the callback keeps the amount from the moment of the click, so the
    // trigger matches the amount sent to the server.
    auto send = [=] {
      Transact(RK_Dev_AddDungeonExp{.dungeon = name, .value = *count},
               [name, exp = *count] { Dispatch(DungeonExpTrigger{.dungeon = name, .expCount = exp}); });
    };
    page.Row().Entry(name, send).Input(count);
  }
}

void DungeonRunResetDataProvider(DebugUIPage& page) {
  page.Item().Button("Reset runs", [] { Send(RK_Dev_ResetDungeonRun()); });
}

// Starts a run with only the first hero who is ready. He does all skill checks.
void SendOneHero(uint32_t runId) {
  const auto runs = The<IDungeonManager>().possibleRuns();
  auto run = std::ranges::find(runs, runId, [](const auto& one) { return one->ident; });
  // The page may be older than the list of runs, so the run it was made for can be missing by now.
  if (run == runs.end()) return CustomLog::LogError(Format("Run {0} is gone", runId));
  for (const auto& hero : The<ICharacterManager>().heroes()) {
    if (hero->status().state != CharacterState::Ready) continue;
    IDungeonManager::Team team(1);
    team[0].uid = hero->uid();
    // The hero gets the index of each check in the run: with three checks these are 0, 1 and 2. A
    // run without checks leaves his list empty.
    for (size_t check = 0; check < (*run)->checks.size(); ++check) team[0].checks.push_back(int32_t(check));
    The<IDungeonManager>().StartRun(std::move(team), "", runId);
    // Ends the search after the first ready hero. Without it, a run would be started for each one,
    // and the error below would be logged as well.
    return;
  }
  CustomLog::LogError("No hero is ready");
}

void RunDebugDataProvider(DebugUIPage& page) {
  for (const auto& run : The<IDungeonManager>().possibleRuns()) {
    uint32_t runId = run->ident;
    TextField breakGear, luck;
    // An empty input means 0 and is accepted silently. Text that isn't a number is logged and also
    // counts as 0, so the command is sent in either case.
    auto setup = [=] {
      Send(RK_Dev_DungeonRunConfigureCommand{
          .ident = runId,
          .break_gear =
              breakGear->empty() ? 0 : OrComplain<float>(*breakGear, "BreakGear '{0}' is not float!"),
          .luck = luck->empty() ? 0 : OrComplain<float>(*luck, "Luck '{0}' is not float!")});
    };
    page.Item()
        .Label(Format("<color=#FFF44F>{0}</color> :: {1}",
                      Localized(LocalizationUtils::GetDungeonNameKey(run->dungeon)), run->room))
        .Input(breakGear, "break_gear")
        .Input(luck, "change_luck")
        .Button("Setup", setup)
        .Button("Send Random Hero", [=] { SendOneHero(runId); });
  }
}

void RunGameGlobalProgressDebugDataProgress(DebugUIPage& page) {
  // This is only a notice: the rows below are added whether or not debug mode is on.
  if (!The<IDebugModeManager>().isDebugMode()) page.Item().Label("These buttons need the DebugMode.");
  for (const auto& [outpost, progress] : The<rungame::IRunGameFacadeManager>().meta().outpostsProgress()) {
    Field<uint32_t> count;
    // Replaces the usual handler of a numeric input, which would turn bad text into 0. Here the
    // last good number stays: after 12 and then "abc", a click still uses 12.
    auto parse = [=](const std::string& text) {
      std::optional<uint32_t> number = ParseNumber<uint32_t>(text);
      if (number)
        *count = *number;
      else
        CustomLog::LogError("Can't parse " + text + " to uint!");
    };
    // The progress is put into the label once, so a click on the button doesn't change it until
    // the page is opened again.
    page.Row()
        .Label(Format("Current progress: {0}/{1}", progress.current, progress.req.goal))
        .Input(count, "", parse)
        .Entry(outpost, [count, id = outpost] {
          The<rungame::IRunGameFacadeManager>().SetGlobalMapRunnerProgressDebug(id, *count);
        });
  }
}

void SelectMember(uint32_t uid) {
  auto& team = The<rungame::IRunGameCharacterManager>();
  // A second click on the same hero takes him out again. This is tested before the slots, so a
  // hero can leave even when the team is full.
  if (team.IsInRun(uid)) return team.RemoveHeroFromRun(uid);
  std::vector<int32_t> slots = team.GetAllEmptySlots();
  if (slots.empty())
    CustomLog::LogError("no empty slots slots");
  else
    team.AddHeroToRun(uid, slots.front());
}

void RunGameTeamDebugDataProvider(DebugUIPage& page) {
  for (const auto& hero : The<ICharacterManager>().heroes()) {
    CharacterState state = hero->status().state;
    // Heroes in any other state are left out. Those already in the run game must be listed, or
    // they couldn't be removed from the team here.
    if (state != CharacterState::Ready && state != CharacterState::InRunnerGame) continue;
    uint32_t uid = hero->uid();
    // Name and level are fixed when the page is made; only the plus or minus is read anew at each
    // call.
    auto describe = [uid, name = hero->name(), level = hero->level()] {
      return Format("{0} lvl:{1} ({2})", name, level,
                    The<rungame::IRunGameCharacterManager>().IsInRun(uid) ? "+" : "-");
    };
    TextField caption = describe();
    auto select = [=] {
      // The selection must come before the new caption, which asks whether the hero is now in the
      // run.
      SelectMember(uid);
      *caption = describe();
    };
    page.Item().Button(caption, select, DebugUIButtonAction::UpdateCurrentPage);
  }
}

}  // namespace

void RegisterHeroPages(DebugUIMenu& menu) {
  menu.Add("Character|Exp", CharacterExpDebugDataProvider);
  menu.Add("Character|Gain Perk", DefPerksDebugDataProvider);
  menu.Add("Character|PerkRoll", CharacterPerReRollDebugDataProvider);
  menu.Add("Dungeons|Exp", DungeonExpDebugDataProvider);
  menu.Add("Dungeons|Reset", DungeonRunResetDataProvider);
  menu.Add("Dungeons|Runs", RunDebugDataProvider);
  menu.Add("RunGame|GlobalProgressDebug", RunGameGlobalProgressDebugDataProgress);
  menu.Add("RunGame|Team", RunGameTeamDebugDataProvider);
}

}  // namespace debug
