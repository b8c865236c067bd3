#pragma once

#include <string>
#include <variant>
#include <vector>

#include "core/commands/payloads/quests/QuestEnums.h"
#include "game/data/town/CustomerModelType.h"

namespace goals {

ENUM(DialogFunc, int32_t, SetModel = 0, SetTitle, SetText, SetAnimKey)
ENUM(QuestDialogPosition, int32_t, Left = 0, Right)

// Sets the character who speaks in the following steps. `ident` depends on `modelType`:
//
//   Preset    the name of a figure's template
//   Champion  the champion's ident
//   Hero      a CharacterState; the first of the player's heroes in this state speaks
struct SetModelStep {
  CustomerModelType modelType = CustomerModelType::Preset;
  std::string ident;
  QuestDialogPosition position = QuestDialogPosition::Left;
};
struct SetTitleStep {
  std::string localKey;
};
// Shows a text and waits for a tap. The other steps don't wait.
struct SetTextStep {
  std::string localKey;
};
struct SetAnimKeyStep {
  std::string animationKey;
};
using CharacterDialogStep = std::variant<SetModelStep, SetTitleStep, SetTextStep, SetAnimKeyStep>;

struct CharacterDialogData {
  std::string name;
  std::vector<CharacterDialogStep> steps;
  QuestType questType = QuestType::common;  // determines the design of the dialog's window
};

}  // namespace goals
