/*
 * Checks where tooltips appear, what closes them and what they say. The fixture opens a window
 * with one object; the tests request tooltips for it directly, then let the game run by script
 * before they measure, tap or read. Tooltips keep static state between calls: a tap on the target
 * influences the next request for it, and the last test clears the current target before each
 * case.
 */
#include <doctest/doctest.h>

#include "engine/device/Screen.h"
#include "game/dungeons/DungeonBonusViewModel.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/core/canvas/UIBlocker.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"
#include "libs/base/Text.h"
#include "tests/support/PlayedGame.h"

using namespace gui;

namespace {

// Opens a window with one object, `target`, which gets the tooltips. It has a mask, as objects in lists have.
struct Tooltips : demo::PlayedGame {
  Tooltips() : PlayedGame("as veteran", "tooltips") {
    Play(
        R"(open { "use": "backdrop", "GUIDialog": {}, "/target": { "use": "slot", "size": 100, "Mask": {} } })");
    // Gives the window time to open before a test measures or taps anything in it.
    Play("wait 0.5");
    target = GUICanvasGlobalContainer::root()->FindDeep("target");
  }
  // Returns the object's bounds in pixels.
  Rect BoundsOf(std::string_view name) {
    // The tooltip is found below its target in the tree. Corners 0 and 2 are opposite ones, which
    // is enough for a rectangle.
    std::array<Vector3, 4> corners = target->FindDeep(name)->transform().rect()->worldCorners();
    return Rect::Between(Vector2(corners[0]), Vector2(corners[2]));
  }
  Ref<SceneObject> target;
};

}  // namespace

TEST_CASE_FIXTURE(Tooltips, "a tooltip points at its target and stays on the screen") {
  // With rows of 40 and 60 units, a tooltip is 169 units high. A pixel is two units.
  const struct {
    // The target's middle in units, measured from the middle of a screen of 1080 by 1920 units.
    Vector2 place;
    float width;
    Vector2 panel;  // the tooltip's lower left corner, relative to the middle of the screen
  } cases[] = {
      {{200, 0}, 540, {-70, 82}},       // centred, above
      {{300, 0}, 540, {-184, 82}},      // moved towards the middle
      {{-300, 800}, 540, {-356, 552}},  // below the target: no room above
      {{100, 0}, 870, {-540, 82}},      // so wide that it touches the left edge
      {{500, 0}, 540, {0, 82}},         // touches the right edge
  };
  // A panel that can't be centred ends 56 units past the target's middle, and is then kept on the
  // screen. In the second case, a centred panel would reach 300 + 270 = 570, beyond the edge at
  // 540; it ends at 356 instead and starts at 356 - 540 = -184. In the fourth, 156 - 870 = -714 is
  // limited to -540. In the third, a panel above would reach 800 + 82 + 169 = 1051, beyond the top
  // at 960.
  for (const auto& [place, width, panel] : cases) {
    target->transform().rect()->SetAnchoredPosition(place);
    Tooltip::ShowTooltip(target, {TooltipSpaceData(40), TooltipSpaceData(60)},
                         {.canReopen = true, .maxWidth = width});
    Play("wait 0.5");
    Rect bounds = BoundsOf("tooltipRect");
    CAPTURE(place.x);
    // Bounds are in pixels from the screen's corner. Doubled, they are units, and half of the
    // screen in units equals its size in pixels; subtracting that moves the origin to the middle.
    CHECK(Distance(bounds.min() * 2 - TheScreen().size(), panel) < 0.1f);
    CHECK(Distance(bounds.size() * 2, {width, 169}) < 0.1f);
    // The arrow stays at the target even if the panel was moved aside. It points up when the panel
    // is below.
    CHECK(BoundsOf(place.y > 0 ? "upArrow" : "downArrow").center().x ==
          doctest::Approx(target->transform().position().x));
  }
}

TEST_CASE_FIXTURE(Tooltips, "a tap on the target closes its tooltip, also after a drag there") {
  // ShowTooltip returns an empty result when it refuses, so this tells whether a tooltip has
  // opened.
  auto opens = [&] { return bool(Tooltip::ShowTooltip(target, {TooltipSpaceData(40)})); };
  CHECK(opens());
  Play("wait 0.5 \n tap 270,480");
  // The request after the closing tap is refused, so a target that asks for its tooltip on a click
  // doesn't reopen it with the same tap. This holds for one request; the next one opens.
  CHECK(!opens());
  CHECK(opens());
  // With a drag on the target before it, the tap leaves no such refusal behind.
  Play("wait 0.5 \n drag 270,480 up 20 \n wait 0.5 \n tap 270,480");
  CHECK(opens());

  // A small target also reacts to taps a little outside of its picture.
  Play(R"(open { "use": "backdrop", "GUIDialog": {}, "/small": "info" })");
  Play("wait 0.5");
  target = GUICanvasGlobalContainer::root()->FindDeep("small");
  CHECK(opens());
  // The target's middle is at 270,480, so this tap is 25 pixels, or 50 units, away from it.
  Play("wait 0.5 \n tap 270,455");
  CHECK(!opens());
}

