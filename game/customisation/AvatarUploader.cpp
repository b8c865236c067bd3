/*
 * Publishes an avatar's look in two steps. The list of worn items is posted first, and the reply
 * carries a code and tells whether a picture for it exists; if not, the portrait is sent under
 * that code as a small PNG. Each look, identified by the caller's hash, is tried once per
 * uploader. Failures are logged or end the task quietly, so callers get no result to check.
 */
#include "game/customisation/AvatarUploader.h"

#include "core/settings/ISettings.h"
#include "engine/render/Texture.h"
#include "libs/base/Text.h"
#include "libs/http/EngineHttpConnection.h"
#include "libs/http/HttpStatusCode.h"
#include "libs/logging/CustomLog.h"

namespace customisation {
namespace {

struct CustomisationItemMeta {
  std::string i;                 // the item's ident
  std::optional<std::string> c;  // the ident of the item's colour
  int32_t hidden = 0;
  FIELDS(i, c, hidden)
};

// Works on a copy, because resizing the portrait itself would change the texture that the caller
// still uses. The copy has the portrait's size at first and is then scaled to a square, whatever
// the proportions were.
std::string SmallPng(const Texture& portrait) {
  Ref<Texture> copy = Texture::Create(portrait.width(), portrait.height(), TextureFormat::rgb24);
  for (int y = 0; y < portrait.height(); ++y)
    for (int x = 0; x < portrait.width(); ++x) copy->SetPixel(x, y, portrait.GetPixel(x, y));
  copy->Resize(AvatarUploader::Side, AvatarUploader::Side);
  std::string png = copy->ToPng();
  // The copy must be destroyed by hand, and not before its bytes have been encoded.
  copy->Destroy();
  return png;
}

std::string HostOf(const ISettings& settings) {
  // A bare host name gets https in front; a setting that already names a scheme is used unchanged.
  std::string host = settings.avatarUploadHost();
  return host.find("://") == host.npos ? "https://" + host : host;
}

}  // namespace

AvatarUploader::AvatarUploader(ISettings& settings)
    : connection(std::make_shared<http::EngineHttpConnection>()), _settings(settings) {}

IBrambleTask<> AvatarUploader::Upload(Ref<Texture> texture2D, CustomisationItems customisations,
                                      int32_t cache) {
  // The hash is recorded before the first request, so a second call is turned away even while the
  // first is still waiting. An empty list returns before that and leaves the hash unused.
  if (customisations.empty() || !_uploaded.insert(cache).second) co_return;
  std::vector<CustomisationItemMeta> metas;
  for (const CustomisationItemPtr& item : customisations)
    metas.push_back({std::string(item->ident()),
                     item->color.empty() ? std::nullopt : std::optional(item->color), item->hidden});
  // Copy the picture now: when the server answers, the texture may already show another look.
  std::string png = SmallPng(*texture2D);

  // An empty result means that SendMeta has already logged the reason, and no picture is sent.
  std::optional<PhotoInfo> info = co_await SendMeta(ToJson(metas));
  if (info && !info->file_exists)
    co_await SendPhoto(info->code, std::move(png));
  else if (info)
    CustomLog::Log("Photo already uploaded : " + info->code);
}

auto AvatarUploader::SendMeta(std::string json) -> IBrambleTask<std::optional<PhotoInfo>> {
  CustomLog::Log("Upload photo meta: \n" + json);
  http::HttpRequest request{.method = "POST",
                            .uri = http::Uri(HostOf(_settings) + "/meta"),
                            .content = http::HttpContent{std::move(json), "application/json"}};
  http::HttpResponse response = co_await connection->RegisterRequest(std::move(request));

  std::optional<PhotoInfo> info;
  // Status 0 stands for no response at all, so it is tested before isSuccess to get its own
  // message.
  if (response.statusCode == 0) {
    CustomLog::LogError("Avatar meta upload failed, no response");
  } else if (!response.isSuccess()) {
    CustomLog::LogError(
        Format("Avatar meta upload failed with code {0}", http::HttpStatusCode(response.statusCode)));
  } else if (!response.content) {
    CustomLog::LogError("Avatar meta upload failed, response content string is null");
  } else {
    // A reply that can't be parsed and one without data both leave `info` empty and end in the
    // message below.
    CatchAndLog("the portrait's description",
                [&] { info = FromJson<UploadMeteResult>(response.text()).data; });
    if (!info)
      CustomLog::LogError("Avatar meta upload failed, unable to parse response content " + response.text());
  }
  co_return info;
}

IBrambleTask<> AvatarUploader::SendPhoto(std::string code, std::string png) {
  // The code comes from the server, so it is encoded to stay a single segment of the path.
  http::HttpRequest request{.method = "PUT",
                            .uri = http::Uri(HostOf(_settings) + "/upload/" + http::PercentEncode(code)),
                            .content = http::HttpContent{std::move(png), "image/png"}};
  http::HttpResponse response = co_await connection->RegisterRequest(std::move(request));
  if (response.isSuccess())
    CustomLog::Log("Photo uploaded : " + code);
  else if (response.statusCode != 0)
    CustomLog::LogError(
        Format("Avatar photo upload failed with code {0}", http::HttpStatusCode(response.statusCode)));
}

}  // namespace customisation
