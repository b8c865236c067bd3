/*
 * Loads icons and portraits by address into images and checks what is shown before, during and
 * after loading. A request goes through the cache: a sprite that is already there is set at once,
 * while another one arrives later, when its image may have been recycled, destroyed or given a new
 * request. The tests therefore look at the sprite, the callbacks and the number of holders in the
 * cache. Refused addresses bring out the fallbacks.
 */
#include <doctest/doctest.h>

#include "core/assets/AsyncOperationHandleProxy.h"
#include "core/assets/GODestroyCatcher.h"
#include "core/assets/IAddressablesCache.h"
#include "engine/render/Texture.h"
#include "engine/ui/Image.h"
#include "engine/ui/Sprite.h"
#include "gui/controls/GUIConstants.h"
#include "tests/support/TestWindows.h"

using namespace gui;

namespace {

struct Icons : TestWindows {
  // Waits until the icon is loaded, and returns its sprite's name.
  std::string Shown() {
    Wait(0.1);
    return image->sprite() ? image->sprite()->name() : "";
  }
  // The address must be in the cache already, because the result is used without a check.
  std::string Holders(const std::string& address) {
    return ioc.Require<IAddressablesCache>().TryGetCachedSprite(address).releaseHandle->GetDebugName();
  }

  // The row has to be declared before the image, whose initializer searches it.
  Ref<SceneObject> row = Make(R"({ "tag": "CarouselItemView", "/icon": { "Image": {} } })");
  Ref<Image> image = row->GetInChildren<Image>();
};

}  // namespace

TEST_CASE_FIXTURE(Icons, "an icon is loaded asynchronously the first time, and shown at once afterwards") {
  int told = 0;
  IconOptions counting{.onComplete = [&](auto) { ++told; }};
  GOUtils::LoadAddressableIcon(image, "Content/a", counting);
  CHECK(image->sprite()->name() == "none");
  CHECK(Shown() == "Content/a");
  for (int i = 0; i < 3; ++i) GOUtils::LoadAddressableIcon(image, "Content/a", counting);
  GOUtils::LoadAddressableIcon(row, "Content/a", counting);  // the row itself has no Image
  // One call for the first load, three for the repeated ones and one for the row. The last four
  // came without a wait, and a missing Image doesn't prevent the callback.
  CHECK(told == 5);
  // Five requests, but three holders: asking again for the same image adds none.
  CHECK(Holders("Content/a") == "Content/ax(3)");  // used by the cache, the image and the row
  row->Destroy();
  Wait();
  // Destroying the row takes the image with it, so both give up their hold and only the cache's
  // own remains.
  CHECK(Holders("Content/a") == "Content/ax(1)");
}

TEST_CASE_FIXTURE(Icons, "an icon that isn't needed any more isn't shown") {
  // This sprite is cached first, so that a later request for it is served at once and overtakes
  // the slow one.
  GOUtils::LoadAddressableIcon(image, "Content/cached");
  Wait();
  bool told = false, wanted = true;
  // validateFunc has to be asked when the sprite arrives, not when it is requested: one case below
  // changes wanted only after this call.
  GOUtils::LoadAddressableIcon(
      image, "Content/slow",
      {.onComplete = [&](auto) { told = true; }, .isPool = true, .validateFunc = [&] { return wanted; }});

  SUBCASE("another icon was requested later") {
    GOUtils::LoadAddressableIcon(image, "Content/cached");
    CHECK(Shown() == "Content/cached");
  }
  SUBCASE("its row was recycled") {
    row->Get<GODestroyCatcher>()->OnPoolRelease();
    CHECK(Shown() == "none");
  }
  SUBCASE("its owner has cancelled it") {
    wanted = false;
    CHECK(Shown() == "none");
  }
  SUBCASE("its image was destroyed") {
    row->DestroyNow();
    Wait();
  }
  CHECK_FALSE(told);
  // The finished load isn't wasted: the sprite is in the cache for the next request, although it
  // was never shown here.
  CHECK(ioc.Require<IAddressablesCache>().TryGetCachedSprite("Content/slow"));
}

