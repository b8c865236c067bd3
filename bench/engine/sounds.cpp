// Measures how long the game's sounds and tunes take to compute, and how loud they are. If the first argument
// names a folder, they are written there as .wav files. Further arguments choose sounds by name.
#include <cmath>
#include <cstdio>
#include <cstring>
#include <fstream>
#include <span>

#include "bench/Timing.h"
#include "engine/audio/SoundBook.h"
#include "libs/base/Console.h"

using namespace engine;

namespace {

// Writes one channel of 16-bit samples behind a header of 44 bytes. `number` writes the lowest
// bytes of a value in the machine's own order, which must be little-endian, as the format demands.
// The folder must exist already, since a stream doesn't create it.
void WriteWav(const std::string& path, const Samples& samples, uint32_t rate) {
  std::ofstream out(path, std::ios::binary);
  auto number = [&](uint32_t value, int bytes) { out.write(reinterpret_cast<const char*>(&value), bytes); };
  auto size = uint32_t(samples.size() * 2);
  // The size in the header leaves out the first 8 of the 44 bytes, hence 36.
  out << "RIFF", number(36 + size, 4), out << "WAVEfmt ";
  number(16, 4), number(1, 2), number(1, 2), number(rate, 4), number(rate * 2, 4), number(2, 2),
      number(16, 2);
  out << "data", number(size, 4);
  // Expects samples from -1 to 1. The way through a signed number keeps negative ones right: -1
  // becomes -32767, whose lower two bytes are written.
  for (float sample : samples) number(uint32_t(int32_t(std::lround(sample * 32767))), 2);
}

// The lower limit avoids the logarithm of 0, so silence gives -120 dB. A level of 0.5 gives about
// -6 dB.
float Decibels(float level) { return 20 * std::log10(std::max(level, 1e-6f)); }

// Needs at least one sample, because it reads the first and the last. The louder of these two is
// printed as `ends`.
void Tell(const std::string& name, const Samples& samples, float rate, double milliseconds) {
  float peak = 0, rms = 0;
  for (float sample : samples) peak = std::max(peak, std::abs(sample)), rms += sample * sample;
  std::printf("%-32s %6.2f s %7.1f ms  loud %6.1f dB  rms %6.1f  peak %6.1f  ends %6.1f\n", name.c_str(),
              double(samples.size()) / double(rate), milliseconds,
              double(Decibels(LoudnessOf(samples, rate))),
              double(Decibels(std::sqrt(rms / float(samples.size())))), double(Decibels(peak)),
              double(Decibels(std::max(std::abs(samples.front()), std::abs(samples.back())))));
}

}  // namespace

int main(int count, char** arguments) {
  // Skips the program's name and the folder. With four arguments, the span holds the last two;
  // with one or two it is empty, and every sound is wanted.
  std::span<char*> names(arguments + std::min(count, 2), size_t(std::max(0, count - 2)));
  auto wanted = [&](const std::string& name) {
    return names.empty() || std::ranges::any_of(names, [&](char* one) { return name == one; });
  };
  TheConsole().printing = true;
  SoundBook book;
  for (const auto& [key, entry] : book.sounds.all()) {
    if (!wanted(entry.name)) continue;
    Stopwatch watch;
    auto line = book.Find(entry.name);
    if (!line) continue;
    Samples samples = line->Render(1);
    Tell(entry.name, samples, Speaker::Rate, watch.milliseconds());
    if (count > 1) WriteWav(std::string(arguments[1]) + "/" + entry.name + ".wav", samples, Speaker::Rate);
  }
  for (const auto& [key, entry] : book.tunes.all()) {
    if (!wanted(entry.name)) continue;
    auto tune = book.FindTune(entry.name);
    if (!tune) continue;
    // Measures only the rendering, whereas the time of a sound includes finding it.
    Stopwatch watch;
    Samples samples = tune->Render();
    Tell(entry.name, samples, Tune::Rate, watch.milliseconds());
    if (count > 1)
      WriteWav(std::string(arguments[1]) + "/" + entry.name + ".wav", samples, uint32_t(Tune::Rate));
  }
}
