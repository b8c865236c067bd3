/*
 * Checks the texts that WarningHelper gives for warning codes, and how warnings come and go on the
 * screen of a running game. The first case calls GetWarningText directly, for the names of whole
 * enums and for a few exact results. The second raises triggers and looks at the screen with play
 * scripts; its steps share one game, so a warning raised early is still expected several steps
 * later.
 */
#include "game/data/Requirement.h"
#include "game/data/town/ITownBuildingsLibrary.h"
#include "gui/hud/warnings/WarningHelper.h"
#include "tests/play/hud/HudGame.h"

using namespace gui;

TEST_CASE_FIXTURE(HudGame, "every warning has a text") {
  auto check = [](const std::string& code, const std::string& building = "inn",
                  const std::any& context = {}) {
    // find_first_of matches either character, so a single bracket or underscore anywhere fails the
    // check. A code like requirement_not_met that came back unchanged is caught by its underscore.
    std::string text = WarningHelper::GetWarningText(code, std::array{building}, context);
    CHECK_MESSAGE(text.find_first_of("[_") == text.npos, code, ": ", text);
  };
  for (WarningCode code : EnumValues<WarningCode>()) check(NameOf(code));
  for (ButtonLockReasons reason : EnumValues<ButtonLockReasons>())
    if (reason != ButtonLockReasons::in_battle) check(NameOf(reason));
  for (RequirementType type : EnumValues<RequirementType>())
    check("requirement_not_met", "", Requirement{.type = type, .item = "inn"});
  for (const TownBuildingTemplate* building : Get<ITownBuildingsLibrary>().entries())
    for (const char* code : {"unknown_buiding", "building_req_lock"}) check(code, building->ident);

  // Text that is no known code comes back as it is, braces included.
  CHECK(WarningHelper::GetWarningText("Any {other} text") == "Any {other} text");
  CHECK(WarningHelper::GetWarningText("requirement_not_met", {},
                                      Requirement{RequirementType::player_level, 10}) ==
        "Reach level 10 first");
  // The context is a std::any: here it holds a plain number, above a Requirement.
  CHECK(WarningHelper::GetWarningText("showcase_slot_lock_until", {}, 4).ends_with("level 4"));
}

TEST_CASE("a warning replaces the one before and fades; three lines of warnings are independent") {
  HudGame game("hud-warnings");
  game.Open(TopBarMode::soft | TopBarMode::hard);
  game.Dispatch(RebootPreparingTrigger{.timeToReboot = 90});
  game.Dispatch(ShowWarningTrigger::Of(WarningCode::character_level_capped));
  game.Play("expect \"boot camp\" \n shot long \n wait 1.5");
  // The injected " {x}" looks like a placeholder itself, but must reach the screen unchanged,
  // behind the "<b>5m" from the list.
  game.Dispatch(ShowWarningTrigger{
      .code = "skip_ads_cooldawn", .localizedInjection = " {x}", .localizedInjections = {"<b>5m"}});
  game.Play(R"(wait 2
               expect "ready in <b>5m {x}"
               expect no "ready in")");
  game.Dispatch(WorkerLevelTrigger{.ident = "smith", .titleKey = "gui/window/menu/bank"});
  game.Play(R"(expect workerWarning/"A worker has a new level!"
               shot worker
               expect rebootWarning/"restart in")");

  // A finished sync takes the restart warning away, although most of its 90 seconds are left.
  game.Get<IRKCommandDispatcher>().onSyncReady.Raise();
  game.Play("expect no \"restart in\"");
  // 2.5 seconds are shown as 3s. After 1.5 more about one second is left, shown as 1s, and then
  // the line disappears.
  game.Dispatch(RebootPreparingTrigger{.timeToReboot = 2.5});
  game.Play("expect timeText/\"3s\" \n wait 1.5 \n expect timeText/\"1s\" \n expect no timeText");
}
