/*
 * Loads pictures by address into images, and holds each in memory while its request lasts. A
 * public function creates a PictureRequest, and Load then takes the picture from the cache or from
 * the resource manager. Load has only a weak_ptr to the request; the image's ShownPicture or a
 * GODestroyCatcher owns it. A new request for an image releases the former one, so a late answer
 * can't replace a newer picture. The functions at the end calculate sizes and positions.
 */
#include "gui/core/assets/GOUtils.h"

#include <algorithm>

#include "core/assets/GODestroyCatcher.h"
#include "core/assets/IAddressablesCache.h"
#include "core/assets/IResourceManager.h"
#include "core/container/LazyInjection.h"
#include "engine/render/Texture.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScreenPoint.h"
#include "game/scene/photo/PhotoLoadHandle.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "libs/base/Text.h"

namespace gui {
namespace {

constexpr float HeadInPhoto = 0.65f;  // the head's share of a portrait's height

using Handle = IResourceManager::ReleaseHandle;

// A request for one picture. It keeps the loaded picture in memory until Release.
class PictureRequest final : public IReleasable {
 public:
  ~PictureRequest() override { Release(); }

  bool isWanted() const { return _isWanted; }
  // The reference taken here is the one that Release gives back.
  void Hold(const Handle& handle) {
    _handle = handle;
    _handle->IncrementRefCount();
  }
  // May be called repeatedly, for example by NewRequest and then by the destructor. The exchange
  // empties `_handle`, so the reference is given back only once. A released request never becomes
  // wanted again.
  void Release(bool = false) override {
    _isWanted = false;
    if (_handle) std::exchange(_handle, nullptr)->Release();
  }

