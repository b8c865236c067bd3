#pragma once

#include <algorithm>
#include <chrono>
#include <vector>

// Measures time for benchmarks. It ignores the game's clock, which may run faster.
class Stopwatch {
 public:
  double seconds() const { return std::chrono::duration<double>(Watch::now() - _start).count(); }
  double milliseconds() const { return seconds() * 1e3; }
  void Restart() { _start = Watch::now(); }

 private:
  using Watch = std::chrono::steady_clock;
  Watch::time_point _start = Watch::now();
};

// Calls `work` `calls` times. Returns the mean duration in seconds.
template <class Work>
double MeanSeconds(int calls, Work work) {
  Stopwatch watch;
  for (int i = 0; i < calls; ++i) work();
  return watch.seconds() / calls;
}

// Calls `work` with the numbers from 0 to `runs` - 1. Returns the durations in milliseconds, sorted.
template <class Work>
std::vector<double> SortedTimes(int runs, Work work) {
  std::vector<double> times;
  for (int run = 0; run < runs; ++run) {
    Stopwatch watch;
    work(run);
    times.push_back(watch.milliseconds());
  }
  std::ranges::sort(times);
  return times;
}

inline double Median(std::vector<double> times) {
  std::ranges::sort(times);
  return times[times.size() / 2];
}
