/*
 * Guesses a plausible layout for UI objects from their components and names. ArrangeDefaultTree
 * picks one function per object, which sets its size and look. When the parent's turn comes,
 * ArrangeGroup reads those sizes, lets Flow lay the children out in rows and gives the group the
 * size that results. Sizes thus travel upwards, which is why children have to be arranged first.
 * The position that an object gets on its own is provisional, because Flow::Apply replaces it.
 */
#include "engine/ui/templates/DefaultTree.h"

#include <algorithm>
#include <string>
#include <vector>

#include "engine/ui/Canvas.h"
#include "engine/ui/Palette.h"
#include "engine/ui/controls/Controls.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/looks/Tiles.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

constexpr float Gap = 20, Border = 20;
// The width of a row in a window, and in a group inside it.
constexpr float Width = 960, CardWidth = 440;
constexpr float FieldWidth = 260;              // of a button, or of a text that shows a value
constexpr Vector2 Room{1080 - 40, 1920 - 40};  // the maximum size of a window

// ---- guesses from an object's name

bool Says(const SceneObject& object, std::initializer_list<std::string_view> words) {
  // The name becomes lower case, so the words must be lower case too. They match anywhere in it:
  // "ShopWindow" is a window, and "feedback" contains "back".
  std::string name = ToLower(object.name());
  return std::ranges::any_of(words, [&](std::string_view word) { return name.find(word) != name.npos; });
}

bool IsWindow(const SceneObject& object) { return Says(object, {"window", "dialog", "popup", "screen"}); }

// The width of a row in the group that contains this object.
float RowWidth(const SceneObject& object) {
  Ref<SceneObject> group = object.parent();
  return group && !IsWindow(*group) ? CardWidth : Width;
}

// ---- helpers

Vector2 SizeOf(const SceneObject& object) { return object.transform().rect()->size(); }

// The size is exact only while the anchors coincide, because a size delta is relative to the area
// between the anchors.
void Place(SceneObject& object, Vector2 center, Vector2 size) {
  RectTransform& rect = *object.transform().rect();
  rect.SetAnchoredPosition(center);
  rect.SetSizeDelta(size);
}

template <class T>
Ref<T> Add(SceneObject& parent, std::string name) {
  return SceneObject::Create(std::move(name), &parent)->Add<T>();
}

// An object that already has a graphic keeps it, and the default sprite isn't used.
void Dress(SceneObject& object, const char* sprite, bool catchesTouches = true) {
  if (object.Get<Graphic>()) return;
  Ref<Image> image = object.Add<Image>();
  image->SetSprite(Sprite::Named(sprite));
  image->SetRaycastTarget(catchesTouches);
}

// Adds a label that shows `part`, a field's name, in separate words. `name` must be in parentheses, so that
// the label isn't mistaken for a part.
Ref<Text> AddLabel(SceneObject& object, const char* name, std::string_view part, float fontSize) {
  Ref<Text> label = Add<Text>(object, name);
  label->SetText(WordsOf(part));
  label->SetFontSize(fontSize);
  label->SetColor(palette::Chalk);
  label->SetWrapping(false);
  label->SetRaycastTarget(false);
  label->rectTransform().Fill();
  return label;
}

// ---- texts, images and controls

void ArrangeText(Text& text) {
  SceneObject& object = text.object();
  text.SetColor(palette::Chalk);
  if (Says(object, {"title", "header", "caption"})) {
    text.SetFontSize(44);
    text.SetStyle(TextStyle::bold);
    return Place(object, {}, {RowWidth(object), 64});
  }
  text.SetFontSize(30);
  if (Says(object, {"desc", "message", "info", "body", "hint"})) {
    text.SetAlignment(Alignment::topLeft);
    return Place(object, {}, {RowWidth(object), 120});
  }
  // Any other text probably shows a value, such as a price. A small label above it shows the object's name.
  Place(object, {}, {FieldWidth, 76});
  text.SetAlignment(Alignment::bottomLeft);
  text.SetOverflow(TextOverflow::ellipsis);
  Ref<Text> name = AddLabel(object, "(name)", object.name(), 20);
  name->SetColor(palette::FadedChalk);
  name->SetAlignment(Alignment::topLeft);
}

