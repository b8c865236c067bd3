/*
 * Plays sounds and music by giving Voice objects to the speaker. Play prefers a packaged recording
 * and otherwise lets PlayComputed synthesize the sound on a worker thread, which starts the voice
 * once its samples exist. StartPlaylist chooses a recording or a tune in a similar way and
 * prepares it on _composer. The caches and the choice of music belong to the main thread; the jobs
 * hold shared pointers to the voices and samples they work on, so these outlive a change of music
 * or cache.
 */
#include "engine/audio/Audio.h"

#include <SDL2/SDL_audio.h>

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "engine/assets/PackedFiles.h"
#include "engine/render/Camera.h"
#include "engine/render/Shown.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/base/Random.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {
namespace {

// A sound has its full volume up to this distance, and half of it at twice the distance.
constexpr float HeardFully = 20;
constexpr double KeptFor = 5 * 60;  // seconds that a computed sound stays in memory after it was last played

// Logs an error and returns null when the file can't be read as a sound.
std::shared_ptr<const Samples> ReadSound(const std::string& path) {
  SDL_AudioSpec spec;
  Uint8* data = nullptr;
  Uint32 size = 0;
  if (!SDL_LoadWAV(path.c_str(), &spec, &data, &size)) {
    TheConsole().Write(ConsoleKind::error, path + " can't be read: it is damaged, or no WAV file");
    return nullptr;
  }
  // Converts any WAV format to mono floats at the speaker's rate, so that Samples need no format
  // of their own.
  SDL_AudioStream* stream =
      SDL_NewAudioStream(spec.format, spec.channels, spec.freq, AUDIO_F32SYS, 1, Speaker::Rate);
  SDL_AudioStreamPut(stream, data, int(size));
  // Without the flush, the converter would hold back the last samples while it waits for more
  // input.
  SDL_AudioStreamFlush(stream);
  auto samples = std::make_shared<Samples>(size_t(SDL_AudioStreamAvailable(stream)) / sizeof(float));
  SDL_AudioStreamGet(stream, samples->data(), int(samples->size() * sizeof(float)));
  SDL_FreeAudioStream(stream);
  SDL_FreeWAV(data);
  return samples;
}

// Blends the end into the beginning, so that a loop has no seam.
void CloseLoop(Samples& samples) {
  // The overlap is half a second, or a third of a short sound. The tail is mixed into the start
  // and then cut off, so a loop of 3 seconds becomes 2.5 seconds long.
  size_t overlap = std::min(samples.size() / 3, size_t(Speaker::Rate / 2)), length = samples.size() - overlap;
  for (size_t i = 0; i < overlap; ++i) {
    float part = float(i) / float(overlap);
    // Square roots keep the power even: at part 0.25 the factors are 0.5 and 0.87, whose squares
    // add up to 1. At i = 0 only the tail is heard, which continues the last sample that is kept.
    samples[i] = samples[i] * std::sqrt(part) + samples[length + i] * std::sqrt(1 - part);
  }
  samples.resize(length);
}

}  // namespace

Audio& TheAudio() { return ResettableSingleton<Audio>(); }

Ref<SoundGroup> Audio::Find(std::string_view name) const {
  for (const Ref<SoundGroup>& group : _groups)
    if (group->name() == name) return group;
  return {};
}

Ref<SoundGroup> Audio::Create(const Ref<SceneObject>& groupTemplate, std::string name) {
  if (groupTemplate && name.empty()) name = groupTemplate->name();
  // A second group of the same name could not be reached, since Find returns the first one. So the
  // name is checked before anything is copied.
  if (!groupTemplate || Find(name)) return {};
  Ref<SceneObject> made = groupTemplate->Copy();
  made->SetName(std::move(name));
  made->KeepAcrossScenes();
  return made->GetOrAdd<SoundGroup>();
}

void Audio::Delete(std::string_view name) {
  if (Ref<SoundGroup> group = Find(name)) group->object().DestroyNow();
}

float Audio::LoudnessAt(const Vector3& place) {
  const Camera* camera = TheShown().worldCamera();
  if (!camera) return 1;
  // The distance is measured from the point on the ground that the camera looks at, because the camera itself
  // may be far above.
  Ray sight{camera->transform().position(), camera->transform().forward()};
  // If the line of sight doesn't meet the ground, the distance is measured from the camera itself.
  Vector3 ears = sight.At(Plane().Meet(sight).value_or(0));
  // At a distance of 80 this gives 20 / 80 = 0.25. The maximum limits the result to 1 and prevents
  // a division by zero.
  return HeardFully / std::max(Distance(ears, place), HeardFully);
}

SoundHandle Audio::PlayAt(const Vector3& place, std::string_view group, std::string_view variation,
                          float delay) {
  return Play(group, variation, delay, LoudnessAt(place));
}

SoundHandle Audio::Play(std::string_view groupName, std::string_view variation, float delay, float volume) {
  Ref<SoundGroup> group = Find(groupName);
  if (!isReady || !group) return {};
  const std::vector<SoundVariation>& known = group->variations();
  if (variation.empty() && !known.empty())
    variation = known[size_t(Chance().Range(0, int(known.size())))].name;
  // A variation that the group doesn't list is still looked up and played, but it doesn't loop.
  auto listed = std::ranges::find(known, variation, &SoundVariation::name);

  SoundHandle handle;
  handle._voice = std::make_shared<Voice>();
  Voice& voice = *handle._voice;
  voice.samples = Load("Audio/" + group->_folder + "/" + std::string(variation));
  voice.level = group->_level;
  voice.volume = volume;
  voice.loops = listed != known.end() && listed->loops;
  // A negative position stands for the delay, counted in samples: the sound itself begins at 0.
  voice.position = -double(delay) * Speaker::Rate;
  // The level is shared by the group's voices, so playing a new sound lets the whole group go on.
  group->_level->paused = false;
  double length = delay;
  if (voice.samples) {
    length += double(voice.samples->size()) / Speaker::Rate;
    _speaker.Play(handle._voice);
  } else {
    length += PlayComputed(handle._voice, std::string(variation));
  }
  voice.end = voice.loops ? std::numeric_limits<double>::infinity() : TheClock().realTime() + length;
  return handle;
}

