/*
 * Compares two caches that are built from one configuration with the same limit of 100. Each
 * change goes to both caches, the posted work is run, and the kept pictures are listed side by
 * side, sprites first. The last part puts the sprite cache in front of a resource manager.
 */
#include "core/assets/TextureCache.h"

#include <doctest/doctest.h>

#include <filesystem>

#include "core/assets/CachedResourceManagerDecorator.h"
#include "engine/device/Device.h"
#include "engine/device/FileRoot.h"
#include "engine/ui/Sprite.h"

using namespace core;

TEST_CASE("the sprite cache keeps all configured pictures, the texture cache the most important that fit") {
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
  // The files are looked up relative to the working directory, so it must be changed before the
  // configuration is read, and set back at the end.
  std::filesystem::current_path(program.folder());
  TheAssets().AddGeneratedFolder("Content/");
  TextureCacheConfig config = *FindAsset<TextureCacheConfig>("Settings/TextureCache/Config");
  auto kept = [](const ITextureCache& cache) {
    std::string all;
    for (const char* url : {"a", "b", "c", "d"})
      if (cache.Contains(std::string("Content/") + url)) all += url;
    return all;
  };
  // The pictures are a single pixel each, so the sizes that count against the limit are those in
  // the configuration.
  for (const char* url : {"a", "b", "c", "d"})
    program.Write(std::string("assets/resources/Content/") + url + ".png", Texture::Create(1, 1)->ToPng());
  SpriteCache sprites(config, 100);
  TextureCache textures(config, 100);
  auto both = [&](void (ITextureCache::*change)(const std::string&), const char* group) {
    (sprites.*change)(group);
    (textures.*change)(group);
    MainThread::RunPosted();
    return kept(sprites) + " " + kept(textures);
  };

  CHECK(both(&ITextureCache::LoadGroup, "later") == "cd cd");
  // Lower priority numbers go first: "b" and "a" take 60, "d" makes it 90, and "c" with 60 more no
  // longer fits.
  CHECK(both(&ITextureCache::LoadGroup, "first") == "abcd abd");
  CHECK(both(&ITextureCache::LoadGroup, "none") == "abcd abd");
  // Unloading makes room, but "c" doesn't come back to the texture cache by itself.
  CHECK(both(&ITextureCache::UnloadGroup, "first") == "cd d");
  CHECK(textures.CheckCacheSynced());

  IResourceManager resources;
  Ref<Sprite> atOnce;
  CachedResourceManagerDecorator(resources, sprites)
      .GetAddressableResource<Sprite>("Content/c", {}, [&](const Ref<Sprite>& sprite) { atOnce = sprite; });
  // No posted work was run since the request, so a cached sprite must be delivered during the
  // call.
  CHECK(atOnce == Sprite::Named("Content/c"));
  CHECK_FALSE(sprites.Get<Texture>("Content/c"));
  std::filesystem::current_path(before);
}
