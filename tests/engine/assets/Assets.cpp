/*
 * Checks that assets are found by path at once and by address after a delay. Each test first
 * builds a `Packed` program folder and makes it the current one, because lookups are resolved
 * there. Path lookups return their asset directly, while address loads finish only when
 * MainThread::RunPosted() runs, so the test can act between request and answer.
 */
#include "engine/assets/Assets.h"

#include <doctest/doctest.h>

#include <filesystem>

#include "engine/device/Device.h"
#include "engine/device/FileRoot.h"
#include "engine/ui/Sprite.h"

using namespace engine;

namespace {

struct ShopSettings : SettingsAsset {
  int speed = 1;
  std::vector<std::string> names;
  FIELDS(speed, names)
};

// Makes a program folder with these files in assets/. It is the current folder until the end of the scope.
struct Packed {
  Packed(std::initializer_list<std::pair<const char*, const char*>> files) {
    FileRoot folder(TheDevice().persistentFolder + "/program");
    for (const auto& [name, text] : files) folder.Write(std::string("assets/") + name, text);
    std::filesystem::current_path(folder.folder());
  }
  ~Packed() { std::filesystem::current_path(before); }
  // Initialized before the constructor's body runs, so it holds the folder that was current before
  // the change.
  std::filesystem::path before = std::filesystem::current_path();
};

}  // namespace

TEST_CASE("assets with a path are loaded at once") {
  // "speed" comes twice, the second time as text, and the number 3 must survive that. secret.txt
  // lies beside resources/, just where "../secret" would lead.
  Packed packed{{"resources/Settings/Shop.json", "{\"speed\": 3, \"names\": [\"a\"], \"speed\": \"x\"}"},
                {"resources/Texts/a.b.txt", "text"},
                {"resources/Icons/one.png", ""},
                {"resources/Icons/two.txt", ""},
                {"secret.txt", "no resource"},
                {"templates/Shop/chest.json", "{\"/lid\": {}}"}};
  // Only the last extension is dropped, so a.b.txt is found as "a.b".
  CHECK(FindAsset<TextAsset>("Texts\\\\a.b")->text == "text");
  CHECK(FindAsset<TextAsset>("Texts/a.b") == FindAsset<TextAsset>("Texts//a.b"));
  CHECK_FALSE(FindAsset<TextAsset>("Texts/b"));
  CHECK_FALSE(FindAsset<TextAsset>("../secret"));
  CHECK_FALSE(FindAsset<TextAsset>(""));
  CHECK(FindAsset<ShopSettings>("Settings/Shop")->speed == 3);
  CHECK(FindAsset<ShopSettings>("Settings/Shop")->names == std::vector<std::string>{"a"});
  CHECK_FALSE(FindAsset<ShopSettings>("Settings/Other"));
  CHECK(FindAsset<SceneObject>("Shop\\chest")->childCount() == 1);
  CHECK_FALSE(FindAsset<SceneObject>("Shop/chest2"));
  CHECK(FindAsset<Sprite>("Icons/one") == FindAsset<Sprite>("Icons\\one"));
  CHECK_FALSE(FindAsset<Sprite>("Icons/two"));
}

TEST_CASE("assets with an address are loaded asynchronously") {
  Packed packed{{"templates/Content/Effects/coin.json", "{}"},
                {"resources/labels.json", "{\"Content/a\": [\"ui\", \"small\"], \"Content/b\": [\"ui\"]}"}};
  // No file exists for "Content/Icons/coin", yet it loads because its address is below this
  // folder. "Content/../coin" starts the same way and must still fail.
  TheAssets().AddGeneratedFolder("Content/");
  TheAssets().Refuse("Content/broken");
  struct {
    const char* address;
    bool succeeds;
  } const cases[] = {{"Content/Icons/coin", true},
                     {"Content/broken", false},
                     {"Other/coin", false},
                     {"", false},
                     {"Content/../coin", false}};
  for (const auto& [address, succeeds] : cases) {
    CAPTURE(address);
    int told = 0;
    std::shared_ptr<AssetLoad<Sprite>> load = LoadAsset<Sprite>(address);
    load->onCompleted.Add([&](AsyncOperation&) { ++told; }).Keep();
    CHECK(told == 0);
    MainThread::RunPosted();
    CHECK(told == 1);
    CHECK(load->succeeded() == succeeds);
  }

  std::shared_ptr<AssetLoad<Sprite>> released = LoadAsset<Sprite>("Content/Icons/coin");
  released->onCompleted.Add([](AsyncOperation&) { FAIL("a released load tells nobody"); }).Keep();
  released->Release();
  Ref<SceneObject> root = SceneObject::Create("root"), gone = SceneObject::Create("gone");
  auto effect = InstantiateAsset("Content/Effects/coin", root),
       orphan = InstantiateAsset("Content/Effects/coin", gone);
  // The parent disappears between the request and RunPosted(), so the orphan's load has to fail
  // instead of attaching to it.
  gone->DestroyNow();
  MainThread::RunPosted();
  CHECK_FALSE(released->isValid());
  CHECK(effect->result()->parent() == root);
  CHECK_FALSE(orphan->succeeded());

  CHECK(AddressesWith({"ui"}) == std::vector<std::string>{"Content/a", "Content/b"});
  // An address needs all the labels asked for, in whatever order. "Content/b" lacks "small" and
  // drops out.
  CHECK(AddressesWith({"small", "ui"}) == std::vector<std::string>{"Content/a"});
}
