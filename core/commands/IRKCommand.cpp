/*
 * Builds the error that IRKCommand::Cast raises when the command is of another class.
 */
#include "core/commands/IRKCommand.h"

#include "libs/base/Text.h"

namespace commands {

void IRKCommand::ThrowOtherClass(std::string_view wanted) const {
  // `typeid(*this)` yields the object's dynamic class, because IRKCommand has virtual functions.
  throw InvalidCastError(Format("The handler of {0} takes a {1}, but got a {2}", commandName(), wanted,
                                NameOfType(typeid(*this))));
}

}  // namespace commands
