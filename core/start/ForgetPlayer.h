#pragma once

namespace core {

// The device forgets who has played: his preferences, and the files that services keep for him. What belongs
// to the device stays: the consent, the way to log in with its tokens, the device's ids, volume and language,
// and what is reported once for each installation. Call it while no service lives, which would write its part
// again.
void ForgetPlayer();

}  // namespace core
