/*
 * Places GUI rectangles, measures them against the canvas and the screen, tests what the fingers
 * touch, and converts colours, numbers and texts. Several functions build on each other: the
 * screen's ratio, divided by the ratio of the root canvas's reference size, decides whether a
 * window is shrunk or aligned. Fingers() supplies the positions for the pointer's place in the
 * scene and for the raycasts. HighlightText relies on SmallLetters() keeping the length of a text.
 * Apart from one locale, nothing is kept between calls.
 */
#include "gui/controls/GUIUtils.h"

#include <algorithm>
#include <cmath>
#include <locale>

#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/input/Raycasters.h"
#include "engine/render/Camera.h"
#include "engine/render/Shown.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

// The positions of all fingers. A pressed mouse button counts as a finger, also in the frame of its release.
std::vector<Vector2> Fingers() {
  std::vector<Vector2> fingers;
  // The mouse goes in first, so that a touch, if there is one, ends up at the back, where
  // GetCurrentPointerWorldPosition reads.
  if (TheInput().isMouseHeld() || TheInput().mouseWentUp()) fingers.push_back(TheInput().mousePosition());
  for (const Touch& touch : TheInput().touches()) fingers.push_back(touch.position);
  return fingers;
}

// Converts the letters of all alphabets to lower case.
std::u16string SmallLetters(std::u16string text) {
  static const std::locale unicode("C.UTF-8");
  // Each UTF-16 unit is replaced by exactly one unit, so a position found in the result is also
  // valid in the original text.
  for (char16_t& letter : text) letter = char16_t(std::tolower(wchar_t(letter), unicode));
  return text;
}

}  // namespace

// ---- placing rectangles

void GUIUtils::SetLeft(RectTransform& rt, float left) { rt.SetOffsetMin({left, rt.offsetMin().y}); }
// offsetMax counts to the right and upwards from the anchor, so a distance inwards is negated:
// `right` = 10 gives x = -10. SetTop does the same with y.
void GUIUtils::SetRight(RectTransform& rt, float right) { rt.SetOffsetMax({-right, rt.offsetMax().y}); }
void GUIUtils::SetTop(RectTransform& rt, float top) { rt.SetOffsetMax({rt.offsetMax().x, -top}); }
void GUIUtils::SetBottom(RectTransform& rt, float bottom) { rt.SetOffsetMin({rt.offsetMin().x, bottom}); }

// The pivot, the scale and the parent stay as they are, so the two rectangles can still differ if
// these do.
void GUIUtils::CopyPositionFrom(RectTransform& rt, const RectTransform& target) {
  rt.SetAnchors(target.anchorMin(), target.anchorMax());
  rt.SetAnchoredPosition(target.anchoredPosition());
  rt.SetSizeDelta(target.sizeDelta());
}

void GUIUtils::PositionCenter(RectTransform& target) {
  target.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
  target.SetAnchoredPosition({});
}

// The pivot is the corner opposite to the anchor. For `part` (-1, 1) the anchor is (0, 1) and the
// pivot (1, 0), so the target's lower right corner touches the parent's upper left one. Zero
// counts as right or top.
void GUIUtils::PositionCorner(RectTransform& target, Vector2 part) {
  Vector2 anchor{part.x < 0 ? 0.0f : 1.0f, part.y < 0 ? 0.0f : 1.0f};
  target.SetPivot(Vector2{1, 1} - anchor);
  target.SetAnchors(anchor, anchor);
  target.SetAnchoredPosition({});
}

void GUIUtils::FillParent(RectTransform& target, bool byScale, Vector2 offset, Slouch at) {
  if (byScale) {
    // This way needs a parent with a RectTransform, and ignores `offset` and `at`.
    float width = target.object().parent()->Get<RectTransform>()->width();
    // A parent 800 wide and a target 400 wide give a scale of 2. A target without width keeps
    // scale 1 instead of dividing by zero.
    float scale = target.width() != 0 ? width / target.width() : 1;
    target.transform().SetLocalScale({scale, scale, 1});
    return PositionCenter(target);
  }
  target.transform().SetLocalScale(Vector3::One());
  target.transform().SetLocalPosition({});
  target.SetAnchors({0, 0}, {1, 1});
  // The first argument moves the lower left corner, the second the upper right one. An offset of
  // (10, 10) with Center gives (10, 10) and (-10, -10), a margin of 10 on every side.
  target.SetOffsets(at == Slouch::Beginning ? Vector2() : offset, at == Slouch::Beginning ? offset
                                                                  : at == Slouch::Center  ? -offset
                                                                                          : Vector2());
}

