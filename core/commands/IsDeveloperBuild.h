#pragma once

namespace commands {

// Whether this build has the developer menu, which can change the player's state on the server.
#ifdef NDEBUG
inline constexpr bool IsDeveloperBuild = false;
#else
inline constexpr bool IsDeveloperBuild = true;
#endif

}  // namespace commands
