#pragma once

#include <string>

namespace demo {

class RuleContext;

// Opens an outpost, which then begins to produce.
void OpenOutpost(RuleContext& context, const std::string& id);
// Notes that the player has just watched a video that skips production time of this outpost. The client
// doesn't offer another one for a while.
void NoteOutpostVideo(RuleContext& context, const std::string& id);

}  // namespace demo
