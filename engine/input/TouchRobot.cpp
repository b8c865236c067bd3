/*
 * Feeds touches, clicks and keys into TheInput and steps the frame loop in between, so that the
 * game handles them in its frames. A Place becomes a point before the gesture begins, so an object
 * that moves later isn't followed. After lifting a finger or the mouse button, two more frames let
 * the game react.
 */
#include "engine/input/TouchRobot.h"

#include <algorithm>
#include <cmath>

#include "engine/device/Screen.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Raycasters.h"
#include "engine/render/Camera.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/RectTransform.h"
#include "libs/base/Errors.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

constexpr float FrameTime = 1.0f / 60;

// 0.3 seconds are 18 frames. At least one is needed, also for a Tap of 0 seconds, so that a frame
// sees the finger before it is lifted.
int FramesIn(float seconds) { return std::max(int(std::round(seconds / FrameTime)), 1); }

// The point where the object is touched: the middle of its visible part on a canvas, otherwise its position.
Vector2 MiddleOf(SceneObject& object) {
  if (RectTransform* rect = object.transform().rect()) {
    std::array<Vector3, 4> corners = rect->worldCorners();
    Rect area = Rect::Between(Vector2(corners[0]), Vector2(corners[2]));
    // On a screen 1000 pixels wide, an object from 900 to 1100 is touched at 950, the middle of
    // the part from 900 to 1000.
    return area.Overlap({0, 0, TheScreen().size().x, TheScreen().size().y}).center();
  }
  // The first raycaster whose camera doesn't see canvases decides where an object of the world
  // appears on the screen.
  for (Raycaster* raycaster : ResettableSingleton<WorkingRaycasters>().all)
    if (Ref<Camera> camera = raycaster->eventCamera(); camera && !camera->seesCanvases())
      return Vector2(camera->WorldToScreen(object.transform().position()));
  throw InvalidOperationError(Format("No camera takes touches for \"{0}\"", object.path()));
}

}  // namespace

Vector2 TouchRobot::PointOn(SceneObject& object) {
  Ref<EventSystem> events = EventSystem::current();
  if (!events) throw InvalidOperationError("There is no event system");
  Vector2 point = MiddleOf(object);
  std::vector<RaycastHit> hits = events->RaycastAll(point);
  if (hits.empty()) throw InvalidOperationError(Format("Nothing can be touched at \"{0}\"", object.path()));
  // A hit on a part of the object is fine, because events go up to the nearest ancestor that
  // handles them.
  if (!hits.front().object->IsBelow(object))
    throw InvalidOperationError(
        Format("\"{0}\" is covered by \"{1}\"", object.path(), hits.front().object->path()));
  return point;
}

void TouchRobot::Frames(int count) { TheFrameLoop().Step(FrameTime, count); }

void TouchRobot::Hold(Place place, float seconds) {
  TheInput().TouchDown(0, place.point);
  Frames(FramesIn(seconds));
  TheInput().TouchUp(0);
  Frames(2);
}

void TouchRobot::Move(Place from, Place to, float seconds, bool rests) {
  TheInput().TouchDown(0, from.point);
  Frames();
  // Counting from 1 to `count` makes the last step land exactly on `to`, as 18 / 18 = 1.
  for (int i = 1, count = FramesIn(seconds); i <= count; ++i) {
    TheInput().TouchMove(0, Lerp(from.point, to.point, float(i) / float(count)));
    Frames();
  }
  // 30 frames are half a second.
  if (rests) Frames(30);
  TheInput().TouchUp(0);
  Frames(2);
}

void TouchRobot::Pinch(Place middle, float fromDistance, float toDistance, float seconds) {
  // Each finger is half the distance from the middle: 200 pixels put them 100 to the left and
  // right.
  auto beside = [&](float distance) { return Vector2{distance / 2, 0}; };
  TheInput().TouchDown(0, middle.point - beside(fromDistance));
  Frames();
  TheInput().TouchDown(1, middle.point + beside(fromDistance));
  Frames();
  for (int i = 1, count = FramesIn(seconds); i <= count; ++i) {
    float distance = Lerp(fromDistance, toDistance, float(i) / float(count));
    TheInput().TouchMove(0, middle.point - beside(distance));
    TheInput().TouchMove(1, middle.point + beside(distance));
    Frames();
  }
  TheInput().TouchUp(1);
  TheInput().TouchUp(0);
  Frames(2);
}

void TouchRobot::Click(Place place) {
  // The mouse moves first, so that the press happens at the new place.
  TheInput().MouseMove(place.point);
  TheInput().MouseDown();
  Frames();
  TheInput().MouseUp();
  Frames(2);
}

void TouchRobot::Press(Key key) {
  TheInput().KeyDown(key);
  Frames();
  TheInput().KeyUp(key);
  Frames();
}

void TouchRobot::Type(std::string_view text) {
  TheInput().Type(text);
  Frames();
}

}  // namespace engine
