#pragma once

#include <doctest/doctest.h>

#include <string>

#include "engine/Math.h"

// Makes a failing check show both vectors.
namespace doctest {
template <>
struct StringMaker<engine::Vector3> {
  static String convert(const engine::Vector3& v) {
    return ("(" + std::to_string(v.x) + " " + std::to_string(v.y) + " " + std::to_string(v.z) + ")").c_str();
  }
};
}  // namespace doctest
