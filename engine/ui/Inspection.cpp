/*
 * Answers questions about the screen from a snapshot: the list of shown graphics, back to front,
 * taken after the layouts are settled. Touch checks search that list from the front for the first
 * graphic that takes a touch at a point. The printed trees follow the object hierarchy instead and
 * use the snapshot to judge controls, while the search for flaws goes through the snapshot graphic
 * by graphic. Rectangles are in pixels from the lower left corner, except in the printed lines,
 * which count from the top.
 */
#include "engine/ui/Inspection.h"

#include <algorithm>

#include "engine/device/Screen.h"
#include "engine/input/PointerHandlers.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/RectAround.h"
#include "engine/ui/ScreenPoint.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Selectable.h"
#include "engine/ui/drawing/CanvasWalk.h"
#include "engine/ui/looks/Icons.h"
#include "engine/ui/looks/StandIn.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

using Shown = std::vector<ShownGraphic>;  // back to front

// Layouts are settled first, because rectangles read before that could be out of date. The order
// of the canvases is kept, since HitAt relies on it to find the front graphic.
Shown LookAtScreen() {
  SettleLayouts();
  Shown all;
  for (const ShownCanvas& canvas : WalkCanvases())
    all.insert(all.end(), canvas.graphics.begin(), canvas.graphics.end());
  return all;
}

// Less than one pixel in either direction counts as empty, so slivers are neither tried for
// touches nor reported as flaws.
bool IsEmpty(const Rect& rect) { return rect.width < 1 || rect.height < 1; }

// All four corners are transformed, because a rotated object needs a larger rectangle: a 100x100
// square turned by 45 degrees gives about 141x141.
Rect ToPixels(const Rect& own, const SceneObject& object) {
  const Matrix& toWorld = object.transform().toWorld();
  return RectAround(std::array{own.min(), own.At({0, 1}), own.At({1, 0}), own.max()},
                    [&](Vector2 corner) { return toWorld.Point(corner); });
}

// ---- touches

bool TakesTouches(const ShownGraphic& shown) {
  return shown.blocksRaycasts && shown.graphic->raycastTarget();
}

// Goes from front to back. Graphics that take no touches, are clipped at the point or reject it
// let the touch through to those behind. Null if nothing takes it.
SceneObject* HitAt(const Shown& screen, Vector2 point) {
  for (auto shown = screen.rbegin(); shown != screen.rend(); ++shown) {
    Graphic& graphic = *shown->graphic;
    if (TakesTouches(*shown) && shown->clip.Contains(point) && IsInside(graphic.rectTransform(), point) &&
        graphic.IsRaycastLocationValid(point, {}))
      return &graphic.object();
  }
  return nullptr;
}

bool IsControl(const SceneObject& object) {
  return object.Get<Selectable>() || object.Get<IPointerClickHandler>();
}

// Whether `object` gets a touch that hits `hit`. A control inside another control keeps its own touches.
bool Reaches(SceneObject& hit, const SceneObject& object) {
  if (!hit.IsBelow(object)) return false;
  if (!IsControl(object)) return true;
  // Starts at the hit and stops before `object`, whose own Selectable must not count. If a
  // clickable row contains a button, a touch on the button's label meets the button first and
  // doesn't reach the row.
  for (SceneObject* between = &hit; between != &object; between = between->above())
    if (between->Get<Selectable>()) return false;
  return true;
}

// One free point on any touchable graphic of the object is enough. Failing that, a covered point
// outweighs an empty area, whichever comes first. The state stays `untouchable` if no graphic
// gives another reason.
Reach ReachOn(const Shown& screen, SceneObject& object) {
  Reach reach;
  for (const ShownGraphic& shown : screen) {
    SceneObject& face = shown.graphic->object();
    if (!TakesTouches(shown) || !face.IsBelow(object)) continue;
    Rect area = PixelRectOf(face).Overlap(shown.clip);
    if (IsEmpty(area)) {
      if (reach.state == Reach::untouchable)
        reach.state = face.GetInParents<ScrollView>() ? Reach::scrolledAway : Reach::offScreen;
      continue;
    }
    // Tries several points, the centre first, because a cover may hide only a part. In an area at
    // 100,40 of 200x60, the first three are 200,70, then 140,70 and 260,70. The heights 0.03 and
    // 0.97 find narrow strips left free at the edges.
    for (float y : {0.5f, 0.2f, 0.8f, 0.03f, 0.97f})
      for (float x : {0.5f, 0.2f, 0.8f}) {
        Vector2 point = area.At({x, y});
        SceneObject* hit = HitAt(screen, point);
        if (hit && Reaches(*hit, object)) return {Reach::free, point};
        if (hit && !reach.cover) reach = {Reach::covered, point, hit};
      }
  }
  return reach;
}

// ---- for PrintTree

void Print(const Shown& screen, SceneObject& object, size_t depth, std::string& out) {
  if (!object.isActive()) return;
  out += std::string(2 * depth, ' ') + object.name();
  if (object.transform().rect()) {
    Rect place = PixelRectOf(object);
    // Flips the vertical axis: on a screen 720 high, a rectangle from 58 to 116 is printed with
    // 720 - 116 = 604.
    out += Format(" [{0:F0},{1:F0} {2:F0}x{3:F0}]", place.x, TheScreen().size().y - place.yMax(), place.width,
                  place.height);
  }
  if (object.Get<Text>()) out += Format(" \"{0}\"", ReplaceAll(VisibleTextOf(object), "\n", "\\n"));
  if (Ref<Image> image = object.Get<Image>(); image && image->isEnabled() && image->mainSprite())
    out += Format(" <{0}>", image->mainSprite()->name());
  Ref<CanvasGroup> group = object.Get<CanvasGroup>();
  bool unseen = group && group->isEnabled() && group->alpha() <= 0;
  if (unseen) out += " unseen";
  if (object.transform().rect() && IsControl(object)) {
    Ref<Selectable> control = object.Get<Selectable>();
    out += control && !control->isUsable() ? " switched off" : " " + ReachOn(screen, object).ToText();
  }
  out += '\n';
  // A transparent group that blocks raycasts can still catch touches, so its children are printed.
  if (unseen && !group->blocksRaycasts()) return;
  for (SceneObject* child : object.childList()) Print(screen, *child, depth + 1, out);
}

