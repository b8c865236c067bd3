#pragma once

namespace towndefence {

// Of a whole of 0, nothing.
inline float Ratio(double part, double whole) { return whole == 0 ? 0 : float(part / whole); }

}  // namespace towndefence
