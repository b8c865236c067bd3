/*
 * Checks how texts are measured, broken into lines, aligned, shrunk, cut off and turned into
 * meshes, and how links in them are found. Most cases use Make(), whose font size lets expected
 * widths be written as sums of the letter widths below. Labels are changed and then read again, so
 * lines, sizes and meshes have to follow the latest settings without a frame in between.
 */
#include "engine/ui/Text.h"

#include <doctest/doctest.h>

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"

using namespace engine;

namespace {

// Makes a label with the font size 2000. In this size a unit of the font's file is one pixel.
template <class Label>
Ref<Label> Make(std::string text) {
  Ref<Label> label = SceneObject::Create("label")->Add<Label>();
  label->SetFontSize(2000);
  label->SetText(std::move(text));
  // So much room that no text here wraps or shrinks until a case makes the label smaller.
  label->rectTransform().SetSizeDelta({100000, 100000});
  return label;
}

// Widths of letters and the height of a line in the font's file.
constexpr float a = 1005, b = 1128, space = 498, boldA = 1035;
// The height of a line doesn't depend on its letters; an empty text has it too.
constexpr float line = 2400;

}  // namespace

TEST_CASE("texts are measured by the font's metrics") {
  // The width is that of the widest line. Each emoji of the table consists of one or more code
  // points, but takes 2000 as a single picture.
  struct {
    std::string text;
    float width, height;
  } plain[] = {
      {"", 0, line},
      {"ab", a + b, line},
      {"a b", a + space + b, line},
      {"a  ", a, line},  // spaces at the end don't count
      {"a\nbb", 2 * b, 2 * line},
      {"字한〜", 3 * 2000, line},         // from the font for East Asian languages
      {"a👍🏽1️⃣⭐", a + 3 * 2000, line},   // emoji
      {"a\u00AD\u2066a\r", 2 * a, line},  // control characters take no room
  };
  for (auto& [text, width, height] : plain) {
    CAPTURE(text);
    Ref<Text> label = Make<Text>(text);
    CHECK(label->preferredWidth() == doctest::Approx(width));
    CHECK(label->preferredHeight() == doctest::Approx(height));
  }
  // As plain text the tags are eight characters with the letter, so the label is far wider than
  // one letter.
  CHECK(Make<Text>("<b>a</b>")->preferredWidth() > 5 * a);  // only RichText understands tags

  // Sizes in tags can be absolute, relative or in percent: both 50% and -1000 turn 2000 into 1000,
  // so two letters at half size and one at full size are 2 * a wide. </size> has to restore 2000,
  // or the second tag would start from 1000. A closing tag without an opening one isn't shown.
  struct {
    std::string text;
    float width;
    int lines;
  } rich[] = {
      {"<color=#FF0000>a</color>b", a + b, 1},
      {"<#FFF>a<alpha=#80>b", a + b, 1},
      {"<color=green>a</color>b", a + b, 1},
      {"<b>a</b>a", boldA + a, 1},
      {"<size=1000>a</size>a", a * 1.5f, 1},
      {"<size=50%>a</size><size=-1000>a</size>a", 2 * a, 1},
      {"a<br>bb", 2 * b, 2},
      {"<sprite=18>a", 2000 + a, 1},
      {"<sprite name=\"coin\">", 2000, 1},
      {"<link=\"x\">a</link>", a, 1},
      {"</color>a", a, 1},
  };
  for (auto& [text, width, lines] : rich) {
    CAPTURE(text);
    Ref<RichText> label = Make<RichText>(text);
    CHECK(label->preferredWidth() == doctest::Approx(width));
    CHECK(label->preferredHeight() == doctest::Approx(float(lines) * line));
  }
  // RichText shows an invalid tag as text, and also a valid tag that was escaped by EscapeTags().
  CHECK(Make<RichText>("a < b > a")->preferredWidth() == Make<Text>("a < b > a")->preferredWidth());
  // The tag that is never closed stays as text, but the valid one after it is still read and takes
  // no room.
  CHECK(Make<RichText>("<size=9 ab<b></b>")->preferredWidth() == Make<Text>("<size=9 ab")->preferredWidth());
  CHECK(Make<RichText>(EscapeTags("<size=10>"))->preferredWidth() ==
        Make<Text>("<size=10>")->preferredWidth());
}

