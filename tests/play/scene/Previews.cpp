// Tests models and portraits in windows. Pictures go to build/tours/previews/.
#include "core/application/IApplicationStatusService.h"
#include "core/assets/IInstantiateService.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/settings/ILocalUserSettings.h"
#include "core/storage/IWritableStorage.h"
#include "engine/input/TouchRobot.h"
#include "engine/render/Camera.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Image.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/scene/RKSetPostEffectCommand.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/characters/CustomisableHumanView.h"
#include "game/scene/photo/IPhotoService.h"
#include "game/scene/preview/UIPreviewCamera.h"
#include "gui/controls/PreviewConnector.h"
#include "tests/support/PlayedGame.h"

using namespace scene;

namespace {

struct Studio : demo::PlayedGame {
  explicit Studio(const std::string& pictures = "") : PlayedGame("", pictures) {}

  // The clothes are random, so two calls with the same uid give different looks. A test that needs
  // the same portrait twice has to keep the result. The colours do follow from the uid: 1 gives
  // pattern 3.
  CharacterLooks Hero(uint32_t uid) {
    return {.uid = uid,
            .customisations = Get<customisation::ICustomisationManager>().GetRandomCustomisationFor(
                customisation::CustomizationObjectType::heroes),
            .portraitColors = PatternName(uid + 2)};
  }
  // The view is only needed to dress the figure and ends with this method; the figure keeps its
  // clothes. An empty weapon leaves the hands free.
  Ref<SceneObject> Figure(const CharacterLooks& looks, const std::string& weapon = "") {
    Ref<SceneObject> figure = Get<IInstantiateService>().InstantiateCharacter("HeroPreviewCharacter", {});
    CustomisableHumanView view(figure, {}, looks.customisations, {});
    if (!weapon.empty()) view.EquipInventoryItem(Get<IInventoryLibrary>()[weapon], Rarity::epic);
    return figure;
  }
  Ref<SceneObject> Model() { return SceneObject::Create("model"); }
  void Blur() {
    Get<IRKCommandDispatcher>().DispatchCommand(RKSetPostEffectCommand{.mode = ImageEffectsMode::modeUI});
  }
  // Raises the events of a save and then of a quit, while the game really goes on. The photos are
  // then in the storage, and the next request has to load them from there.
  void SaveAndForget() {
    Get<IApplicationStatusService>().OnApplicationSaveTempDataEvent.Raise();
    Get<IApplicationStatusService>().OnApplicationQuitEvent.Raise();
  }

  // The base class is constructed before these members, so the game is already there when they are
  // looked up.
  UIPreviewCamera& preview = *CameraManager::instance()->uIPreview();
  IPhotoService& photos = Get<IPhotoService>();
  IWritableStorage& storage = Get<IWritableStorage>();
};

}  // namespace

TEST_CASE_FIXTURE(Studio,
                  "a second window hides the first one's models, and all models are removed at the end") {
  // A 0 asks for a new scene and returns its number. A number from an earlier call, as in the
  // third subcase, brings that scene back.
  int32_t first = preview.ShowScene(0, PreviewSceneName::Character);
  Ref<SceneObject> replaced = Model(), hero = Model(), decor = Model(), sword = Model();
  preview.Preview(first, replaced, 1, 0);
  // The hero gets the same place, 1 and 0, as the model before him and so pushes it out. A Ref
  // becomes empty when its object is destroyed, which is how the checks below see it.
  preview.Preview(first, hero, 1, 0);
  preview.SetDecor(first, decor);
  preview.SetCameraToPosition(CameraPositions::Head);
  // Kept to prove later that closing the second window restores the camera exactly, including its
  // move to the head.
  Vector3 onPicture = preview.camera()->WorldToViewport(hero->transform().position());

  int32_t second = preview.ShowScene(0, PreviewSceneName::Character);
  preview.Preview(second, sword);
  Play("allow \"is at work right now\" \n wait 0.1");
  // A scene that is covered by another takes no models and answers with -1.
  CHECK(preview.Preview(first, Model()) == -1);
  CHECK(!replaced);
  CHECK(!hero->isActiveInHierarchy());

  // Doctest runs the whole test again for each subcase, so each of them starts with both scenes
  // open and new models.
  SUBCASE("the second closes first") {
    preview.Hide(second);
    Play("wait 0.1");
    CHECK((!sword && hero->isActiveInHierarchy() && decor->isActiveInHierarchy()));
    CHECK(preview.camera()->WorldToViewport(hero->transform().position()) == onPicture);
    preview.Hide(first);
  }
  SUBCASE("the first closes first") {
    preview.Hide(first);
    Play("wait 0.1");
    CHECK((!hero && sword->isActiveInHierarchy()));
    preview.Hide(second);
  }
  SUBCASE("the first takes the camera back") {
    preview.ShowScene(first, PreviewSceneName::Inventory);
    preview.Hide(first);
    preview.Hide(second);
  }
  // Nothing is hidden by hand here. The event alone must clear both scenes.
  SUBCASE("the game connects anew") { Get<IRKCommandDispatcher>().onPreConnect.Raise(); }
  Play("wait 0.1");
  CHECK((!hero && !decor && !sword && !preview.camera()->isEnabled()));
}

