#pragma once

#include "core/web/IAsyncHttpClient.h"

namespace core {

class AsyncHttpClient final : public IAsyncHttpClient {
 public:
  Routine sendAsync(std::shared_ptr<AsyncHttpRequest> request) override;
  IBrambleTask<HttpRequestResult> sendAsyncAwaitable(std::shared_ptr<AsyncHttpRequest> request) override;
};

}  // namespace core
