/*
 * Checks how long a loaded sprite lives and who keeps it alive. The fixture asks a resource
 * manager for sprites and then runs the posted main-thread work, which is when the answers arrive.
 * The tests give owners to the returned release handles, through scene objects or a cache, and
 * take them away again. Whether a sprite was really unloaded shows in its handle, which becomes
 * invalid, or in the id of the sprite found under the same name, which changes.
 */
#include <doctest/doctest.h>

#include "core/assets/AddressablesCache.h"
#include "core/assets/GODestroyCatcher.h"
#include "core/assets/IResourceManager.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "libs/base/MainThread.h"

using namespace core;

namespace {

using Handle = IResourceManager::ReleaseHandle;

struct Fixture {
  Fixture() {
    TheAssets().AddGeneratedFolder("Content/");
    // This address lies inside the generated folder, so without the refusal it would load like its
    // neighbours and the error rows would have nothing to fail on.
    TheAssets().Refuse("Content/broken");
  }
  // Loads a sprite and returns its handle. `parent`, if given, is the sprite's first owner.
  Handle Load(const std::string& address, const Ref<SceneObject>& parent = {}) {
    Handle loaded;
    resources.GetAddressableResourceWithReleaseHandler<Sprite>(
        address, parent, [&](const Ref<Sprite>&, const Handle& handle) { loaded = handle; });
    // The callback writes to the local `loaded` by reference, so it must run before this method
    // returns. Without this call the handle would still be empty.
    MainThread::RunPosted();
    return loaded;
  }
  IResourceManager resources;
};

TEST_CASE_FIXTURE(Fixture, "an asset is loaded asynchronously, and dropped if its object is gone by then") {
  void (*const nothing)(SceneObject&) = [](SceneObject&) {};
  struct {
    const char* address;
    void (*meanwhile)(SceneObject& parent);
    const char* expected;
  } const cases[] = {
      {"Content/coin", nothing, "Content/coin"},
      {"Content/broken", nothing, "error"},
      {"Other/coin", nothing, "error"},
      {"Content/coin", [](SceneObject& parent) { parent.DestroyNow(); }, ""},
      {"Content/broken", [](SceneObject& parent) { parent.DestroyNow(); }, ""},
      {"Content/coin", [](SceneObject& parent) { parent.SetActive(false), parent.DestroyNow(); }, ""},
      {"Content/coin", [](SceneObject& parent) { parent.Get<GODestroyCatcher>()->OnPoolRelease(); }, ""},
  };
  for (const auto& [address, meanwhile, expected] : cases) {
    CAPTURE(address);
    std::string told;
    Ref<SceneObject> parent = SceneObject::Create("icon");
    resources.GetAddressableResource<Sprite>(
        address, parent, [&](const Ref<Sprite>& sprite) { told += sprite->name(); },
        [&] { told += "error"; });
    // Runs between the request and its answer. If it ends the parent, neither callback may be
    // called, whether the load succeeds or fails, so those rows expect an empty string.
    meanwhile(*parent);
    CHECK(told == "");
    MainThread::RunPosted();
    CHECK(told == expected);
  }

  bool failed = false;
  // An empty address fails at once: the flag is checked without running any posted work, and
  // neither a parent nor a success callback is needed.
  resources.GetAddressableResource<Sprite>("", {}, {}, [&] { failed = true; });
  CHECK(failed);
}

TEST_CASE_FIXTURE(Fixture, "an asset stays until its last owner has released it") {
  AddressablesCache cache(resources);
  cache.InitializeAndPreloadStaticResources({.ringBufferCapacity = 1});
  Ref<SceneObject> first = SceneObject::Create("first"), second = SceneObject::Create("second");
  Handle coin = Load("Content/coin", first);
  cache.AddAddressablesSprite("Content/coin", Sprite::Named("Content/coin"), coin, CacheType::RingBuffer);
  IncrementRefsCountAndAddTo(cache.TryGetCachedSprite("Content/coin").releaseHandle, *second);
  // The three owners are `first` (given at the load), the cache and `second`. The test's own copy
  // in `coin` doesn't count.
  CHECK(coin->GetDebugName() == "Content/coinx(3)");

  second->Get<GODestroyCatcher>()->OnPoolRelease();
  // A second release by the same object must change nothing: the count goes from 3 to 2, not to 1.
  second->Get<GODestroyCatcher>()->OnPoolRelease();
  CHECK(coin->GetDebugName() == "Content/coinx(2)");
  cache.ClearAll();
  MainThread::RunPosted();
  CHECK(coin->IsValid());
  // The id is read while `first` still owns the sprite, to compare it with the sprite that has
  // this name after the unload.
  uint64_t id = Sprite::Named("Content/coin")->id();
  first->DestroyNow();
  TheFrameLoop().Step(0, 3);  // the object is freed after two frames
  CHECK_FALSE(coin->IsValid());
  CHECK(Sprite::Named("Content/coin")->id() != id);
}

TEST_CASE_FIXTURE(Fixture,
                  "a picture without owners is unloaded when memory is needed and nothing shows it") {
  Ref<Sprite> shown = Sprite::Named("Content/coin");
  uint64_t id = shown->id();
  Load("Content/coin")->Release();
  MainThread::RunPosted();
  resources.UnloadUnusedResources();
  // Checks that the reference survived the first unload and drops it in the same step, so that the
  // second unload may free the sprite.
  CHECK(std::exchange(shown, {}));
  resources.UnloadUnusedResources();
  CHECK(Sprite::Named("Content/coin")->id() != id);
}

TEST_CASE_FIXTURE(Fixture, "the cache keeps some pictures permanently, and the newest of the others") {
  AddressablesCache cache(resources);
  std::vector<Handle> handles;
  // Loads by the full address but caches under the short name, so `kept` looks for "a" and not
  // "Content/a". Preloaded sprites are cached under their full address.
  auto show = [&](const std::string& url, CacheType type) {
    handles.push_back(Load("Content/" + url));
    cache.AddAddressablesSprite(url, Sprite::Named(url), handles.back(), type);
  };
  auto kept = [&] {
    std::string all;
    for (const char* url : {"Content/start", "a", "b", "c", "d", "never"})
      if (cache.TryGetCachedSprite(url)) all += std::string(url) + " ";
    return all;
  };
  show("a", CacheType::Dynamic);
  CHECK(kept() == "");  // the cache isn't initialised yet

  cache.InitializeAndPreloadStaticResources({.ringBufferCapacity = 2,
                                             .preloadSpriteResources = {"Content/start", "Content/broken"},
                                             .ringBufferExcludeList = {"never"}});
  MainThread::RunPosted();
  show("a", CacheType::RingBuffer);
  show("b", CacheType::RingBuffer);
  show("never", CacheType::RingBuffer);
  show("a", CacheType::Dynamic);  // "a" stays in the ring buffer
  CHECK(kept() == "Content/start a b ");
  show("c", CacheType::RingBuffer);
  // The ring buffer holds two: "a" and "b" filled it and "never" was kept out by the exclude list,
  // so "c" pushes out "a", the oldest.
  CHECK(kept() == "Content/start b c ");
  // Index 1 is the first "a" shown after the initialisation; index 0 came from the call before it.
  CHECK_FALSE(handles[1]->IsValid());
  show("d", CacheType::Dynamic);
  // The exclude list concerns the ring buffer alone, so the same picture is kept as a dynamic one.
  show("never", CacheType::Dynamic);
  CHECK(kept() == "Content/start b c d never ");
  CHECK_FALSE(cache.TryGetCachedTexture("d"));

  // After a forced release, a sprite is loaded again, and cached again.
  cache.TryGetCachedSprite("b").releaseHandle->Release(true);
  CHECK(kept() == "Content/start c d never ");
  show("b", CacheType::RingBuffer);
  CHECK(kept() == "Content/start b c d never ");
}

}  // namespace
