#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Event.h"

namespace engine {

// What happens in a frame, in this order. Components' callbacks run in three places among them.
ENUM(FramePhase, uint8_t,
     input,       // the clocks have moved on; input devices are read
     deliveries,  // finished loads and requests are handed over
     agents,      // walking figures move
     // "Started" of new components
     home,    // the game's main loop: ticks, posted work and its routines
     events,  // clicks and drags reach their targets
     // "Frame" of all components
     routines, tweens, animators,
     late,    // the game's late ticks
     scroll,  // scroll views move, each followed by the rows of its list
     // "LateFrame" of all components: for example, cameras follow their targets
     touches,    // touches of objects in the scene are handled
     portraits,  // pictures of figures are taken, and bubbles follow their objects
     layout,     // afterwards everything has its final place
     // Destroy() and Remove() take effect
     beforeDraw, draw, endOfFrame)

// Runs the frames of this program, with or without a window, and defines the order of everything in a frame.
//
//   TheFrameLoop().at(FramePhase::tweens).Add(this, &Tweens::Step);
//
// Listeners are called each frame, in the order in which they were added. An error is logged, and the next
// listener is called.
class FrameLoop {
 public:
  Event<>& at(FramePhase phase) { return _phases[size_t(phase)]; }

  // Runs one frame with the time of TheClock().
  void RunFrame();
  // For tests: runs this many frames of `seconds` each. From then on the clock only moves by hand.
  void Step(double seconds = 1.0 / 60, int frames = 1);
  // The phase that runs now, or ran last.
  FramePhase phase() const { return _phase; }

  // ---- events of the device, which also reach working components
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
