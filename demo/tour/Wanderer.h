#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "libs/base/Random.h"

namespace demo {

// A player without a plan: he touches whatever can be touched. His chance is his own, so the steps that he
// took give the same game when a tour plays them again.
class Wanderer {
 public:
  explicit Wanderer(uint64_t seed) : _chance(seed) {}

  // Steps of a tour that fit the screen as it is now.
  std::vector<std::string> NextMove();
  size_t controlsTouched() const { return _touches.size(); }

 private:
  std::string AnyPixel();
  std::string AnyControl();

  Random _chance;
  std::unordered_map<std::string, int> _touches;  // by the control's path
  bool _isTownSlow = false;
};

}  // namespace demo
