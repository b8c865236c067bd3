// Simulated touches operate a screen with many kinds of controls. A picture of the screen is saved in build/.
#include <doctest/doctest.h>

#include "engine/input/EventSystem.h"
#include "engine/input/InputModule.h"
#include "engine/input/TouchRobot.h"
#include "engine/render/FrameRenderer.h"
#include "engine/render/GameWindow.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Palette.h"
#include "engine/ui/controls/Controls.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/looks/Tiles.h"
#include "libs/base/Text.h"

using namespace engine;

namespace {

// Adds an object with a component T; `place` counts from the parent's upper left corner.
template <class T>
Ref<T> Add(const Ref<SceneObject>& parent, const char* name, const Rect& place) {
  Ref<SceneObject> object = SceneObject::Create(name, parent);
  Ref<T> made = object->Add<T>();
  made->rectTransform().SetAnchors({0, 1}, {0, 1});
  // Offsets count upwards from the anchor, so y changes its sign and the lower edge comes first:
  // {40, 120, 920, 36} becomes (40, -156) to (960, -120).
  made->rectTransform().SetOffsets({place.x, -place.yMax()}, {place.xMax(), -place.y});
  return made;
}

// Returns the object, not the Image, so that callers can put children and further components on
// it. The sprite's name also serves as the object's name.
Ref<SceneObject> AddImage(const Ref<SceneObject>& parent, const char* sprite, const Rect& place) {
  Ref<Image> image = Add<Image>(parent, sprite, place);
  image->SetSprite(Sprite::Named(sprite));
  return &image->object();
}

// T can be another text type, such as RichText, if it has the same three setters.
template <class T = Text>
Ref<T> AddText(const Ref<SceneObject>& parent, std::string text, float size, const Rect& place,
               Alignment alignment = Alignment::left) {
  Ref<T> label = Add<T>(parent, "text", place);
  label->SetText(std::move(text));
  label->SetFontSize(size);
  label->SetAlignment(alignment);
  return label;
}

Ref<Button> AddButton(const Ref<SceneObject>& parent, std::string caption, const Rect& place) {
  Ref<SceneObject> object = AddImage(parent, "button", place);
  // The caption's box starts at the top and is 6 units lower than the button, which puts its
  // middle 3 units above the button's.
  AddText(object, std::move(caption), 38, {0, 0, place.width, place.height - 6}, Alignment::center);
  return object->Add<Button>();
}

// A screen whose parts the test reaches through the fields. The canvas is created by its
// initializer, before the constructor's body, so it can serve as the parent of all that follows.
// The places are laid out for 1080 by 1920 units, which the test's window shows at 1.5 units to a
// pixel.
struct SampleScreen {
  SampleScreen() {
    Ref<SceneObject> events = SceneObject::Create("events");
    events->Add<EventSystem>();
    events->Add<InputModule>();
    canvas->Add<CanvasScaler>();
    canvas->Add<Canvas>();

    Ref<SceneObject> top = AddImage(canvas, "panel", {30, 30, 1020, 110});
    AddText<RichText>(top, "Level <b>12</b>   <color=#F2B33D>2 orders</color> <size=70%>today</size>", 42,
                      {40, 0, 640, 110});
    AddPurse(top);

    Ref<SceneObject> panel = AddImage(canvas, "panel", {40, 880, 1000, 1000});
    AddText(panel, "Goods in stock", 50, {40, 20, 600, 90});
    AddSearch(panel);
    AddImage(panel, "bar_back", {40, 120, 920, 36});
    bar = AddImage(panel, "bar", {40, 120, 920, 36})->Get<Image>();
    bar->SetType(ImageType::filled);
    // The bar starts at 40 + 40 = 80 on the canvas and is 920 wide, so its filled part ends at 80
    // + 0.62 * 920, about 650. The test looks at the picture on both sides of that point.
    bar->SetFillAmount(0.62f);
    AddList(panel);
    AddText(panel, "62 of 100 places are taken", 30, {40, 856, 520, 110})->SetColor(palette::FadedChalk);
    sell = AddButton(panel, "Open the shop", {600, 856, 360, 110});
  }

  // Adds the player's coins at the right end of the top bar.
  void AddPurse(const Ref<SceneObject>& top) {
    purse = Add<HorizontalGroup>(top, "purse", {0, 15, 980, 80});
    // With the pivot on the right edge, a change of width moves only the left edge.
    purse->rectTransform().MovePivot({1, 0.5f});
    purse->object().Add<SizeFitter>();
    purse->SetSpacing(14);
    purse->SetAlignment(Alignment::center);
    AddImage(&purse->object(), "icons/coin", {0, 0, 80, 80});
    // The width of 0 is no mistake: the group and its fitter take the space from the text.
    coins = AddText(&purse->object(), "850", 42, {0, 0, 0, 80});
  }

  void AddSearch(const Ref<SceneObject>& panel) {
    search = TheTemplates().Copy<InputField>("InputField", panel);
    // The copy comes with the template's own place, so it gets the same upper left anchors as the
    // objects made by Add.
    search->rectTransform().SetAnchors({0, 1}, {0, 1});
    search->rectTransform().SetOffsets({600, -100}, {960, -28});
  }