TEST_CASE("lines break between words, and inside a word only if it is too long") {
  // The lengths count characters, with the spaces that end a line but without line feeds. In the
  // first row "aa aa " has 6 although its last space has no room, because spaces at the end don't
  // count. With 10 less the second word moves down, which gives 3, 3, 2. A word that is too long
  // begins on a new line, as after "i". The last two rows keep a full stop from beginning a line
  // and an opening bracket from ending one.
  struct {
    std::string text;
    float width;
    std::vector<int> lengths;
  } cases[] = {
      {"aa aa aa", 4 * a + space, {6, 2}},   {"aa aa aa", 4 * a + space - 10, {3, 3, 2}},
      {"aaaaa", 2 * a, {2, 2, 1}},           {"a aaaa", 3 * a, {2, 3, 1}},
      {"a\n\na", 9 * a, {1, 0, 1}},          {"aa   aa", 2 * a, {5, 2}},  // no line begins with a space
      {"i bbbbb", 3 * b - 40, {2, 2, 2, 1}}, {"aa-aa", 4 * a, {3, 2}},
      {"字字。字", 4000, {1, 2, 1}},         {"字「字字", 4000, {1, 2, 1}},
  };
  for (auto& [text, width, lengths] : cases) {
    CAPTURE(text);
    Ref<Text> label = Make<Text>(text);
    label->rectTransform().SetWidth(width);
    std::vector<int> found;
    // This name hides the constant for the height of a line, but just within the loop; the checks
    // below use the constant again.
    for (const TextLine& line : label->lines()) found.push_back(line.length);
    CHECK(found == lengths);
    CHECK(label->preferredHeight() == doctest::Approx(float(found.size()) * line));
    // In a very large width only the line feeds of the text itself still break it.
    CHECK(label->GetPreferredHeight(1e6f) == doctest::Approx((text == "a\n\na" ? 3 : 1) * line));
  }
}

TEST_CASE("lines are aligned within the margins") {
  Ref<Text> label = Make<Text>("a\nbb");
  label->rectTransform().SetSizeDelta({10000, 10000});
  label->SetAlignment(Alignment::topLeft);
  // The first and third values are for the sides, the second is for the bottom and the fourth for
  // the top. So the width grows by 100 + 300 and the height by 200 + 400.
  label->SetMargin({100, 200, 300, 400});
  CHECK(label->preferredWidth() == doctest::Approx(2 * b + 400));
  CHECK(label->preferredHeight() == doctest::Approx(2 * line + 600));
  TextLine first = label->lines()[0], second = label->lines()[1];
  // Heights count from the middle of the label, so its top is at 5000 and its bottom at -5000.
  CHECK(first.ascender == 5000 - 400);
  CHECK(first.ascender - first.descender == doctest::Approx(line));
  CHECK(second.ascender == doctest::Approx(first.ascender - line));
  label->SetAlignment(Alignment::bottom);
  CHECK(label->lines()[1].descender == doctest::Approx(-5000 + 200));
}

TEST_CASE("texts shrink to fit, or are cut off") {
  Ref<Text> label = Make<Text>("aaaa aaaa");
  label->SetBestFit(true);
  label->SetMinFontSize(10);
  label->SetMaxFontSize(60);
  // In size 40 a line is 2400 * 40 / 2000 = 48 high and fits into 49, while 41 would need 49.2. In
  // size 30 two lines need 72 of the 73. The first room could hold more, but the maximum stops it
  // at 60.
  struct {
    Vector2 room;
    float size;
  } cases[] = {
      {{1000, 100}, 60},
      {{8 * a * 40 / 2000 + space * 40 / 2000, 49}, 40},  // one line in size 40
      {{4 * a * 30 / 2000, 73}, 30},                      // two lines in size 30
      {{20, 20}, 10},                                     // the minimum, although the text doesn't fit
  };
  for (auto& [room, size] : cases) {
    label->rectTransform().SetSizeDelta(room);
    CHECK(label->usedFontSize() == size);
  }
  // Has to be off, so that the fixed font size counts again in the checks below.
  label->SetBestFit(false);
  label->SetFontSize(2000);
  label->SetOverflow(TextOverflow::ellipsis);
  // High enough for one line and too narrow for both words, so the second word has no place.
  label->rectTransform().SetSizeDelta({6 * a, line});
  REQUIRE(label->lines().size() == 1);
  CHECK(label->lines()[0].length == 5);  // "aaaa…"
  // With SetShowsEnd() the end of a long text is shown instead of its beginning.
  label->SetShowsEnd(true);
  // The last word fits as a whole and needs no ellipsis. Without wrapping, all nine characters
  // form one line, which then loses its beginning.
  CHECK(label->lines()[0].length == 4);
  label->SetWrapping(false);
  CHECK(label->lines()[0].length == 6);
}

