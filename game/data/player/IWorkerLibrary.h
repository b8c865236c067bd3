/*
 * Makes the workers available by record name, from dict/workers.json. Their levels have already
 * passed through PrepareLevels.
 */
#pragma once

#include <string_view>

#include "game/data/library/ISimpleLibrary.h"
#include "game/data/player/WorkerTemplate.h"

namespace data {

class IWorkerLibrary : public ISimpleLibrary<WorkerTemplate> {
 public:
  static constexpr std::string_view dictName = "workers";
};

}  // namespace data
