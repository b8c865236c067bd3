/*
 * Checks two kinds of pictures that the HUD prepares on demand: models of rewards, which a
 * separate camera draws, and portraits, which come from a server. The first case leads one
 * presenter through a list of rewards and looks at the camera's state. The second replaces the
 * picture host by a small local server and compares the answers and the number of downloads after
 * each group of requests.
 */
#include "engine/assets/Assets.h"
#include "engine/net/HostMap.h"
#include "engine/net/HttpServer.h"
#include "engine/render/Camera.h"
#include "engine/render/Texture.h"
#include "game/data/Reward.h"
#include "game/player/IUserInfoService.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/preview/UIPreviewCamera.h"
#include "gui/controls/avatars/AvatarHelper.h"
#include "gui/controls/avatars/UserPortrait.h"
#include "gui/controls/previews/PreviewRewardPresenter.h"
#include "tests/play/hud/HudGame.h"

using namespace gui;

TEST_CASE("models of rewards are shown one after the other, and removed at the end") {
  HudGame game("reward-previews");
  game.Play(
      R"(open {"use": "window", "GUIDialog": {}, "/board": {"use": "dialog", "text": "Reward", "/view": "preview"}})");
  scene::UIPreviewCamera& camera = *scene::CameraManager::instance()->uIPreview();
  PreviewRewardPresenter preview;
  using enum RewardType;
  // The last value says whether the reward has a model. The type alone doesn't decide this: among
  // resources, "scroll" has one and "soft" doesn't.
  for (auto [type, item, hasModel] : {std::tuple(inv_item, "machete", true),
                                      {unlock_blueprint, "machete", true},
                                      {resource, "soft", false},
                                      {resource, "scroll", true},
                                      {reagent, "duct_tape", false},
                                      {champion_rank_exp, "champ_1", true},
                                      {inv_misc, "booster_tier_01", true},
                                      {inv_misc, "booster_key_tier_02", true},
                                      {inv_misc, "consumable_heal", false}}) {
    CAPTURE(item);
    // A false result means that there is nothing to show, so Show() is called only after a true
    // one. The same presenter is used again without Hide() in between, and each model has to
    // replace the previous one.
    REQUIRE(preview.TryInit({.type = type, .item = item, .count = 1, .args = {{"rarity", "epic"}}}) ==
            hasModel);
    if (!hasModel) continue;
    preview.Show();
    CHECK(camera.IsCurrentPreview(type == unlock_blueprint ? PreviewSceneName::Blueprint
                                                           : PreviewSceneName::Inventory));
    game.Play(Format("shot {0}-{1}", type, item));
  }
  preview.Hide();
  // The camera must not go on drawing when no model is left.
  CHECK_FALSE(camera.camera()->isEnabled());
}

TEST_CASE_FIXTURE(HudGame,
                  "a portrait is loaded once for all requests, and not again right after a failure") {
  const std::string small = Texture::Create(8, 8)->ToPng(), huge = Texture::Create(2000, 1)->ToPng();
  // Atomic, because the server may answer on another thread than the one that reads the number.
  std::atomic<int> calls = 0;
  HttpServer host([&](const HttpCall& call) -> HttpReply {
    // The game also asks this host whether it has the player's own photo.
    if (call.target.ends_with("/meta")) return {.body = R"({"data":{"code":"own","file_exists":true}})"};
    ++calls;
    // The code "a/..?" has to arrive as one escaped part of the path, with %2F for the slash and
    // %3F for the question mark.
    if (call.target == "/get/a%2F..%3F") return {.body = small};
    // Both other answers must be rejected: one picture is 2000 pixels wide, and the other is a
    // valid small one with so many spaces behind it that it exceeds MaxBytes.
    return {.body = call.target == "/get/wide" ? huge : small + std::string(AvatarHelper::MaxBytes, ' ')};
  });
  TheHostMap().Set("files.town.test", host.address());
  Play("allow /get/");

  std::string answers;
  auto ask = [&](int64_t user, const char* code) {
    AvatarHelper::LoadAvatar(
        user, code, [&](int64_t, const Ref<Texture>&) { answers += '+'; }, [&](int64_t) { answers += '-'; });
  };
  auto expect = [&](std::string_view all, int downloads) {
    client().Until([&] { return answers.size() >= all.size(); }, 60);
    CHECK(answers == all);
    CHECK(calls == downloads);
  };
  // Two players share a code, so one download answers both. The empty code leads to no download
  // and no answer, which is why three requests give only two signs.
  ask(7, "a/..?"), ask(8, "a/..?"), ask(9, "");
  expect("++", 1);
  ask(7, "a/..?"), ask(Get<player::IUserInfoService>().currentUserId(), "own");
  expect("++++", 1);
  TheAssets().onUnloadUnused.Raise();  // the picture is removed, and may be loaded again at once
  ask(7, "a/..?");
  expect("+++++", 2);
  ask(7, "wide"), ask(7, "long");
  expect("+++++--", 4);
  // Only one of these two requests may reach the server. The one right after the failure is
  // ignored, and the one five seconds later tries again, so there is one more minus and a fifth
  // download.
  ask(7, "wide");
  Play("wait 5");
  ask(7, "wide");
  expect("+++++---", 5);

  // A visible portrait changes when its player gets a new picture.
  Play(R"(show {"use": "userPortrait"})");
  Ref<UserPortrait> portrait = SceneObject::FindByName("Showcase")->GetInChildren<UserPortrait>();
  // The first picture is still loaded and needs no download. The new code causes the sixth, and
  // its request is what counts here: the server answers it with the overlong picture.
  portrait->Show(7, "a/..?");
  portrait->Show(7, "newer");
  client().Until([&] { return calls == 6; }, 60);
  CHECK(calls == 6);
}
