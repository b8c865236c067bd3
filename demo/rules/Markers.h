#pragma once

#include <string>

namespace demo {

class RuleContext;

// Adds or removes one of the player's markers, which are named flags. If nothing changes, the client
// gets no message.
void SetMarker(RuleContext& context, const std::string& group, const std::string& marker, bool isSet);

}  // namespace demo
