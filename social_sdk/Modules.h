#pragma once

namespace social_sdk {

// Registers the login providers and stores of this build. TypesUtils calls it before its first look-up.
void RegisterModules();

}  // namespace social_sdk
