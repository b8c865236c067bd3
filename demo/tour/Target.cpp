/*
 * Turns the target of a tour step into scene objects, and those into a pixel that a finger can
 * touch. A Path compares names and texts with the active scene tree, a Sight knows what is drawn
 * and where, and Target::Find keeps what satisfies both. AimIn then tries several points of an
 * object's area, and returns a point or the reason why there is none. A Sight describes the frame
 * in which it was made, so a new one is made for each search. Points inside count y from the lower
 * edge, tours count it from the upper edge.
 */
#include "demo/tour/Target.h"

#include <fnmatch.h>

#include <algorithm>
#include <cmath>
#include <unordered_map>

#include "demo/tour/Script.h"
#include "engine/device/Screen.h"
#include "engine/input/EventSystem.h"
#include "engine/input/InputModule.h"
#include "engine/input/Raycasters.h"
#include "engine/render/Camera.h"
#include "engine/scene/Physics.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Inspection.h"
#include "engine/ui/RectAround.h"
#include "engine/ui/ScreenPoint.h"
#include "engine/ui/controls/Selectable.h"
#include "engine/ui/drawing/CanvasWalk.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace demo {
namespace {

constexpr size_t MaxListed = 12;

// Parents come before their children, and siblings keep their order. Numbers such as card*#2 and
// the search for the topmost window depend on this order. Below an inactive object nothing is
// visited.
void AddActive(SceneObject& object, std::vector<SceneObject*>& all) {
  if (!object.isActive()) return;
  all.push_back(&object);
  for (SceneObject* child : object.childList()) AddActive(*child, all);
}

std::vector<SceneObject*> AllActive() {
  std::vector<SceneObject*> all;
  for (const auto& scene : TheScenes().all())
    for (SceneObject* root : scene->rootList()) AddActive(*root, all);
  return all;
}

// The text that the player reads, in one line and without tags.
std::string TextOn(const SceneObject& object) {
  return std::string(Trim(ReplaceAll(VisibleTextOf(object), "\n", " ")));
}

// The object's name may match a pattern with wildcards, such as card*. The class name of a
// component must be equal to the whole pattern.
bool IsCalled(const SceneObject& object, const std::string& pattern) {
  if (fnmatch(pattern.c_str(), object.name().c_str(), 0) == 0) return true;
  return std::ranges::any_of(object.componentList(), [&](Component* component) {
    return component->componentClass().name() == pattern;
  });
}

Rect WholeScreen() { return {0, 0, TheScreen().size().x, TheScreen().size().y}; }
// False for objects that are about to pop up: until then they are far smaller than a pixel.
bool HasSize(const Rect& area) { return std::min(area.width, area.height) > 0.4f; }

// Takes the first raycaster with a working camera that doesn't draw canvases. Returns null if
// there is none, and then 3D objects have no area.
Ref<Camera> WorldCamera() {
  for (Raycaster* raycaster : ResettableSingleton<WorkingRaycasters>().all)
    if (Ref<Camera> camera = raycaster->eventCamera();
        camera && camera->isWorking() && !camera->seesCanvases())
      return camera;
  return {};
}

// The area that a 3D object's colliders cover on the screen. Without colliders it is a single pixel.
Rect AreaInWorld(SceneObject& object) {
  Ref<Camera> camera = WorldCamera();
  if (!camera) return {};
  std::vector<Vector2> points;
  // Points behind the camera have no place on the screen and are left out.
  auto add = [&](const Vector3& place) {
    Vector3 point = camera->WorldToScreen(place);
    if (point.z > 0) points.emplace_back(point);
  };
  // Projects the eight corners of each box, also of boxes in children. The corners are computed in
  // the collider's own space, so that its rotation and scale count.
  std::vector<Ref<BoxCollider>> boxes = object.GetAllInChildren<BoxCollider>();
  for (const Ref<BoxCollider>& box : boxes)
    for (float x : {-0.5f, 0.5f})
      for (float y : {-0.5f, 0.5f})
        for (float z : {-0.5f, 0.5f})
          add(box->object().transform().PointToWorld(
              box->center + Vector3(x * box->size.x, y * box->size.y, z * box->size.z)));
  // If there are boxes but no corner is in front of the camera, the area is empty. It doesn't fall
  // back to the object's position.
  if (!boxes.empty()) return points.empty() ? Rect() : RectAround(points).Overlap(WholeScreen());
  add(object.transform().position());
  return points.empty() ? Rect() : Rect{points[0].x - 0.5f, points[0].y - 0.5f, 1, 1}.Overlap(WholeScreen());
}

// The visible area of each object in this frame. The area of an object on a canvas contains everything that
// is drawn in it.
class Sight {
 public:
  Sight() {
    for (const ShownCanvas& canvas : WalkCanvases()) {
      Ref<GraphicRaycaster> raycaster = canvas.canvas->object().GetInParents<GraphicRaycaster>();
      // Canvases with a camera of their own aren't listed as touchable. TopAt doesn't know them,
      // and the raycast in AimIn has to decide there.
      const bool isTouched = raycaster && raycaster->isWorking() && !canvas.canvas->worldCamera();
      for (const ShownGraphic& shown : canvas.graphics) {
        Rect area = PixelRectOf(shown.graphic->object()).Overlap(shown.clip).Overlap(WholeScreen());
        // Being drawn and being touchable are separate: a graphic that is fully transparent adds
        // no visible area, but can still catch the finger and cover something.
        if (shown.alpha > 0.01f && HasSize(area)) Add(shown.graphic->object(), area);
        if (isTouched && shown.blocksRaycasts && shown.graphic->raycastTarget())
          _touchable.emplace_back(area, shown.graphic);
      }
    }
  }
  // The object on the canvases that a finger would touch at this point. This is far faster than a raycast.
  SceneObject* TopAt(Vector2 point) const {
    // The last graphic in the list is drawn on top, so the search runs backwards. The cheap test
    // of the rectangle comes before the exact ones.
    for (auto top = _touchable.rbegin(); top != _touchable.rend(); ++top)
      if (auto& [area, graphic] = *top; area.Contains(point) &&
                                        IsInside(graphic->rectTransform(), point, {}) &&
                                        graphic->IsRaycastLocationValid(point, {}))
        return &graphic->object();
    // This doesn't mean that the point is free, just that no graphic in the list takes the touch.
    return nullptr;
  }
  // An object with a rect belongs to a canvas, and if it isn't among the areas, nothing of it is
  // drawn. Other objects are measured through the camera.
  Rect AreaOf(SceneObject& object) const {
    auto drawn = _areas.find(object.id());
    if (drawn != _areas.end()) return drawn->second;
    return object.transform().rect() ? Rect() : AreaInWorld(object);
  }
  bool Shows(SceneObject& object) const { return HasSize(AreaOf(object)); }