// ---- visible faults

// Whether the text shows an untranslated key, like "[shop_title]". "[12]" and a guild's "[ABC]" aren't keys.
bool HasKeyInBrackets(std::string_view text) {
  for (size_t open = text.find('['); open != text.npos; open = text.find('[', open + 1)) {
    size_t close = text.find(']', open);
    // If this bracket is never closed, no later one is either.
    if (close == text.npos) return false;
    std::string_view key = text.substr(open + 1, close - open - 1);
    bool hasSmallLetter =
        std::ranges::any_of(key, [](char letter) { return letter >= 'a' && letter <= 'z'; });
    // Brackets around the whole text are enough for a key: "[sell]" has 4 + 2 = 6 characters.
    // Inside a longer text, the key also needs one of "_./", so "Press [ok]" passes.
    bool isAll = key.size() + 2 == text.size();
    if (hasSmallLetter && key.find(' ') == key.npos && (isAll || key.find_first_of("_./") != key.npos))
      return true;
  }
  return false;
}

// Whether a mask or the screen's edge hides a part of the text. Labels in lists don't count, because players
// can scroll them, nor those in bubbles, which may follow an object beyond the screen's edge.
bool IsClipped(const Text& label, const Rect& clip) {
  if (label.object().GetInParents<ScrollView>()) return false;
  for (Ref<SceneObject> above = &label.object(); above; above = above->parent())
    if (above->tag() == "BubbleContainer") return false;
  // Text that is hidden entirely doesn't count. Otherwise 2 pixels of the width and a quarter of
  // the height may be missing: letters of 100x20 pass with 98x15, but not with 97x20 or 100x14.
  Rect letters = ToPixels(label.writtenArea(), label.object()), shown = letters.Overlap(clip);
  return !IsEmpty(shown) && (shown.width < letters.width - 2 || shown.height < letters.height * 0.75f);
}

// Reports at most one of the three text flaws, since a raw key may also be too long for its label.
// Missing icons are reported in addition.
void InspectText(const Text& label, const Rect& clip, std::vector<std::string>& flaws) {
  std::string text = label.visibleText();
  if (HasKeyInBrackets(text))
    flaws.push_back(Format("a key without a text: \"{0}\"", text));
  else if (!text.empty() && !label.fits())
    flaws.push_back(Format("no room for the text \"{0}\"", text));
  else if (IsClipped(label, clip))
    flaws.push_back(Format("the text \"{0}\" is cut off", text));
  for (const std::string& picture : label.pictures())
    if (!TheIcons().Find(picture)) flaws.push_back(Format("no icon for <sprite name={0}>", picture));
}

}  // namespace

Rect PixelRectOf(const SceneObject& object) {
  RectTransform* rect = object.transform().rect();
  return rect ? ToPixels(rect->rect(), object) : Rect();
}

std::string VisibleTextOf(const SceneObject& object) {
  Ref<Text> label = object.Get<Text>();
  return label && label->isEnabled() ? label->visibleText() : "";
}

// The words are indexed by State, so both must keep the same order.
std::string Reach::ToText() const {
  static constexpr const char* words[] = {"can be tapped", "covered by ", "scrolled out of sight",
                                          "off the screen", "takes no touches"};
  return words[state] + (state == covered && cover ? cover->path() : "");
}

Reach ReachOf(SceneObject& object) { return ReachOn(LookAtScreen(), object); }

std::string PrintTree(SceneObject& top) {
  std::string tree;
  Print(LookAtScreen(), top, 0, tree);
  return tree;
}

// Trees start at root canvases only, because nested canvases are printed below them. LookAtScreen
// comes first, as it settles the layouts.
std::string PrintScreen() {
  Shown screen = LookAtScreen();
  std::string tree;
  for (const ShownCanvas& shown : WalkCanvases())
    if (shown.canvas->isRootCanvas()) Print(screen, shown.canvas->object(), 0, tree);
  return tree;
}

std::vector<std::string> FlawsOnScreen() {
  std::vector<std::string> all;
  for (const ShownGraphic& shown : LookAtScreen()) {
    Graphic& graphic = *shown.graphic;
    SceneObject& object = graphic.object();
    // The two opacities multiply: 0.2 * 0.2 = 0.04 is too faint to count.
    if (shown.alpha * graphic.alpha() < 0.05f) continue;
    auto* label = dynamic_cast<Text*>(&graphic);
    // A label's letters may fill only a part of its rectangle, so the written area decides whether
    // it is in view.
    Rect place = label ? ToPixels(label->writtenArea(), object) : PixelRectOf(object);
    if (IsEmpty(place.Overlap(shown.clip))) continue;

    std::vector<std::string> flaws;
    if (label) InspectText(*label, shown.clip, flaws);
    if (Ref<Sprite> sprite = graphic.mainSprite(); sprite && !sprite->texture && !HasStandIn(sprite->name()))
      flaws.push_back(Format("no icon for the sprite \"{0}\"", sprite->name()));
    if (object.name().starts_with('(')) flaws.push_back("a default tree: its template has no file");
    for (const std::string& flaw : flaws) all.push_back(object.path() + ": " + flaw);
  }
  return all;
}

}  // namespace engine
