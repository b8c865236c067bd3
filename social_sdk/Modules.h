#pragma once

namespace social_sdk {

// Tells the factory of the login providers and stores that this build has. It runs before the first look-up.
void RegisterModules();

}  // namespace social_sdk