 private:
  // Extends the areas of the object and its parents. If a panel has one graphic from x 0 to 10 and
  // another from 30 to 40, its area goes from 0 to 40, gap included. That is why the middle of an
  // area may miss what is drawn, and AimIn tries more spots.
  void Add(SceneObject& drawn, const Rect& area) {
    for (SceneObject* object = &drawn; object; object = object->parent().get()) {
      auto [known, isNew] = _areas.try_emplace(object->id(), area);
      if (isNew) continue;
      Rect& all = known->second;
      if (all.x <= area.x && all.y <= area.y && all.xMax() >= area.xMax() && all.yMax() >= area.yMax())
        return;  // the areas of all parents contain `area`, too, so they needn't grow
      all = RectAround(std::array{all.min(), all.max(), area.min(), area.max()});
    }
  }
  std::unordered_map<uint64_t, Rect> _areas;
  std::vector<std::pair<Rect, Graphic*>> _touchable;  // from the lowest to the topmost
};

// ---- whether a finger can reach an object

// Whether a finger that touches `hit` also reaches `target`, for example because both are parts of a button.
bool Serves(const RaycastHit& hit, SceneObject& target) {
  if (hit.object->IsBelow(target)) return true;
  // A 3D target without a box collider offers nothing to hit. Any 3D object that is hit at its
  // pixel will do, but nothing on a canvas.
  if (!target.transform().rect())
    return !hit.object->transform().rect() && !target.GetInChildren<BoxCollider>();
  // A label and an icon in one button lead to the same click handler, so hitting one serves the
  // other. The null check keeps two objects without a handler from counting as partners.
  Ref<SceneObject> control = FindHandler<IPointerClickHandler>(hit.object);
  return target.IsBelow(*hit.object) || (control && control == FindHandler<IPointerClickHandler>(&target));
}

Aim AimIn(const Sight& sight, SceneObject& object) {
  auto fails = [&](const std::string& why) { return Aim{.obstacle = object.path() + " " + why}; };
  Ref<EventSystem> events = EventSystem::current();
  if (!events) return fails("can't be touched: no event system works");
  Rect area = sight.AreaOf(object);
  if (!HasSize(area)) return fails("is off the screen, or nothing of it is drawn");

  // Tries the middle first. If it is covered, tries other points, as a player would.
  constexpr Vector2 spots[] = {{0.5f, 0.5f}, {0.5f, 0.8f}, {0.5f, 0.2f},  {0.2f, 0.5f}, {0.8f, 0.5f},
                               {0.1f, 0.9f}, {0.9f, 0.9f}, {0.1f, 0.05f}, {0.9f, 0.05f}};
  // Keeps the first obstacle found, which is the one nearest to the middle in the order of the
  // spots, for the message at the end.
  std::string cover;
  for (Vector2 spot : spots) {
    Vector2 point = area.At(spot);
    point = {std::floor(point.x), std::floor(point.y)};  // whole pixels, so that PixelName is exact
    // TopAt can only rule a spot out. Before a spot is accepted, the event system's own raycast
    // has to confirm it.
    if (SceneObject* top = sight.TopAt(point); top && !Serves({.object = top}, object)) {
      if (cover.empty()) cover = top->path();
      continue;
    }
    std::vector<RaycastHit> hits = events->RaycastAll(point);
    if (hits.empty()) continue;
    if (Serves(hits.front(), object)) {
      // This ends the search instead of trying the next spot. The state passes with time, and
      // Tour::PointOn asks again in later frames.
      if (events->currentInputModule()->IsSecondTap(point)) return fails("takes no second tap yet");
      Ref<SceneObject> control = FindHandler<IPointerClickHandler>(hits.front().object);
      Ref<Selectable> button = control ? control->Get<Selectable>() : nullptr;
      // A handler without a Selectable can't be switched off, so it counts as usable.
      if (!button || button->isUsable()) return {.point = point};
      // If the object lies in the switched-off control, other spots wouldn't help. Otherwise the
      // control merely lies in the way, and the search goes on.
      if (object.IsBelow(*control)) return fails("is switched off");
    }
    if (cover.empty()) cover = hits.front().object->path();
  }
  // Without a cover, the raycasts at the spots hit nothing.
  return fails(cover.empty() ? "takes no touches" : "is covered by " + cover);
}

// How many levels `object` lies below the nearest object that contains both.
int StepsToSharedParent(const SceneObject& object, const SceneObject& other) {
  // For a "Sword" in cell1/title and a buy button in cell1, the walk goes from title to cell1: 1
  // step. For the buy button of cell2 it must go on to the list above both: 2 steps. So the button
  // in the same cell is nearer.
  int steps = 0;
  for (const SceneObject* above = &object; above; above = above->parent().get(), ++steps)
    if (other.IsBelow(*above)) return steps;
  // The two have no common parent, for example because they are below different roots.
  return INT32_MAX;
}

std::string Listed(std::vector<std::string> lines) {
  if (lines.size() > MaxListed) {
    lines.resize(MaxListed);
    lines.push_back("…");
  }
  return "\n  " + Join(lines, "\n  ");
}

}  // namespace

