#pragma once

namespace demo {

class RuleContext;

// Whether the player is still in the tutorial. Other features shouldn't distract him then.
bool IsInTutorial(RuleContext& context);

}  // namespace demo
