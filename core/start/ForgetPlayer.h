#pragma once

namespace core {

// Deletes the player's preferences and the files that services store for him. Some data stays on the device:
// the consent to the privacy policy, the login provider with its tokens, the device's ids, the volume and
// language, and which one-time events were already reported. Call this only when no services exist, because
// they would save the player's data again.
void ForgetPlayer();

}  // namespace core
