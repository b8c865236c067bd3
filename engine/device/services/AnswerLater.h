#pragma once

#include <functional>

namespace engine {

// Calls `answer` on the main thread, in a later frame, and not before `seconds` of real time have passed. The
// device's services never answer inside the call that asked them, and neither do their stand-ins.
void AnswerLater(std::function<void()> answer, double seconds = 0);

}  // namespace engine