void GUIUtils::MakeTransformFitScreenHeight(RectTransform& target, VerticalAlignment alignment) {
  float ratio = screenAdjustRatio();
  // A ratio of 1.25 gives a scale of 0.8. Pivot and anchors are left alone in this case.
  if (ratio > 1) return target.transform().SetLocalScale(Vector3::One() / ratio);
  // Ratios from 0.999 to 1 count as equal to the design, so rounding errors don't move the target.
  if (1 - ratio <= 0.001f) return;
  float y = alignment == VerticalAlignment::Center ? 0.5f : alignment == VerticalAlignment::Top ? 1 : 0;
  target.SetPivot({target.pivot().x, y});
  target.SetAnchors({target.anchorMin().x, y}, {target.anchorMax().x, y});
  target.SetAnchoredPosition({target.anchoredPosition().x, y});
}

// ---- the screen

Vector2 GUIUtils::GetScreenPosition(const RectTransform& rt, Ref<Canvas> rootCanvas) {
  // Without a canvas argument, `rt` must lie within a canvas, as the result is used unchecked.
  if (!rootCanvas) rootCanvas = rt.object().GetInParents<Canvas>();
  return Vector2(rt.transform().position() - rootCanvas->transform().position());
}

GUIUtils::ScreenPart GUIUtils::GetScreenPart(const RectTransform& rt, Ref<Canvas> rootCanvas) {
  Vector2 position = GetScreenPosition(rt, std::move(rootCanvas));
  // The sum matches the values of ScreenPart: (50, -20) gives 1 + 2 = RightDown. The exact middle
  // counts as LeftDown.
  return ScreenPart((position.x > 0 ? 1 : 0) + (position.y <= 0 ? 2 : 0));
}

GUIUtils::ScreenPart GUIUtils::GetScreenPart(const RectTransform& rt, Vector2& minOverlap,
                                             Vector2& maxOverlap) {
  Ref<Canvas> canvas = FindRoot<Canvas>(&rt.object());
  std::array<Vector3, 4> own = rt.worldCorners(), outer = canvas->rectTransform().worldCorners();
  // A negative x here means that `rt` sticks out on the left. In `maxOverlap`, a positive x means
  // that it sticks out on the right.
  minOverlap = Vector2(own[0] - outer[0]);
  maxOverlap = Vector2(own[3] - outer[3]);
  return GetScreenPart(rt, canvas);
}

Vector2 GUIUtils::GetScreenDiff(const RectTransform& rt, Ref<Canvas> rootCanvas) {
  if (!rootCanvas) rootCanvas = FindRoot<Canvas>(&rt.object());
  Vector2 scale(rootCanvas->transform().localScale()), position(rt.transform().position());
  Vector2 left = rootCanvas->rectTransform().size() * scale -
                 Vector2{std::abs(position.x), std::abs(position.y)} - rt.size();
  return {left.x / scale.x, left.y / scale.y};
}

float GUIUtils::screenRatio() { return TheScreen().size().x / TheScreen().size().y; }

float GUIUtils::screenAdjustRatio() {
  float current = 0, reference = 0;
  return GetScreenAdjustRatio(current, reference);
}

float GUIUtils::GetScreenAdjustRatio(float& currentRatio, float& refRatio) {
  Ref<SceneObject> canvas = GUICanvasGlobalContainer::root();
  // Without a root canvas the screen is its own reference, so the result is 1 and
  // MakeTransformFitScreenHeight changes nothing. With a reference of 1920 x 1080, a screen of
  // 2400 x 1080 gives 1.25.
  Vector2 reference = canvas ? canvas->Get<CanvasScaler>()->referenceSize() : TheScreen().size();
  currentRatio = screenRatio();
  refRatio = reference.x / reference.y;
  return currentRatio / refRatio;
}

// ---- touches

Vector3 GUIUtils::GetCurrentPointerWorldPosition(float forwardOffest) {
  std::vector<Vector2> fingers = Fingers();
  // Without a finger, `forwardOffest` is ignored and the zero point is converted. Without a
  // camera, the screen point is returned unconverted.
  Vector3 point = fingers.empty() ? Vector3() : Vector3(fingers.back().x, fingers.back().y, forwardOffest);
  const Camera* camera = TheShown().worldCamera();
  return camera ? camera->ScreenToWorld(point) : point;
}

// Without fingers the result is false. Empty raycasters are skipped, and the predicate is first
// asked after all raycasts are done, until it accepts a hit.
bool GUIUtils::IsPointerOver(std::span<const Ref<Raycaster>> raycasters,
                             const std::function<bool(SceneObject&)>& predicate) {
  std::vector<RaycastHit> hits;
  PointerEvent pointer;
  for (Vector2 finger : Fingers()) {
    pointer.position = finger;
    for (const Ref<Raycaster>& raycaster : raycasters)
      if (raycaster) raycaster->Raycast(pointer, hits);
  }
  return std::ranges::any_of(hits, [&](const RaycastHit& hit) { return hit && predicate(*hit.object); });
}

