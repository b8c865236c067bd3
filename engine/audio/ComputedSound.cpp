/*
 * Turns a line of text that describes a sound into samples. The constructor splits the text into
 * takes at '|' and into layers at ','. AddTo mixes the layers of one take into a buffer that grows
 * as needed, and calls itself for layers that play another sound. Render then adjusts the loudness
 * of a whole sound, while RenderNote applies a fixed gain to a note of given pitch and length. All
 * random values come from the seed, so equal arguments give equal samples. After construction only
 * the note gain is set, once, under a lock.
 */
#include "engine/audio/ComputedSound.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <cmath>
#include <numbers>
#include <span>

#include "libs/base/Errors.h"
#include "libs/base/Random.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

constexpr float Loudness = 0.15f;  // the loudness that most sounds get
constexpr float HighestPeak = 0.65f;
constexpr float Release = 0.06f;  // seconds that a held tone takes to end

// The sine of an angle in turns: 0.25 is 90 degrees.
float Sine(double turns) {
  // Whole turns are removed in double precision, because a long sound adds up many turns. The
  // angle is then folded into -0.25 to 0.25, where the polynomial holds: 0.4 becomes 0.1, which
  // has the same sine.
  auto t = float(turns - std::floor(turns + 0.5));
  t = t > 0.25f ? 0.5f - t : t < -0.25f ? -0.5f - t : t;
  float z = t * t;
  return t * (6.2831853f - z * (41.341702f - z * (81.605249f - z * (76.70586f - z * 42.058694f))));
}

struct Partial {
  float ratio, loud, damping;  // damping: how much faster it fades than the first partial
};

std::vector<Partial> PartialsOf(SoundSource source) {
  std::vector<Partial> partials;
  // Builds whole multiples of the pitch and leaves out those that are almost silent. Partial n
  // fades 1 + damping * (n - 1) times as fast as the first: with 0.45, the third fades 1.9 times
  // as fast.
  auto series = [&](int count, auto loudness, float damping) {
    for (int n = 1; n <= count; ++n)
      if (float loud = loudness(float(n)); std::abs(loud) > 1e-3f)
        partials.push_back({float(n), loud, 1 + damping * float(n - 1)});
    return partials;
  };
  switch (source) {
    case SoundSource::reed:
      return series(12, [](float n) { return std::pow(n, -1.25f); }, 0);
    case SoundSource::hollow:
      return series(11, [](float n) { return int(n) % 2 ? std::pow(n, -1.5f) : 0.06f / n; }, 0);
    case SoundSource::string:
      // The sine makes some partials negative, which is why loudness is compared by its absolute
      // value. Dividing by 0.64 brings the first partial close to 1.
      return series(
          14, [](float n) { return std::sin(n * 0.22f * std::numbers::pi_v<float>) / (n * 0.64f); }, 0.45f);
    case SoundSource::bell:
      return {{1, 1, 1}, {2.756f, 0.5f, 2.2f}, {5.404f, 0.3f, 4.5f}, {8.933f, 0.12f, 8}};
    case SoundSource::wood:
      return {{1, 1, 1}, {2.42f, 0.45f, 1.8f}, {4.1f, 0.25f, 3}, {6.3f, 0.12f, 5}};
    case SoundSource::skin:
      return {{1, 1, 1}, {1.593f, 0.5f, 1.7f}, {2.135f, 0.3f, 2.3f}, {2.653f, 0.2f, 3}, {3.5f, 0.12f, 4}};
    default:
      return {{1, 1, 1}};
  }
}

// The resonances of a mouth that says this letter.
struct Vowel {
  char letter;
  std::array<float, 3> peaks, loud;
};
constexpr Vowel Vowels[] = {
    {'a', {760, 1180, 2600}, {1, 0.6f, 0.12f}}, {'e', {480, 1750, 2500}, {1, 0.4f, 0.2f}},
    {'i', {310, 2100, 2900}, {1, 0.25f, 0.2f}}, {'o', {470, 830, 2500}, {1, 0.5f, 0.05f}},
    {'u', {330, 700, 2400}, {1, 0.25f, 0.03f}}, {'m', {240, 950, 2200}, {0.8f, 0.06f, 0.02f}}};

float MouthAt(const Vowel& vowel, float pitch) {
  float sum = 0;
  for (size_t i = 0; i < 3; ++i) {
    // Each resonance falls to half its loudness at one width from its peak. For the first peak of
    // 'a' the width is 70 + 0.06 * 760 = 115.6 Hz.
    float off = (pitch - vowel.peaks[i]) / (70 + 0.06f * vowel.peaks[i]);
    sum += vowel.loud[i] / (1 + off * off);
  }
  return sum;
}