TEST_CASE("a finger turns and taps the models of a window") {
  Studio game("previews");
  game.Blur();
  game.Play(R"(show {"use": "window", "/board": {"use": "dialog", "text": "Hero",
                 "/view": {"use": "preview", "PreviewConnector": {"readClicks": true}}}})");
  int32_t task = game.preview.ShowScene(0, PreviewSceneName::Character);
  Ref<SceneObject> hero = game.Figure(game.Hero(1), "fire_axe");
  game.preview.Preview(task, hero);
  game.Play("shot hero \n drag view right 70 \n shot turned");
  // The turn is measured as a signed difference from 180, so passing 360 does no harm. An angle of
  // 120, for instance, gives -60.
  CHECK(DeltaAngle(180, hero->transform().euler().y) < -50);
  game.preview.SetCameraToPosition(CameraPositions::Head);
  game.Play("shot head");

  // The number of the task stays the same; only the kind of scene changes.
  game.preview.ShowScene(task, PreviewSceneName::Team);
  std::vector<Ref<SceneObject>> team;
  // Five figures fill all the places of the team scene, so the next model is refused with -1. The
  // list keeps the figures for the checks below.
  for (uint32_t uid = 0; uid < 5; ++uid)
    game.preview.Preview(task, team.emplace_back(game.Figure(game.Hero(uid))));
  game.Play("shot team \n drag view left 150 \n allow \"All preview positions are taken\"");
  // In the team scene a figure turns far less: 150 to the left gives 30 degrees, while 70 to the
  // right turned the single hero by more than 50.
  CHECK(team[0]->transform().euler().y == doctest::Approx(210));
  CHECK(game.preview.Preview(task, game.Model()) == -1);

  Ref<SceneObject> tapped;
  // Declared after the variable that its listener writes to, so it is destroyed first and can't
  // write to something that is gone.
  Subscription listening =
      game.preview.onPreviewItemClicked.AddListener([&](const auto& item) { tapped = item; });
  Ref<gui::PreviewConnector> view = SceneObject::FindAll<gui::PreviewConnector>().back();
  // The point lies one unit above the figure's position, so that the finger meets the body and not
  // the floor.
  TouchRobot().Tap(Vector2(view->GetWorldUIPosition(team[4]->transform().position() + Vector3::Up())));
  CHECK(tapped == team[4]);

  Ref<RawImage> picture = view->object().Get<RawImage>();
  // On a screen that is wider than high, the picture must still show the same share of its height,
  // or heads and feet would be cut off.
  const float onPhone = picture->uvRect().height;
  game.Play("screen 1270 720 \n wait 0.1");
  CHECK(picture->uvRect().height == doctest::Approx(onPhone));
}

TEST_CASE("portraits are made one after the other, and look the same when loaded from the device") {
  Studio game("previews");
  std::string cells;
  // Format turns doubled braces into single ones. The number in the name lets each portrait find
  // its own cell later.
  for (int i = 0; i < 9; ++i) cells += Format(R"("/photo{0}": {{"size": [256, 210], "RawImage": {{}}}},)", i);
  game.Blur();
  game.Play(R"(show {"use": "window", "/board": {"use": "dialog", "text": "Heroes",
               "/all": {"use": "grid", "GridGroup": {"columns": 3}, )" +
            cells + "}}}");
  std::vector<PhotoLoadHandle> shots;
  // Kept because the same looks are requested again after the reload, and another call of Hero
  // would choose other clothes.
  const CharacterLooks eighth = game.Hero(8);
  for (uint32_t uid = 0; uid < 9; ++uid)
    shots.push_back(
        game.photos.GetHeroPhoto(uid == 8 ? eighth : game.Hero(uid))
            .OnLoaded([uid](const Ref<Texture>& photo) {
              SceneObject::FindByName(Format("photo{0}", uid))->Get<RawImage>()->SetTexture(photo);
            }));
  game.Play("wait 0.3");
  // One is ready and the next isn't, which shows that the portraits are made in turn and not all
  // at once.
  CHECK((shots[0].completed() && !shots[1].completed()));
  game.Play("wait 6 \n shot portraits");

  std::string pixels = shots[8].result()->rawData();
  game.SaveAndForget();
  // This fits 256 x 210 pixels of 3 bytes, 161280 in all, with 8 bytes after them for the looks.
  CHECK(game.storage.fileSize("heroes/8") == 161288);
  PhotoLoadHandle again = game.photos.GetHeroPhoto(eighth);
  game.Play("wait 0.3");
  CHECK((again.result()->rawData() == pixels));

  // A request for the same hero in other clothes also replaces the photo of earlier requests.
  game.photos.GetHeroPhoto(game.Hero(8));
  game.Play("wait 1");
  CHECK((again.result()->rawData() != pixels));
}

