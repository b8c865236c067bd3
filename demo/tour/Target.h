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

class Words;

// Where a finger reaches a thing, or why it doesn't.
struct Aim {
  std::optional<Vector2> point;
  std::string obstacle;  // "… is covered by …"
};

// Something on the screen, on a canvas or in the world, as a tour names it:
//
//   ok   RenameWindow/ok   "Sell"   price/"250"   card*#2   buy near "Sword"   270,480
class Target {
 public:
  explicit Target(Words& words);

  const std::string& name() const { return _name; }
  bool isPoint() const { return _point.has_value(); }
  // All that bear the name and are to be seen, in the order of their trees.
  std::vector<Ref<SceneObject>> Find() const;
  // What there is instead, for the one who named it.
  std::string WhyMissing() const;
  // Of the one that is meant. When several can be touched that is an obstacle as well.
  Aim Touch() const;

 private:
  struct Path {
    explicit Path(std::string word);
    // Active ones, to be seen or not.
    std::vector<SceneObject*> Find() const;
    bool Fits(const SceneObject& object, bool wholeText) const;

    std::vector<std::string> steps;  // texts keep their first quote
    size_t number = 0;               // from 1; 0: any
  };

  std::string _name;
  Path _path;
  std::optional<Path> _near;
  std::optional<Vector2> _point;
};

// Whatever is to be seen and takes taps, usable or not.
std::vector<Ref<SceneObject>> FindControls();
Aim AimAt(SceneObject& object);
struct Reached {
  Ref<SceneObject> object;
  Vector2 point;
};
std::optional<Reached> FirstInReach(const std::vector<Ref<SceneObject>>& objects);
// "270,480": as tours and pictures count, from the upper left corner.
std::string PixelName(Vector2 point);

}  // namespace demo