// Ground words win over bar words: "progressBack" gets the sprite "field", not "bar". An image
// that has a sprite keeps it, and one that is neither ground nor bar asks for a sprite with the
// object's own name. A ground loses its size of 110 by 110 if ArrangeGroup stretches it later.
void ArrangeImage(Image& image) {
  SceneObject& object = image.object();
  bool isGround = Says(object, {"back", "bg", "frame"});
  bool isBar = !isGround && Says(object, {"bar", "progress", "fill"});
  if (!image.sprite()) image.SetSprite(Sprite::Named(isBar ? "bar" : isGround ? "field" : object.name()));
  if (isBar) {
    image.SetType(ImageType::filled);
    return Place(object, {}, {RowWidth(object), 28});
  }
  Place(object, {}, {110, 110});
}

void ArrangeButton(Button& button) {
  SceneObject& object = button.object();
  Dress(object, "button");
  Place(object, {}, {FieldWidth, 92});
  // A button that is only called "button" shows its parent's name.
  Ref<SceneObject> named =
      ToLower(object.name()) == "button" && object.parent() ? object.parent() : Ref(&object);
  Ref<Text> label = AddLabel(object, "(label)", named->name(), 32);
  label->SetStyle(TextStyle::bold);
  label->SetMinFontSize(18);
  label->SetMaxFontSize(32);
  label->SetBestFit(true);
  label->rectTransform().Fill(14);
}

void ArrangeToggle(SceneObject& object) {
  Dress(object, "field");
  Place(object, {}, {CardWidth, 72});
  if (Ref<SceneObject> mark = object.Find("mark")) {
    mark->Get<Image>()->SetSprite(Sprite::Named("button"));
    // The mark hangs on the middle of the left edge. With its center at 36 and a width of 44 it
    // reaches from 14 to 58, clear of the name, which starts at 76.
    mark->transform().rect()->SetAnchors({0, 0.5f}, {0, 0.5f});
    Place(*mark, {36, 0}, {44, 44});
  }
  Ref<Text> name = AddLabel(object, "(name)", object.name(), 28);
  name->SetAlignment(Alignment::left);
  name->rectTransform().SetOffsetMin({76, 0});
}

void ArrangeSlider(SceneObject& object) {
  Dress(object, "field");
  Place(object, {}, {std::min(600.0f, RowWidth(object)), 40});
  if (Ref<SceneObject> fill = object.Find("fill")) {
    fill->Get<Image>()->SetSprite(Sprite::Named("bar"));
    fill->transform().rect()->Fill();
  }
  if (Ref<SceneObject> handle = object.Find("handle")) {
    handle->Get<Image>()->SetSprite(Sprite::Named("button"));
    Place(*handle, {}, {56, 64});
  }
}

void ArrangeInputField(SceneObject& object) {
  Dress(object, "field");
  Place(object, {}, {std::min(620.0f, RowWidth(object)), 84});
  for (const char* name : {"label", "placeholder"}) {
    Ref<SceneObject> part = object.Find(name);
    Ref<Text> text = part ? part->Get<Text>() : Ref<Text>();
    if (!text) continue;
    // Children are arranged first, so ArrangeText has already taken this part for a value and
    // given it a caption, which would show inside the field.
    if (Ref<SceneObject> caption = part->Find("(name)")) caption->DestroyNow();
    text->SetAlignment(Alignment::left);
    text->SetRaycastTarget(false);
    text->rectTransform().Fill(18);
    if (part->name() == "label") continue;
    text->SetColor(palette::FadedChalk);
    text->SetText(WordsOf(object.name()));
  }
}

