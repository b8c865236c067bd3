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
  // May be called more than once: accepting any of the dialogs answers all who wait.
  void ShowDialog();

 private:
  // The body of the server's answer; none when the request fails.
  IBrambleTask<std::optional<std::string>> Fetch(std::string link);

  IAsyncHttpClient& _httpClient;
  UnsafeCompletionSource<> _gdprTask = BrambleTaskCompletionSource<>::Create();
};

}  // namespace core
