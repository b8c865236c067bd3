// Tests of templates that use the controls and layouts in assets/kit.
#include <doctest/doctest.h>

#include "engine/device/Screen.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Inspection.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "engine/ui/drawing/DrawingList.h"
#include "engine/ui/looks/Icons.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"

using namespace engine;

namespace {

struct StatInfo {
  bool statSend = false;
  FIELDS(statSend)
};
struct ButtonProxy : Component {  // the game's buttons have a similar component
  SETTING(Ref<Button>, _button);
  SETTING(StatInfo, _uiStatInfo);
};
// Gets its group from the object it sits on, without a setting in the template.
struct Fader : Component {
  AUTHORED(CanvasGroup, _group);
};
// Its parts are found by name, such as _yes from an object "yes", also deeper in the tree. A
// template can name another place instead, as "yes/label" for _words. No template below has an
// "anchor", and the first one must still load without a complaint.
struct Question : Component {
  AUTHORED(RichText, _words);
  AUTHORED(ButtonProxy, _yes);
  AUTHORED(SceneObject, _anchor);
};

// doctest makes a new fixture for each run of a case, so objects and complaints of one run don't
// reach the next. The members are initialized before the body of the constructor, which therefore
// can use the canvas.
struct KitScreen {
  KitScreen() {
    // A canvas without a scaler has one unit per pixel, so the numbers in the templates and the
    // expected places can be compared directly.
    TheScreen().SetSize(1000, 1000);
    TheConsole().printing = false;
    // Templates refer to components by name, so these have to be known before the first Show().
    TheComponentList().Add<ButtonProxy, Fader, Question>();
    canvas->Add<Canvas>();
  }
  // Replaces the object on the screen by a copy of the template in `text`. The path matters: a
  // template stored as "Question" gets the component of that name, and complaints name the file
  // after it. An object from an earlier call is destroyed, so don't use it afterwards.
  Ref<SceneObject> Show(std::string_view text, const char* path = "shown") {
    if (shown) shown->DestroyNow();
    // Cleared after the old object is gone and before the new text is stored, so that what is
    // collected belongs to the new template.
    complaints.clear();
    TheTemplates().Put(path, text);
    shown = TheTemplates().Find(path)->Copy(canvas);
    // No frame runs in these tests, so without this the groups wouldn't have placed their children
    // yet.
    SettleLayouts();
    return shown;
  }
  // The name may be at any depth, but it must exist, because the result of the search is
  // dereferenced at once.
  Rect PlaceOf(const char* name) { return PixelRectOf(*shown->FindDeep(name)); }

  Ref<SceneObject> canvas = SceneObject::Create("canvas"), shown;
  std::string complaints;
  // Declared after `complaints`, so the string exists before the first line can arrive. The
  // function keeps `this`, so a fixture must not be copied or moved.
  Subscription hearing =
      TheConsole().onLine.Add([this](const ConsoleLine& line) { complaints += line.text; });
};

bool Has(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }

}  // namespace