// Interpolates between `values` geometrically, which sounds like an even glide. `progress` is 0 at the first
// value, 1 at the last.
float InterpolateRatio(std::span<const float> values, float progress) {
  // From 1 to 2, the middle is 1.41 and not 1.5. A single value is returned unchanged. The values
  // must be above zero, which PitchOf ensures.
  float way = std::clamp(progress, 0.0f, 1.0f) * float(values.size() - 1);
  size_t at = std::min(size_t(way), values.size() - 1), next = std::min(at + 1, values.size() - 1);
  return values[at] * std::pow(values[next] / values[at], way - float(at));
}

float Smooth(float t) { return t >= 1 ? 1 : t <= 0 ? 0 : t * t * (3 - 2 * t); }

}  // namespace

// One part of a take: a basic source or another ComputedSound, with its timing and its
// repetitions. It doesn't change after it is parsed, so it can be rendered again with other
// pitches, rates and seeds.
struct ComputedSound::Layer {
  SoundSource source = SoundSource::sine;
  std::shared_ptr<const ComputedSound> other;
  std::vector<float> pitches{1};
  // `at`, `soft`, `seconds` and `hold` are in seconds; `soft` is the time in which the sound rises
  // to full loudness.
  float seconds = 0, hold = 0, at = 0, loud = 1, soft = 0.002f, wide = 1, shakes = 0, depth = 0;
  bool held = false;
  std::string vowels = "u";
  int times = 1;
  // `every` is the time between repetitions. `step` and `fade` multiply pitch and loudness from
  // one repetition to the next, and `loose` scales their random deviations.
  float every = 0.1f, step = 1, fade = 1, loose = 0;

  // Expects the source, the pitches, the length and then named settings in any order, as in "bell
  // A4>A5 0.5 soft 0.01 times 3". A part that plays another sound has no length of its own here.
  Layer(std::string_view text, const Finder& find) {
    std::vector<std::string> words = Split(Trim(text), ' ');
    std::erase(words, "");
    size_t next = 0;
    auto number = [&] {
      std::optional<float> value = next < words.size() ? ParseNumber<float>(words[next]) : std::nullopt;
      if (!value) throw FormatError(Format("a number is missing in \"{0}\"", text));
      ++next;
      return *value;
    };
    if (words.empty()) throw FormatError("a part of a sound is empty");
    const auto& sources = EnumValues<SoundSource>();
    auto known = std::ranges::find(sources, words[next], NameOf<SoundSource>);
    // The built-in sources are searched first, so another sound can't replace one of them.
    source = known == sources.end() ? SoundSource::other : *known;
    if (source == SoundSource::other && !(other = find(words[next])))
      throw FormatError(Format("there is no sound \"{0}\"", words[next]));
    ++next;
    // A word that doesn't begin with a small letter is a pitch, or a glide such as "440>880". For
    // another sound it may be left out, which keeps the factor 1. `other` must be known by now,
    // because PitchOf depends on it.
    if (next < words.size() && !std::islower(words[next][0])) {
      pitches.clear();
      for (const std::string& pitch : Split(words[next++], '>')) pitches.push_back(PitchOf(pitch));
    }
    seconds = other ? other->seconds() : std::clamp(number(), 0.002f, 20.0f);
    const std::pair<std::string_view, float*> amounts[] = {
        {"at", &at},       {"loud", &loud}, {"soft", &soft}, {"wide", &wide},
        {"every", &every}, {"step", &step}, {"fade", &fade}, {"loose", &loose}};
    while (next < words.size()) {
      const std::string& word = words[next++];
      if (auto amount = std::ranges::find(amounts, word, &std::pair<std::string_view, float*>::first);
          amount != std::end(amounts)) {
        *amount->second = number();
      } else if (word == "for") {
        hold = number();
        // The tone needs time to end after it is held: "for 0.5" lasts 0.56 seconds.
        seconds = hold + Release;
      } else if (word == "shake") {
        shakes = number();
        depth = number();
      } else if (word == "held") {
        held = true;
      } else if (word == "says") {
        vowels = next < words.size() ? words[next++] : "u";
      } else if (word == "times") {
        times = std::clamp(int(number()), 1, 60);
      } else {
        throw FormatError(Format("\"{0}\" is not a word that describes a sound", word));
      }
    }
  }

  // Allows for the latest random start. With at 0.1, 3 times, every 0.2, loose 0.5 and 0.3
  // seconds, the end is 0.1 + 2 * 0.2 * 1.5 + 0.3 = 1.
  float end() const { return at + float(times - 1) * every * (1 + loose) + seconds; }

