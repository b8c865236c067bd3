#include "engine/audio/Speaker.h"

#include <SDL2/SDL_audio.h>

#include <algorithm>

namespace engine {
namespace {

// False once the voice has ended.
bool MixVoice(Voice& voice, float* out, int count) {
  if (voice.stopped || voice.level->ended) return false;
  if (voice.level->paused) return true;
  const Samples& samples = *voice.samples;
  float volume = voice.level->muted ? 0 : voice.level->volume.load(), fading = voice.fading;
  for (int i = 0; i < count; ++i, ++voice.position) {
    if (voice.position >= int64_t(samples.size())) {
      if (!voice.loops || samples.empty()) return false;
      voice.position = 0;
    }
    if (voice.position >= 0) out[i] += samples[size_t(voice.position)] * volume * voice.volume;
    if ((voice.volume -= fading) <= 0) return false;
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
  _voices.push_back(std::move(voice));
}

void Speaker::Mix(float* out, int count) {
  std::lock_guard guard(_lock);
  std::erase_if(_voices, [&](const std::shared_ptr<Voice>& voice) { return !MixVoice(*voice, out, count); });
  for (int i = 0; i < count; ++i) out[i] = std::clamp(out[i], -1.0f, 1.0f);
}

}  // namespace engine