TEST_CASE_FIXTURE(Tooltips, "a tutorial's tooltip unblocks the screen however it ends") {
  // Switching the target off comes last, since nothing switches it on again.
  const std::function<void()> endings[] = {[&] { Play("tap 10,900"); }, [&] { Play("key back"); },
                                           [&] { target->SetActive(false); }};
  for (const auto& end : endings) {
    // Counts the calls, since a second one would be as wrong as none. The wait after end() lets
    // the callback come while this variable exists.
    int closed = 0;
    TooltipLibrary::ShowTutorialTooltip(target, "tooltip/exp/title", "tooltip/leader_skill/description",
                                        [&] { ++closed; });
    Play("shot tutorial");
    CHECK(GUICanvasGlobalContainer::uiBlocker()->isBlocking());
    end();
    Play("wait 0.5");
    CHECK(!GUICanvasGlobalContainer::uiBlocker()->isBlocking());
    CHECK(closed == 1);
  }

  // The refused request below logs this message, which would otherwise fail the test.
  Play(R"(allow "Can't show tooltip after error")");
  bool isRefused = false;
  Tooltip::Clear(true);
  // onHide is called even though nothing was shown, so a caller that waits for the end can go on.
  CHECK(!Tooltip::ShowTooltip(target, {}, {.canReopen = true, .onHide = [&] { isRefused = true; }}));
  CHECK(isRefused);
}

TEST_CASE_FIXTURE(Tooltips, "tooltips explain the game's objects") {
  using Library = TooltipLibrary;
  auto reward = [&](RewardType type, std::string item, int32_t count = 1) -> std::function<void()> {
    Reward given{.type = type, .item = item, .count = count};
    given.args["rarity"] = "epic";
    // The reward is copied, because the function runs after this lambda has returned.
    return [this, given] { Library::ShowRewardTooltip(target, given); };
  };
  OrderedMap<Stats, int32_t> stats;
  stats[Stats::luck] = 3;
  stats[Stats::primary] = 12;
  const dungeons::DungeonBonusViewModel bonus{
      .tooltipCaption = "More loot",
      .tooltipRows = {
          {"+5%", "Scrap"},
          {"+10%", "Everything that a team of three can carry home from the deepest cellar of all"}}};
  const struct {
    std::string name;
    std::function<void()> show;
    std::string says;
  } cases[] = {
      {"good", reward(RewardType::inv_item, "machete"), "Epic"},
      {"blueprint", reward(RewardType::unlock_blueprint, "machete"), "Machete"},
      {"furniture", reward(RewardType::map_item, "weapon_rack"), "x"},
      {"floor", reward(RewardType::surface_kit, "floor_marble"), "A floor for your shop"},
      {"misc", reward(RewardType::inv_misc, "consumable_heal"), "resting hero"},
      {"resource", reward(RewardType::resource, "hard"), "Gems"},
      {"rank", reward(RewardType::champion_rank, "champ_1", 2), "+20%"},
      {"leader", [&] { Library::ShowChampionSkillTooltip(target, {}); }, "Leader's skill"},
      {"rest", [&] { Library::ShowChampionSkillTooltip(target, {{"power_nap", 1}}); }, "Time of rest"},
      {"boxes", [&] { Library::ShowBoosterTooltip(target, MiscType::booster); }, "Loot boxes: "},
      {"experience",
       [&] { Library::ShowCharacterProgressTooltip(target, 5, 10, "gui/outpost_prestige/desc"); }, "5/10"},
      {"stats", [&] { Library::ShowStatsTooltip(target, stats); }, "12"},
      {"bonus", [&] { Library::ShowDungeonBonusTooltip(target, bonus); }, "+10%"},
      {"limit", [&] { Library::ShowOverLimitedTooltip(target, 3, 8); }, "3 of 8"},
      {"breaking", [&] { Library::ShowBreakdownChanceTooltip(target); }, "Break chance"},
  };
  for (const auto& [name, show, says] : cases) {
    // All cases use the same object, so it is forgotten here to make each request look like the
    // first one for it.
    Tooltip::currentTooltipTargetGo() = {};
    show();
    // The name also names the picture. Arguments can be recognised in the texts: 3 and 8 become `3
    // of 8`.
    Play(Format("wait 0.5 \n shot {0} \n expect Tooltip/\"{1}\"", name, says));
  }
}
