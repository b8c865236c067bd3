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
  // The picture is for a row of a list: it is released when the row is recycled. Without `onError`, a missing
  // icon is replaced by the "defaultIcon" of its folder.
  bool isPool = false;
  bool useDynamicCache = false;  // the picture stays in the cache for good
  LoaderSpriteType loaderType = LoaderSpriteType::Simple;
  std::function<bool()> validateFunc;  // asked when the picture has come: is it still wanted?
};
using IconOptions = PictureOptions<Sprite>;
using TextureOptions = PictureOptions<Texture>;

// Puts pictures on the screen by their addresses. GUIConstants knows the addresses of most.
//
//   GOUtils::LoadAddressableIcon(_icon, "Content/Items/sword");
//
// An image holds its picture until it is destroyed or asked to show another; an earlier one that is still on
// its way is then dropped, without a callback.
class GOUtils {
 public:
  // The root of a row of a list has this tag.
  static constexpr std::string_view CarouselViewTag = "CarouselItemView";

  static void LoadAddressableIcon(const Ref<Image>& image, const std::string& fullPath,
                                  IconOptions options = {});
  // `path` has a "{0}" for the name, which is put in small letters for a row of a list.
  static void LoadAddressableIcon(const Ref<Image>& image, std::string_view path, std::string_view itemIcon,
                                  IconOptions options = {});
  // Loads a sprite without an image: `onComplete` gets the sprite, and the object holds it. Nothing here
  // calls it.
  static void LoadAddressableIcon(const Ref<SceneObject>& go, const std::string& fullPath,
                                  IconOptions options);
  // Sets a sprite that is loaded already, in place of any that is still on its way.
  static void SetIcon(const Ref<Image>& image, const Ref<Sprite>& sprite);
  // The image keeps its present picture meanwhile.
  static void LoadAddressableTexture(const Ref<RawImage>& rawImage, const std::string& fullPath,
                                     TextureOptions options = {});
  // The same with a portrait, whose head fills the image.
  static void ShowPhoto(const Ref<RawImage>& rawImage, scene::PhotoLoadHandle photo);

  // The row that the object lies in, or else the object itself.
  static Ref<SceneObject> GetCarouselRootView(const Ref<SceneObject>& go);

  // ---- measures
  // The target's position, relative to the pivot of `root`.
  static Vector2 CalculateAnchoredPositionToRectTransform(const Transform& target, const RectTransform& root);
  static Vector2 GetImageNativeSize(const Image& image);
  // Makes the image as wide as its height and its sprite ask for.
  static void PreserveHeightWithAspect(Image& image);
};

}  // namespace gui
