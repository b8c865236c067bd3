#pragma once

#include <optional>
#include <string>

#include "core/platform/IGDPRService.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"

namespace core {

class IAsyncHttpClient;

class GDPRService final : public IGDPRService, public Tracked {
 public:
  explicit GDPRService(IAsyncHttpClient& httpClient) : _httpClient(httpClient) {}

  IBrambleTask<bool> NeedToAskGDPR() override;
  IBrambleTask<GDPRResult> ShowGDPRCompliance() override;
  bool CheckGDPRAgreed() const override;
  // May be called more than once: accepting any of the dialogs ends the wait for all of them.
  void ShowDialog();

 private:
  // Returns the body of the server's answer, or none if the request fails.
  IBrambleTask<std::optional<std::string>> Fetch(std::string link);

  IAsyncHttpClient& _httpClient;
  UnsafeCompletionSource<> _gdprTask = BrambleTaskCompletionSource<>::Create();
};

}  // namespace core