 private:
  Handle _handle;
  bool _isWanted = true;
};

// Added to the object of an image. Holds the request for the image's latest picture.
class ShownPicture final : public Component {
 public:
  std::shared_ptr<PictureRequest> request;
};

// Gives up the image's former picture at once, even before the new one has arrived. With `isPool`,
// the carousel row around the image, if there is one, shares the ownership of the request.
std::shared_ptr<PictureRequest> NewRequest(SceneObject& image, bool isPool) {
  std::shared_ptr<PictureRequest>& request = image.GetOrAdd<ShownPicture>()->request;
  // Dropping the pointer wouldn't be enough, because the GODestroyCatcher of a row may still own
  // the old request.
  if (request) request->Release();
  request = std::make_shared<PictureRequest>();
  if (Ref<SceneObject> row = isPool ? GUIUtils::FindUpWithTag(&image, GOUtils::CarouselViewTag) : nullptr)
    row->GetOrAdd<GODestroyCatcher>()->AddReleasable(request);
  return request;
}

// ---- the cache of sprites and textures

template <class Picture>
IAddressablesCache::Cached<Picture> FindCached(const std::string& address) {
  LazyInjection<IAddressablesCache> cache;
  // Without a cache, every lookup is a miss.
  if (!cache) return {};
  if constexpr (std::same_as<Picture, Sprite>)
    return cache->TryGetCachedSprite(address);
  else
    return cache->TryGetCachedTexture(address);
}

template <class Picture>
void Offer(const std::string& address, const Ref<Picture>& picture, const Handle& handle, bool forGood) {
  LazyInjection<IAddressablesCache> cache;
  // Without a cache, the picture isn't stored, but a request can still hold it through `handle`.
  if (!cache) return;
  CacheType type = forGood ? CacheType::Dynamic : CacheType::RingBuffer;
  if constexpr (std::same_as<Picture, Sprite>)
    cache->AddAddressablesSprite(address, picture, handle, type);
  else
    cache->AddAddressablesTexture(address, picture, handle, type);
}

// Loads a picture and passes it to `show`. If `wish` is released or the owner of `show` destroyed before
// that, no callback is called.
template <class Picture>
void Load(const std::string& address, std::weak_ptr<PictureRequest> wish, PictureOptions<Picture> options,
          Delegate<Ref<Picture>> show, const std::function<void()>& showPlaceholder) {
  // Gives null if the request was destroyed or released, or if the owner of `show` is gone.
  // Otherwise the shared_ptr keeps the request alive while `arrive` runs, even if a callback
  // replaces it on the image.
  auto wanted = [wish, show] {
    std::shared_ptr<PictureRequest> request = wish.lock();
    return request && request->isWanted() && show.alive() ? request : nullptr;
  };
  auto arrive = [wanted, show, options](const Ref<Picture>& picture, const Handle& handle) {
    std::shared_ptr<PictureRequest> request = wanted();
    if (!request) return;
    // Comes before the validation, so a picture that validateFunc rejects also stays in memory
    // until the request is released.
    request->Hold(handle);
    if (options.validateFunc && !options.validateFunc()) return;
    show(picture);
    options.onComplete(picture);
  };
  // A cached picture is shown without a placeholder, and onComplete runs before this function
  // returns.
  if (auto cached = FindCached<Picture>(address)) return arrive(cached.asset, cached.releaseHandle);

  showPlaceholder();
  if (address.empty()) return options.onError();
  IResourceManager().GetAddressableResourceWithReleaseHandler<Picture>(
      address, {},
      [arrive, address, forGood = options.useDynamicCache](const Ref<Picture>& picture,
                                                           const Handle& handle) {
        // Happens even if the image no longer wants the picture, so a later request may find it in
        // the cache.
        Offer(address, picture, handle, forGood);
        arrive(picture, handle);
      },
      [wanted, onError = options.onError] {
        if (wanted()) onError();
      });
}

}  // namespace

void GOUtils::LoadAddressableIcon(const Ref<Image>& image, const std::string& fullPath, IconOptions options) {
  if (!image) return;
  // A pooled icon without its own onError falls back to the default icon of its folder: for
  // "icons/heroes/orc", `folder` is 13 and "icons/heroes/" is kept. Without a slash, npos + 1
  // wraps around to 0, and there is no fallback. The second call leaves `isPool` false, so a
  // missing default icon doesn't start another fallback.
  if (size_t folder = fullPath.rfind('/') + 1; options.isPool && !options.onError && folder > 0)
    options.onError = [image, fallback = fullPath.substr(0, folder).append(GUIConstants::DEFAULT_ICON),
                       onComplete = options.onComplete] {
      LoadAddressableIcon(image, fallback, {.onComplete = onComplete});
    };
  Load<Sprite>(fullPath, NewRequest(image->object(), options.isPool), options,
               {image.get(), &Image::SetSprite}, [&] {
                 // If no entry has this loaderType, the previous sprite stays until the new one
                 // arrives.
                 const std::vector<ImageLoaderSprite>& all = GUIConstants::settings().imageLoaderSprites;
                 auto placeholder = std::ranges::find(all, options.loaderType, &ImageLoaderSprite::type);
                 if (placeholder != all.end()) image->SetSprite(placeholder->sprite);
               });
}

void GOUtils::LoadAddressableIcon(const Ref<Image>& image, std::string_view path, std::string_view itemIcon,
                                  IconOptions options) {
  // Only the item's part is converted, and only for pooled icons: "Orc" becomes "orc", while
  // `path` keeps its case.
  std::string address = FormatLoosely(path, options.isPool ? ToLower(itemIcon) : std::string(itemIcon));
  LoadAddressableIcon(image, address, std::move(options));
}

void GOUtils::LoadAddressableIcon(const Ref<SceneObject>& go, const std::string& fullPath,
                                  IconOptions options) {
  // No image is involved: the picture is only held in memory, and onComplete reports it. Requests
  // made here don't replace each other, so each call adds one to the catcher.
  auto request = std::make_shared<PictureRequest>();
  (options.isPool ? GetCarouselRootView(go) : go)->GetOrAdd<GODestroyCatcher>()->AddReleasable(request);
  Load<Sprite>(fullPath, request, std::move(options), {go.get(), [](const Ref<Sprite>&) {}}, [] {});
}

void GOUtils::SetIcon(const Ref<Image>& image, const Ref<Sprite>& sprite) {
  // This request never loads anything. Creating it releases the former one, whose late picture
  // would otherwise replace `sprite`.
  NewRequest(image->object(), false);
  image->SetSprite(sprite);
}

void GOUtils::LoadAddressableTexture(const Ref<RawImage>& rawImage, const std::string& fullPath,
                                     TextureOptions options) {
  if (!rawImage) return;
  Load<Texture>(fullPath, NewRequest(rawImage->object(), options.isPool), options,
                {rawImage.get(), &RawImage::SetTexture}, [&] {
                  // Unlike the placeholder of an icon, the stub doesn't replace a texture that is
                  // already there.
                  if (!fullPath.empty() && !rawImage->texture())
                    rawImage->SetTexture(GUIConstants::settings().textureLoaderStub);
                });
}

void GOUtils::ShowPhoto(const Ref<RawImage>& rawImage, scene::PhotoLoadHandle photo) {
  if (!rawImage) return;
  // The request holds no picture here; it only tells whether this photo is still the latest one
  // wanted. The reference to the image relies on the delegate below being bound to `rawImage`.
  auto show = [&image = *rawImage,
               wish = std::weak_ptr(NewRequest(rawImage->object(), false))](const Ref<Texture>& texture) {
    std::shared_ptr<PictureRequest> request = wish.lock();
    if (!request || !request->isWanted()) return;
    // The share of the width that makes the crop square. For a photo 400 wide and 600 high, it is
    // 0.65 * 600 / 400 = 0.975, so the crop is 390 by 390 pixels. It starts at x = 0.0125, which
    // centres it, and its y runs from 0.35 to 1.
    const float part = HeadInPhoto * float(texture->height()) / float(texture->width());
    image.SetTexture(texture);
    image.SetUvRect({(1 - part) / 2, 1 - HeadInPhoto, part, HeadInPhoto});
  };
  if (!rawImage->texture()) rawImage->SetTexture(GUIConstants::settings().textureLoaderStub);
  photo.OnLoaded({rawImage.get(), show});
}

Ref<SceneObject> GOUtils::GetCarouselRootView(const Ref<SceneObject>& go) {
  Ref<SceneObject> row = GUIUtils::FindUpWithTag(go, CarouselViewTag);
  return row ? row : go;
}

// ---- sizes and positions

Vector2 GOUtils::CalculateAnchoredPositionToRectTransform(const Transform& target,
                                                          const RectTransform& root) {
  // The target's position is taken as a point on the screen. If it can't be converted for `root`,
  // the result is (0, 0).
  return ScreenPointToLocal(root, Vector2(target.position())).value_or(Vector2());
}

Vector2 GOUtils::GetImageNativeSize(const Image& image) {
  return image.sprite() ? image.sprite()->rect.size() / image.pixelsPerUnit() : Vector2();
}

// Keeps the height and adapts the width: a sprite of 200 by 100 in a rect 50 high gets a width of
// 100. Without a sprite, the native size is 0, and the check avoids a division by zero and leaves
// the width alone.
void GOUtils::PreserveHeightWithAspect(Image& image) {
  Vector2 native = GetImageNativeSize(image);
  RectTransform& rect = image.rectTransform();
  if (native.y > 0) rect.SetWidth(rect.height() * native.x / native.y);
}

}  // namespace gui
