/*
 * Checks the two steps of an avatar's upload against a fake connection: the data goes first, and
 * the server's answer decides whether the picture follows.
 */
#include "game/customisation/AvatarUploader.h"

#include "core/settings/ISettings.h"
#include "engine/render/Png.h"
#include "engine/render/Texture.h"
#include "tests/libs/http/FakeHttp.h"
#include "tests/support/PlayedGame.h"

namespace customisation {

TEST_CASE_FIXTURE(demo::PlayedGame,
                  "the avatar's data is sent once, and its picture only if the server doesn't have it") {
  AvatarUploader uploader(Get<ISettings>());
  auto web = std::make_shared<FakeHttp>();
  uploader.connection = web;
  Ref<Texture> photo = Texture::Create(256, 210);
  CustomisationItems worn{CustomisationItem::CreateEmptyItem()};
  worn[0]->hidden = true;

  // Of the three calls only the second sends anything: the first has no items, and the third
  // repeats the same look.
  uploader.Upload(photo, {}, 1);
  uploader.Upload(photo, worn, 1);
  uploader.Upload(photo, worn, 1);
  // The photo is gone before the server answers, so the picture must not depend on it any more.
  photo->Destroy();
  REQUIRE(web->sent.size() == 1);
  CHECK(web->sent[0].body().ends_with(R"("c":null,"hidden":1}])"));
  web->Take().Answer(200, R"({"data": {"code": "../a", "file_exists": false}})");
  Play("wait 0.1");
  FakeHttp::Sent put = web->Take();
  // The slash in the server's code is escaped, so the code remains a single part of the path.
  CHECK(put.uri() == "https://files.town.test/upload/..%2Fa");
  Pixels sent = ReadPng(put.body()).value();
  // In a PNG file, a 2 in byte 25 means no transparency.
  CHECK((sent.width == 128 && sent.height == 128 && put.body()[25] == 2));

  Play("allow \"Avatar meta upload failed\"");
  int32_t look = 1;
  for (auto [status, text] : {std::pair(200, R"({"data": {"code": "a", "file_exists": true}})"),
                              std::pair(200, "{}"), std::pair(404, "")}) {
    // Each call needs a new number, or it would count as a repetition and send nothing.
    uploader.Upload(Texture::Create(4, 4), worn, ++look);
    web->Take().Answer(status, text);
    Play("wait 0.1");
    CHECK(web->sent.empty());
  }
}

}  // namespace customisation
