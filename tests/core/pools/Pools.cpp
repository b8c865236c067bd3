/*
 * Tests the pools that lend out effects and take them back for reuse. The fixture builds a
 * SimplePoolManager from templates, and the static Spawn functions then work with it. A Ref to a
 * pooled object becomes empty on release although the object lives on, so the tests note ids to
 * recognise an object that comes back. The last test covers the separate PoolManager, whose pools
 * are described in a settings file.
 */
#include <doctest/doctest.h>

#include <filesystem>

#include "core/CoreComponents.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/pools/PoolManager.h"
#include "core/pools/PoolServices.h"
#include "core/pools/SimplePoolManager.h"
#include "engine/device/Device.h"
#include "engine/device/FileRoot.h"
#include "engine/motion/Routines.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "libs/utils/PoolsRepository.h"

using namespace core;

namespace {

// A window that returns its effect to the pool when it is closed.
class Window : public Component {
 public:
  Ref<PoolObject> effect;

 protected:
  // The Ref is empty if the effect was released before the window closed, hence the check.
  void Destroyed() override {
    if (effect) effect->Release();
  }
};

struct Fixture {
  // The templates must be stored before the manager is copied, because it creates its three
  // resting "glow" effects from them. The other effects have no objects until they are first
  // spawned.
  Fixture() {
    RegisterCoreComponents(TheComponentList());
    for (const char* path : {"Effects/glow", "Effects/shot", "Effects/hit"}) TheTemplates().Put(path, "{}");
    TheTemplates().Put("pools", R"({"SimplePoolManager": {
      "preWarmTemplates": [{"template": "Effects/glow", "scope": "s3D", "count": 3}]}})");
    pools = TheTemplates().Copy<SimplePoolManager>("pools");
  }
  // Counts all children of a root. That includes effects in use that were spawned without a
  // parent, such as the two shots under "rootUI" below.
  size_t Resting(const char* root) { return pools->object().Find(root)->childCount(); }
  Ref<SimplePoolManager> pools;
};

TEST_CASE_FIXTURE(Fixture, "effects are reused, and a new one is made only if all are in use") {
  CHECK(Resting("root3d") == 3);
  Ref<SceneObject> window = SceneObject::Create("window");
  window->transform().SetPosition({5, 5, 5});
  // The short name finds the pool of "Effects/glow": one of its three objects moves from the root
  // to the window. The window stands at 5, 5, 5, so a local position of zero means that the effect
  // was placed relative to it.
  Ref<PoolObject> glow = SimplePoolManager::Spawn("glow", window);
  CHECK(glow->object().parent() == window);
  CHECK(glow->transform().localPosition() == Vector3());
  CHECK(glow->object().isActive());
  CHECK(Resting("root3d") == 2);

  uint64_t id = glow->object().id();
  glow->Release();
  CHECK_FALSE(glow);
  CHECK(Resting("root3d") == 3);

  Ref<PoolObject> shot = SimplePoolManager::Spawn("Effects/shot"),
                  second = SimplePoolManager::Spawn("Effects/shot");
  CHECK(Resting("rootUI") == 2);
  CHECK_FALSE(shot == second);
  // The id has to be read before the release, which empties the Ref.
  id = shot->object().id();
  shot->Release();
  CHECK(SimplePoolManager::Spawn("Effects/shot")->object().id() == id);
  CHECK(Resting("rootUI") == 2);
  CHECK_FALSE(SimplePoolManager::Spawn("Effects/none"));
}

// Holds its own Ref during the wait. A release in the meantime empties it, even if the same object
// is already lent out again, so the routine can't end someone else's effect.
Routine ReleaseAfter(double seconds, Ref<PoolObject> effect) {
  co_yield GameSeconds(seconds);
  if (effect) effect->Release();
}

TEST_CASE_FIXTURE(Fixture, "a late time-out doesn't end an effect that is used again by then") {
  Ref<PoolObject> first = SimplePoolManager::Spawn("Effects/shot");
  StartRoutine(pools, ReleaseAfter(5, first));
  TheFrameLoop().Step(1);
  uint64_t id = first->object().id();
  first->Release();
  Ref<PoolObject> next = SimplePoolManager::Spawn("Effects/shot");
  CHECK(next->object().id() == id);
  // The first time-out is due at 5 seconds and this one at 6. The checks below lie at 5.5, when
  // the old one has passed without effect, and at 6.5, when the new one has ended the effect.
  StartRoutine(pools, ReleaseAfter(5, next));
  TheFrameLoop().Step(4.5, 1);
  CHECK(next);
  TheFrameLoop().Step(1);
  CHECK_FALSE(next);
}

