#pragma once

#include <functional>
#include <string>

#include "engine/scene/SceneObject.h"
#include "libs/base/Delegate.h"
#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Image;
class RawImage;
class Sprite;
class Texture;
}  // namespace engine
namespace scene {
class PhotoLoadHandle;
}

namespace gui {

// What an image shows while its icon loads.
ENUM(LoaderSpriteType, int32_t, None = 0, Simple, Circle)

template <class Picture>
struct PictureOptions {
  Delegate<Ref<Picture>> onComplete;  // when it shows; within the call when it was in the cache
  Delegate<> onError;                 // the address is empty, or leads nowhere
  // In a row of a list: it is let go when the row is recycled. Without `onError`, a missing icon is replaced
  // by the "defaultIcon" of its folder.
  bool isPool = false;
  bool useDynamicCache = false;  // it stays in the cache for good
  LoaderSpriteType loaderType = LoaderSpriteType::Simple;
  std::function<bool()> validateFunc;  // asked when it has come: is it still wanted?
};
using IconOptions = PictureOptions<Sprite>;
using TextureOptions = PictureOptions<Texture>;

// Puts pictures on the screen by their addresses. GUIConstants knows the addresses of most.
//
//   GOUtils::LoadAddressableIcon(_icon, "Content/Items/sword");
//
// An image holds its picture until it is destroyed or asked to show another; then an earlier one that is
// still on its way comes to nothing, and tells nobody.
class GOUtils {
 public:
  // The root of a row of a list bears this tag.
  static constexpr std::string_view CarouselViewTag = "CarouselItemView";

  static void LoadAddressableIcon(const Ref<Image>& image, const std::string& fullPath,
                                  IconOptions options = {});
  // `path` has a "{0}" for the name, which is put in small letters for a row of a list.
  static void LoadAddressableIcon(const Ref<Image>& image, std::string_view path, std::string_view itemIcon,
                                  IconOptions options = {});
  // Without an image: `onComplete` gets the sprite, and the object holds it. Nothing here calls it.
  static void LoadAddressableIcon(const Ref<SceneObject>& go, const std::string& fullPath,
                                  IconOptions options);
  // A sprite that is at hand, in place of any that is still on its way.
  static void SetIcon(const Ref<Image>& image, const Ref<Sprite>& sprite);
  // What it shows already stays meanwhile.
  static void LoadAddressableTexture(const Ref<RawImage>& rawImage, const std::string& fullPath,
                                     TextureOptions options = {});
  // The same with a portrait, of which the head fills the image.
  static void ShowPhoto(const Ref<RawImage>& rawImage, scene::PhotoLoadHandle photo);

  // The row that it lies in, or else itself.
  static Ref<SceneObject> GetCarouselRootView(const Ref<SceneObject>& go);

  // ---- measures
  // Where the target stands, seen from the pivot of `root`.
  static Vector2 CalculateAnchoredPositionToRectTransform(const Transform& target, const RectTransform& root);
  static Vector2 GetImageNativeSize(const Image& image);
  // Makes it as wide as its height and its sprite ask for.
  static void PreserveHeightWithAspect(Image& image);
};

}  // namespace gui
