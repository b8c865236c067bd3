#pragma once

namespace social_sdk {

// Registers the login providers and stores that this build contains. TypesUtils calls this function before it
// looks up a class for the first time.
void RegisterModules();

}  // namespace social_sdk
