#pragma once

#include <functional>

namespace engine {

// Calls `answer` on the main thread, in FramePhase::deliveries, when `seconds` have passed (Clock::realTime).
// Simulated services use this function because the services of a phone never answer before the request has
// returned.
void AnswerLater(std::function<void()> answer, double seconds = 0);

}  // namespace engine
