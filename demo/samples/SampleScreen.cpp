/*
 * Builds a small scene with a floor, some boxes and a camera, and over it a canvas with a purse
 * and a market board. Show makes the scene and the event objects first, then adds the component,
 * which fills its own canvas. Clicks on the board end in Pay, Craft and Sell. These change _gold
 * and _crafted and write them into the labels, so the labels must exist before the first call.
 */
#include "demo/samples/SampleScreen.h"

#include "engine/input/EventSystem.h"
#include "engine/input/InputModule.h"
#include "engine/motion/Tweens.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Palette.h"
#include "libs/base/Text.h"

namespace demo {
namespace {

constexpr int Rows = 1000, Order = 10;

// Something on a canvas, placed from the upper left corner of what it lies on.
template <class T>
Ref<T> Add(const Ref<SceneObject>& parent, std::string name, Rect place) {
  Ref<T> made = SceneObject::Create(std::move(name), parent)->Add<T>();
  RectTransform& rect = *made->transform().rect();
  // With the pivot in the upper left corner and the second axis measured from the top, y counts
  // downwards: {40, 204, 920, 48} begins 40 from the left and 204 below the parent's top.
  rect.SetPivot({0, 1});
  rect.SetInsetAndSize(0, false, place.x, place.width);
  rect.SetInsetAndSize(1, true, place.y, place.height);
  return made;
}

Ref<Image> AddTile(const Ref<SceneObject>& parent, const char* sprite, Rect place) {
  Ref<Image> tile = Add<Image>(parent, sprite, place);
  tile->SetSprite(Sprite::Named(sprite));
  return tile;
}

template <class T>
Ref<T> AddText(const Ref<SceneObject>& parent, std::string text, float size, Rect place,
               Alignment alignment) {
  Ref<T> label = Add<T>(parent, "text", place);
  label->SetText(std::move(text));
  label->SetFontSize(size);
  label->SetColor(palette::Chalk);
  label->SetAlignment(alignment);
  // Texts ignore the pointer, so that a caption doesn't catch the click meant for the button under
  // it.
  label->SetRaycastTarget(false);
  return label;
}

Ref<Button> AddButton(const Ref<SceneObject>& parent, const char* caption, Rect place, float size = 34) {
  Ref<SceneObject> tile = &AddTile(parent, "button", place)->object();
  // The caption's box starts at the tile's top and is 6 shorter, so the words sit 3 above the
  // middle: at 39 instead of 42 in a tile of 84.
  AddText<Text>(tile, caption, size, {0, 0, place.width, place.height - 6}, Alignment::center)
      ->SetStyle(TextStyle::bold);
  return tile->Add<Button>();
}

void AddBox(const char* name, Color32 color, const Vector3& position, const Vector3& size, float turn = 0) {
  Ref<SceneObject> box = SceneObject::Create(name);
  box->Add<MeshFilter>()->SetSharedMesh(Mesh::Named("box"));
  box->Add<MeshRenderer>()->properties().SetColor("_Color", color);
  box->transform().SetPose(position + Vector3(0, size.y / 2, 0), Quaternion::FromEuler(0, turn, 0));
  box->transform().SetLocalScale(size);
}

}  // namespace

Ref<SampleScreen> SampleScreen::Show() {
  BuildFloor();
  Ref<SceneObject> events = SceneObject::Create("events");
  events->Add<EventSystem>();
  events->Add<InputModule>();
  Ref<SceneObject> canvas = SceneObject::Create("canvas");
  canvas->Add<CanvasScaler>();
  canvas->Add<Canvas>();
  // The purse and the board are hung on this component's object, so it has to be on the canvas
  // before they are built.
  Ref<SampleScreen> screen = canvas->Add<SampleScreen>();
  screen->BuildPurse();
  screen->BuildBoard();
  return screen;
}

void SampleScreen::BuildFloor() {
  Ref<SceneObject> eye = SceneObject::Create("camera");
  eye->Add<Camera>()->SetFieldOfView(40);
  eye->transform().SetPose({0, 11, -13}, Quaternion::FromEuler(44, 0, 0));
  constexpr Color32 stone{0x8A, 0x7E, 0x70}, oak{0x9A, 0x6B, 0x42}, walnut{0x6E, 0x4A, 0x33};
  AddBox("floor", stone, {0, -0.2f, 2}, {12, 0.2f, 20});
  AddBox("counter", oak, {-1.2f, 0, 2.4f}, {3.4f, 1, 0.9f});
  AddBox("shelf", walnut, {-3.2f, 0, 5.5f}, {1, 2.2f, 3});
  AddBox("chest", {0x3B, 0x6E, 0x8A}, {2.4f, 0, 2}, {1.2f, 0.8f, 0.8f}, 25);
  AddBox("barrel", {0xA8, 0x4B, 0x3A}, {3.4f, 0, 4.4f}, {0.9f, 1.1f, 0.9f}, 10);
  AddBox("table", oak, {0.8f, 0, 5.4f}, {2, 0.7f, 1.4f}, -12);
}

// A row that fits what it holds: a coin and an amount, whatever it grows to.
void SampleScreen::BuildPurse() {
  Ref<SceneObject> purse = &AddTile(&object(), "field", {40, 40, 100, 72})->object();
  purse->Add<SizeFitter>()->SetFits(true, false);
  Ref<HorizontalGroup> row = purse->Add<HorizontalGroup>();
  row->SetPadding({20, 0, 24, 0});
  row->SetSpacing(12);
  row->SetAlignment(Alignment::left);
  AddTile(purse, "purse/gold", {0, 0, 44, 44});
  gold = AddText<RichText>(purse, "", 36, {0, 0, 10, 44}, Alignment::left);
  // Paying nothing leaves _gold as it is and only writes the first amount into the label.
  Pay(0);
}

void SampleScreen::BuildBoard() {
  Ref<SceneObject> board = &AddTile(&object(), "panel", {40, 700, 1000, 1180})->object();
  AddText<RichText>(board, "Market of <color=#FFBC09>Oakhollow</color>", 52, {40, 28, 920, 70},
                    Alignment::left)
      ->SetStyle(TextStyle::bold);
  AddText<RichText>(board,
                    "The smith pays <#A5FF7A>double</color> for <b>iron shields</b> today. Deliver "
                    "<sprite name=shield> before <color=#FF9763>sunset</color>.",
                    30, {40, 104, 920, 80}, Alignment::topLeft);

  AddTile(board, "field", {40, 204, 920, 48});
  progress = AddTile(board, "bar", {40, 204, 920, 48});
  progress->SetType(ImageType::filled);
  order = AddText<RichText>(board, "", 28, {40, 204, 920, 48}, Alignment::center);

  Ref<SceneObject> field = &AddTile(board, "field", {40, 276, 480, 84})->object();
  search = TheTemplates().Copy<InputField>("InputField", field);
  search->rectTransform().Fill();
  craft = AddButton(board, "Craft", {540, 276, 200, 84});
  sell = AddButton(board, "Sell", {760, 276, 200, 84});
  _clicks.push_back(craft->onClick.Add([this] { Craft(); }));
  _clicks.push_back(sell->onClick.Add([this] { Sell(); }));
  // Craft writes to the label and the bar, so both must be made by now. It also counts: _crafted
  // goes from 3 to 4, and the bar grows from 0 to 0.4.
  progress->SetFillAmount(0);
  Craft();
  BuildList(board);
}

void SampleScreen::BuildList(const Ref<SceneObject>& board) {
  Ref<SceneObject> frame = &AddTile(board, "field", {40, 384, 920, 756})->object();
  list = frame->Add<ScrollView>();
  Ref<RectTransform> view = SceneObject::Create("view", frame)->Add<RectTransform>();
  view->Fill(12);
  view->object().Add<Mask>();
  Ref<VerticalGroup> rows = Add<VerticalGroup>(&view->object(), "rows", {0, 0, 896, 0});
  rows->SetSpacing(10);
  // The height starts at 0 and follows the rows: 1000 of 104 with 999 gaps of 10 come to 113,990,
  // of which the mask shows the part inside the view.
  rows->object().Add<SizeFitter>()->SetFits(false, true);
  list->SetViewport(view);
  list->SetContent(&rows->rectTransform());

  static constexpr const char* goods[] = {"Iron sword",  "Oak shield",  "Healing potion", "Leather boots",
                                          "Silver ring", "Hunting bow", "Warm cloak"};
  for (int i = 0; i < Rows; ++i) {
    const char* name = goods[i % std::size(goods)];
    // The remainder is taken before the sum, so prices stay between 40 and 999: row 0 costs 40,
    // row 1 costs 77, and row 26 starts over at 42, because 962 % 960 is 2.
    int price = 40 + i * 37 % 960;
    Ref<SceneObject> row = &AddTile(&rows->object(), "panel_row", {0, 0, 896, 104})->object();
    AddTile(row, name, {14, 10, 84, 84});
    AddText<Text>(row, name, 32, {120, 14, 440, 44}, Alignment::left);
    AddText<RichText>(row, Format("<color=#CDBDAC>No. {0}</color>  <sprite name=gold> {1}", i + 1, price), 26,
                      {120, 54, 440, 38}, Alignment::left);
    buy.push_back(AddButton(row, "Buy", {716, 16, 160, 72}, 30));
    _clicks.push_back(buy.back()->onClick.Add([this, price] { Pay(price); }));
  }
}

// A negative price gives gold to the player: -120 turns 12,500 into 12,620.
void SampleScreen::Pay(int price) {
  _gold -= price;
  gold->SetText(Format("{0:N0}", _gold));
}

void SampleScreen::Craft() {
  // At 10 the count stays where it is, so the bar never gets more than full.
  _crafted = std::min(_crafted + 1, Order);
  order->SetText(Format("<b>{0}</b> of {1} shields", _crafted, Order));
  TweenFill(progress, float(_crafted) / Order, 0.3f);
}

// Takes two shields off and lets Craft add one back, which also redraws the label and the bar. A
// sale thus costs one shield: 3 becomes 1, then 2. With a single shield the count passes through
// -1 and ends at 0.
void SampleScreen::Sell() {
  if (_crafted == 0) return;
  _crafted -= 2;
  Pay(-120);
  Craft();
}

}  // namespace demo
