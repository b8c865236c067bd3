#pragma once

namespace demo {

class Turn;

// Gives heroes and champions, as they were last reported, the levels that their experience has earned, and
// heroes the perk slots of their levels. For after a command with which the client has added experience:
//
//   turn.AfterNextReport(PromoteCharacters);
void PromoteCharacters(Turn& turn);

}  // namespace demo
