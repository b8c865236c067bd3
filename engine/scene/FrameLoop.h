#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Event.h"

namespace engine {

// The phases of a frame, in this order. Comments on their own lines say what happens in between.
ENUM(FramePhase, uint8_t,
     input,       // TheClock() has the time of this frame; input devices are read
     deliveries,  // results of loads and requests are handed over
     agents,      // walking figures move
     // Component::Started is called for new components
     home,    // the game's main loop: ticks, posted work and coroutines
     events,  // clicks and drags reach their targets
     // Component::Frame is called
     routines, tweens, animators,
     late,    // ticks of the game's main loop that come after Component::Frame
     scroll,  // scroll views move
     // Component::LateFrame is called
     touches,    // touches of objects in the scene are handled
     portraits,  // portraits are drawn; bubbles over figures and buildings are placed
     layout,     // the layout of the user interface is computed
     // SceneObject::Destroy and Component::Remove take effect
     beforeDraw, draw, endOfFrame)

// Runs the frames of the program. Other code can add listeners to each phase of a frame:
//
//   TheFrameLoop().at(FramePhase::tweens).Add(this, &Tweens::Step);
//
// The listeners of a phase are called each frame, in the order in which they were added. Their errors are
// logged.
class FrameLoop {
 public:
  Event<>& at(FramePhase phase) { return _phases[size_t(phase)]; }

  // Runs one frame with the time of TheClock().
  void RunFrame();
  // For tests: runs `frames` frames, each `seconds` long. From then on TheClock() doesn't advance by itself.
  void Step(double seconds = 1.0 / 60, int frames = 1);
  // The phase that runs now, or ran last.
  FramePhase phase() const { return _phase; }

  // ---- events of the device. Focus, pause and quit also reach working components.
  void ChangeFocus(bool focused);
  void ChangePause(bool paused);
  void Quit();
  void WarnOfLowMemory() { onLowMemory.Raise(); }
  bool isFocused() const { return _focused; }
  bool isPaused() const { return _paused; }
  bool isQuitting() const { return _quitting; }
  Event<> onLowMemory;

 private:
  Event<> _phases[size_t(FramePhase::endOfFrame) + 1];
  FramePhase _phase = FramePhase::endOfFrame;
  bool _running = false;
  bool _focused = true, _paused = false, _quitting = false;
};

FrameLoop& TheFrameLoop();

}  // namespace engine
