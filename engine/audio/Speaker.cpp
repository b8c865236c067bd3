#include "engine/audio/Speaker.h"

#include <SDL2/SDL_audio.h>

#include <algorithm>

namespace engine {
namespace {

constexpr float QuickFade = 1 / (0.008f * Speaker::Rate);  // cut off at once, a sound would click

// False once the voice has ended.
bool MixVoice(Voice& voice, float* out, int count) {
  if (voice.level->paused) return !voice.stopped && !voice.level->ended;
  const Samples& samples = *voice.samples;
  float volume = voice.level->muted ? 0 : voice.level->volume.load();
  float fading = voice.stopped || voice.level->ended ? QuickFade : voice.fading.load();
  auto length = double(samples.size());
  for (int i = 0; i < count; ++i) {
    if (voice.position >= length) {
      if (!voice.loops || samples.empty()) return false;
      voice.position -= length;
    }
    if (voice.position >= 0) {
      auto at = size_t(voice.position), next = at + 1 < samples.size() ? at + 1 : voice.loops ? 0 : at;
      auto part = float(voice.position - double(at));
      out[i] += (samples[at] + (samples[next] - samples[at]) * part) * volume * voice.volume;
    }
    voice.position += voice.position < 0 ? 1 : voice.speed;
    voice.volume = std::min(voice.volume - fading, 1.0f);
    if (voice.volume <= 0) return false;
  }
  return true;
}

}  // namespace

Speaker::~Speaker() {
  if (_device) SDL_CloseAudioDevice(_device);
}

bool Speaker::Open() {
  SDL_AudioSpec wanted{};
  wanted.freq = Rate;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 1;
  wanted.samples = 1024;
  wanted.userdata = this;
  wanted.callback = [](void* self, Uint8* out, int bytes) {
    std::fill_n(out, bytes, Uint8(0));
    static_cast<Speaker*>(self)->Mix(reinterpret_cast<float*>(out), bytes / int(sizeof(float)));
  };
  if (SDL_AudioInit(nullptr) != 0) return false;
  _device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
  if (_device) SDL_PauseAudioDevice(_device, 0);
  return _device != 0;
}

void Speaker::Play(std::shared_ptr<Voice> voice) {
  if (!_device) return;
  std::lock_guard guard(_lock);
  if (voice->stopped || voice->level->ended) return;  // while it was computed
  // Of a shower of coins the loudest is heard. Each loop counts: the other one may end sooner.
  auto same = std::ranges::find_if(_voices, [&](const std::shared_ptr<Voice>& other) {
    return other->samples == voice->samples && other->position == voice->position && !other->stopped;
  });
  if (voice->loops || same == _voices.end()) return _voices.push_back(std::move(voice));
  (*same)->volume = std::max((*same)->volume, voice->volume);
}

void Speaker::Mix(float* out, int count) {
  std::lock_guard guard(_lock);
  std::erase_if(_voices, [&](const std::shared_ptr<Voice>& voice) { return !MixVoice(*voice, out, count); });
  // Many sounds at once are pressed together softly.
  for (int i = 0; i < count; ++i) {
    float all = std::clamp(out[i], -1.5f, 1.5f);
    out[i] = all - all * all * all * (4.0f / 27);
  }
}

}  // namespace engine