  // Adds one repetition of this layer's sound.
  void AddTo(Samples& out, float rate, float from, float pitch, float hold, float loudness,
             Random& chance) const {
    // The caller's hold matters only to held layers; others last as long as their text says.
    float length = held && hold > 0 ? hold + Release : seconds;
    auto first = size_t(std::max(0.0f, from) * rate), count = size_t(length * rate);
    // The buffer only grows, since other layers may already reach further. The span is made
    // afterwards, because resizing can move the samples.
    if (out.size() < first + count) out.resize(first + count);
    std::span<float> to(out.data() + first, count);

    std::vector<float> shape(count);
    // Very short sounds get a shorter fade, so that it doesn't take up the whole sound.
    float fade = held ? std::min(Release, length / 2) : std::min(0.01f, length / 4);
    for (size_t i = 0; i < count; ++i) {
      float time = float(i) / rate;
      shape[i] = loudness * Smooth(time / soft) * Smooth((length - time) / fade);
      if (held) shape[i] *= 1 - 0.3f * time / length;
    }
    if (source == SoundSource::noise) return AddNoise(to, shape, rate, length, pitch, chance);

    // Adds up the phase sample by sample, so that the wave has no jumps while the pitch glides or
    // shakes. At 441 Hz and a rate of 22050, each sample adds 0.02 turns.
    std::vector<double> turns(count);
    double turn = 0, shaking = chance.Unit();
    float drift = 0, drifting = 0;  // slow random changes of the pitch, as in a real voice
    float highest = 0;
    for (size_t i = 0; i < count; ++i) {
      float time = float(i) / rate;
      float now = pitch * InterpolateRatio(pitches, time / length);
      if (depth > 0) {
        // The shaking grows to its full depth during the first quarter of a second.
        float sway = Sine(shaking + double(shakes * time)) + 0.5f * Sine(double(0.37f * shakes * time));
        now *= 1 + depth * std::min(1.0f, time * 4) * sway;
      }
      if (source == SoundSource::voice) {
        if (i % 512 == 0) drifting = float(chance.Unit() * 2 - 1);
        now *= 1 + 0.06f * (drift += 0.004f * (drifting - drift));
      }
      highest = std::max(highest, now);
      turns[i] = turn += double(now / rate);
    }
    if (source == SoundSource::voice) return AddVoice(to, shape, turns, rate);
    for (const Partial& partial : PartialsOf(source)) {
      // Partials near half the sample rate would come back as false lower tones. The highest pitch
      // of the whole sound decides, so no partial drops out in the middle of a glide.
      if (highest * partial.ratio > 0.45f * rate) continue;
      float level = partial.loud;
      // exp(-6.9) is about 0.001: the first partial sinks to a thousandth by the end of the sound,
      // and one with damping 2 in half that time.
      float factor = held ? 1 : std::exp(-6.9f * partial.damping / (length * rate));
      // In held tones the higher partials start a little later, as in wind and string instruments.
      float late = 0, follow = held ? 1 / (1 + soft * rate * 0.15f * (partial.ratio - 1)) : 1;
      for (size_t i = 0; i < count && std::abs(level) > 1e-4f; ++i, level *= factor) {
        late += follow * (1 - late);
        to[i] += late * level * shape[i] * Sine(double(partial.ratio) * turns[i]);
      }
    }
  }

 private:
  // Reads a pitch: in Hz ("440") or a note ("A4"). If the layer plays another sound, the result is a factor:
  // "1.5", or a note relative to A4.
  float PitchOf(std::string_view text) const {
    std::string_view rest = text;
    int tone = TakeTone(rest);
    std::optional<float> number = ParseNumber<float>(rest);
    if (!number || *number <= 0) throw FormatError(Format("\"{0}\" is no pitch", text));
    if (tone < 0) return std::min(*number, 20000.0f);
    // Octave 4 and tone 9, which is A, give the exponent 0. C5 gives 5 - 4 - 9 / 12 = 0.25, so 440
    // * 1.19 = 523 Hz, or the factor 1.19 for another sound.
    return (other ? 1.0f : 440.0f) * std::exp2(*number - 4 + float(tone - 9) / 12);
  }

