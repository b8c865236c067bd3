#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "libs/base/Random.h"

namespace demo {

// A player without a plan, who touches anything that can be touched. Wanderer has its own random numbers, so
// the same steps and seed always lead to the same game.
class Wanderer {
 public:
  explicit Wanderer(uint64_t seed) : _chance(seed) {}

  // The next steps of a tour, chosen by what is on the screen now.
  std::vector<std::string> NextMove();
  size_t controlsTouched() const { return _touches.size(); }

 private:
  std::string AnyPixel();
  std::string AnyControl();

  Random _chance;
  std::unordered_map<std::string, int> _touches;  // how often each control was touched, by its path
  bool _isTownSlow = false;
};

}  // namespace demo
