#include "engine/ui/templates/ShortForms.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "engine/ui/looks/Theme.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

using Placement = ShortForms::Placement;

// A value in a template file, and the object that it applies to.
struct Said {
  SceneObject& object;
  Placement& placement;
  JsonReader& in;

  RectTransform& rect() const { return *object.transform().rect(); }
  float Number() const { return float(in.ReadReal()); }
  // The object's own label, or else the first one below it, such as a button's label or a dialog's title.
  Text& label() const {
    Ref<Text> found = object.GetInChildren<Text>(Inactive::included);
    if (!found) in.Fail("there is no label here or below; use one of the kit, such as \"label\"");
    return *found;
  }
};

float& Along(Vector2& both, int axis) { return axis == 0 ? both.x : both.y; }

bool IsStretched(const RectTransform& rect, int axis) {
  Vector2 span = rect.anchorMax() - rect.anchorMin();
  return Along(span, axis) != 0;
}

// Anchors one axis to a point of the parent: 0 is the left or lower edge, 1 the opposite one.
void Anchor(RectTransform& rect, int axis, float part, float offset) {
  Vector2 min = rect.anchorMin(), max = rect.anchorMax(), pivot = rect.pivot();
  Vector2 position = rect.anchoredPosition(), size = rect.sizeDelta();
  if (IsStretched(rect, axis)) Along(size, axis) = 100;
  Along(min, axis) = Along(max, axis) = Along(pivot, axis) = part;
  Along(position, axis) = offset;
  rect.SetAnchors(min, max);
  rect.SetPivot(pivot);
  rect.SetAnchoredPosition(position);
  rect.SetSizeDelta(size);
}

void SetSize(const Said& said, int axis, float size) {
  if (IsStretched(said.rect(), axis)) Anchor(said.rect(), axis, 0.5f, 0);
  said.rect().SetSizeAlong(axis, size);
  said.placement.sized[axis] = true;
}

void Size(const Said& said) {
  auto size = ReadJson<Vector2>(said.in);
  SetSize(said, 0, size.x);
  SetSize(said, 1, size.y);
}

// Reads the object's place in its parent: "topLeft", or ["topLeft", x, y] to move it from there to the right
// and upwards. "top", "center" and "bottom" keep an object stretched over its parent's width.
void At(const Said& said) {
  JsonReader& in = said.in;
  bool isList = in.Peek() == JsonKind::array;
  if (isList) {
    in.BeginArray();
    in.NextItem();
  }
  int where = int(ReadJson<Alignment>(in));
  Vector2 anchor{float(where % 3) / 2, 1 - float(where / 3) / 2}, offset;
  for (int axis = 0; isList && in.NextItem(); ++axis) {
    if (axis == 2) in.Fail("a place is [\"topLeft\", x, y]");
    Along(offset, axis) = said.Number();
  }
  for (int axis : {0, 1})
    if (Along(anchor, axis) != 0.5f || !IsStretched(said.rect(), axis))
      Anchor(said.rect(), axis, Along(anchor, axis), Along(offset, axis));
  said.placement.placed = true;
}

// Reads distances from the edges: one for all, [sides, top and bottom], or [left, bottom, right, top].
Vector4 Edges(const Said& said) {
  JsonReader counted = said.in;
  if (Json::Read(counted).items().size() != 2) return ReadJson<Vector4>(said.in);
  auto pair = ReadJson<Vector2>(said.in);
  return {pair.x, pair.y, pair.x, pair.y};
}

void Fill(const Said& said) {
  Vector4 margin = Edges(said);
  said.rect().SetAnchors({0, 0}, {1, 1});
  said.rect().SetOffsets({margin.x, margin.y}, {-margin.z, -margin.w});
  said.placement.sized[0] = said.placement.sized[1] = false;
  said.placement.placed = true;
}

void Paint(const Said& said) {
  Color color = TheTheme().ReadColor(said.in);
  if (Ref<Text> label = said.object.Get<Text>()) return label->SetColor(color);
  Ref<Graphic> graphic = said.object.Get<Graphic>();
  (graphic ? *graphic : *said.object.Add<Image>()).SetColor(color);
}

// Sets the font size. With best fit, long texts shrink to about half of this size, but not below 18.
void FontSize(const Said& said) {
  float size = said.Number();
  Text& label = said.label();
  label.SetFontSize(size);
  label.SetMaxFontSize(size);
  label.SetMinFontSize(std::min(size, std::max(std::floor(size * 0.55f), 18.0f)));
}

void Gap(const Said& said) {
  Ref<LayoutGroup> group = said.object.Get<LayoutGroup>();
  if (!group) said.in.Fail("only a row, a column or a grid has gaps");
  group->SetSpacing(said.Number());
}

void Padding(const Said& said) {
  if (Ref<LayoutGroup> group = said.object.Get<LayoutGroup>()) return group->SetPadding(Edges(said));
  said.label().SetMargin(Edges(said));
}

void Align(const Said& said) {
  auto alignment = ReadJson<Alignment>(said.in);
  if (Ref<LayoutGroup> group = said.object.Get<LayoutGroup>()) return group->SetAlignment(alignment);
  said.label().SetAlignment(alignment);
}

