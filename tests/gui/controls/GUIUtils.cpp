/*
 * Tests helpers that convert colours, numbers and names to text, that place rectangles, and that
 * find what a finger touches, and then checks the settings for completeness. Rectangles are read
 * back from their world corners, so the tests judge where they end up on the 1080 by 1920 canvas
 * and not which anchors or offsets were used.
 */
#include <doctest/doctest.h>

#include "gui/controls/GUIUtils.h"

#include "engine/input/Raycasters.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "tests/support/TestWindows.h"

using namespace gui;

TEST_CASE("colours and numbers are converted to texts") {
  // The # may be missing, and without an alpha FF is added. A short form or an unreadable text
  // gives white instead of an error.
  for (auto [hex, expected] : {std::pair("#FF6332", "FF6332FF"),
                               {"ff6332", "FF6332FF"},
                               {"0x00FF0000", "00FF0000"},
                               {"#F63", "FFFFFFFF"},
                               {"no colour", "FFFFFFFF"}})
    CHECK(GUIUtils::ColorToHex(GUIUtils::HexToColor(hex)) == expected);
  // Channels are clamped to 0..1 first, and the fraction is cut off: 0.5 * 255 = 127.5 becomes
  // 127, which is 7F.
  CHECK(GUIUtils::ColorToHexWithoutAlpha({0.5f, 2, -1}) == "7FFF00");

  // At most two groups of three are split off from the right, so ten digits leave four in front.
  for (auto [number, expected] : {std::pair(0, "0"),
                                  {999, "999"},
                                  {1234, "1 234"},
                                  {-123, "-123"},
                                  {-1234567, "-1 234 567"},
                                  {1234567890, "1234 567 890"}})
    CHECK(GUIUtils::FormatNumber(number) == expected);
  // With true, a number of six digits loses its gaps, while one of five digits keeps them.
  CHECK(GUIUtils::FormatNumber(123456, true) == "123456");
  CHECK(GUIUtils::FormatNumber(99999, true) == "99 999");
}

TEST_CASE("a search result is highlighted whatever its case, and tags in names are shown as text") {
  auto found = [](auto name, auto wanted) { return GUIUtils::HighlightText(name, wanted, "A", "B"); };
  // The match ignores case, but the name keeps its own spelling: "Wol", not "WOL".
  CHECK(found("Iron Wolves", "WOL") == "<color=A>Iron <color=B>Wol</color>ves</color>");
  CHECK(found("Волки", "вол") == "<color=A><color=B>Вол</color>ки</color>");
  // Without a match the result is empty, not the plain name.
  CHECK(found("Iron Wolves", "bear") == "");
  // The tag is escaped, or a name could change the size of the text around it.
  CHECK(found("<size=900>x", "x") == "<color=A>" + EscapeTags("<size=900>") + "<color=B>x</color></color>");
}

TEST_CASE_FIXTURE(TestWindows, "rectangles can be placed on the screen, and measured there") {
  RectTransform& rect = *Make(R"({ "size": [100, 50] })")->Get<RectTransform>();
  auto place = [&] {
    return Rect::Between(Vector2(rect.worldCorners()[0]), Vector2(rect.worldCorners()[2]));
  };

  GUIUtils::PositionCorner(rect, {-1, 1});
  // The rectangle lies outside the screen and touches its upper left corner: x runs from -100 to
  // 0, and y starts at 1920.
  CHECK(place() == Rect{-100, 1920, 100, 50});
  Vector2 left, right;
  CHECK(GUIUtils::GetScreenPart(rect, left, right) == GUIUtils::ScreenPart::LeftUp);
  CHECK(left == Vector2{-100, 1920});
  // This offset is taken from the screen's right edge: the rectangle's right side is at 0, and 0 -
  // 1080 = -1080.
  CHECK(right == Vector2{-1080, 1920});

  using enum GUIUtils::Slouch;
  // The margin {10, 20} is added to the parent's size for Beginning, taken off at both ends for
  // Center (1080 - 2 * 10 = 1060), and taken off once, at the start, for Ending (1080 - 10 =
  // 1070).
  for (auto [at, expected] : {std::pair(Beginning, Rect{0, 0, 1090, 1940}),
                              {Center, {10, 20, 1060, 1880}},
                              {Ending, {10, 20, 1070, 1900}}}) {
    GUIUtils::FillParent(rect, false, {10, 20}, at);
    CHECK(place() == expected);
  }
  GUIUtils::SetLeft(rect, 1), GUIUtils::SetBottom(rect, 2), GUIUtils::SetRight(rect, 3),
      GUIUtils::SetTop(rect, 4);
  // Each setter moves one side and leaves the others: 1080 - 1 - 3 = 1076 and 1920 - 2 - 4 = 1914.
  CHECK(place() == Rect{1, 2, 1076, 1914});
}

TEST_CASE_FIXTURE(TestWindows,
                  "a finger is over the object that it touches, and over that object's parents") {
  Ref<SceneObject> card = Make(R"({ "size": 400, "/face": { "use": "tap", "size": 100 } })");
  std::vector raycasters{GUICanvasGlobalContainer::root()->Get<Raycaster>()};
  TheInput().TouchDown(0, {10, 10});
  Wait();
  CHECK_FALSE(GUIUtils::IsPointerOver(raycasters, *card));
  TheInput().TouchDown(1, {540, 960});
  Wait();
  // Finger 0 still rests outside the card, so one finger over it is enough. The touch lands on the
  // face, and the card counts as its parent.
  CHECK(GUIUtils::IsPointerOver(raycasters, *card));
}

TEST_CASE_FIXTURE(TestWindows, "the settings contain what windows need") {
  const GUISettings& settings = GUIConstants::settings();
  for (WarningMode mode : EnumValues<WarningMode>())
    CHECK(std::ranges::count(settings.warningTopPosition, mode, &WarningSettings::mode) == 1);
  for (auto name : EnumValues<PatternName>())
    CHECK(bool(settings.patternPalette.GetColor(name)) == (name != PatternName::none));
  for (auto type : EnumValues<TownDefenderCharacterType>())
    CHECK(GUIConstants::cityDefenceSettings().GetDefenderSettings(type));
  // The limit itself belongs to the lower interval: 25 is still in the bottom one, 25.01 no
  // longer.
  CHECK(GUIConstants::GetReagentIntervalColor(25) == settings.reagentIntervalColors.bottomInterval);
  CHECK(GUIConstants::GetReagentIntervalColor(25.01) == settings.reagentIntervalColors.preBottomInterval);
  CHECK(TakeComplaints() == "");

  // The rows needn't be sorted. The one with the largest condition that the number reaches is
  // taken, so 5 gives 3; a number below them all, like -1, falls back to the lowest row.
  FitComponentsLayoutTable table{.rows = {{10}, {0}, {3}}};
  for (auto [condition, row] : {std::pair(-1, 0), {3, 3}, {5, 3}, {99, 10}})
    CHECK(table.GetRow(condition)->condition == row);
}
