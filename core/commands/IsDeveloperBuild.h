#pragma once

namespace commands {

// Whether this build is for developers, who have a menu of their own and may change the player's state on the
// server.
#ifdef NDEBUG
inline constexpr bool IsDeveloperBuild = false;
#else
inline constexpr bool IsDeveloperBuild = true;
#endif

}  // namespace commands