struct Form {
  std::string_view key;
  void (*apply)(const Said&);
};
constexpr Form Forms[] = {
    {"size", Size},
    {"width", [](const Said& said) { SetSize(said, 0, said.Number()); }},
    {"height", [](const Said& said) { SetSize(said, 1, said.Number()); }},
    {"at", At},
    {"fill", Fill},
    {"sprite", [](const Said& said) { said.object.Get<Image>()->SetSprite(ReadJson<Ref<Sprite>>(said.in)); }},
    {"color", Paint},
    {"text", [](const Said& said) { said.label().SetText(std::string(said.in.ReadText())); }},
    {"font", FontSize},
    {"gap", Gap},
    {"padding", Padding},
    {"align", Align},
};

const Form* FormOf(std::string_view key) {
  const Form* form = std::ranges::find(Forms, key, &Form::key);
  return form == std::end(Forms) ? nullptr : form;
}

bool IsFlexible(const SceneObject& object, int axis) {
  Ref<LayoutElement> element = object.Get<LayoutElement>();
  return element && element->GetFlexibleSize(axis) > 0;
}

void HoldSize(SceneObject& object, int axis) {
  LayoutElement& element = *object.GetOrAdd<LayoutElement>();
  Vector2 size = element.rectTransform().sizeDelta();
  if (axis == 0) {
    element.SetMinWidth(size.x);
    element.SetPreferredWidth(size.x);
    element.SetFlexibleWidth(0);
  } else {
    element.SetMinHeight(size.y);
    element.SetPreferredHeight(size.y);
    element.SetFlexibleHeight(0);
  }
}

}  // namespace

bool ShortForms::Knows(std::string_view key) { return FormOf(key) != nullptr; }

std::string ShortForms::Names() {
  std::vector<std::string> names;
  for (const Form& form : Forms) names.emplace_back(form.key);
  return Join(names, ", ");
}

bool ShortForms::Prepare(SceneObject& object, std::string_view key) {
  if (!Knows(key)) return false;
  object.GetOrAdd<RectTransform>();
  // With `sliced`, a border isn't stretched, and the size of a PNG file doesn't change the layout.
  if (key == "sprite") object.GetOrAdd<Image>()->SetType(ImageType::sliced);
  return true;
}

bool ShortForms::Overrules(std::string_view key, std::string_view field) {
  auto isOf = [&](const std::string& side) {
    return field == "min" + side || field == "preferred" + side || field == "flexible" + side;
  };
  return ((key == "size" || key == "width") && isOf("Width")) ||
         ((key == "size" || key == "height") && isOf("Height"));
}

void ShortForms::Apply(SceneObject& object, std::string_view key, JsonReader& in) {
  FormOf(key)->apply({object, _placements[&object], in});
}

void ShortForms::FinishLayout(SceneObject& object) {
  for (SceneObject* child : object.childList()) FinishLayout(*child);
  Ref<SceneObject> parent = object.parent();
  bool inGroup = parent && parent->Get<LayoutGroup>();
  if (!object.transform().rect()) {
    // An object gets a rectangle if its children have one. It covers the parent, unless a layout places it.
    auto hasRect = [](const SceneObject* child) { return child->transform().rect() != nullptr; };
    if (std::ranges::none_of(object.childList(), hasRect)) return;
    RectTransform& rect = *object.Add<RectTransform>();
    if (!inGroup) rect.Fill();
    return;
  }

  const Placement& placement = _placements[&object];
  if (inGroup && placement.placed) object.GetOrAdd<LayoutElement>()->SetIgnoreLayout(true);
  if (Ref<Image> image = object.Get<Image>(); image && (placement.sized[0] || placement.sized[1]))
    image->KeepSize();
  if (!object.Get<Text>() && !object.Get<LayoutGroup>()) return;  // the rest is only for labels and groups

  Ref<LayoutElement> element = object.Get<LayoutElement>();
  bool isFree = !placement.byHand && (!inGroup || (element && element->ignoresLayout()));
  bool hugs[2] = {false, false};
  for (int axis : {0, 1}) {
    if (IsFlexible(object, axis)) continue;
    if (placement.sized[axis]) HoldSize(object, axis);
    hugs[axis] = isFree && !placement.sized[axis] && !IsStretched(*object.transform().rect(), axis);
  }
  if ((hugs[0] || hugs[1]) && !object.Get<SizeFitter>()) object.Add<SizeFitter>()->SetFits(hugs[0], hugs[1]);
}

void ShortForms::HandOverCaptions(SceneObject& top,
                                  const std::function<void(Text&, const std::string&)>& taker) {
  for (const Ref<Text>& label : top.GetAllInChildren<Text>(Inactive::included)) {
    if (!label->text().starts_with('@')) continue;
    std::string key = label->text().substr(1);
    bool isKey = !key.starts_with('@');
    label->SetText(isKey ? "[" + key + "]" : key);
    if (isKey && taker) taker(*label, key);
  }
}

}  // namespace engine
