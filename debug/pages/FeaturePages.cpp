/*
 * Builds the pages for town buildings, outposts, the wagon game, town defence battles, scenarios
 * and the rating message. Providers read the game's state when a page opens and turn it into
 * labels, inputs and buttons. The handlers hold copies of the input fields, which share their
 * values, so a click uses what was typed last. They look up services anew and keep names, not
 * pointers to game objects. The town defence page also stores its last request in the preferences
 * and starts from it next time.
 */
#include "core/commands/payloads/games/WagonPayloads.h"
#include "core/commands/payloads/town/OutpostPayloads.h"
#include "core/commands/payloads/town/TownDefencePayloads.h"
#include "debug/menu/DebugCommands.h"
#include "debug/pages/Cheats.h"
#include "engine/device/Preferences.h"
#include "game/data/ResourceType.h"
#include "game/data/dungeons/DungeonEnums.h"
#include "game/goals/scenario/IScenarioService.h"
#include "game/goals/scenario/MilestoneControllerLocal.h"
#include "game/goals/scenario/ScenarioSegmentType.h"
#include "game/outposts/IOutpostsManager.h"
#include "game/outposts/OutpostState.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/industries/IResourceFactory.h"
#include "game/player/rating/IRateService.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "game/town/ITownBuilding.h"
#include "game/town/ITownBuildingsService.h"
#include "game/wagon/IWagonGameFacade.h"
#include "gui/core/Presenter.h"
#include "gui/town/purchase/PurchasePresenters.h"

