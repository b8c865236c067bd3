#pragma once

#include <any>
#include <string>

#include "libs/base/OrderedMap.h"

namespace goals {

// The variables of a script. All segments of a quest's script share them. The quest itself is stored with the
// key QuestConstants::QuestIdent, as a std::shared_ptr<Quest>.
using ScenarioContext = OrderedMap<std::string, std::any>;

}  // namespace goals
