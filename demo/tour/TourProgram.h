#pragma once

#include <string>

namespace demo {

// Plays the tour in a file as a program of its own, on a device that is new and is thrown away afterwards.
// Its pictures go to build/tours/NAME/. "-" is the standard input, where the tour goes on after a failed
// step. In real time it is shown in a window, if there is a display. True when all went well.
bool PlayTourFile(const std::string& file, bool realTime, bool log);

}  // namespace demo
