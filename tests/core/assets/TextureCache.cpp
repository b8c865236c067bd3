#include "core/assets/TextureCache.h"

#include <doctest/doctest.h>

#include <filesystem>

#include "engine/device/Device.h"
#include "engine/device/FileRoot.h"
#include "engine/ui/Sprite.h"

using namespace core;

TEST_CASE("the pictures that matter most stay within the budget") {
  FileRoot program(TheDevice().persistentFolder + "/program");
  program.Write("assets/resources/Settings/TextureCache/Config.json", R"({
    "Groups": [{"Name": "later", "Priority": 2}, {"Name": "first", "Priority": 1}],
    "GroupContent": {
      "first": [{"Url": "Content/b", "Size": {"Android": 30}}, {"Url": "Content/a", "Size": {"Android": 30}}],
      "later": [{"Url": "Content/d", "Size": {"Android": 30}, "Priority": 5},
                {"Url": "Content/c", "Size": {"Android": 60}, "Priority": 7}]
    }
  })");
  std::filesystem::path before = std::filesystem::current_path();
  std::filesystem::current_path(program.folder());
  TheAssets().AddGeneratedFolder("Content/");
  TextureCache cache(100);
  auto kept = [&] {
    std::string all;
    for (const char* url : {"a", "b", "c", "d"})
      if (cache.Get(std::string("Content/") + url)) all += url;
    return all;
  };

  cache.LoadGroup("later");
  CHECK(kept() == "");
  MainThread::RunPosted();
  CHECK(kept() == "cd");
  cache.LoadGroup("first");
  cache.LoadGroup("none");
  MainThread::RunPosted();
  CHECK(kept() == "abd");
  cache.UnloadGroup("first");
  CHECK(kept() == "d");
  std::filesystem::current_path(before);
}
