/*
 * Names states by their dynamic class, for logs and debugging.
 */
#include "game/fsm/State.h"

namespace fsm {

std::string IState::ToString() const { return NameOfType(typeid(*this)); }

}  // namespace fsm