namespace debug {
namespace {

void BuildingsFactoriesDebugDataProvider(DebugUIPage& page) {
  for (const auto* listed : The<player::IIndustriesService>().GetFactories()) {
    TextField text;
    // Keeps the ident and looks the factory up on each call, because the listed pointer may no
    // longer be valid when the button is clicked. If the factory is gone, the label keeps its last
    // text.
    auto refresh = [text, ident = listed->Ident()] {
      const auto* factory = The<player::IIndustriesService>().GetFactory(ident);
      if (!factory) return;
      ResourceType type = factory->resourceType();
      *text = Format("{0}\n{1}: {2} / {3}", factory->ToString(), type,
                     The<player::IResourceService>().GetResourceValue(type),
                     The<player::IResourceLimitService>().GetResourceLimit(type));
      Dispatch(RequestUpdateDebugPageCommand());
    };
    // Fills the label for the first time; until this call its text is empty.
    refresh();
    page.Item().Label(listed->Ident()).Label(text).Button("Refresh", refresh);
  }
}

void BuildingsUnlockWindowDebugDataProvider(DebugUIPage& page) {
  for (const auto& building : The<town::ITownBuildingsService>().GetBuildings()) {
    // The handlers capture this copy of the ident, so they don't depend on the building object
    // staying alive.
    std::string ident = building->ident();
    page.Row()
        .Opener("ShowBuy " + ident,
                [=] { NewPresenter<town_gui::BuyBuildingWindowPresenter>()->ShowWindow(ident); })
        .Opener("ShowUnlocked " + ident,
                [=] { NewPresenter<town_gui::UnlockBuildingWindowPresenter>()->ShowWindow(ident); });
  }
}

void OutpostSkipHourDebugDataProvider(DebugUIPage& page) {
  for (const auto* state : The<outposts::IOutpostsManager>().GetOutpostStates()) {
    // The name is copied out of the state, which may be replaced while the page is open. A name of
    // nothing but blanks is logged and not sent.
    auto skip = [id = state->name] {
      if (Trim(id).empty())
        CustomLog::LogError("outpostId can't be null or empty!");
      else
        Send(RK_Dev_OutpostSkipHour{.outpost_id = id});
    };
    // Outposts that aren't opened get no button.
    if (state->isOpened) page.Item().Entry(state->name, skip);
  }
}

void WagonCommandsDebugDataProvider(DebugUIPage& page) {
  TextField starsText = "0";
  auto finish = [=] {
    // The number is checked before the game, so bad text is reported even when no wagon game is
    // running. The initial "0" is a valid number, and nothing is sent unless both checks pass.
    std::optional<int32_t> stars = ParseNumber<int32_t>(*starsText);
    if (!stars) return CustomLog::LogError("Can't parse finish instance stars!");
    if (!The<wagon::IWagonGameFacade>().wagonGameData())
      return CustomLog::LogError("WagonGameData is null! Wagon game isn't started!");
    Send(RK_Dev_WagonGameFinishInstanceCommand{.stars = *stars});
  };
  page.Item()
      .Button("Send wagon test event", [] { Send(RK_Dev_WagonGameTestEventCommand()); })
      .Input(starsText, "Finish Instance Stars")
      .Button("Send finish instance", finish);
}

void TownDefenceSettingsProvider(DebugUIPage& page) {
  static constexpr std::string_view LastRequest = "dev_town_defence_settings";
  // These defaults apply only until a request has been stored. After that, the stored request
  // replaces the whole object.
  RK_DEV_RequestTownBattle last{.difficulty = TownDefenceDifficultyContainer{.value = 1}};
  if (std::string saved = ThePreferences().GetText(LastRequest); !saved.empty())
    last = FromJson<RK_DEV_RequestTownBattle>(saved);
  // The index stays a text because it is optional in the command: text that isn't a number becomes
  // no value. A numeric field would turn it into 0, which is a real index.
  TextField preset = last.preset.value_or("tutorial"), index = Format("{0}", last.difficulty_index);
  // If the stored request has no difficulty, the input starts at 0, not at the default of 1 above.
  Field<uint32_t> difficulty = last.difficulty ? last.difficulty->value : 0, prepare = last.prepare_time,
                  now = last.is_start_now, supply = last.current_supply;
  Field<int32_t> marker = int32_t(last.difficulty_marker);
  auto request = [=] {
    // The command is built anew at each click from the current inputs. The marker is checked
    // before the cast to the enum: 2 is passed on, while 3 or -1 becomes normal. Text that isn't a
    // number has already become 0 in the field, so it passes as marker 0.
    RK_DEV_RequestTownBattle command{
        .preset = *preset,
        .difficulty = TownDefenceDifficultyContainer{.value = *difficulty},
        .difficulty_marker = *marker >= 0 && *marker <= 2 ? Difficulty(*marker) : Difficulty::normal,
        .prepare_time = *prepare,
        .is_start_now = *now,
        .current_supply = *supply,
        .difficulty_index = ParseNumber<uint32_t>(*index)};
    // Stored before sending, because the command is moved away below. The request is therefore
    // remembered even if the server rejects it.
    ThePreferences().SetText(LastRequest, ToJson(command));
    ThePreferences().Save();
    Send(std::move(command));
  };
  page.Item()
      .Button("Request", request)
      .Input(preset, "preset:")
      .Input(difficulty, "difficulty:")
      .Input(index, "difficulty index:")
      .Input(marker, "difficulty marker (0-easy,1-norm,2-hard):")
      .Input(prepare, "prepare_time(0-real):")
      .Input(now, "is_start_now (0/1):")
      .Input(supply, "current_supply (0-real):");
}

void ScenarioDebugMenu(DebugUIPage& page) {
  using goals::IScenarioService;
  // The debug text is a snapshot from the opening of the page. The refresh button overwrites the
  // shared value, and the page update then shows it in the label.
  TextField scenario = "test_scenario", text = The<IScenarioService>().ToString();
  auto start = [=] {
    // Each start gets a new context and a new local milestone controller, so no progress is
    // carried over from an earlier start.
    The<IScenarioService>().PlayScenario(goals::ScenarioSegmentType::main, *scenario,
                                         std::make_shared<goals::ScenarioContext>(),
                                         std::make_shared<goals::MilestoneControllerLocal>("Start scenario"));
  };
  page.Item()
      .Input(scenario)
      .Opener("Start scenario", start)
      .Button(
          "Refresh scenario debug info", [=] { *text = The<IScenarioService>().ToString(); },
          DebugUIButtonAction::UpdateCurrentPage)
      .Label(text);
}

void RateDebugUIProvider(DebugUIPage& page) {
  page.Item().Button("Show rate message", [] { The<player::IRateService>().RequestShowRate(); });
}

}  // namespace

void RegisterFeaturePages(DebugUIMenu& menu) {
  menu.Add("Buildings|Factories", BuildingsFactoriesDebugDataProvider);
  menu.Add("Buildings|UnlockWindow", BuildingsUnlockWindowDebugDataProvider);
  menu.Add("Outpost And Map|OutpostSkipHour", OutpostSkipHourDebugDataProvider);
  menu.Add("Wagon|Commands", WagonCommandsDebugDataProvider);
  menu.Add("TownDefenceMeta|Settings", TownDefenceSettingsProvider);
  menu.Add("Scenario", ScenarioDebugMenu);
  menu.Add("Rate", RateDebugUIProvider);
}

}  // namespace debug