TEST_CASE_FIXTURE(Fixture, "an effect survives the window that returns it when it closes") {
  Ref<Window> window = SceneObject::Create("window")->Add<Window>();
  window->effect = SimplePoolManager::Spawn("Effects/shot", &window->object());
  uint64_t id = window->effect->id();
  // Destroyed releases the effect while the window, its parent, is being destroyed. The effect
  // must leave the window before the children are destroyed too; the same id afterwards shows that
  // it did.
  window->object().DestroyNow();
  Ref<PoolObject> next = SimplePoolManager::Spawn("Effects/shot");
  CHECK(next->id() == id);
  CHECK(next->isWorking());

  // This object is destroyed without giving its effect back.
  Ref<SceneObject> careless = SceneObject::Create("careless");
  next = SimplePoolManager::Spawn("Effects/hit", careless);
  careless->DestroyNow();
  CHECK_FALSE(next);
  // The pool must not hand out the destroyed object, so this has to be a working one.
  CHECK(SimplePoolManager::Spawn("Effects/hit")->isWorking());
}

TEST_CASE_FIXTURE(Fixture, "the effects of one part of the game end together") {
  Ref<PoolObject> hit = SimplePoolManager::Spawn("Effects/hit", {}, PoolScope::s3D, PoolTag::Runner);
  Ref<PoolObject> shot = SimplePoolManager::Spawn("Effects/shot", {}, PoolScope::s3D);
  pools->ReleaseTag(PoolTag::Runner);
  TheFrameLoop().Step();
  CHECK_FALSE(hit);
  CHECK(shot);
  CHECK(SimplePoolManager::Spawn("Effects/hit"));
}

TEST_CASE_FIXTURE(
    Fixture,
    "an effect with an address is available from the loading of its pool until the pool is cleared") {
  std::string warmed;
  Subscription listening = pools->OnWarmComplete.Add([&](const std::string& path) { warmed += path; });
  // The first call starts the loading and returns nothing. The second comes while it is still
  // running and must not start another, or the path would be reported twice.
  for (int i = 0; i < 2; ++i) CHECK_FALSE(SimplePoolManager::SpawnAddressable("Effects/hit"));
  TheFrameLoop().Step();
  CHECK(warmed == "Effects/hit");
  Ref<PoolObject> hit = SimplePoolManager::SpawnAddressable("Effects/hit");
  CHECK(hit);
  pools->ClearPool("Effects/hit");
  TheFrameLoop().Step();
  CHECK_FALSE(hit);
}

TEST_CASE_FIXTURE(Fixture,
                  "the content of a pooled object is loaded once, and hidden when the object isn't used") {
  FileRoot program(TheDevice().persistentFolder + "/program");
  program.Write("assets/resources/Settings/PoolObjectSettings.json",
                R"({"pools": [{"name": "slot_fx", "objectCount": 2, "poolPath": "", "objectName": "shell",
                               "innerObjectPath": "Effects/glow"}]})");
  std::filesystem::path before = std::filesystem::current_path();
  // The settings are found by a path relative to the working directory, which is therefore
  // switched here and restored at the end.
  std::filesystem::current_path(program.folder());
  TheTemplates().Put("shell", R"({"AddressablePoolElement": {}})");
  PoolServices().RegisterServices(TheGame::ioc());
  Ref<SceneObject> manager = TheTemplates().Copy<PoolManager>("PoolManager")->object().root();

  manager->Call("CreateAddressablePoolByKey", "slot_fx");
  auto pool =
      TheGame::ioc().Require<IPoolsRepository<std::string>>().GetPool<AddressablePoolElement>("slot_fx");
  CHECK(pool->AvalibleItems() == 1);  // one of two is already shown
  Ref<AddressablePoolElement> shell = pool->GetItem();
  // The content arrives with a frame, so it can't be read directly after GetItem.
  TheFrameLoop().Step();
  Ref<SceneObject> content = shell->innerObject();
  CHECK(content->isActiveInHierarchy());
  pool->PutItem(shell);
  CHECK_FALSE(content->isActiveInHierarchy());
  // With one free item, taking it, putting it back and taking again yields the same shell, which
  // must still have its first content.
  CHECK(pool->GetItem()->innerObject() == content);
  std::filesystem::current_path(before);
}

}  // namespace
