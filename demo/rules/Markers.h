#pragma once

#include <string>

namespace demo {

class RuleContext;

// Adds or removes a marker of the player in the saved shop, and tells the client if that has changed
// anything.
void SetMarker(RuleContext& context, const std::string& group, const std::string& marker, bool isSet);

}  // namespace demo