void ArrangeScrollView(SceneObject& object) {
  Dress(object, "field");
  Place(object, {}, {Width, 640});
  Ref<SceneObject> view = object.Find("viewport"), content = object.Find("content");
  if (!view || !content) return;
  view->transform().rect()->Fill(10);
  view->Add<Mask>();
  // The mask clips only what is below the viewport in the tree, so the content has to move there.
  content->SetParent(view, Keep::local);
  bool sideways = object.Get<ScrollView>()->isHorizontal();
  RectTransform& rect = *content->transform().rect();
  // Content that scrolls vertically is stretched along the top edge, with anchors {0, 1} and {1,
  // 1}. Sideways it is stretched along the left edge, with {0, 0} and {0, 1}. The pivot in the top
  // left corner makes it grow downwards or to the right.
  rect.SetAnchors({0, sideways ? 0.0f : 1.0f}, {sideways ? 0.0f : 1.0f, 1});
  rect.SetPivot({0, 1});
  rect.SetAnchoredPosition({});
  rect.SetSizeDelta({0, 0});
}

// ---- groups

// Places objects side by side in centered rows, and begins a new row when one is full.
class Flow {
 public:
  explicit Flow(float width) : _width(width) {}
  // A thing wider than 60% of the row stands alone. In a window of 960, three buttons of 260 take
  // 3 * 260 + 2 * 20 = 820; a fourth would need 1100, so it begins a new row. In a group of 440,
  // even two don't fit, as they need 540.
  void Add(SceneObject& thing) {
    Vector2 size = SizeOf(thing);
    bool ownRow = size.x > _width * 0.6f;
    if (!_row.empty() && (ownRow || _rowIsFull || _rowSize.x + Gap + size.x > _width)) EndRow();
    _rowSize = {_rowSize.x + (_row.empty() ? 0 : Gap) + size.x, std::max(_rowSize.y, size.y)};
    _rowIsFull = ownRow;
    _row.push_back(&thing);
  }
  // Rows are stacked downwards from y = 0, and Apply later lifts them by half the final height.
  // Two rows of 92 get the centers -46 and -158 and a height of 204, so they end up at 56 and -56.
  // Call this after the last Add, or Apply leaves out the open row.
  void EndRow() {
    if (_row.empty()) return;
    if (size.y > 0) size.y += Gap;
    float x = -_rowSize.x / 2;
    for (SceneObject* thing : std::exchange(_row, {})) {
      Vector2 own = SizeOf(*thing);
      _places.push_back({thing, {x + own.x / 2, -size.y - _rowSize.y / 2}});
      x += own.x + Gap;
    }
    size = {std::max(size.x, _rowSize.x), size.y + _rowSize.y};
    _rowSize = {};
  }
  // Places everything around the middle of the parent, scaled by `scale`.
  void Apply(float scale = 1) {
    for (auto& [thing, place] : _places) {
      thing->transform().rect()->SetAnchoredPosition(Vector2{place.x, place.y + size.y / 2} * scale);
      if (scale != 1) thing->transform().SetLocalScale(Vector3::One() * scale);
    }
  }
  Vector2 size;

 private:
  float _width;
  std::vector<SceneObject*> _row;
  std::vector<std::pair<SceneObject*, Vector2>> _places;
  Vector2 _rowSize;
  bool _rowIsFull = false;
};

// A group with a part "button" counts as a button too, so it joins the rows at the bottom.
bool IsButton(const SceneObject& object) {
  return object.Get<Button>() || std::ranges::any_of(object.childList(), [](const SceneObject* child) {
           return child->Get<Button>() && ToLower(child->name()) == "button";
         });
}

// Makes the window cover the screen, and adds a panel behind its contents.
void ArrangeBoard(SceneObject& window, Flow& flow, Vector2 board) {
  // The scale never enlarges: a board 2350 high gets 1880 / 2350 = 0.8. The contents keep their
  // sizes and are scaled as objects, while the panel gets a smaller size.
  float scale = std::min({1.0f, Room.x / board.x, Room.y / board.y});
  flow.Apply(scale);
  window.transform().rect()->Fill();
  Ref<Image> panel = Add<Image>(window, "(board)");
  panel->SetSprite(Sprite::Named("panel"));
  Place(panel->object(), {}, board * scale);
  panel->object().SetAsFirstSibling();
}

