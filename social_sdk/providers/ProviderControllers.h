#pragma once

#include "libs/base/Event.h"
#include "social_sdk/providers/ISocialProvider.h"
#include "social_sdk/social/Permission.h"
#include "social_sdk/social/ViralMessageNormalizer.h"

namespace social_sdk {

// Handles one of the social functions of a login provider, for example permissions. The provider owns its
// controllers.
class ProviderController : public Tracked {
 public:
  explicit ProviderController(ISocialProviderInner& provider) : _provider(provider) {}
  virtual ~ProviderController() = default;

  bool isInitted() const { return _isInitted; }
  ISocialProviderInner& provider() const { return _provider; }
  virtual void Init() { _isInitted = true; }
  virtual void UnInit() { _isInitted = false; }

 private:
  ISocialProviderInner& _provider;
  bool _isInitted = false;
};

class PermissionProviderController : public ProviderController {
 public:
  using ProviderController::ProviderController;

  void Init() override;
  virtual void Has(Delegate<Permission> callback) = 0;
  virtual void Request(Permission permissions, Delegate<Permission> callback) = 0;
  bool Supported(Permission permissions) const { return (permissions & ~_supported) == Permission::NONE; }

  // Converts permissions to the names that the provider uses for them. Returns an empty list if the provider
  // doesn't use names. If the provider uses names, returns nullopt for NONE.
  std::optional<std::vector<std::string>> EncodeStringPermissions(Permission permissions) const;
  Permission DecodeStringPermissions(const std::vector<std::string>& list) const;

 protected:
  // The provider's names or numbers for its permissions. A subclass sets one of these maps.
  std::optional<OrderedMap<std::string, Permission>> _stringMap;
  std::optional<OrderedMap<int32_t, Permission>> _intMap;

 private:
  Permission _supported = Permission::NONE;
};

// Sends messages to the player's friends. Invite, Stream and Message raise a NotImplementedError, unless the
// subclass for a provider overrides them.
class ViralProviderController : public ProviderController {
 public:
  explicit ViralProviderController(ISocialProviderInner& provider,
                                   std::shared_ptr<IViralMessageNormalizer> normalizer = nullptr)
      : ProviderController(provider), _normalizer(std::move(normalizer)) {}

  Ref<Application> application;

  void Init() override;
  virtual void SetAttachmentUrlTranslation(OrderedMap<std::string, std::string> hash) {
    _attachmentUrlTranslation = std::move(hash);
  }
  virtual IBrambleTask<ViralInviteResponse> Invite(ViralInviteRequest request);
  virtual IBrambleTask<ViralStreamResponse> Stream(ViralStreamRequest request);
  virtual IBrambleTask<ViralMessageResponse> Message(ViralMessageRequest request);
  ViralRequestMessage NormalizeMessage(ViralRequestMessage message, const ViralMessageFeatures& features);

 protected:
  OrderedMap<std::string, std::string> _attachmentUrlTranslation;

 private:
  std::shared_ptr<IViralMessageNormalizer> _normalizer;
};

struct LayoutDimesions {
  int32_t width = 0, height = 0, offsetTop = 0, scrollTop = 0;
};

// Controls the frame around the game on a social network's web page. By default the functions do nothing.
class LayoutController : public ProviderController {
 public:
  using ProviderController::ProviderController;

  Event<> BlurHandler, FocusHandler;
  Event<const LayoutDimesions&> ViewportResizeHandler;

  void UnInit() override {}
  virtual void SetSize(int32_t width, int32_t height) {}
  virtual void SetAutoSize(std::vector<int32_t> minSize, std::vector<int32_t> maxSize, int32_t extraHeight) {}
  virtual void ScrollTo(int32_t pos, bool relative) {}
  void Hide() {}
  void Show() {}
};

}  // namespace social_sdk
