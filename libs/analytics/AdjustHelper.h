#pragma once

#include <memory>
#include <optional>
#include <string>

#include "libs/http/HttpMessages.h"
#include "libs/tasks/IBrambleTask.h"

namespace analytics {

// Asks the publisher which advertising campaign led to this installation. If it is unknown, the result is
// empty, and the log says why. Rejects if the request was cancelled or couldn't be made.
IBrambleTask<std::optional<std::string>> GetCampaignGroupNameByInstallReferrer(
    bool isDev, std::string installReferrer, int32_t projectId, std::optional<std::string> clientType = {},
    std::shared_ptr<http::IHttpManager> httpManager = nullptr, CancellationToken token = {});

}  // namespace analytics
