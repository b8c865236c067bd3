#pragma once

#include <functional>

namespace engine {

// Calls `answer` on the main thread, in FramePhase::deliveries, once `seconds` of real time have passed. The
// simulated services use this, because a phone's services never answer inside the call either.
void AnswerLater(std::function<void()> answer, double seconds = 0);

}  // namespace engine
