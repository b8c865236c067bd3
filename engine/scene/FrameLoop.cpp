/*
 * Drives the frames: each goes through the entries of FramePhase, does the built-in work of a
 * phase if it has any, then calls the listeners of that phase. Step runs the same frames on a
 * clock that is moved by hand. The device events keep their flags here and pass changes on to the
 * components.
 */
#include "engine/scene/FrameLoop.h"

#include "engine/scene/ComponentScheduler.h"
#include "libs/base/Clock.h"
#include "libs/base/Errors.h"
#include "libs/base/MainThread.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

FrameLoop& TheFrameLoop() { return ResettableSingleton<FrameLoop>(); }

void FrameLoop::RunFrame() {
  // A frame inside another one would free objects whose callbacks are still running.
  if (_running) throw InvalidOperationError("A frame can't run inside another");
  _running = true;
  ComponentScheduler& world = TheComponentScheduler();
  TheClock().NextFrame();
  for (const EnumTable::Entry& phase : EnumTableFor<FramePhase>().entries()) {
    _phase = FramePhase(phase.value);
    switch (_phase) {
      case FramePhase::deliveries:
        MainThread::RunPosted();
        break;
      case FramePhase::home:
        world.RunStarted();
        break;
      case FramePhase::routines:
        world.RunFrames();
        break;
      case FramePhase::touches:
        world.RunLateFrames();
        break;
      case FramePhase::beforeDraw:
        world.BuryDestroyed();
        break;
      default:
        break;
    }
    // Built-in work comes first, so listeners of `home` run after RunStarted, and those of
    // `beforeDraw` after BuryDestroyed.
    at(_phase).Raise();
  }
  _running = false;
}

void FrameLoop::Step(double seconds, int frames) {
  if (!TheClock().isByHand()) TheClock().SetByHand();
  for (int i = 0; i < frames; ++i) {
    TheClock().Advance(seconds);
    RunFrame();
  }
}

void FrameLoop::ChangeFocus(bool focused) {
  if (_focused == focused) return;
  // The flag changes before the components are told, so isFocused() already returns the new value
  // inside their callbacks.
  _focused = focused;
  TheComponentScheduler().TellAll(ComponentScheduler::ApplicationEvent::focus, focused);
}

void FrameLoop::ChangePause(bool paused) {
  if (_paused == paused) return;
  _paused = paused;
  TheComponentScheduler().TellAll(ComponentScheduler::ApplicationEvent::pause, paused);
}

void FrameLoop::Quit() {
  if (_quitting) return;
  _quitting = true;
  TheComponentScheduler().TellAll(ComponentScheduler::ApplicationEvent::quit, true);
}

}  // namespace engine