  void AddList(const Ref<SceneObject>& panel) {
    const char* goods[] = {"sword", "iron_shield", "healing_potion", "bread", "lantern", "old_map"};
    Ref<SceneObject> view = AddImage(panel, "inset", {40, 180, 920, 650});
    // Hides the parts of the rows that lie outside the view.
    view->Add<Mask>();
    Ref<VerticalGroup> rows = Add<VerticalGroup>(view, "content", {0, 0, 920, 650});
    // The pivot at the upper left corner makes the content grow downwards from the top of the
    // view.
    rows->rectTransform().MovePivot({0, 1});
    rows->SetPadding({14, 14, 14, 14});
    rows->SetSpacing(12);
    // Only the height follows the rows; the width stays at 920. Less 14 of padding on either side,
    // that leaves the 892 of a row.
    rows->object().Add<SizeFitter>()->SetFits(false, true);
    for (int i = 0; i < 1000; ++i) {
      // The 6 has to match the number of names in goods.
      const char* name = goods[i % 6];
      Ref<SceneObject> row = AddImage(&rows->object(), "row_card", {0, 0, 892, 110});
      AddImage(row, name, {12, 10, 90, 90});
      AddText(row, std::to_string(i + 1) + ". " + WordsOf(name), 36, {124, 0, 480, 110});
      // The buttons are stored in the order of the rows, so buttons[i] sells the goods of row i +
      // 1 as numbered on the screen.
      buttons.push_back(AddButton(row, "Sell", {690, 15, 180, 80}));
    }
    list = view->Add<ScrollView>();
    list->SetViewport(view->transform().rect());
    list->SetContent(rows->object().transform().rect());
  }

  Ref<SceneObject> canvas = SceneObject::Create("canvas");
  Ref<HorizontalGroup> purse;
  Ref<Text> coins;
  Ref<InputField> search;
  Ref<Image> bar;
  Ref<ScrollView> list;
  Ref<Button> sell;
  std::vector<Ref<Button>> buttons;
};

}  // namespace

TEST_CASE("a screen with all kinds of controls can be used, and is drawn correctly") {
  GameWindow window({.width = 720, .height = 1280, .hidden = true});
  TheTemplates().Put("room", R"({"use": "outdoors", "/floor": {"shapes": ["box lightwood 14 0.1 14"]}})");
  TheTemplates().Find("room")->Copy({});
  TheTemplates().Put(
      "eye", R"({"position": [11, 15, -16], "rotation": [40, -35, 0], "Camera": {"fieldOfView": 40}})");
  TheTemplates().Find("eye")->Copy({});
  SampleScreen screen;
  TouchRobot hand;
  hand.Frames(2);
  // Padding of 14 above and below, 1000 rows of 110 and the 999 gaps between them make 122,016.
  CHECK(screen.list->content()->height() == 28 + 1000 * 110 + 999 * 12);

  // More digits make the purse wider, but its right edge stays.
  int coins = 850;
  // Keeps the subscriptions for the whole case. Their handlers refer to the local coins, and each
  // click adds 200 to it.
  std::vector<Subscription> selling;
  for (const Ref<Button>& button : screen.buttons)
    selling.push_back(button->onClick.Add([&] { screen.coins->SetText(Format("{0:N0}", coins += 200)); }));
  // Measured before the tap, while the purse still shows three digits.
  float before = screen.purse->rectTransform().width();
  hand.Tap(screen.buttons[1]);
  CHECK(screen.coins->text() == "1,050");
  CHECK(screen.purse->rectTransform().width() > before + 20);
  // The top bar starts at 30 and the purse ends at 980 within it, so its right edge is at 1010
  // units, or about 673 pixels.
  CHECK(screen.purse->rectTransform().worldCorners()[2].x == doctest::Approx(1010 / 1.5f));

  // A long drag across buttons scrolls the list, and clicks none of them.
  hand.Drag(screen.buttons[3], screen.buttons[0], 0.2f);
  CHECK(coins == 1050);
  // A row and its gap take 122 units, so three rows make 366. The tolerance of a tenth leaves room
  // for a drag that doesn't end exactly there.
  CHECK(screen.list->content()->anchoredPosition().y == doctest::Approx(3 * 122).epsilon(0.1));
  hand.Tap(screen.buttons[6]);
  CHECK(coins == 1250);
  hand.Tap(screen.search);
  hand.Type("Iron");
  // A tap elsewhere takes the focus from the field, which must keep what was typed. This button
  // has no handler, so the coins don't change.
  hand.Tap(screen.sell);
  CHECK(screen.search->text() == "Iron");
  CHECK(!screen.search->isFocused());

  // In the picture the bar is filled up to its value, and the floor of the room can be seen above the panel.
  Ref<Texture> picture = Texture::Create(720, 1280);
  REQUIRE(TheFrameRenderer().Read({}, *picture));
  // Takes canvas units counted from the top, while the picture's rows count from the bottom: (600,
  // 1018) becomes pixel (400, 601).
  auto at = [&](float x, float y) { return picture->GetPixel(int(x / 1.5f), int((1920 - y) / 1.5f)); };
  // The bar covers 1000 to 1036 from the top, so 1018 runs through its middle; 600 is in the
  // filled part and 680 beyond it.
  CHECK(at(600, 1018).r > 200);
  CHECK(at(680, 1018).r < 100);
  // This point lies between the top bar, which ends at 140, and the panel, which starts at 880.
  CHECK(at(560, 700).r > 150);
  CHECK(window.SaveScreenshot("build/sample-screen.png"));
}
