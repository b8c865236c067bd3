#pragma once

#include <any>
#include <string>

#include "libs/base/OrderedMap.h"

namespace goals {

// The variables of a script, which all segments of one quest share. The quest itself stands under
// QuestConstants::QuestIdent, as a std::shared_ptr<Quest>.
using ScenarioContext = OrderedMap<std::string, std::any>;

}  // namespace goals