Target::Path::Path(std::string word) {
  // In card*#2 the number is 2 and the name card*. A # inside a final text, as in "Gift #2",
  // belongs to the text, and a # before a later slash is refused below.
  if (size_t mark = word.rfind('#');
      mark != word.npos && !word.ends_with('"') && word.find('/', mark) == word.npos) {
    // A missing number, an unreadable one and 0 end up the same here. Inside a Path, 0 stands for
    // no number.
    number = ParseNumber<uint32_t>(word.substr(mark + 1)).value_or(0);
    if (number == 0) throw FormatError("After # comes a number from 1 on");
    word.resize(mark);
  }
  for (const std::string& step : SplitOutsideQuotes(word, "/")) {
    const bool isText = step.starts_with('"');
    if (!isText && step.find('#') != std::string::npos)
      throw FormatError("Only the last name of a target takes a number");
    // The opening quote stays as the mark of a text and the closing one goes: "Sell" is stored as
    // "Sell without its last quote.
    steps.push_back(isText ? '"' + Unquoted(step) : step);
  }
  if (steps.empty()) throw FormatError("This needs a target");
}

// Compares from the last step to the first, while climbing from the object to its parents.
bool Target::Path::Fits(const SceneObject& object, bool wholeText) const {
  const SceneObject* at = &object;
  auto step = steps.rbegin();
  // After a text, `at` stays on the object itself. So price/"250" fits if the object with the text
  // is itself called price, and also if one of its parents is.
  if (step->starts_with('"')) {
    std::string text = TextOn(object), wanted = step->substr(1);
    if (text.empty() || (wholeText ? text != wanted : text.find(wanted) == std::string::npos)) return false;
  } else {
    if (!IsCalled(object, *step)) return false;
    at = at->parent().get();
  }
  // Parents that don't match are passed over: RenameWindow/ok fits an ok at any depth below
  // RenameWindow. The path fits if its steps are used up before the parents are.
  for (++step; at && step != steps.rend(); at = at->parent().get())
    if (IsCalled(*at, *step)) ++step;
  return step == steps.rend();
}