TEST_CASE("texts of some languages run from right to left") {
  Ref<Text> label = Make<Text>("ab שלום 7");
  std::vector<float> places;
  // A visible letter has four vertices and a space has none, so the nine characters give seven
  // places, in the order of the text.
  for (size_t i = 0; i < label->mesh().vertices.size(); i += 4)
    places.push_back(label->mesh().vertices[i].position.x);
  REQUIRE(places.size() == 7);
  // Letters 2 to 5 are the Hebrew ones. On the screen they stand in reverse, between "ab" and the
  // digit, so in this order x must rise.
  std::vector<float> sorted{places[0], places[1], places[5], places[4], places[3], places[2], places[6]};
  CHECK(std::ranges::is_sorted(sorted));

  // A right-to-left text is cut off at its left end.
  label->SetText("שלום");
  float width = label->preferredWidth();
  label->SetOverflow(TextOverflow::ellipsis);
  label->SetWrapping(false);
  // One unit too narrow, which is enough to force a cut.
  label->rectTransform().SetWidth(width - 1);
  places.clear();
  for (size_t i = 0; i < label->mesh().vertices.size(); i += 4)
    places.push_back(label->mesh().vertices[i].position.x);
  REQUIRE(places.size() > 1);
  // The order of the text runs to the left, so the last picture is the leftmost. It must not stick
  // out beyond the left edge, which is near -width / 2.
  CHECK(std::ranges::is_sorted(places, std::greater()));
  CHECK(places.back() > -width / 2);
}

TEST_CASE("a text that appears letter by letter doesn't move its letters") {
  Ref<Text> label = SceneObject::Create("label")->Add<Text>();
  label->SetText("ab ab ab");
  label->rectTransform().SetSizeDelta({90, 200});
  // A copy, because the label's own mesh changes with the next line.
  UIMesh whole = label->mesh();
  label->SetTypedPart(0.5f);
  // Half of the eight characters is "ab a", which has three of the six visible letters.
  REQUIRE(label->mesh().vertices.size() == whole.vertices.size() / 2);
  // The lines have to be broken for the whole text. If the visible part were laid out alone, a
  // word could begin on one line and jump to the next while it appears.
  for (size_t i = 0; i < whole.vertices.size() / 2; ++i)
    CHECK(label->mesh().vertices[i].position == whole.vertices[i].position);
  // A new text is shown completely, even if it is the same as before.
  label->SetText("ab ab ab");
  CHECK(label->typedPart() == 1);
}

TEST_CASE("a text knows which link is at a point") {
  SceneObject::Create("canvas")->Add<Canvas>();
  Ref<RichText> label = SceneObject::Create("label")->Add<RichText>();
  label->SetText("see <link=https://example.org/rules>the rules</link>");
  label->SetAlignment(Alignment::left);
  label->rectTransform().SetSizeDelta({600, 100});
  // The middle of the link's first word: the width of what stands before the link, and about two
  // letters more. The text begins at the left edge, which is at -300.
  float rules = label->MeasureText("see ").x + label->MeasureText("se").x;
  CHECK(label->GetLinkAt({-300 + rules, 0}) == "https://example.org/rules");
  CHECK(label->GetLinkAt({-290, 0}) == std::nullopt);
  // Still inside the label, which reaches up to 50, but above the letters of the link.
  CHECK(label->GetLinkAt({-300 + rules, 40}) == std::nullopt);
}
