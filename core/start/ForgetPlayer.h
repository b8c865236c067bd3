#pragma once

namespace core {

// Deletes the player's preferences and the files that services store for him. Keeps what belongs to the
// device: his consent, the login provider with its tokens, the device's ids, volume and language, and the
// notes about events that are reported only once. Call it while no services exist: they would write their
// data again.
void ForgetPlayer();

}  // namespace core
