#pragma once

#include <memory>
#include <optional>
#include <string>

#include "libs/http/HttpMessages.h"
#include "libs/tasks/IBrambleTask.h"

namespace analytics {

// Asks the publisher's server which advertising campaign led to this installation. If the campaign is
// unknown, the result is empty, and the log says why. The task rejects if the request was cancelled or
// couldn't be made.
IBrambleTask<std::optional<std::string>> GetCampaignGroupNameByInstallReferrer(
    bool isDev, std::string installReferrer, int32_t projectId, std::optional<std::string> clientType = {},
    std::shared_ptr<http::IHttpManager> httpManager = nullptr, CancellationToken token = {});

}  // namespace analytics