TEST_CASE_FIXTURE(Icons,
                  "each kind of icon has its address, and some have a second one in case it is missing") {
  using C = GUIConstants;
  constexpr IconSize small = IconSize::small;
  // Loading these two addresses fails, so their requests below must end at the second address.
  for (const char* missing : {"Content/Items/lost", "Content/Languages/xx_XX"}) TheAssets().Refuse(missing);
  auto shows = [&](const std::string& address) { return Shown() == "Content/" + address; };

  // The inner parentheses make this one expression: the comma operator runs the load first, and
  // only the comparison after it is checked.
  CHECK((C::LoadResourceSprite(image, ResourceType::soft, small), shows("MainResources/soft_small")));
  CHECK((C::LoadReagentIcon(image, "Bone", small), shows("Special_resources/bone_small")));
  CHECK((C::LoadInventoryItemIcon(image, "Axe", small), shows("Items/axe")));
  CHECK((C::LoadMapItemIcon(image, "Shelf"), shows("ShopItems/Shelf")));
  CHECK((C::LoadClassIcon(image, "scout", true), shows("CharacterClassIcon/scout_prem")));
  CHECK((C::LoadFilterIcon(image, "Bow", true), shows("Icons/Filters_hd/bow")));
  CHECK((C::LoadRewardSprite(image, RewardType::battle_pass_premium, "", small),
         shows("Icons/BattlePass/PremPass_small")));
  // A hero reward has no icon, so the image keeps the one from the line before, and a complaint is
  // logged.
  CHECK((C::LoadRewardSprite(image, RewardType::hero, "ada"), shows("Icons/BattlePass/PremPass_small")));
  CHECK((C::LoadLanguageIcon(image, "en_US"), shows("Languages/en_EN")));
  CHECK((C::LoadLanguageIcon(image, "xx_XX"), shows("Languages/other_QV")));
  CHECK((C::LoadInventoryItemIcon(image, "lost", {.isPool = true}), shows("Items/defaultIcon")));
  CHECK(C::GetTransactionIconFullPath("pay_less") == "Content/Icons/Transaction/discount");
  CHECK(C::GetTransactionIconFullPath("leave") == "");
  // The old prefix UI is replaced and the size added, while a path that already starts with
  // Content, as in the next check, stays as it is even with true.
  CHECK(C::ValidatePath("UI/MainResources/hard", true) == "Content/MainResources/hard_small");
  CHECK(C::ValidatePath("Content/Items/axe", true) == "Content/Items/axe");
  CHECK(TakeComplaints() == "reward type: hero not supported\nUnexpected action leave\n");

  // A missing flag for unknown languages is an error.
  TheAssets().Refuse("Content/Languages/other_QV");
  // The fallback was loaded above and would still come from the cache, so refusing its address has
  // no effect until the cache is empty.
  ioc.Require<IAddressablesCache>().ClearAll();
  int errors = 0;
  C::LoadFlagIcon(image, "xx_XX", {.onError = [&] { ++errors; }});
  CHECK(Shown() == "none");
  CHECK(errors == 1);
}

TEST_CASE_FIXTURE(Icons, "a portrait stays until the next one is loaded") {
  Ref<RawImage> portrait = Make(R"({ "RawImage": {} })")->Get<RawImage>();
  // The second value is what is visible while the worker loads: a clear texture at first, then the
  // previous portrait, so there is no gap between two of them.
  for (auto [worker, meanwhile] : {std::pair("zombie", "GUI/clear"), {"hero", "Content/Worker/zombie"}}) {
    GOUtils::LoadAddressableTexture(portrait, Format("Content/Worker/{0}", worker));
    CHECK(portrait->texture()->name() == meanwhile);
    Wait();
  }
  CHECK(portrait->texture()->name() == "Content/Worker/hero");
}

TEST_CASE_FIXTURE(Icons, "an image is invisible while it loads its sprite") {
  TheAssets().Refuse("Content/lost");
  for (auto [address, byCode, expected] :
       {std::tuple("Content/a", "", "Content/a"), {"Content/a", "star", "star"}, {"Content/lost", "", ""}}) {
    image = Make(Format(R"({{ "arrange": false, "Image": {{ "color": [1, 1, 1, 0.5] }},
      "AutoLoadImageComponent": {{ "spriteReference": "{0}" }} }})",
                        address))
                ->Get<Image>();
    CHECK(image->alpha() == 0);
    // Set while Content/a is still loading, this sprite must not be replaced when the other one
    // arrives.
    if (*byCode) image->SetSprite(Sprite::Named(byCode));
    CHECK(Shown() == expected);
    // The image gets back its own alpha, 0.5 and not 1, even if loading has failed.
    CHECK(image->alpha() == 0.5f);
  }
}