  // Adds noise around the pitch, in a range of `wide` octaves.
  void AddNoise(std::span<float> to, const std::vector<float>& shape, float rate, float length, float pitch,
                Random& chance) const {
    float low = 0, band = 0, low2 = 0, band2 = 0, g = 0, k = std::clamp(wide, 0.05f, 3.0f), gain = 1;
    float level = 1, factor = held ? 1 : std::exp(-6.9f / (length * rate));
    // The generator below would stay at zero forever if it started there, so one bit is always
    // set.
    uint64_t bits = chance.Bits() | 1;
    for (size_t i = 0; i < to.size(); ++i, level *= factor) {
      if (i % 32 == 0) {
        // The filter follows a glide in steps of 32 samples, which saves a tangent for each
        // sample. The limit of 0.4 keeps the angle well below 90 degrees, where the tangent has no
        // bound.
        float center = std::min(pitch * InterpolateRatio(pitches, float(i) / (rate * length)), 0.4f * rate);
        g = std::tan(std::numbers::pi_v<float> * center / rate);
        // A narrower or lower band lets less of the noise through, so it is amplified more.
        gain = 1 / std::sqrt(std::min(1.0f, k * center / rate * 2));
      }
      bits ^= bits << 13, bits ^= bits >> 7, bits ^= bits << 17;
      // The upper 32 bits, taken as a signed number, become a value from -1 to just below 1.
      float noise = float(int32_t(bits >> 32)) / 2147483648.0f;
      // Two state variable filters, one after the other.
      auto filter = [&](float in, float& lows, float& bands) {
        float high = (in - (g + k) * bands - lows) / (1 + g * (g + k));
        float out = g * high + bands;
        bands = g * high + out;
        float lower = g * out + lows;
        lows = g * out + lower;
        // Multiplying by k gives the center of the band the same level at any width.
        return k * out;
      };
      to[i] += level * shape[i] * gain * filter(filter(noise, low, band), low2, band2);
    }
  }

  void AddVoice(std::span<float> to, const std::vector<float>& shape, const std::vector<double>& turns,
                float rate) const {
    std::vector<Vowel> mouth;
    for (char letter : vowels)
      if (auto vowel = std::ranges::find(Vowels, letter, &Vowel::letter); vowel != std::end(Vowels))
        mouth.push_back(*vowel);
    // Letters without an entry in Vowels are skipped; if none is left, the voice says 'a'.
    if (mouth.empty()) mouth.push_back(Vowels[0]);
    constexpr size_t block = 128;
    for (int n = 1; n <= 28; ++n) {
      float before = 0;
      for (size_t begin = 0; begin < to.size(); begin += block) {
        size_t end = std::min(begin + block, to.size());
        // Measures the block's pitch from its phase, so glides and drift are included. With 0.02
        // turns per sample at a rate of 22050, this gives 441 Hz for n = 1 and 1323 Hz for n = 3.
        // A last block of one sample would otherwise divide by zero.
        float pitch = float(turns[end - 1] - turns[begin]) * rate /
                      float(std::max<size_t>(1, end - 1 - begin)) * float(n);
        float way = float(begin) / float(to.size()) * float(mouth.size() - 1);
        const Vowel &from = mouth[size_t(way)], &next = mouth[std::min(size_t(way) + 1, mouth.size() - 1)];
        float part = Smooth(way - std::floor(way));
        float level =
            pitch > 0.45f * rate
                ? 0
                : (MouthAt(from, pitch) * (1 - part) + MouthAt(next, pitch) * part) / std::sqrt(float(n));
        if (begin == 0) before = level;
        // The level moves in a straight line from the previous block's value, because a jump at
        // each block would be heard as a buzz.
        for (size_t i = begin; i < end; ++i)
          to[i] += (before + (level - before) * float(i - begin) / block) * shape[i] * Sine(n * turns[i]);
        before = level;
      }
    }
  }
};

// Takes a note's letter and sign from the front of the text and returns the semitones above C:
// "F#4" gives 5 + 1 = 6 and leaves "4". Text that doesn't begin with A to G is left unchanged, and
// the result is -1.
int TakeTone(std::string_view& text) {
  constexpr int tones[] = {9, 11, 0, 2, 4, 5, 7};  // for the letters A to G
  if (text.empty() || text[0] < 'A' || text[0] > 'G') return -1;
  int tone = tones[text[0] - 'A'];
  text.remove_prefix(1);
  if (text.starts_with('#')) {
    ++tone;
    text.remove_prefix(1);
  }
  if (text.starts_with('b')) {
    --tone;
    text.remove_prefix(1);
  }
  return tone;
}

