#pragma once

#include <string>
#include <vector>

#include "libs/base/Event.h"

namespace social_sdk {

// A web page inside the game. Its events come on the main thread.
class IWebViewAdapter : public Tracked {
 public:
  virtual ~IWebViewAdapter() = default;
  virtual void Show(std::string url) = 0;
  virtual void Hide() = 0;
  virtual void ClearCookies() = 0;

  Event<const std::string&> OnPageStarted, OnPageFinished;
  Event<const std::string& /* url */, int /* code */, const std::string& /* message */> OnPageErrorReceived;
  Event<> OnClosed;
};

// A web view that closes by itself at certain addresses.
class ICloseableWebView {
 public:
  virtual ~ICloseableWebView() = default;
  virtual void SetCloseUrls(std::vector<std::string> urls) = 0;
};

// The phone's web view. The adapter listens to the view's events from Show to Hide.
class AndroidWebViewAdapter final : public IWebViewAdapter, public ICloseableWebView {
 public:
  void Show(std::string url) override;
  void Hide() override;
  void ClearCookies() override;
  void SetCloseUrls(std::vector<std::string> urls) override { _closeUrls = std::move(urls); }

 private:
  std::vector<std::string> _closeUrls;
  std::vector<Subscription> _showing;
};

// For developers' computers. Shows nothing, but reports after a second that it has reached `redirectUrl`.
class EditorWebViewAdapter final : public IWebViewAdapter {
 public:
  explicit EditorWebViewAdapter(std::string redirectUrl = {}) : redirectUrl(std::move(redirectUrl)) {}
  void Show(std::string url) override;
  void Hide() override { OnClosed.Raise(); }
  void ClearCookies() override {}

  std::string redirectUrl;

 private:
  void Visit(const std::string& url);
};

}  // namespace social_sdk
