/*
 * Tests when the player has to be asked for consent, and how the question is repeated until he
 * agrees. Fake endpoints supply prepared answers to the service's web requests, and a fake dialog
 * presses prepared buttons. The service keeps its result in the preferences, which outlive a
 * service object and so are emptied between the cases.
 */
#include "core/platform/GDPRService.h"

#include <doctest/doctest.h>

#include "core/native/NativeDialog.h"
#include "core/web/IAsyncHttpClient.h"
#include "engine/device/Preferences.h"
#include "engine/device/services/Browser.h"
#include "engine/scene/FrameLoop.h"

using namespace core;

namespace {

// Gives one body per request, in order. An empty body becomes code 503, "breaks" becomes an
// exception, and a request beyond the last body makes at() throw.
struct Endpoints final : IAsyncHttpClient {
  Routine sendAsync(std::shared_ptr<AsyncHttpRequest>) override { return {}; }
  IBrambleTask<HttpRequestResult> sendAsyncAwaitable(std::shared_ptr<AsyncHttpRequest>) override {
    const std::string body = bodies.at(asked++);
    if (body == "breaks") throw IoError(body);
    co_return HttpRequestResult{.code = body.empty() ? 503 : 200, .body = body};
  }
  std::vector<std::string> bodies;
  size_t asked = 0;
};

TEST_CASE("the player is asked for his consent only where it is required") {
  // A failed endpoint leads to the next one, as the first row shows. Unless an answer clearly says
  // false, the player is asked.
  const struct {
    std::vector<std::string> bodies;
    bool isAsked, isSettled;
  } table[] = {
      {{"", R"({"gdpr": false})"}, false, true},
      {{R"({"gdpr": true})"}, true, false},
      {{"[]"}, true, false},
      {{"breaks", ""}, true, false},
      {{R"({"gdpr": "no"})"}, true, false},
      {{"<html>"}, true, false},
  };
  for (const auto& row : table) {
    CAPTURE(row.bodies.back());
    ThePreferences().DeleteAll();
    Endpoints endpoints;
    endpoints.bodies = row.bodies;
    GDPRService service(endpoints);
    CHECK(service.NeedToAskGDPR().Result() == row.isAsked);
    CHECK(service.CheckGDPRAgreed() == row.isSettled);
    // The settled answer is reused: the bodies are used up, and the count below must not grow.
    if (row.isSettled) CHECK_FALSE(service.NeedToAskGDPR().Result());
    CHECK(endpoints.asked == row.bodies.size());
  }
}

TEST_CASE("the question for consent stays until the player accepts") {
  struct Reader final : IDialogContext {
    // Answers within Show, so no frame passes between question and press. An empty value is a
    // dialog closed without a button.
    void Show(const NativeDialogParams&, Answer answer) override { answer(presses.at(next++)); }
    std::vector<std::optional<NativeButtonType>> presses{
        NativeButtonType::Positive, std::nullopt, NativeButtonType::Negative, NativeButtonType::Neutral};
    size_t next = 0;
  };
  NativeDialogHelper::SetContext(std::make_unique<Reader>());
  Endpoints endpoints;
  GDPRService service(endpoints);
  IBrambleTask<GDPRResult> result = service.ShowGDPRCompliance();
  TheFrameLoop().Step(0.1, 2);
  CHECK_FALSE(service.CheckGDPRAgreed());
  TheFrameLoop().Step(0.1, 5);
  CHECK(result.Result().isAgreed);
  CHECK(service.CheckGDPRAgreed());
  REQUIRE(TheBrowser().opened.size() == 2);
  CHECK(TheBrowser().opened[0].ends_with("/en/privacy-policy"));
}

}  // namespace
