#include "engine/audio/Audio.h"

#include <SDL2/SDL_audio.h>

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "engine/assets/PackedFiles.h"
#include "engine/device/Digests.h"
#include "engine/render/Camera.h"
#include "engine/render/Shown.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Clock.h"
#include "libs/base/PerRun.h"
#include "libs/base/Random.h"

namespace engine {
namespace {

constexpr float HeardFully = 20;  // up to this distance; at twice as much, half as loud

// None when the file is no sound.
std::shared_ptr<const Samples> ReadSound(const std::string& path) {
  SDL_AudioSpec spec;
  Uint8* data = nullptr;
  Uint32 size = 0;
  if (!SDL_LoadWAV(path.c_str(), &spec, &data, &size)) return nullptr;
  SDL_AudioStream* stream =
      SDL_NewAudioStream(spec.format, spec.channels, spec.freq, AUDIO_F32SYS, 1, Speaker::Rate);
  SDL_AudioStreamPut(stream, data, int(size));
  SDL_AudioStreamFlush(stream);
  auto samples = std::make_shared<Samples>(size_t(SDL_AudioStreamAvailable(stream)) / sizeof(float));
  SDL_AudioStreamGet(stream, samples->data(), int(samples->size() * sizeof(float)));
  SDL_FreeAudioStream(stream);
  SDL_FreeWAV(data);
  return samples;
}

// So that its end runs into its beginning.
void CloseLoop(Samples& samples) {
  size_t overlap = std::min(samples.size() / 3, size_t(Speaker::Rate / 2)), length = samples.size() - overlap;
  for (size_t i = 0; i < overlap; ++i) {
    float part = float(i) / float(overlap);
    samples[i] = samples[i] * std::sqrt(part) + samples[length + i] * std::sqrt(1 - part);
  }
  samples.resize(length);
}

}  // namespace

Audio& TheAudio() { return PerRun<Audio>(); }

Ref<SoundGroup> Audio::Find(std::string_view name) const {
  for (const Ref<SoundGroup>& group : _groups)
    if (group->name() == name) return group;
  return {};
}

Ref<SoundGroup> Audio::Create(const Ref<SceneObject>& groupTemplate, std::string name) {
  if (groupTemplate && name.empty()) name = groupTemplate->name();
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
  // A camera may stand far above the ground: what is in the midst of the picture is near all the same.
  Ray sight{camera->transform().position(), camera->transform().forward()};
  Vector3 ears = sight.At(Plane().Meet(sight).value_or(0));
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
  auto listed = std::ranges::find(known, variation, &SoundVariation::name);

  SoundHandle handle;
  handle._voice = std::make_shared<Voice>();
  Voice& voice = *handle._voice;
  voice.samples = Load("Audio/" + group->_folder + "/" + std::string(variation));
  voice.level = group->_level;
  voice.volume = volume;
  voice.loops = listed != known.end() && listed->loops;
  voice.position = -double(delay) * Speaker::Rate;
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
  std::shared_ptr<const SoundLine> line = _book.Find(name);
  if (!line) line = _book.Find("other");
  if (!line) return 0;
  if (_speaker.isOpen()) {
    std::shared_ptr<Samples>& samples = _computed[line.get()];
    if (!samples) samples = std::make_shared<Samples>();
    voice->samples = samples;
    voice->speed = double(1 + line->vary() * _variety.Range(-1.0f, 1.0f));
    voice->volume *= _variety.Range(0.85f, 1.0f);
    // The first time takes some milliseconds, which a frame doesn't have.
    _worker.Do([this, voice, line, samples, seed = StableHash(name)] {
      if (samples->empty()) {
        *samples = line->Render(seed);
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
  _music = std::make_shared<Voice>();
  _music->level = _musicLevel;
  _music->loops = true;
  _music->samples = Load("Music/" + _playlist);
  if (_music->samples) return _speaker.Play(_music);
  _tune = TuneToPlay();
  if (!_tune || !_speaker.isOpen()) return;
  _music->speed = double(Tune::Rate) / Speaker::Rate;
  _music->volume = 0.001f;  // its last notes still sound when it begins
  _music->fading = -1 / (0.02f * Speaker::Rate);
  _composer = std::jthread([this, voice = _music, tune = _tune](std::stop_token stop) {
    voice->samples = std::make_shared<const Samples>(tune->Render(stop));
    if (!stop.stop_requested()) _speaker.Play(voice);
  });
}

void Audio::StopPlaylist() {
  _composer.request_stop();
  if (_music) _music->fading = 1 / (1.2f * Speaker::Rate);
  _music = nullptr;
  _tune = nullptr;
  _playlist.clear();
}

void Audio::SetPlace(std::string place) {
  _place = std::move(place);
  if (_playlist.empty() || Load("Music/" + _playlist)) return;
  if (TuneToPlay() != _tune) StartPlaylist(std::string(_playlist));
}

std::shared_ptr<const Tune> Audio::TuneToPlay() {
  std::shared_ptr<const Tune> tune = _book.FindTune(_playlist);
  return tune ? tune : _book.FindTune(_place);
}

std::shared_ptr<const Samples> Audio::Load(const std::string& name) {
  auto known = _known.find(name);
  if (known != _known.end()) return known->second;
  std::optional<std::string> path = FindPackedFile(name, {".wav"});
  return _known[name] = path ? ReadSound(*path) : nullptr;
}

}  // namespace engine