bool GUIUtils::IsPointerOver(std::span<const Ref<Raycaster>> raycasters, const SceneObject& target) {
  return IsPointerOver(raycasters, [&](SceneObject& hit) { return hit.IsBelow(target); });
}

// ---- objects

void GUIUtils::DestroyChildren(const Ref<SceneObject>& parent, bool immediate,
                               const std::function<bool(SceneObject&)>& predicate) {
  // This is a copy, so the parent's own list may change while children are destroyed. The last
  // child goes first.
  std::vector<Ref<SceneObject>> children = parent->children();
  std::ranges::reverse(children);
  for (const Ref<SceneObject>& child : children)
    if (child && (!predicate || predicate(*child))) {
      if (immediate)
        child->DestroyNow();
      else
        child->Destroy();
    }
}

// The result is empty if no object on the way up has the tag, or if the search starts with an
// empty Ref.
Ref<SceneObject> GUIUtils::FindUpWithTag(Ref<SceneObject> childObject, std::string_view tag) {
  while (childObject && childObject->tag() != tag) childObject = childObject->parent();
  return childObject;
}

void CanvasGroupExtension::Show(const Ref<CanvasGroup>& canvasGroup, bool show) {
  canvasGroup->SetAlpha(show ? 1 : 0);
  canvasGroup->SetInteractable(show);
  canvasGroup->SetBlocksRaycasts(show);
  // The group's object may have been inactive, and then its alpha alone wouldn't make it visible.
  if (show) canvasGroup->object().SetActive(true);
}

// ---- colours and texts

Color GUIUtils::HexToColor(std::string_view hex) {
  std::string digits = ReplaceAll(ReplaceAll(hex, "0x", ""), "#", "");
  std::optional<Color> color;
  // Eight digits include the alpha. Any other length above six is cut to the first six, and
  // shorter texts are not parsed at all.
  if (digits.size() >= 6) color = Color::Parse("#" + digits.substr(0, digits.size() == 8 ? 8 : 6));
  if (!color) CustomLog::LogWarning(Format("'{0}' is no colour", hex));
  return color.value_or(Color::White());
}

std::string GUIUtils::ColorToHex(const Color& color) {
  // Clamping keeps each channel at two digits, on which ColorToHexWithoutAlpha relies. Fractions
  // are cut off: 0.5 gives 127, or "7F".
  auto byte = [](float channel) { return int(Clamp01(channel) * 255); };
  return Format("{0:X2}{1:X2}{2:X2}{3:X2}", byte(color.r), byte(color.g), byte(color.b), byte(color.a));
}

std::string GUIUtils::ColorToHexWithoutAlpha(const Color& color) { return ColorToHex(color).substr(0, 6); }

std::string GUIUtils::FormatNumber(int32_t number, bool ignoreSixDigit) {
  std::string text = std::to_string(number);
  if (ignoreSixDigit && number > 99999) return text;
  // The minus sign is part of the length but no digit, so -123456 becomes "-123 456" without a
  // blank after the sign. The right blank goes in first, and so the place of the left one, counted
  // from the old length, stays correct: "1234567", "1234 567", "1 234 567".
  size_t length = text.size(), digits = length - (number < 0);
  for (size_t group : {3u, 6u})
    if (digits > group) text.insert(length - group, " ");
  return text;
}

std::string GUIUtils::HighlightText(std::string_view startText, std::string_view highlight,
                                    std::string_view startTextColor, std::string_view highlightColor) {
  std::u16string text = ToUtf16(startText), wanted = SmallLetters(ToUtf16(highlight));
  // For "Iron Sword" and "SWO", `begin` is 5, and the parts are "Iron ", "Swo" and "rd", in their
  // original case. An empty `highlight` is found at 0 and colours nothing.
  size_t begin = SmallLetters(text).find(wanted);
  if (begin == std::u16string::npos) return "";
  // Tags are escaped only after cutting, since escaping first could shift the positions.
  auto part = [&](size_t from, size_t count) { return EscapeTags(FromUtf16(text.substr(from, count))); };
  return Format("<color={0}>{1}<color={2}>{3}</color>{4}</color>", startTextColor, part(0, begin),
                highlightColor, part(begin, wanted.size()), part(begin + wanted.size(), text.size()));
}

float GUIUtils::CalculateRichTextLineWidth(const Ref<Text>& target, float inaccuracy) {
  if (!target) {
    CustomLog::LogError("Try to calculate width on destroyed target");
    return 0;
  }
  std::vector<TextLine> lines = target->lines();
  // The maximum below needs at least one line, so a text without lines is also handled here.
  if (lines.size() <= 1) return target->preferredWidth();
  // Lines of 80, 120 and 100 with an `inaccuracy` of 2 give 122.
  return std::ranges::max(lines, {}, &TextLine::width).width + inaccuracy;
}

}  // namespace gui
