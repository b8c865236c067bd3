#include "engine/audio/Tune.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>

#include "libs/base/Errors.h"
#include "libs/base/Random.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

// How loud the loudest part of each tune is. Other sounds are far louder.
constexpr float Loudness = 0.035f;

std::vector<std::string> WordsIn(std::string_view text) {
  std::vector<std::string> words = Split(Trim(text), ' ');
  std::erase(words, "");
  return words;
}

float PitchOf(int key) { return std::exp2(float(key - 69) / 12); }  // as a factor of 440 Hz; key 69 is A4

const std::map<std::string_view, std::vector<int>> Chords = {
    {"", {0, 4, 7}},         {"m", {0, 3, 7}},    {"7", {0, 4, 7, 10}}, {"m7", {0, 3, 7, 10}},
    {"maj7", {0, 4, 7, 11}}, {"6", {0, 4, 7, 9}}, {"m6", {0, 3, 7, 9}}, {"dim", {0, 3, 6, 9}},
    {"aug", {0, 4, 8}},      {"sus", {0, 5, 7}},  {"5", {0, 7}},        {"m7b5", {0, 3, 6, 10}}};

struct Chord {
  explicit Chord(std::string_view name) {
    std::string_view kind = name;
    root = TakeTone(kind);
    auto known = Chords.find(kind);
    if (name == kind || known == Chords.end()) throw FormatError(Format("\"{0}\" is no chord", name));
    fifth = root + known->second[std::min<size_t>(2, known->second.size() - 1)];
    // The keys of all chords are within an octave from E3, so that neighbouring chords differ little.
    for (int step : known->second) keys.push_back(52 + (root + step + 20) % 12);
    std::ranges::sort(keys);
  }
  int bass(int tone) const { return 40 + (tone + 20) % 12; }  // in the octave from E2

  int root, fifth;
  std::vector<int> keys;
};

}  // namespace

// What one instrument plays: one line of the tune's text.
struct Tune::Voice {
  Voice(const std::string& line, const ComputedSound::Finder& find) {
    size_t colon = line.find(':');
    std::vector<std::string> head = WordsIn(std::string_view(line).substr(0, colon));
    if (colon == line.npos || head.empty())
      throw FormatError(Format("\"{0}\" has no instrument and colon", line));
    if (!(instrument = find(head[0]))) throw FormatError(Format("there is no sound \"{0}\"", head[0]));
    size_t next = 1;
    if (next < head.size())
      if (std::optional<float> number = ParseNumber<float>(head[next])) {
        loud = *number;
        ++next;
      }
    pattern.assign(head.begin() + int(next), head.end());
    int octave = 4;
    for (const std::string& bar : Split(std::string_view(line).substr(colon + 1), '|')) {
      bars.push_back(WordsIn(bar));
      if (pattern.empty())
        for (std::string& word : bars.back()) ReadNote(word, octave);
      else
        for (const std::string& word : bars.back()) Chord check(word);
    }
  }

  // Replaces a note like "G4" by the number of its key, "67". A note without an octave has the octave of the
  // note before.
  static void ReadNote(std::string& word, int& octave) {
    if (word == "." || word == "-" || word == "x" || word == "X") return;
    std::string_view rest = word;
    int tone = TakeTone(rest);
    if (!rest.empty()) octave = ParseNumber<int>(rest).value_or(-1);
    if (rest == word || octave < 0 || octave > 8) throw FormatError(Format("\"{0}\" is no note", word));
    word = std::to_string(12 * (octave + 1) + tone);
  }

  std::shared_ptr<const ComputedSound> instrument;
  float loud = 1;
  std::vector<std::string> pattern;  // only for chords: which of a chord's notes to play, and when
  std::vector<std::vector<std::string>> bars;
};

Tune::Tune(const std::vector<std::string>& lines, const ComputedSound::Finder& find) {
  if (lines.size() < 2) throw FormatError("a tune has a line with its beats and one for each instrument");
  ReadHead(lines[0]);
  std::vector<Voice> voices;
  size_t bars = 0;
  for (size_t i = 1; i < lines.size(); ++i) {
    voices.emplace_back(lines[i], find);
    bars = std::max(bars, voices.back().bars.size());
  }
  // Voices with fewer bars than the longest one are repeated.
  for (const Voice& voice : voices)
    for (size_t bar = 0; bar < bars; ++bar) Add(voice, int(bar));
  _seconds = float(bars) * _beats * _beatSeconds;
}

// Reads "3 beats at 112 swing 0.6 room 0.2 loud 0.8".
void Tune::ReadHead(const std::string& line) {
  std::vector<std::string> words = WordsIn(line);
  for (size_t i = 0; i + 1 < words.size(); i += 2) {
    std::optional<float> first = ParseNumber<float>(words[i]), second = ParseNumber<float>(words[i + 1]);
    if (first && words[i + 1] == "beats")
      _beats = std::clamp(*first, 1.0f, 16.0f);
    else if (second && words[i] == "at")
      _beatSeconds = 60 / std::clamp(*second, 20.0f, 400.0f);
    else if (second && words[i] == "swing")
      _swing = std::clamp(*second, 0.3f, 0.8f);
    else if (second && words[i] == "room")
      _room = std::clamp(*second, 0.0f, 1.0f);
    else if (second && words[i] == "loud")
      _loud = *second;
    else
      throw FormatError(Format("the first line of a tune has an unknown word: {0}", words[i]));
  }
}

