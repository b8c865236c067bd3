#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/Math.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

namespace demo {

class StepReader;

// Where a finger can touch an object, or why it can't.
struct Aim {
  std::optional<Vector2> point;
  std::string obstacle;  // "… is covered by …"
};

// An object or a pixel on the screen, as tours name it:
//
//   ok   RenameWindow/ok   "Sell"   price/"250"   card*#2   buy near "Sword"   270,480
class Target {
 public:
  explicit Target(StepReader& words);

  const std::string& name() const { return _name; }
  bool isPoint() const { return _point.has_value(); }
  // All visible objects that have this name, in the order of the scene tree.
  std::vector<Ref<SceneObject>> Find() const;
  // The error message for a missing target. It lists what the tour may have meant.
  std::string WhyMissing() const;
  // Where to touch the object. Returns an obstacle if none or several can be touched.
  Aim Touch() const;

 private:
  struct Path {
    explicit Path(std::string word);
    // Finds active objects, visible or not.
    std::vector<SceneObject*> Find() const;
    bool Fits(const SceneObject& object, bool wholeText) const;

    std::vector<std::string> steps;  // names, and texts, which begin with a quote
    size_t number = 0;               // 2 in "card*#2"; 0 if there is no number
  };

  std::string _name;
  Path _path;
  std::optional<Path> _near;
  std::optional<Vector2> _point;
};

// All visible controls that react to taps, enabled or not.
std::vector<Ref<SceneObject>> FindControls();
Aim AimAt(SceneObject& object);
struct Reached {
  Ref<SceneObject> object;
  Vector2 point;
};
std::optional<Reached> FirstInReach(const std::vector<Ref<SceneObject>>& objects);
// The name of a pixel, such as "270,480", counted from the upper left corner.
std::string PixelName(Vector2 point);

}  // namespace demo
