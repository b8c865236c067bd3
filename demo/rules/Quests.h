#pragma once

namespace demo {

class RuleContext;

// Whether a new player is still in the tutorial: nothing else should ask for his attention then.
bool IsInTutorial(RuleContext& context);

}  // namespace demo
