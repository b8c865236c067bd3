#pragma once

#include <string>

namespace demo {

class RuleContext;

// Gives an outpost to the player, and lets it begin to work.
void OpenOutpost(RuleContext& context, const std::string& id);
// Notes that the player has watched a video there.
void NoteOutpostVideo(RuleContext& context, const std::string& id);

}  // namespace demo
