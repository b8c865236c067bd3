#pragma once

namespace core {

// Deletes the player's preferences and the files that services store for him. Keeps his consent, the login
// provider with its tokens, the device's ids, volume and language, and which one-time events were reported.
// Call it while no services exist: they would save their data again.
void ForgetPlayer();

}  // namespace core