void ArrangeGroup(SceneObject& object) {
  std::vector<SceneObject*> things, buttons;
  SceneObject* face = nullptr;  // the part "button", which makes the whole group clickable
  // Backdrops and empty objects are stretched over the group and take no place in the rows. `face`
  // stays out of them as well, because it is stretched later.
  for (const Ref<SceneObject>& child : object.children()) {
    bool alone = child->childList().empty(), bare = !child->Get<UIElement>();
    if (alone && (bare || child->Get<Graphic>() == nullptr)) {
      // An empty object gets the size of its parent, because the game's code may put other objects into it.
      child->GetOrAdd<RectTransform>()->Fill();
    } else if (alone && Says(*child, {"back", "frame", "shadow", "glow", "fade"})) {
      child->transform().rect()->Fill();
      child->SetAsFirstSibling();
    } else if (child->Get<Button>() && ToLower(child->name()) == "button") {
      face = child.get();
    } else {
      (IsButton(*child) ? buttons : things).push_back(child.get());
    }
  }
  Flow flow(IsWindow(object) ? Width : CardWidth);
  for (SceneObject* thing : things) flow.Add(*thing);
  flow.EndRow();
  for (SceneObject* button : buttons) flow.Add(*button);
  flow.EndRow();

  object.GetOrAdd<RectTransform>();
  if (face) {
    // Beside other things the button's label would lie across them, so it is removed. A group with
    // nothing else in it keeps the label.
    if (!things.empty())
      if (Ref<SceneObject> label = face->Find("(label)")) label->DestroyNow();
    // The button's size must be read before Fill, which makes it depend on the group.
    Vector2 size = things.empty() ? SizeOf(*face) : flow.size + Vector2{Gap, Gap} * 2;
    face->transform().rect()->Fill();
    face->SetAsFirstSibling();
    flow.Apply();
    return Place(object, {}, size);
  }
  Vector2 board = flow.size + Vector2{Border, Border} * 2;
  if (IsWindow(object)) return ArrangeBoard(object, flow, board);
  flow.Apply();
  // Fewer than three things get no frame, and the group is as large as its rows. From three on, it
  // gets a field with a border of 20 around them.
  if (things.size() + buttons.size() < 3) return Place(object, {}, flow.size);
  Dress(object, "field", false);
  Place(object, {}, board);
}

// Objects that only group others cover the canvas.
void ArrangeCanvas(SceneObject& object) {
  for (const Ref<SceneObject>& child : object.children())
    if (RectTransform* rect = child->transform().rect(); rect && !child->Get<UIElement>()) rect->Fill();
}

}  // namespace

void ArrangeDefaultTree(SceneObject& object) {
  bool holdsRects =
      std::ranges::any_of(object.childList(), [](SceneObject* child) { return child->transform().rect(); });
  if (!holdsRects && !object.transform().rect()) return;
  if (object.Get<Canvas>()) return ArrangeCanvas(object);
  if (Ref<Button> button = object.Get<Button>()) return ArrangeButton(*button);
  // Controls are tested before groups, because their parts can be children with rectangles, which
  // ArrangeGroup would put in rows.
  if (object.Get<Toggle>()) return ArrangeToggle(object);
  if (object.Get<Slider>()) return ArrangeSlider(object);
  if (object.Get<InputField>()) return ArrangeInputField(object);
  if (object.Get<ScrollView>()) return ArrangeScrollView(object);
  if (holdsRects) return ArrangeGroup(object);
  if (Ref<Text> text = object.Get<Text>()) return ArrangeText(*text);
  if (Ref<Image> image = object.Get<Image>()) return ArrangeImage(*image);
  // This test comes last, since an image is a graphic too and would end here without its sprite.
  if (Ref<Graphic> area = object.Get<Graphic>()) {
    area->SetColor(palette::Inset);
    Place(object, {}, {110, 110});
  }
}

}  // namespace engine