std::vector<SceneObject*> Target::Path::Find() const {
  std::vector<SceneObject*> all = AllActive(), found;
  auto add = [&](bool wholeText) {
    std::ranges::copy_if(all, std::back_inserter(found),
                         [&](SceneObject* one) { return Fits(*one, wholeText); });
  };
  // Whole texts win: if something reads exactly "Sell", then "Sell all" isn't considered.
  add(true);
  // A part of the text is enough if it contains letters: "25" must not be found in "250".
  const std::string& last = steps.back();
  if (found.empty() && last.starts_with('"') &&
      std::ranges::any_of(last, [](uint8_t c) { return std::isalpha(c); }))
    add(false);
  return found;
}

// _path is built from _name, so _name must stay declared before _path in the class.
Target::Target(StepReader& words) : _name(words.Word("a target")), _path(_name) {
  // On a screen 960 pixels high, 270,600 becomes the point 270,360. The height is read now, so the
  // target must be read after a change of the screen.
  if (std::vector<std::string> parts = Split(_name, ','); parts.size() == 2) {
    std::optional<float> x = ParseNumber<float>(parts[0]), y = ParseNumber<float>(parts[1]);
    if (x && y) _point = {*x, TheScreen().size().y - *y};
  }
  if (!words.Take("near")) return;
  std::string other = words.Word("what it is near to");
  _name += " near " + other;
  _near.emplace(other);
}

std::vector<Ref<SceneObject>> Target::Find() const {
  // The Sight is made when the first active object is found, and then serves both paths. Hidden
  // objects are removed before counting: card*#2 is the second visible card. A number beyond the
  // last one finds nothing.
  auto shown = [sight = std::optional<Sight>()](const Path& path) mutable {
    std::vector<SceneObject*> found = path.Find();
    if (!found.empty() && !sight) sight.emplace();
    std::erase_if(found, [&](SceneObject* object) { return !sight->Shows(*object); });
    if (path.number == 0) return found;
    return path.number <= found.size() ? std::vector{found[path.number - 1]} : std::vector<SceneObject*>();
  };
  std::vector<SceneObject*> found = shown(_path);
  if (_near) {
    std::vector<SceneObject*> others = shown(*_near);
    auto distance = [&](SceneObject* object) {
      int least = INT32_MAX;
      for (SceneObject* other : others) least = std::min(least, StepsToSharedParent(*other, *object));
      return least;
    };
    // One less than the distance of unrelated objects. So if nothing is near, or the neighbour
    // itself isn't visible, all objects are removed instead of all being kept as equally far.
    int least = INT32_MAX - 1;
    for (SceneObject* object : found) least = std::min(least, distance(object));
    std::erase_if(found, [&](SceneObject* object) { return distance(object) > least; });
  }
  return {found.begin(), found.end()};
}

