#pragma once

#include <functional>

namespace engine {

// Calls `answer` on the main thread, in a later frame, and not before `seconds` of real time have passed. The
// simulated services use this, because a phone's services never answer inside the call either.
void AnswerLater(std::function<void()> answer, double seconds = 0);

}  // namespace engine