// Returns the root mean square of the loudest window. A sound shorter than the window is still
// divided by the full window, so a brief click counts as quieter than a long tone of the same
// height.
float LoudnessOf(const Samples& samples, float rate, float seconds) {
  auto window = std::max<size_t>(1, size_t(rate * seconds));
  float low = 0, follow = 1 - std::exp(-2 * std::numbers::pi_v<float> * 250 / rate);
  double sum = 0, most = 0;
  std::vector<float> squares(samples.size());
  for (size_t i = 0; i < samples.size(); ++i) {
    low += follow * (samples[i] - low);
    // Takes away part of what lies below about 250 Hz, since the ear hears low tones as less loud.
    float high = samples[i] - 0.6f * low;
    squares[i] = high * high;
    sum += double(squares[i]);
    if (i >= window) sum -= double(squares[i - window]);
    most = std::max(most, sum);
  }
  return float(std::sqrt(most / double(window)));
}

ComputedSound::ComputedSound(std::string_view text, const Finder& find) {
  size_t colon = text.find(':');
  if (colon != text.npos) {
    std::vector<std::string> head = Split(Trim(text.substr(0, colon)), ' ');
    // The head consists of pairs, as in "loud 1.5 vary 0.1: ...". A name without a number is an
    // error.
    for (size_t i = 0; i < head.size(); i += 2) {
      std::optional<float> value = i + 1 < head.size() ? ParseNumber<float>(head[i + 1]) : std::nullopt;
      if (!value || (head[i] != "loud" && head[i] != "vary"))
        throw FormatError("only \"loud NUMBER\" and \"vary NUMBER\" may come before the colon");
      (head[i] == "loud" ? _loud : _vary) = *value;
    }
    text.remove_prefix(colon + 1);
  }
  for (const std::string& take : Split(text, '|')) {
    auto& layers = _takes.emplace_back();
    for (const std::string& part : Split(take, ',')) {
      layers.push_back(std::make_shared<const Layer>(part, find));
      // The longest layer of all takes counts, so a single take may be shorter than seconds()
      // says.
      _seconds = std::max(_seconds, layers.back()->end());
    }
  }
}

float ComputedSound::noteGain() const {
  // Measured at first use from a test note of 0.4 seconds. Threads that need it at the same time
  // wait for one measurement. A silent note leaves the gain at its initial value.
  std::call_once(_hasNoteGain, [this] {
    Samples note;
    AddTo(note, 22050, 0, 1, 0.4f, 1, 1);
    if (float loudness = LoudnessOf(note, 22050); loudness > 0) _noteGain = Loudness / loudness;
  });
  return _noteGain;
}

void ComputedSound::AddTo(Samples& out, float rate, float from, float pitch, float hold, float loud,
                          uint64_t seed) const {
  Random chance(seed);
  // The seed selects the take and also starts the random numbers: with 3 takes, seed 7 plays the
  // second one.
  for (const auto& layer : _takes[seed % _takes.size()]) {
    float higher = pitch, loudness = loud * layer->loud;
    for (int i = 0; i < layer->times; ++i, higher *= layer->step, loudness *= layer->fade) {
      // The first repetition is never shifted, so the sound begins on time. With every 0.2 and
      // loose 0.5, later ones move by up to 0.1 seconds either way, and the pitch varies by up to
      // 10 percent.
      float late = i ? layer->every * layer->loose * float(chance.Unit() * 2 - 1) : 0;
      float off = 1 + layer->loose * 0.2f * float(chance.Unit() * 2 - 1);
      float at = from + layer->at + float(i) * layer->every + late;
      if (layer->other)
        layer->other->AddTo(out, rate, at, higher * off * layer->pitches[0],
                            layer->hold > 0 ? layer->hold : hold,
                            loudness * layer->other->noteGain() * 0.7f / Loudness, chance.Bits());
      else
        layer->AddTo(out, rate, at, higher * off, hold, loudness, chance);
    }
  }
}

Samples ComputedSound::Render(int take) const {
  Samples samples;
  AddTo(samples, Speaker::Rate, 0, 1, 0, 1, uint64_t(take));
  float peak = 1e-6f;
  for (float sample : samples) peak = std::max(peak, std::abs(sample));
  // The smaller gain wins. For a loudness of 0.05 and a peak of 0.4, the first is 3 and the second
  // 0.65 / 0.4 = 1.6, so the peak decides. The tiny minimum values prevent a division by zero when
  // the sound is silent.
  float gain =
      std::min(_loud * Loudness / std::max(LoudnessOf(samples, Speaker::Rate), 1e-6f), HighestPeak / peak);
  for (float& sample : samples) sample *= gain;
  return samples;
}

Samples ComputedSound::RenderNote(float rate, float pitch, float hold, uint64_t seed) const {
  Samples samples;
  // Every note gets the same gain instead of being measured by itself, so differences in loudness
  // between pitches and lengths remain. The peak isn't limited here.
  AddTo(samples, rate, 0, pitch, hold, noteGain() * _loud, seed);
  return samples;
}

}  // namespace engine