TEST_CASE_FIXTURE(KitScreen, "short forms in a template place their object") {
  // Places count from the lower left corner. In the first row x is 1000 - 10 - 200 = 790 and y is
  // 1000 - 20 - 80 = 900. In the row with a gap of 10 the width is 50 + 10 + 40 = 100: "c" has a
  // place of its own with "at" and doesn't count.
  struct {
    const char* text;
    Rect place;  // where "it" is expected
  } cases[] = {
      {R"("/it": {"size": [200, 80], "at": ["topRight", -10, -20]})", {790, 900, 200, 80}},
      {R"("/it": {"fill": [10, 20]})", {10, 20, 980, 960}},
      {R"("/it": {"fill": 10, "at": "bottom", "height": 50})", {10, 0, 980, 50}},
      // "layer" fills the parent, but an object's own size overrides that.
      {R"("/it": {"size": 40, "use": "layer"})", {480, 480, 40, 40}},
      {R"("/plain/it": {"fill": 0})", {0, 0, 1000, 1000}},
      {R"("/it": {"use": "row", "gap": 10, "/a": {"size": 50}, "/b": {"size": 40}, "/c": {"size": 300, "at": "top"}})",
       {450, 475, 100, 50}},
      {R"("/it": {"use": "well column", "padding": 0, "gap": 0, "/a": {"size": 50}, "/b": {"size": 50}})",
       {475, 450, 50, 100}},
      {R"("use": "screen row", "gap": 0, "/a": {"use": "label", "text": "a", "size": 200}, "/it": {"use": "button wide", "height": 60})",
       {200, 470, 800, 60}},
      {R"("use": "screen column", "/it": {"use": "list", "height": 300})", {0, 350, 1000, 300}},
      {R"("use": "screen column", "/it": "wide face")", {0, 440, 1000, 120}},
      {R"("/cells": {"use": "grid", "gap": 0, "size": [200, 400], "/a": {"size": 100}, "/b": {"size": 30}, "/it": {"size": 30}})",
       {400, 500, 100, 100}},
      // The template's size overrides that of the PNG file, 64 by 64 pixels.
      {R"("use": "screen row", "/it": {"size": 30, "sprite": "GUI/focus_hole"})", {485, 485, 30, 30}},
  };
  // In the grid the cells are 100 wide, as "a" is, although "it" asks for 30. Two of them fit into
  // the width of 200, so "it" begins the second line, at 700 - 2 * 100 = 500.
  for (auto& [text, place] : cases) {
    CAPTURE(text);
    // The outer object fills the canvas, so the short forms are measured against the whole screen.
    Show(std::string(R"({"fill": 0, )") + text + "}");
    CHECK(complaints == "");
    CHECK(PlaceOf("it") == place);
  }
}

TEST_CASE_FIXTURE(KitScreen,
                  "fields find their objects also inside pieces that a template includes with `use`") {
  // Has to be stored before the template that includes it is copied. Its text "first" must lose to
  // the "second" of the including template.
  TheTemplates().Put("Widgets/Yes", R"({"use": "button", "Fader": {}, "CanvasGroup": {}, "text": "first"})");
  Show(R"({"Question": {"words": "yes/label"}, "/ground": "card",
           "/board": {"/yes": {"use": "Widgets/Yes", "text": "second", "color": "gold"}}, "/last": {}})");
  CHECK(complaints == "");
  Ref<Question> question = shown->Get<Question>();
  SceneObject& yes = question->_yes->object();
  CHECK(yes.Get<Button>());
  CHECK(yes.Get<Fader>()->_group == yes.Get<CanvasGroup>());
  // The button's Text has become the RichText that Question asks for, and has kept its settings.
  CHECK(question->_words->object().GetAll<Text>().size() == 1);
  CHECK(question->_words->text() == "second");
  CHECK(question->_words->style() == TextStyle::bold);

  // There is no "Question" entry in this text: the component comes from the path.
  Show(R"({"/yes": "button", "/words": "label"})", "Question");
  CHECK(shown->childList()[0]->name() == "yes");
  CHECK(shown->GetAllInChildren<Text>().size() == 2);  // the label of the button, and "words"
}

TEST_CASE_FIXTURE(KitScreen, "mistakes in a template are reported with their file") {
  // Included by one of the cases, to show that a complaint names the file with the mistake and not
  // the one that includes it.
  TheTemplates().Put("Broken", R"({"Image": {"colour": 1}})");
  // The second string is a part of the expected complaint. The row that uses "Question" includes
  // itself, because Show() stores it under that path; loading must still come to an end.
  std::pair<const char*, const char*> cases[] = {
      {R"({"/words": "label", "/yess": "button"})", "Question.json: Question lacks its part \"/yes\""},
      {R"({"/yes": "button"})", "lacks its part \"/words\""},
      {R"({"use": "buton"})", "\"buton\" is neither a piece"},
      {R"({"use": "Broken"})", "assets/templates/Broken.json: line 1"},
      {R"({"use": "Question"})", "uses itself endlessly"},
      {R"({"/a": {"text": "x"}})", "there is no label"},
      {R"({"color": "golden"})", "no colour \"golden\""},
  };
  for (auto& [text, complaint] : cases) {
    Show(text, "Question");
    CAPTURE(complaints);
    CHECK(Has(complaints, complaint));
  }
}

