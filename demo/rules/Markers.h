#pragma once

#include <string>

namespace demo {

class RuleContext;

// Gives the player a marker or takes it away: in the shop that the town keeps, and in the client if something
// has changed.
void SetMarker(RuleContext& context, const std::string& group, const std::string& marker, bool isSet);

}  // namespace demo
