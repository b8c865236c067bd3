#pragma once

#include <optional>
#include <string>
#include <vector>

#include "libs/base/Clock.h"

namespace core {

struct MeasureData {
  std::string Title;
  int64_t ElapsedMs = 0;
};

// Measures how long it takes to load something. Only the first call of each function counts.
class LoadingMeasuresTools {
 public:
  explicit LoadingMeasuresTools(std::string tag) : _tag(std::move(tag)) {}

  void StartMeasure() {
    if (!_start) _start = TheClock().realTime();
  }
  void StopMeasure() {
    double now = TheClock().realTime();
    if (_measuresData.empty()) _measuresData.push_back({_tag, int64_t((now - _start.value_or(now)) * 1000)});
  }
  const std::string& tag() const { return _tag; }
  const std::vector<MeasureData>& measureData() const { return _measuresData; }

 private:
  std::string _tag;
  std::optional<double> _start;
  std::vector<MeasureData> _measuresData;
};

}  // namespace core