TEST_CASE_FIXTURE(KitScreen, "the game translates a template's texts") {
  const char* text =
      R"({"/a": {"use": "button", "text": "@gui/ok"}, "/b": {"use": "label", "text": "@@home"}})";
  // Without a caption function the key itself is shown in brackets. The doubled @ of "b" stands
  // for a plain one, so that text isn't looked up.
  CHECK(VisibleTextOf(*Show(text)->Find("a/label")) == "[gui/ok]");
  // Texts are filled in when a template is copied, so the new function needs another Show() to
  // have an effect.
  TheTemplates().caption = [](Text& label, const std::string& key) { label.SetText("text of " + key); };
  CHECK(VisibleTextOf(*Show(text)->Find("a/label")) == "text of gui/ok");
  CHECK(VisibleTextOf(*shown->Find("b")) == "@home");
}

TEST_CASE("icons are found by whole words, the longest match first") {
  // "metal_sword2" contains the word "sword", since underscores and digits end a word, but
  // "swordfish" doesn't. Where "scroll" alone might fit too, the longer "golden_scroll" wins.
  std::pair<const char*, const char*> cases[] = {
      {"Content/Items/Backpack", "backpack"},     {"Content/Items/metal_sword2", "sword"},
      {"golden_scroll_small", "golden_scroll"},   {"Content/Stats/breakChance", "breakChance"},
      {"Content/Items/unheard_of_18", "nothing"}, {"swordfish", "nothing"}};
  for (auto& [sprite, name] : cases) {
    CAPTURE(sprite);
    CHECK(TheIcons().Find(sprite) == TheIcons().table.Find(name));
  }
}

