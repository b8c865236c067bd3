// Measures look-ups among 10,000 texts: first only the 200 keys of one screen, then all keys.

#include <cstdio>

#include "bench/NewDevice.h"
#include "bench/Timing.h"
#include "core/localisation/Localized.h"
#include "core/localisation/TextValueFormatter.h"
#include "libs/base/Console.h"
#include "libs/base/Json.h"
#include "tests/core/localisation/Dictionaries.h"

using namespace localisation;

namespace {

// Collects the lengths of all results, and decides the exit code. Without such a use, the compiler
// could drop the measured work.
size_t sum = 0;

// Prints the time of one call in the fastest of 30 rounds, because other programs can only slow a
// round down. If the best round takes 0.005 s, its 100,000 calls take 50 ns each.
template <class Work>
void Measure(const char* what, Work work, const char* aim = "") {
  constexpr size_t calls = 100'000;
  double best = 1e9;
  for (int round = 0; round < 30; ++round) {
    Stopwatch watch;
    for (size_t i = 0; i < calls; ++i) sum += work(i).size();
    best = std::min(best, watch.seconds());
  }
  std::printf("%-36s %6.1f ns%s\n", what, best / calls * 1e9, aim);
}

}  // namespace

int main() {
  // Must come before the dictionaries, so that the temporary folder is set when they are written.
  // It is also destroyed after them.
  NewDevice device;
  TheConsole().printing = false;

  std::vector<std::string> keys;
  Json::Object texts{{"left", "{0} of {1} left"}, {"nested", "Tap to see {loc:left}"}};
  for (int i = 0; i < 10'000; ++i) {
    keys.push_back(Format("gui/window/feature_{0}/description_{1}", i % 97, i));
    texts.Set(keys.back(), Format("A sentence of the usual length, number {0}.", i));
  }
  Dictionaries game;
  game.Write("en_US", Json(texts).ToText());
  game.texts().SetLocale("en_US");

  Measure("look-up, 200 keys", [&](size_t i) { return Localized(keys[i % 200]); }, " (aim: below 100)");
  // 7919 shares no factor with 10,000, so the index visits every key before it repeats, in a
  // scattered order: 0, 7919, 5838.
  Measure("look-up, all keys", [&](size_t i) { return Localized(keys[i * 7919 % 10'000]); });
  Measure("with two arguments", [&](size_t i) { return Localized("left", i, 9); });
  Measure("with a reference to another text", [&](size_t) { return Localized("nested"); });
  Measure("a grouped number",
          [&](size_t i) { return TextValueFormatter::FormatNumerical(int64_t(i * 997)); });
  // Only the English texts were written above.
  game.texts().SetLocale("de_DE");
  Measure("look-up that falls back to English", [&](size_t i) { return Localized(keys[i % 200]); });
  return sum == 0;
}
