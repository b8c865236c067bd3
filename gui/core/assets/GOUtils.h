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
  Delegate<Ref<Picture>> onComplete;  // called when the picture is shown; at once if it was cached
  Delegate<> onError;                 // called if the address is empty or unknown
  // The picture is for a row of a list: it is released when the row is recycled. Without `onError`, a missing
  // icon is replaced by the "defaultIcon" of its folder.
  bool isPool = false;
  bool useDynamicCache = false;  // the picture stays in the cache for good
  LoaderSpriteType loaderType = LoaderSpriteType::Simple;
  std::function<bool()> validateFunc;  // called after loading: whether the picture is still wanted
};
using IconOptions = PictureOptions<Sprite>;
using TextureOptions = PictureOptions<Texture>;

// Shows pictures by their addresses. GUIConstants knows most addresses.
//
//   GOUtils::LoadAddressableIcon(_icon, "Content/Items/sword");
//
// An image keeps its picture until the image is destroyed or gets another picture. If the earlier picture is
// still being loaded, it is dropped without a callback.
class GOUtils {
 public:
  // The root of a row of a list has this tag.
  static constexpr std::string_view CarouselViewTag = "CarouselItemView";

  static void LoadAddressableIcon(const Ref<Image>& image, const std::string& fullPath,
                                  IconOptions options = {});
  // `path` has a "{0}" for the name. With `isPool` the name is converted to small letters.
  static void LoadAddressableIcon(const Ref<Image>& image, std::string_view path, std::string_view itemIcon,
                                  IconOptions options = {});
  // Loads a sprite without an image: `onComplete` gets the sprite, and the object keeps it loaded.
  static void LoadAddressableIcon(const Ref<SceneObject>& go, const std::string& fullPath,
                                  IconOptions options);
  // Shows a sprite that is already loaded. One that is still being loaded is dropped.
  static void SetIcon(const Ref<Image>& image, const Ref<Sprite>& sprite);
  // The image keeps its old picture while the new one loads.
  static void LoadAddressableTexture(const Ref<RawImage>& rawImage, const std::string& fullPath,
                                     TextureOptions options = {});
  // Shows a portrait, enlarged so that the head fills the image.
  static void ShowPhoto(const Ref<RawImage>& rawImage, scene::PhotoLoadHandle photo);

  // The row of a list that contains the object, or else the object itself.
  static Ref<SceneObject> GetCarouselRootView(const Ref<SceneObject>& go);

  // ---- measures
  // The target's position, relative to the pivot of `root`.
  static Vector2 CalculateAnchoredPositionToRectTransform(const Transform& target, const RectTransform& root);
  static Vector2 GetImageNativeSize(const Image& image);
  // Sets the image's width to fit its height and the shape of its sprite.
  static void PreserveHeightWithAspect(Image& image);
};

}  // namespace gui
