#pragma once

namespace towndefence {

// Returns 0 if `whole` is 0.
inline float Ratio(double part, double whole) { return whole == 0 ? 0 : float(part / whole); }

}  // namespace towndefence
