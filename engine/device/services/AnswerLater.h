#pragma once

#include <functional>

namespace engine {

// Services of the device never answer inside the call that asked them. Their stand-ins answer through this:
// on the main thread, in a later frame, and not before so many seconds of real time are over.
void AnswerLater(std::function<void()> answer, double seconds = 0);

}  // namespace engine