// Looks at the target's own path without its number and its neighbour, so the list may show
// objects that those would have excluded.
std::string Target::WhyMissing() const {
  Sight sight;
  std::vector<std::string> lines;
  for (SceneObject* object : _path.Find())
    lines.push_back(object->path() +
                    (sight.Shows(*object) ? "" : " is off the screen, or nothing of it is drawn"));
  if (lines.empty() && _path.steps.back().starts_with('"')) {
    Path any = _path;
    // A lone quote asks for an empty part of a text, which fits every object that has a text at
    // all.
    any.steps.back() = "\"";
    for (SceneObject* object : AllActive())
      if (any.Fits(*object, false) && sight.Shows(*object)) lines.push_back('"' + TextOn(*object) + '"');
    std::ranges::reverse(lines);  // windows are last in the tree: list them first
  }
  return _name + " isn't on the screen" + (lines.empty() ? "" : ". There is:" + Listed(lines));
}

// A pixel needs no object and is just checked against the screen's size. For a name, exactly one
// object must be left that a finger can reach.
Aim Target::Touch() const {
  if (_point)
    return WholeScreen().Contains(*_point) ? Aim{_point} : Aim{.obstacle = _name + " is off the screen"};
  std::vector<Ref<SceneObject>> found = Find();
  if (found.empty()) return {.obstacle = WhyMissing()};
  Sight sight;
  Aim reached;
  Ref<SceneObject> last;
  std::vector<std::string> free, obstacles;
  // If a title and a button have the same text, the button is meant.
  auto inControl = [](const Ref<SceneObject>& object) { return bool(object->GetInParents<Selectable>()); };
  if (_path.steps.back().starts_with('"') && std::ranges::any_of(found, inControl))
    std::erase_if(found, std::not_fn(inControl));
  for (const Ref<SceneObject>& object : found) {
    // Children follow their parent in the tree. If a parent was reached, those below it with the
    // same name are the same thing to a finger, and don't make the target ambiguous.
    if (last && object->IsBelow(*last)) continue;
    Aim aim = AimIn(sight, *object);
    if (!aim.point) {
      obstacles.push_back(aim.obstacle);
      continue;
    }
    reached = aim;
    last = object;
    free.push_back(object->path() + " at " + PixelName(*aim.point));
  }
  // Choosing one silently would make a tour depend on the order of the tree, so several free
  // objects are an error that lists their pixels.
  if (free.size() > 1) return {.obstacle = _name + " could be any of these:" + Listed(free)};
  return free.empty() ? Aim{.obstacle = Join(obstacles, "\n  ")} : reached;
}

std::vector<Ref<SceneObject>> FindControls() {
  Sight sight;
  std::vector<Ref<SceneObject>> controls;
  for (SceneObject* object : AllActive()) {
    auto takesTaps = [](Component* component) {
      // Asks whether the component itself works, not whether its button is usable. A button that
      // is switched off is still returned.
      return component->isWorking() && (CastTo::Type<IPointerClickHandler>()(*component) ||
                                        CastTo::Type<IPointerDownHandler>()(*component));
    };
    if (std::ranges::any_of(object->componentList(), takesTaps) && sight.Shows(*object))
      controls.push_back(object);
  }
  return controls;
}

// Makes a Sight for this one object. For a list, FirstInReach is cheaper because it makes one for
// all.
Aim AimAt(SceneObject& object) { return AimIn(Sight(), object); }

// The order of the list decides, so callers shuffle or reverse it to say which objects they
// prefer.
std::optional<Reached> FirstInReach(const std::vector<Ref<SceneObject>>& objects) {
  Sight sight;
  for (const Ref<SceneObject>& object : objects)
    if (Aim aim = AimIn(sight, *object); aim.point) return Reached{object, *aim.point};
  return std::nullopt;
}

// The reverse of the conversion in Target's constructor: at a height of 960, the point 270,360 is
// named 270,600.
std::string PixelName(Vector2 point) { return Format("{0},{1}", point.x, TheScreen().size().y - point.y); }

}  // namespace demo
