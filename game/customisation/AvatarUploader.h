#pragma once

#include <memory>
#include <optional>
#include <set>

#include "game/customisation/IAvatarUploader.h"
#include "libs/http/HttpMessages.h"

namespace core {
class ISettings;
}

namespace customisation {

// Sends the web service a list of what the avatar wears. The portrait is uploaded only if the service has
// none of this look yet.
class AvatarUploader final : public IAvatarUploader, public Tracked {
 public:
  static constexpr int Side = 128;  // pixels

  explicit AvatarUploader(ISettings& settings);
  IBrambleTask<> Upload(Ref<Texture> texture2D, CustomisationItems customisations, int32_t cache) override;

  std::shared_ptr<http::IHttpManager> connection;

 private:
  struct PhotoInfo {
    std::string code;
    bool file_exists = false;
    FIELDS(code, file_exists)
  };
  struct UploadMeteResult {
    std::optional<PhotoInfo> data;
    FIELDS(data)
  };
  IBrambleTask<std::optional<PhotoInfo>> SendMeta(std::string json);
  IBrambleTask<> SendPhoto(std::string code, std::string png);

  ISettings& _settings;
  std::set<int32_t> _uploaded;  // hashes of looks, including those whose upload failed
};

}  // namespace customisation
