#include "engine/audio/Audio.h"

#include <SDL2/SDL_audio.h>

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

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

// Stands for a sound without a file: a soft short tone, for each name one of its own.
std::shared_ptr<const Samples> MakeTone(std::string_view name) {
  constexpr int length = Speaker::Rate / 8;
  constexpr int scale[] = {0, 2, 4, 7, 9, 12, 14, 16, 19, 21};
  float pitch = 392 * std::exp2(float(scale[StableHash(name) % std::size(scale)]) / 12);
  auto samples = std::make_shared<Samples>(length);
  for (int i = 0; i < length; ++i) {
    float time = float(i) / Speaker::Rate, rest = 1 - float(i) / length;
    float attack = std::min(1.0f, time * 400);
    (*samples)[size_t(i)] =
        0.12f * attack * rest * rest * std::sin(2 * std::numbers::pi_v<float> * pitch * time);
  }
  return samples;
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

SoundHandle Audio::PlayAt(const Vector3& place, std::string_view group, std::string_view variation,
                          float delay) {
  const Camera* ears = TheShown().worldCamera();
  float distance = ears ? Distance(ears->transform().position(), place) : 0;
  return Play(group, variation, delay, HeardFully / std::max(distance, HeardFully));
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
  if (!voice.samples) voice.samples = MakeTone(variation);
  voice.level = group->_level;
  voice.volume = volume;
  voice.loops = listed != known.end() && listed->loops;
  voice.position = -int64_t(delay * Speaker::Rate);
  double length = delay + double(voice.samples->size()) / Speaker::Rate;
  voice.end = voice.loops ? std::numeric_limits<double>::infinity() : TheClock().realTime() + length;
  group->_level->paused = false;
  _speaker.Play(handle._voice);
  return handle;
}

void Audio::StartPlaylist(std::string name) {
  StopPlaylist();
  _playlist = std::move(name);
  std::shared_ptr<const Samples> samples = Load("Music/" + _playlist);
  if (!samples) return;
  _music = std::make_shared<Voice>();
  _music->samples = samples;
  _music->level = _musicLevel;
  _music->loops = true;
  _speaker.Play(_music);
}

void Audio::StopPlaylist() {
  if (_music) _music->stopped = true;
  _music = nullptr;
  _playlist.clear();
}

std::shared_ptr<const Samples> Audio::Load(const std::string& name) {
  auto known = _known.find(name);
  if (known != _known.end()) return known->second;
  std::optional<std::string> path = FindPackedFile(name, {".wav"});
  return _known[name] = path ? ReadSound(*path) : nullptr;
}

}  // namespace engine
