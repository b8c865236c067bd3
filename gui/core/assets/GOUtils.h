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
  Delegate<> onError;                 // called if the picture can't be loaded
  // Whether the picture is in a row of a list. It is then released when the row is recycled. If an icon in a
  // row can't be loaded and `onError` isn't set, the "defaultIcon" from its folder is shown.
  bool isPool = false;
  bool useDynamicCache = false;  // the picture stays in the cache until the cache is cleared
  LoaderSpriteType loaderType = LoaderSpriteType::Simple;
  std::function<bool()> validateFunc;  // called after loading; if it returns false, the picture isn't shown
};
using IconOptions = PictureOptions<Sprite>;
using TextureOptions = PictureOptions<Texture>;

// Shows pictures by their addresses. GUIConstants has the addresses of most pictures.
//
//   GOUtils::LoadAddressableIcon(_icon, "Content/Items/sword");
//
// An image keeps its picture in memory until it is destroyed or gets another one. A new request cancels the
// earlier one, whose callbacks then aren't called.
class GOUtils {
 public:
  // The tag of the root object of each row in a list.
  static constexpr std::string_view CarouselViewTag = "CarouselItemView";

  static void LoadAddressableIcon(const Ref<Image>& image, const std::string& fullPath,
                                  IconOptions options = {});
  // Replaces the "{0}" in `path` by `itemIcon`. If `options.isPool` is true, `itemIcon` is converted to lower
  // case.
  static void LoadAddressableIcon(const Ref<Image>& image, std::string_view path, std::string_view itemIcon,
                                  IconOptions options = {});
  // Loads a sprite and passes it to `onComplete`. The sprite stays in memory until `go` is destroyed.
  static void LoadAddressableIcon(const Ref<SceneObject>& go, const std::string& fullPath,
                                  IconOptions options);
  // Shows a sprite that is already loaded. Cancels an earlier request for the same image.
  static void SetIcon(const Ref<Image>& image, const Ref<Sprite>& sprite);
  // The image keeps its old picture while the new one loads.
  static void LoadAddressableTexture(const Ref<RawImage>& rawImage, const std::string& fullPath,
                                     TextureOptions options = {});
  // Shows a portrait, enlarged so that the head fills the image.
  static void ShowPhoto(const Ref<RawImage>& rawImage, scene::PhotoLoadHandle photo);

  // The row of a list that contains the object, or else the object itself.
  static Ref<SceneObject> GetCarouselRootView(const Ref<SceneObject>& go);

  // ---- sizes and positions
  // The target's position, relative to the pivot of `root`.
  static Vector2 CalculateAnchoredPositionToRectTransform(const Transform& target, const RectTransform& root);
  static Vector2 GetImageNativeSize(const Image& image);
  // Sets the image's width so that the image has the same proportions as its sprite.
  static void PreserveHeightWithAspect(Image& image);
};

}  // namespace gui
