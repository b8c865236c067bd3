/*
 * Finds a portrait by user or by code and hands it to the callers' delegates. The current player's
 * comes from IPhotoService; for others, one Avatar per code starts a download, collects everyone
 * who asks meanwhile, and answers them all together. Loaded textures stay in the shared map until
 * Unload finds that nobody else holds them.
 */
#include "gui/controls/avatars/AvatarHelper.h"

#include <algorithm>
#include <map>
#include <optional>

#include "core/container/LazyInjection.h"
#include "core/settings/ISettings.h"
#include "engine/assets/Assets.h"
#include "engine/net/WebRequest.h"
#include "engine/render/Texture.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/player/IUserInfoService.h"
#include "game/scene/photo/IPhotoService.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Clock.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/http/Uri.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

// The portrait for one avatar code, and the callers that wait for it.
class Avatar : public Tracked {
 public:
  struct Caller {
    Delegate<const Ref<Texture>&> onLoad;
    Delegate<> onError;
  };

  Avatar() { TheAssets().onUnloadUnused.Add(this, &Avatar::Unload); }

  // A std::map doesn't move its entries when others are added, so the delegates bound to an Avatar
  // stay valid.
  static std::map<std::string, Avatar>& All() { return ResettableSingleton<std::map<std::string, Avatar>>(); }
  static Avatar& Of(const std::string& code) { return All()[code]; }

  // False while callers wait, so that new ones can join a running download. The time counts from
  // the start of the try: after a failed try at 100 s, this is true at 103 s and false at 105 s.
  bool hasJustFailed() const {
    return !_texture && _waiting.empty() && _lastDownloadTryTime &&
           TheClock().realTime() - *_lastDownloadTryTime < AvatarHelper::BETWEEN_DOWNLOAD_TIMEOUT_S;
  }

  void Load(const std::string& code, Caller caller) {
    if (_texture) return caller.onLoad(_texture);
    _waiting.push_back(std::move(caller));
    // The first caller has already started the request, and Answer will serve this one too.
    if (_waiting.size() > 1) return;
    _lastDownloadTryTime = TheClock().realTime();
    _address = LazyInjection<ISettings>()->avatarDownloadHost() + "/get/" + http::PercentEncode(code);
    if (_address.find("://") == _address.npos) _address.insert(0, "https://");
    try {
      _request = std::make_unique<WebRequest>(_address);
    } catch (const ArgumentError&) {
      // An address that WebRequest rejects is answered like a failed download.
      return Answer();
    }
    _request->SetSizeLimit(AvatarHelper::MaxBytes);
    _request->onCompleted.Add(this, &Avatar::OnDownloaded);
    _request->Send();
  }

 private:
  void OnDownloaded(AsyncOperation&) {
    // Frees the downloaded bytes at the end of this function.
    std::unique_ptr<WebRequest> request = std::move(_request);
    // Must come before _texture is set: the new texture has no outside holders yet, so Unload
    // would destroy it before Answer could hand it out.
    UnloadUnusedIfMany();
    if (request->status() == 200)
      _texture = Texture::FromPng(request->body(), _address, AvatarHelper::MaxSide);
    Answer();
  }

  // A busy chat shows hundreds of portraits until unused assets are unloaded again.
  static void UnloadUnusedIfMany() {
    auto isLoaded = [](const auto& avatar) { return bool(avatar.second._texture); };
    // This is no strict limit, because portraits that are still held elsewhere survive the loop
    // below.
    if (std::ranges::count_if(All(), isLoaded) < AvatarHelper::MaxKept) return;
    for (auto& [code, avatar] : All()) avatar.Unload();
  }

  void Unload() {
    constexpr int Own = 2;  // the holders that always exist: the texture itself and `_texture`
    if (!_texture || _texture.life().holders() > Own) return;
    std::exchange(_texture, nullptr)->Destroy();
    _lastDownloadTryTime.reset();  // otherwise hasJustFailed() could be true
  }

  void Answer() {
    if (!_texture) CustomLog::LogError(_address);
    // The list is emptied before the calls, so a caller that asks again from its callback starts a
    // new try instead of changing the list during the loop.
    for (const Caller& caller : std::exchange(_waiting, {}))
      CatchAndLog("avatar", [&] {
        if (_texture)
          caller.onLoad(_texture);
        else
          caller.onError();
      });
  }

  Ref<Texture> _texture;
  std::string _address;
  std::unique_ptr<WebRequest> _request;
  std::optional<double> _lastDownloadTryTime;
  std::vector<Caller> _waiting;
};

}  // namespace

void AvatarHelper::LoadAvatar(int64_t userId, const std::string& code,
                              Delegate<int64_t, const Ref<Texture>&> onLoad, Delegate<int64_t> onError) {
  auto show = [userId, onLoad](const Ref<Texture>& texture) { onLoad(userId, texture); };
  // The current player's portrait uses neither `code` nor onError.
  if (userId == LazyInjection<player::IUserInfoService>()->currentUserId())
    LazyInjection<scene::IPhotoService>()
        ->GetPlayerPhoto(userId, LazyInjection<customisation::ICustomisationManager>()->avatarItems())
        .OnLoaded(show);
  else if (!code.empty() && !Avatar::Of(code).hasJustFailed())
    LoadAvatar(code, show, [userId, onError] { onError(userId); });
}

void AvatarHelper::LoadAvatar(const std::string& code, Delegate<const Ref<Texture>&> onLoad,
                              Delegate<> onError) {
  Avatar::Of(code).Load(code, {std::move(onLoad), std::move(onError)});
}

}  // namespace gui
