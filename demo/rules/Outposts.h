#pragma once

#include <string>

namespace demo {

class RuleContext;

// Opens an outpost, which then begins to produce.
void OpenOutpost(RuleContext& context, const std::string& id);
// Notes the time at which the player has watched a video for this outpost.
void NoteOutpostVideo(RuleContext& context, const std::string& id);

}  // namespace demo