float Tune::TimeOf(float beat) const {
  float whole = std::floor(beat + 1e-4f), part = std::max(0.0f, beat - whole);
  part = part < 0.5f ? part * 2 * _swing : _swing + (part - 0.5f) * 2 * (1 - _swing);
  return (whole + part) * _beatSeconds;
}

// Adds the notes of one bar. Its words share the beats evenly: in "D5 - B4" each word gets a third.
void Tune::Add(const Voice& voice, int bar) {
  const std::vector<std::string>& words = voice.bars[size_t(bar) % voice.bars.size()];
  const std::vector<std::string>& steps = voice.pattern.empty() ? words : voice.pattern;
  float start = float(bar) * _beats, step = _beats / float(std::max<size_t>(1, steps.size()));
  for (size_t i = 0; i < steps.size(); ++i) {
    const std::string& word = steps[i];
    if (word == "." || word == "-") continue;
    size_t end = i + 1;
    while (end < steps.size() && steps[end] == "-") ++end;
    float beat = start + float(i) * step, at = TimeOf(beat), length = TimeOf(start + float(end) * step) - at;
    float loud = voice.loud * (i == 0 ? 1.08f : 1);
    auto add = [&](int key, float late = 0) {
      _notes.push_back({voice.instrument, at + late, length * 0.94f, PitchOf(key), loud});
    };
    if (word == "x" || word == "X") {
      _notes.push_back({voice.instrument, at, length, 1, word == "X" ? loud * 1.4f : loud});
    } else if (voice.pattern.empty()) {
      add(*ParseNumber<int>(word));
    } else if (!words.empty()) {
      Chord chord(words[i * words.size() / steps.size()]);
      if (word == "b")
        add(chord.bass(chord.root));
      else if (word == "f")
        add(chord.bass(chord.fifth));
      else if (word == "c")
        for (size_t k = 0; k < chord.keys.size(); ++k) add(chord.keys[k], 0.012f * float(k));
      else if (std::optional<int> tone = ParseNumber<int>(word); tone && *tone > 0)
        add(chord.keys[size_t(*tone - 1) % chord.keys.size()] +
            12 * int(size_t(*tone - 1) / chord.keys.size()));
      else
        throw FormatError(Format("\"{0}\" is no way to play a chord", word));
    }
  }
}

namespace {

// Adds the echo of a small room.
void AddRoom(Samples& loop, float share) {
  if (share <= 0 || loop.empty()) return;
  constexpr std::array<size_t, 6> delays = {601, 683, 769, 857, 941, 1033};
  struct Comb {
    std::vector<float> line;
    size_t at = 0;
    float dull = 0;
  };
  std::array<Comb, delays.size()> combs;
  for (size_t i = 0; i < delays.size(); ++i) combs[i].line.resize(delays[i]);
  std::array<std::vector<float>, 2> passes = {std::vector<float>(229), std::vector<float>(79)};
  std::array<size_t, 2> passAt{};
  Samples wet(loop.size());
  // The loop's last second is processed first, so that its echo sounds at the beginning of the loop.
  size_t before = std::min(loop.size(), size_t(Tune::Rate));
  for (size_t i = 0; i < loop.size() + before; ++i) {
    size_t at = (i + loop.size() - before) % loop.size();
    float sum = 0;
    for (Comb& comb : combs) {
      float& cell = comb.line[comb.at];
      sum += cell;
      comb.dull += 0.55f * (cell - comb.dull);
      cell = loop[at] + comb.dull * 0.8f;
      comb.at = (comb.at + 1) % comb.line.size();
    }
    for (size_t k = 0; k < passes.size(); ++k) {
      float& cell = passes[k][passAt[k]];
      float out = cell - 0.5f * sum;
      cell = sum + 0.5f * out;
      sum = out;
      passAt[k] = (passAt[k] + 1) % passes[k].size();
    }
    if (i >= before) wet[at] = sum / float(combs.size());
  }
  for (size_t i = 0; i < loop.size(); ++i) loop[i] += share * wet[i];
}

}  // namespace

Samples Tune::Render(std::stop_token stop) const {
  Samples loop(size_t(_seconds * Rate));
  Random chance(7);
  std::map<std::tuple<const ComputedSound*, int, int>, Samples> played;
  for (const Note& note : _notes) {
    if (stop.stop_requested()) return {};
    Samples& sound = played[{note.instrument.get(), int(note.pitch * 1e4f), int(note.length * 200)}];
    if (sound.empty()) sound = note.instrument->RenderNote(Rate, note.pitch, note.length, chance.Bits());
    // Each note comes a little late, as no musician plays quite in time.
    auto at = size_t(std::max(0.0f, note.at + 0.006f * float(chance.Unit())) * Rate);
    float loud = note.loud * (0.92f + 0.16f * float(chance.Unit()));
    for (size_t i = 0; i < sound.size(); ++i) loop[(at + i) % loop.size()] += loud * sound[i];
  }
  AddRoom(loop, _room);
  float gain = _loud * Loudness / std::max(1e-6f, LoudnessOf(loop, Rate, 3));
  for (float& sample : loop) sample *= gain;
  return loop;
}

}  // namespace engine
