/*
 * Drives a coroutine one step at a time. While the body runs, the destructor only sets a flag in
 * the promise, and Step frees the frame after the body has paused.
 */
#include "libs/base/Routine.h"

#include "libs/base/Errors.h"

namespace base {

Routine::~Routine() {
  if (!_frame) return;
  if (_frame.promise().running)
    _frame.promise().dropped = true;  // Step destroys the frame
  else
    _frame.destroy();
}

bool Routine::Step() {
  if (ended()) return false;
  Frame frame = _frame;  // a copy: the body may destroy this object
  promise_type& body = frame.promise();
  if (body.running) throw InvalidOperationError("A routine can't step itself");

  // The old wait may point at an object that dies when the body continues.
  body.wait = {};
  body.child = {};
  body.running = true;
  frame.resume();
  body.running = false;

  bool goesOn = !frame.done() && !body.dropped;
  // Taken out first, because destroying the frame destroys the promise with it.
  std::exception_ptr error = std::exchange(body.error, nullptr);
  if (body.dropped) frame.destroy();
  if (error) std::rethrow_exception(error);
  return goesOn;
}

bool Routine::ended() const { return !_frame || _frame.done(); }

const RoutineWait& Routine::wait() const {
  static constexpr RoutineWait nothing;
  return _frame ? _frame.promise().wait : nothing;
}

Routine Routine::TakeChild() { return _frame ? std::move(_frame.promise().child) : Routine(); }

}  // namespace base
