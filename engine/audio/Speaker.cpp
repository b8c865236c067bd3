#include "engine/audio/Speaker.h"

#include <SDL2/SDL_audio.h>
#include <SDL2/SDL_thread.h>

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <mutex>
#include <string>
#include <utility>

namespace engine {
namespace {

constexpr float QuickFade = 1 / (0.008f * Speaker::Rate);  // a sound that stops without fading would click

using std::chrono::seconds;
constexpr seconds LookEvery{2};        // how often to check whether the device still works
constexpr seconds DeafAfter{1};        // if the sound server asks for no samples for this long, it hangs
constexpr seconds MaxFarewellTime{1};  // the destructor waits at most this long for the sound server

// Adds the next `count` samples of a voice to `out`. False when the voice has ended.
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

struct Speaker::Shared {
  void KeepOpen();
  // Adds the next `count` samples of all voices to `out`. Called by the sound device on its own thread.
  void Mix(float* out, int count);
  // Read by the main thread, and by threads that compute sounds.
  std::atomic<bool> isOpen = false, isPaused = false;

  std::mutex lock;  // protects all that follows
  std::vector<std::shared_ptr<Voice>> voices;
  std::chrono::steady_clock::time_point heard;  // when the device last asked for samples
  float volume = 1;                             // 0 while the speaker is paused
  std::condition_variable changed;
  bool isUnwanted = false, isClosed = false;
};

Speaker::Speaker() : _shared(std::make_shared<Shared>()) {}

Speaker::~Speaker() {
  if (!_thread.joinable()) return;
  std::unique_lock hold(_shared->lock);
  _shared->isUnwanted = true;
  _shared->changed.notify_all();
  bool isClosed = _shared->changed.wait_for(hold, MaxFarewellTime, [this] { return _shared->isClosed; });
  hold.unlock();
  if (isClosed)
    _thread.join();
  else
    _thread.detach();
}

void Speaker::Open() {
  if (_thread.joinable()) return;
  _shared->heard = std::chrono::steady_clock::now();
  _shared->isOpen = true;
  _thread = std::thread([shared = _shared] { shared->KeepOpen(); });
}

bool Speaker::isOpen() const { return _shared->isOpen; }
void Speaker::SetPaused(bool paused) { _shared->isPaused = paused; }
bool Speaker::isPaused() const { return _shared->isPaused; }

void Speaker::Shared::KeepOpen() {
  static std::mutex server;  // SDL has only one audio system, which the previous speaker may still be closing
  std::lock_guard alone(server);
  SDL_AudioSpec wanted{};
  wanted.freq = Rate;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 1;
  wanted.samples = 1024;
  wanted.userdata = this;
  wanted.callback = [](void* self, Uint8* out, int bytes) {
    std::fill_n(out, bytes, Uint8(0));
    static_cast<Shared*>(self)->Mix(reinterpret_cast<float*>(out), bytes / int(sizeof(float)));
  };

  std::string driver;  // SDL's first audio driver that works
  SDL_AudioDeviceID device = 0;
  std::unique_lock hold(lock);
  while (!isUnwanted) {
    hold.unlock();
    if (!device || SDL_GetAudioDeviceStatus(device) == SDL_AUDIO_STOPPED) {
      // SDL_AudioInit also closes a device that was open.
      bool works = SDL_AudioInit(driver.empty() ? nullptr : driver.c_str()) == 0;
      device = works ? SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0) : 0;
      if (device) {
        driver = SDL_GetCurrentAudioDriver();
        SDL_PauseAudioDevice(device, 0);
      }
    }
    hold.lock();
    if (driver.empty()) break;  // this machine has no sound device
    changed.wait_for(hold, LookEvery, [this] { return isUnwanted; });
  }
  isOpen = false;
  hold.unlock();
  SDL_AudioQuit();
  SDL_TLSCleanup();  // frees the text of the last error, which SDL keeps for each thread
  hold.lock();
  voices.clear();
  isClosed = true;
  changed.notify_all();
}

void Speaker::Play(std::shared_ptr<Voice> voice) {
  if (!isOpen()) return;
  std::vector<std::shared_ptr<Voice>>& voices = _shared->voices;
  std::lock_guard guard(_shared->lock);
  if (voice->stopped || voice->level->ended) return;  // the sound was stopped while it was being computed
  if (std::chrono::steady_clock::now() - _shared->heard > DeafAfter) {
    // The sound server doesn't respond. Only loops stay in the list, because all other sounds would be over
    // before the server responds again.
    std::erase_if(voices, [](const std::shared_ptr<Voice>& other) {
      return !other->loops || other->stopped || other->level->ended || other->fading > 0;
    });
    if (!voice->loops) return;
  }
  // A sound that starts several times at once, as in a shower of coins, is played once, with the highest
  // volume. Loops are played separately, because one may end before the other.
  auto same = std::ranges::find_if(voices, [&](const std::shared_ptr<Voice>& other) {
    return other->samples == voice->samples && other->position == voice->position && !other->stopped;
  });
  if (voice->loops || same == voices.end()) return voices.push_back(std::move(voice));
  (*same)->volume = std::max((*same)->volume, voice->volume);
}

void Speaker::Shared::Mix(float* out, int count) {
  std::lock_guard guard(lock);
  heard = std::chrono::steady_clock::now();
  float before = std::exchange(volume, isPaused ? 0.0f : 1.0f), change = (volume - before) / float(count);
  if (before == 0 && volume == 0) return;
  std::erase_if(voices, [&](const std::shared_ptr<Voice>& voice) { return !MixVoice(*voice, out, count); });
  // Compresses the sum softly, so that many sounds at once don't distort.
  for (int i = 0; i < count; ++i) {
    float all = std::clamp(out[i], -1.5f, 1.5f);
    out[i] = (all - all * all * all * (4.0f / 27)) * (before + change * float(i));
  }
}

}  // namespace engine
