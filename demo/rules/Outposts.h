#pragma once

#include <string>

namespace demo {

class RuleContext;

// Opens an outpost, which then begins to produce.
void OpenOutpost(RuleContext& context, const std::string& id);
// Notes that the player has just watched a video to skip production time. The next one is offered later.
void NoteOutpostVideo(RuleContext& context, const std::string& id);

}  // namespace demo
