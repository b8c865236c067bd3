#pragma once

namespace base {

// Changes the working directory to the folder that contains `assets/`: the program's own or one above it. So
// the program can be started from anywhere. Call this before anything else.
void EnterProgramFolder();

}  // namespace base