TEST_CASE_FIXTURE(Studio, "the queue of portraits goes on, even if one fails") {
  // Set before the first request, so that the change to 0 further down makes a difference.
  Get<ILocalUserSettings>().photoCacheVersion.SetValue(1);
  const CharacterLooks hero = Hero(1), next = Hero(2);
  // Both are requested before a frame is played, so the second has to wait behind the one that may
  // fail.
  PhotoLoadHandle first = photos.GetHeroPhoto(hero), second = photos.GetHeroPhoto(next);
  bool succeeds = false;
  SUBCASE("its file is damaged") {
    Play("wait 2 \n allow \"Can't read player portrait\"");
    SaveAndForget();
    std::string kept = storage.readFile("heroes/1").value();
    // The last 8 bytes say what the hero wears in the picture, so the file still seems to be up to date.
    storage.writeFile("heroes/1", "half a picture" + kept.substr(kept.size() - 8));
    first = photos.GetHeroPhoto(hero), second = photos.GetHeroPhoto(next);
    Play("expect log \"Can't read player portrait\"");
    succeeds = true;
  }
  SUBCASE("its file is out of date") {
    // No frame has passed since the requests, so this file is in place before the queue gets to
    // it.
    storage.writeFile("heroes/1", "half a picture");
    Get<ILocalUserSettings>().photoCacheVersion.SetValue(0);
    succeeds = true;
  }
  SUBCASE("its figure is gone") {
    // The frames let the queue set up its figure, which is then taken away in the middle of the
    // work.
    TouchRobot().Frames();
    SceneObject::FindByName("EmptyCharacter")->DestroyNow();
  }
  SUBCASE("its figure has no face") {
    Play("allow \"PrepareCamera\"");
    TouchRobot().Frames();
    // The figure itself stays, but without this part the shot has to fail.
    SceneObject::FindByName("EmptyCharacter")->FindDeep("Glasses")->DestroyNow();
  }
  Play("wait 2");
  // A request that fails is completed too, just without a result. If it stayed open, the queue
  // would never reach the second hero.
  CHECK(first.completed());
  CHECK(bool(first.result()) == succeeds);
  CHECK(second.result());
}

TEST_CASE_FIXTURE(Studio, "if two objects wait for the same portrait, one can stop waiting") {
  std::string told;
  CharacterLooks hero = Hero(1);
  for (const char* gear : {"machete", "cap"}) hero.inventory.push_back({Get<IInventoryLibrary>()[gear]});
  int shots = 0;
  // Counts finished photos. All the requests of this test together may cause only one.
  Subscription counting = photos.onPhotoUpdated.AddListener([&](auto&&...) { ++shots; });
  PhotoLoadHandle leaving = photos.GetHeroPhoto(hero).OnLoaded([&](auto&&) { told += "first "; });
  photos.GetHeroPhoto(hero).OnLoaded([&](auto&&) { told += "second "; });
  // Takes back this listener alone. The other one waits for the same portrait and must still be
  // told.
  leaving.Dispose();
  TouchRobot().Frames();  // by now the hero stands before the camera
  photos.GetHeroPhoto(hero).OnLoaded([&](auto&&) { told += "third "; });
  Play("wait 2");
  std::ranges::reverse(hero.inventory);  // the same gear, in another order
  photos.GetHeroPhoto(hero).OnLoaded([&](auto&&) { told += "at once"; });
  // No time is played after the last request, so its listener has to be called inside OnLoaded
  // itself. This also shows that the order of the gear doesn't matter.
  CHECK(told == "second third at once");
  CHECK(shots == 1);
}

TEST_CASE_FIXTURE(Studio, "if a hero changes his clothes and back, the portrait doesn't show the change") {
  const CharacterLooks hero = Hero(1);
  PhotoLoadHandle shown = photos.GetHeroPhoto(hero);
  Play("wait 2");
  const std::string pixels = shown.result()->rawData();
  // The same hero in other clothes, and before another background.
  CharacterLooks changed = Hero(2);
  // Hero(2) brings other clothes and other colours. With the uid of the first hero, it counts as
  // the same person who has changed.
  changed.uid = 1;
  photos.GetHeroPhoto(changed);
  // Empty on purpose: in this run no frame passes between the change and the way back, so the new
  // clothes never get before the camera.
  SUBCASE("before the shot") {}
  SUBCASE("during the shot") { TouchRobot().Frames(); }
  photos.GetHeroPhoto(hero);
  Play("wait 2");
  CHECK((shown.result()->rawData() == pixels));
}