double Audio::PlayComputed(const std::shared_ptr<Voice>& voice, const std::string& name) {
  std::shared_ptr<const ComputedSound> line = _book.Find(name);
  if (!line) line = _book.Find("other");
  if (!line) return 0;
  // Without an open speaker nothing is computed, but the length is still returned, so that the
  // handle ends at the same time as it would with sound.
  if (_speaker.isOpen()) {
    double now = TheClock().realTime();
    std::erase_if(_computed, [now](const auto& each) { return now - each.second.heard > KeptFor; });
    int take = _variety.Range(0, line->takes());
    // A loop is stored apart from the plain sound because CloseLoop changes its samples. This also
    // means that a given buffer is always filled by the same worker.
    Computed& kept = _computed[{line.get(), take, voice->loops}];
    kept.heard = now;
    if (!kept.samples) kept.samples = std::make_shared<Samples>();
    voice->samples = kept.samples;
    // With a vary of 0.05, the speed lies between 0.95 and 1.05. The stored samples stay the same,
    // so repeated plays differ without being computed again.
    voice->speed = double(1 + line->vary() * _variety.Range(-1.0f, 1.0f));
    voice->volume *= _variety.Range(0.85f, 1.0f);
    // Computing a sound for the first time takes some milliseconds. That is too long for a frame, so another
    // thread does it.
    (voice->loops ? _composer : _worker)
        .Do([this, voice, line, take, samples = kept.samples](std::stop_token) {
          // Several plays may be queued before the first is computed; the later jobs then find the
          // buffer filled.
          if (samples->empty()) {
            *samples = line->Render(take);
            if (voice->loops) CloseLoop(*samples);
          }
          _speaker.Play(voice);
        });
  }
  return double(line->seconds());
}

// ---- music

void Audio::StartPlaylist(std::string name) {
  StopPlaylist();
  _playlist = std::move(name);
  // Both choices are stored even if nothing can be heard, because SetPlace compares them with the
  // new ones.
  _recording = Recording();
  _tune = TuneToPlay();
  if (!_speaker.isOpen() || (!_recording && !_tune)) return;
  _music = std::make_shared<Voice>();
  _music->level = _musicLevel;
  _music->loops = true;
  // The new music fades in, because the old music is still fading out, and the new one may begin in mid-tune.
  _music->volume = 0.001f;
  // Negative fading raises the volume, here within 0.15 seconds; StopPlaylist sets a positive
  // value to lower it within 1.2 seconds.
  _music->fading = -1 / (0.15f * Speaker::Rate);
  if (_tune) {
    // try_emplace keeps the time of the first start. A tune of 60 seconds begun at 100 and resumed
    // at 190 continues at 90 mod 60 = 30 seconds.
    double now = TheClock().realTime(), begun = _begun.try_emplace(_tune.get(), now).first->second;
    _music->speed = double(Tune::Rate) / Speaker::Rate;
    _music->position = std::fmod(now - begun, double(_tune->seconds())) * double(Tune::Rate);
  }
  _composer.Do([this, voice = _music, tune = _tune, recording = _recording](std::stop_token stop) {
    if (voice->fading > 0) return;  // StopPlaylist was called in the meantime
    voice->samples = tune ? std::make_shared<const Samples>(tune->Render(stop)) : ReadSound(*recording);
    if (voice->samples) _speaker.Play(voice);
  });
}

void Audio::StopPlaylist() {
  if (_music) _music->fading = 1 / (1.2f * Speaker::Rate);
  _music = nullptr;
  _tune = nullptr;
  _recording.reset();
  _playlist.clear();
}

void Audio::SetPlace(std::string place) {
  _place = std::move(place);
  // Music that suits both the old and the new place isn't restarted.
  if (!_playlist.empty() && (Recording() != _recording || TuneToPlay() != _tune))
    StartPlaylist(std::string(_playlist));
}

std::optional<std::string> Audio::Recording() {
  for (const std::string& name : {_playlist, _place}) {
    for (const std::string& file : {name, _book.OriginalOf(name)})
      if (std::optional<std::string> found = FindPackedFile("Music/" + file, {".wav"})) return found;
    // A computed tune with the playlist's name goes before a recording that is named after the
    // place.
    if (_book.FindTune(name)) break;
  }
  return std::nullopt;
}

std::shared_ptr<const Tune> Audio::TuneToPlay() {
  if (Recording()) return nullptr;
  std::shared_ptr<const Tune> tune = _book.FindTune(_playlist);
  return tune ? tune : _book.FindTune(_place);
}

std::shared_ptr<const Samples> Audio::Load(const std::string& name) {
  auto known = _known.find(name);
  if (known != _known.end()) return known->second;
  std::optional<std::string> path = FindPackedFile(name, {".wav"});
  // Null is stored, too: a missing or damaged file is tried once, and later plays go straight to
  // the computed sound.
  return _known[name] = path ? ReadSound(*path) : nullptr;
}

}  // namespace engine
