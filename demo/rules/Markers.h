#pragma once

#include <string>

namespace demo {

class Turn;

// Gives the player a marker or takes it away: in the kept shop, and in the client if that is news.
void SetMarker(Turn& turn, const std::string& group, const std::string& marker, bool isSet);

}  // namespace demo
