#pragma once

#include <string>

namespace demo {

class Turn;

// Gives the player a marker or takes it away: in the shop that the town keeps, and in the client if something
// has changed.
void SetMarker(Turn& turn, const std::string& group, const std::string& marker, bool isSet);

}  // namespace demo
