#pragma once

namespace base {

// Looks for `assets/` in the program's folder and then in each folder above it. The folder that contains
// `assets/` becomes the working directory, so the program can be started from anywhere. Call this before
// anything else.
void EnterProgramFolder();

}  // namespace base