TEST_CASE_FIXTURE(KitScreen, "a drawn icon follows the settings of its Image") {
  // Returns a copy of the vertices, so they stay as they were when a subcase draws again.
  auto drawn = [&](const char* text) {
    Show(text);
    return DrawCanvases().vertices;
  };
  SUBCASE("a radial fill shows a sector, in the look's colours") {
    auto vertices = drawn(
        R"({"size": 200, "sprite": "bar_red", "Image": {"type": "filled", "fillMethod": "radial", "fillAmount": 0.25}})");
    REQUIRE(!vertices.empty());
    // The icon is centred at 500, 500, so a quarter of the circle lies wholly to the upper right
    // of that point.
    for (const UIVertex& vertex : vertices) CHECK(std::min(vertex.position.x, vertex.position.y) > 499.9f);
    CHECK(vertices[0].color.r > vertices[0].color.b + 50);
  }
  SUBCASE("a gradient colours it") {
    // The icon is 255 wide and begins at 500 - 127.5 = 372.5. From black to white the red value
    // therefore equals the distance from the left edge, in the middle about 127.
    for (const UIVertex& vertex : drawn(R"({"size": 255, "sprite": "rounded",
           "GradientEffect": {"gradient": {"colorKeys": [{"color": "#000000"}, {"color": "#FFFFFF", "time": 1}]}}})"))
      CHECK(std::abs(vertex.color.r - (vertex.position.x - 372.5f)) < 1);
  }
  SUBCASE("an outline material colours the outline, not the icon") {
    auto vertices =
        drawn(R"({"sprite": "sword", "color": "#00FF00", "Image": {"material": "UI/thinOutlineMaterial"}})");
    // Four vertices for the icon, then four for its outline. Without the material only the first
    // four are left.
    REQUIRE(vertices.size() == 8);
    CHECK(vertices[0].color == Color32(0, 255, 0));
    CHECK(vertices[4].color == Color32());
    shown->Get<Image>()->SetMaterial({});
    CHECK(DrawCanvases().vertices.size() == 4);
  }
  SUBCASE("a shadow lies behind it") {
    auto vertices = drawn(R"({"sprite": "sword", "Shadow": {"effectDistance": [0, -5]}})");
    // What is drawn first lies behind, and the indices give that order. vertices[0] belongs to the
    // icon itself, so the two can be compared.
    const UIVertex& first = vertices[DrawCanvases().indices[0]];
    CHECK(first.color == Color32(0, 0, 0, 128));
    CHECK(first.position.y == vertices[0].position.y - 5);
  }
  SUBCASE("background, text and icons of an object are drawn together, with the text on top") {
    auto vertices =
        drawn(R"({"RichText": {"text": "<sprite name=soft>a", "color": "#FF0000"}, "sprite": "sword"})");
    // Three pictures of four vertices: sword, sprite and letter. The red letter comes last and so
    // lies on top, and a single call draws them together.
    REQUIRE(vertices.size() == 12);
    CHECK(vertices[8].color == Color32(255, 0, 0));
    CHECK(DrawCanvases().calls.size() == 1);
  }
}

TEST_CASE_FIXTURE(KitScreen, "the inspection finds flaws on the screen") {
  // An empty second string means that no flaw is expected: plain brackets aren't a key, a text may
  // shrink to fit, and what is fully transparent isn't reported.
  std::pair<const char*, const char*> cases[] = {
      {R"({"use": "label", "text": "@shop_title"})", "a key without a text"},
      {R"({"use": "label", "text": "Buy [item/axe] now"})", "a key without a text"},
      {R"({"use": "label", "text": "[ABC] Ada [12]"})", ""},
      {R"({"sprite": "Items/crowbarrel"})", "no icon for the sprite"},
      {R"({"sprite": "Items/crowbarrel", "CanvasGroup": {"alpha": 0}})", ""},
      {R"({"use": "label rich", "text": "5 <sprite name=unheard>"})", "no icon for <sprite"},
      {R"({"use": "label", "width": 200, "text": "Shrinks to fit in"})", ""},
      {R"({"use": "label", "width": 50, "text": "Far too long for this"})", "no room"},
      {R"({"use": "label", "at": ["right", 40, 0], "text": "Over the edge"})", "cut off"},
      {R"({"Question": {}})", "a default tree"},
  };
  for (auto& [text, flaw] : cases) {
    Show(text);
    std::string flaws = Join(FlawsOnScreen(), "\n");
    CAPTURE(text);
    CAPTURE(flaws);
    // An empty part would be found in every text, so the rows without a flaw need a test of their
    // own.
    CHECK((*flaw ? Has(flaws, flaw) : flaws.empty()));
  }
}

TEST_CASE_FIXTURE(KitScreen, "the printed tree says which buttons a finger can reach") {
  // "lid" comes later than the first two and covers 400 to 600. "under" lies wholly behind it, but
  // "partly" runs from 200 to 800 and sticks out on both sides. The inactive "unseen" isn't
  // printed.
  Show(R"({"fill": 0, "/under": {"use": "tap", "size": 100}, "/partly": {"use": "tap", "size": [600, 100]},
           "/lid": {"size": 200, "sprite": "card"}, "/away": {"use": "tap", "at": ["top", 0, 200]},
           "/off": {"use": "tap", "at": "topLeft", "Button": {"interactable": false}}, "/unseen": {"active": false}})");
  // The printed places count from the top of the screen, unlike those of PixelRectOf(), so "away"
  // has a negative y.
  CHECK(PrintTree(*shown) ==
        "shown [0,0 1000x1000]\n"
        "  under [450,450 100x100] covered by canvas/shown/lid\n"
        "  partly [200,450 600x100] can be tapped\n"
        "  lid [400,400 200x200] <card>\n"
        "  away [450,-200 100x100] off the screen\n"
        "  off [0,0 100x100] switched off\n");
}
