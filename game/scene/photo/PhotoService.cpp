/*
 * Supplies portraits from memory, from files or by photographing a dressed figure. A request joins
 * a queued task with the same id, gets the portrait in memory, or is queued; OnTick then starts
 * one task at a time. PerformShotTask reads the file or orders a shot, and Finish stores the
 * outcome in _portraits and completes the handle. The hash from LooksOf decides both in memory and
 * on disc whether a portrait still fits its character.
 */
#include "game/scene/photo/PhotoService.h"

#include <algorithm>

#include "core/application/IApplicationStatusService.h"
#include "core/assets/IInstantiateService.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/loop/IHomeThreadHelper.h"
#include "core/storage/IWritableStorage.h"
#include "engine/assets/Assets.h"
#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"
#include "game/customisation/IAvatarUploader.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/customisation/IPhotoCacheVersionHandlerService.h"
#include "game/data/items/InventoryItemTemplate.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/characters/CustomisableHumanView.h"
#include "game/scene/photo/PhotoCamera.h"
#include "libs/base/CatchAndLog.h"
#include "libs/logging/CustomLog.h"
#include "libs/utils/JenkinsOneAtTimeCalculator.h"

namespace scene {
namespace {

using customisation::CustomisationItem;
using customisation::CustomisationItems;

constexpr std::string_view Folder = "heroes", PLAYER_AVATAR_PREFIX = "p_";
constexpr int TicksBetweenTasks = 10;
constexpr Vector3 OutOfSight{0, 0, -100};

std::string FileOf(const std::string& id) { return Format("{0}/{1}", Folder, id); }

// The list is taken by value, so that sorting it leaves the caller's order alone. After sorting,
// the same items give the same hash in whatever order they came, as long as no two share an ident.
int32_t GetCustomisationHash(CustomisationItems items) {
  std::ranges::stable_sort(items, {}, &CustomisationItem::ident);
  std::string text;
  for (const auto& item : items) text += Format("{0}{1}{2}", item->ident(), item->color, item->hidden);
  return int32_t(JenkinsOneAtTimeCalculator::GetHashCode(text));
}

}  // namespace

PhotoService::PhotoService(IWritableStorage& storage,
                           customisation::IPhotoCacheVersionHandlerService& cacheVersion,
                           customisation::ICustomisationManager& customisationManager,
                           IInstantiateService& instantiateService, customisation::IAvatarUploader& uploader,
                           IHomeThreadHelper& homeThread, IApplicationStatusService& application,
                           IRKCommandDispatcher& dispatcher)
    : _storage(storage),
      _cacheVersion(cacheVersion),
      _customisationManager(customisationManager),
      _instantiateService(instantiateService),
      _uploader(uploader) {
  homeThread.OnTick.Add(this, &PhotoService::OnTick);
  application.OnApplicationSaveTempDataEvent.Add(this, &PhotoService::WriteTemporaryData);
  application.OnApplicationQuitEvent.Add(this, &PhotoService::OnAppQuit);
  dispatcher.onPreSync.Add(this, &PhotoService::OnAppQuit);
}

// ---- requests

PhotoService::PhotoTask PhotoService::PlayerTask(int64_t playerId,
                                                 const CustomisationItems& customisations) const {
  // The prefix keeps players apart from heroes, whose id may be a bare number: player 7 gets
  // "p_7", hero 7 gets "7".
  return {PhotoLoadHandle(Format("{0}{1}", PLAYER_AVATAR_PREFIX, playerId)),
          {.customisations = customisations, .portraitColors = PatternName::gray},
          EquipFlow::ResolveMergeConflicts,
          _customisationManager.avatarItems()};
}

// A hash of the character's looks, in eight digits. If the hash has changed, the portrait is out of date. The
// player's hash leaves out `hidden`, which the client doesn't read from the server's data.
std::string PhotoService::LooksOf(const PhotoTask& task) {
  using Calculator = JenkinsOneAtTimeCalculator;
  uint32_t looks = Calculator::GetHashCode(task.looks.mainColor);
  if (task.upload)
    for (const auto& item : *task.upload)
      looks += Calculator::GetHashCode(Format("{0}{1}", item->ident(), item->color));
  else
    looks += uint32_t(GetCustomisationHash(task.looks.customisations));
  // The hashes are added up, so that the order of the gear doesn't matter.
  for (const inventory::InventoryItemInfo& item : task.looks.inventory)
    looks += Calculator::GetHashCode(item.template_->ident);
  // Adding 100000000 and dropping the first digit keeps leading zeros: 1234 becomes 100001234 and
  // then "00001234". Read compares this text with the end of a file, and without the fixed width
  // "234" would also match a file that ends in "1234".
  return std::to_string(100000000 + looks % 100000000).substr(1);
}

Ref<Texture> PhotoService::Held(const PhotoTask& task) const {
  auto held = _portraits.find(task.handle.id());
  return held != _portraits.end() && held->second.looks == LooksOf(task) ? held->second.photo : nullptr;
}

PhotoLoadHandle PhotoService::GetHeroPhoto(const CharacterLooks& hero) {
  if (Ref<Texture> picture = FindAsset<Texture>(hero.picture)) return PhotoLoadHandle().SetResult(picture);
  // The id is also the file's name, so the slashes of a skeleton's path are replaced: "a/b"
  // becomes "a_b". Characters with the same skeleton share one id and thus one place in memory and
  // on disc.
  return GetPhotoHandle({PhotoLoadHandle(hero.skeleton.empty() ? std::to_string(hero.uid)
                                                               : ReplaceAll(hero.skeleton, "/", "_")),
                         hero});
}

PhotoLoadHandle PhotoService::GetPlayerPhoto(int64_t playerId, const CustomisationItems& customisations) {
  return GetPhotoHandle(PlayerTask(playerId, customisations));
}

PhotoLoadHandle PhotoService::GetPhotoHandle(PhotoTask task) {
  const std::string& id = task.handle.id();
  for (PhotoTask& queued : _silentPhotoTasks)
    if (queued.handle.id() == id) {
      queued.looks = std::move(task.looks);  // the hero may have changed clothes meanwhile
      queued.upload = std::move(task.upload);
      // One shot will answer both callers. The new number lets either of them call Dispose without
      // dropping the other's callbacks.
      return queued.handle.ForAnotherCaller();
    }
  // If a new photo is being taken, callers wait for it.
  const bool isBeingShot = _currentTask && !_currentTask->completed() && _currentTask->id() == id;
  if (Ref<Texture> held = isBeingShot ? nullptr : Held(task)) return task.handle.SetResult(held);
  // A request for a portrait that is being shot also lands here. When its turn comes, OnTick finds
  // the fresh portrait through Held and needs no second shot, provided that the looks still match.
  return _silentPhotoTasks.emplace_back(std::move(task)).handle;
}

PhotoLoadHandle PhotoService::UpdatePlayerPhoto(const Ref<SceneObject>& target, int64_t playerId) {
  // The shot goes straight to the camera, past the queue and past Held, so a new picture is taken
  // even if the looks are the same. The figure is already dressed, so the list of customisations
  // can stay empty.
  return MakeShot(target, PlayerTask(playerId, {}));
}

// ---- the queue

void PhotoService::OnTick() {
  if (_sleepCounter > 0) {
    --_sleepCounter;
    return;
  }
  // A running shot holds up the queue until its handle is completed. Each way out of a task must
  // therefore reach SetResult, with an empty Ref if need be.
  if (_silentPhotoTasks.empty() || (_currentTask && !_currentTask->completed())) return;
  PhotoTask task = std::move(_silentPhotoTasks.front());
  _silentPhotoTasks.pop_front();
  // The portrait may have been finished while this task was queued.
  if (Ref<Texture> held = Held(task)) return void(task.handle.SetResult(held));
  // This is set before the shot starts, so that GetPhotoHandle can tell that the portrait in
  // memory is about to be replaced. The copy shares its state with the task's handle and sees when
  // that is completed.
  _currentTask = task.handle;
  CatchAndLog("the deletion of old portraits", [&] { CleanOldPhotos(); });
  if (!CatchAndLog("a portrait", [&] { PerformShotTask(task); })) task.handle.SetResult({});
}

void PhotoService::CleanOldPhotos() {
  int32_t actual = _cacheVersion.actualVersion(), local = _cacheVersion.localVersion();
  // With a local version of 3 and an actual one of 4, the folder is deleted and 4 is saved, so the
  // next call returns here. The version is saved last: if the deletion throws, the next task tries
  // again.
  if (local >= actual) return;
  CustomLog::Log(
      Format("Performing cleaning photo cache actual version:: {0} local version:: {1}", actual, local));
  if (_storage.directoryExists(Folder)) _storage.removeDirectory(Folder);
  _cacheVersion.SetNewCacheVersionAndSave(actual);
}

void PhotoService::PerformShotTask(const PhotoTask& task) {
  if (Ref<Texture> kept = Read(task)) return Finish(task, kept, true);
  // A portrait from a file has returned above and causes no pause. After a figure, the next ten
  // ticks only count down, and the eleventh may start a task.
  _sleepCounter = TicksBetweenTasks;
  // Champions and workers have templates of their own. Others get a plain skeleton to dress.
  const std::string& skeleton = task.looks.skeleton;
  Ref<SceneObject> figure =
      _instantiateService.InstantiateCharacter(skeleton.empty() ? "EmptyCharacter" : skeleton, {});
  if (!figure) return Finish(task, {}, false);
  figure->transform().SetPosition(OutOfSight);
  // The figure must stay until the camera has taken its picture, some frames from now, so its
  // removal is handed on as a callback.
  auto leave = [figure](const Ref<Texture>&) {
    if (figure) figure->Destroy();
  };
  // Portraits show all gear as if it were common, whatever its real rarity.
  CustomisableHumanView::Gear gear = task.looks.inventory;
  for (inventory::InventoryItemInfo& item : gear) item.rarity = Rarity::common;
  try {
    CustomisableHumanView dressing(figure, gear, task.looks.customisations, task.looks.mainColor,
                                   task.equipFlow);
    MakeShot(figure, task, leave);
  } catch (...) {
    // No picture will arrive to remove the figure, so it is removed here. OnTick catches the
    // exception and completes the handle with an empty Ref.
    leave({});
    throw;
  }
}

PhotoLoadHandle PhotoService::MakeShot(const Ref<SceneObject>& target, const PhotoTask& task,
                                       Delegate<const Ref<Texture>&> first) {
  // The camera calls this in a later frame, when the caller's task may be gone, so the lambda
  // holds copies. `first` runs before Finish, so the figure is told to go before anyone hears of
  // the portrait.
  auto onComplete = [this, task, first](const Ref<Texture>& texture) {
    first(texture);
    Finish(task, texture, false);
  };
  if (!target) {
    onComplete({});
    return task.handle;
  }
  Ref<SceneObject> face = target->name() == "Glasses" ? target : target->FindDeep("Glasses");
  // Without a "Glasses" object the anchor is empty. The camera then logs an error and returns an
  // empty Ref, so Finish still completes the handle.
  Ref<Transform> anchor = face ? &face->transform() : nullptr;
  CameraManager::instance()->photoCamera()->MakePhoto(target, anchor,
                                                      {.focusOffset = 0.5f,
                                                       .photoTarget = anchor,
                                                       .additionalOffset = {0, -0.15f, 0},
                                                       .patternName = task.looks.portraitColors},
                                                      {this, onComplete});
  return task.handle;
}

void PhotoService::Finish(PhotoTask task, Ref<Texture> texture, bool fromDisc) {
  if (texture) {
    // Windows may show the old portrait, so its texture gets the new picture.
    PhotoData& data = _portraits[task.handle.id()];
    if (data.photo) {
      data.photo->SetRawData(texture->rawData());
      // `texture` now becomes the old object with the new pixels, and the object that brought them
      // is destroyed. From here on _portraits, the upload, the event and the handle all use the
      // same texture.
      std::exchange(texture, data.photo)->Destroy();
    }
    data = {.photo = texture, .looks = LooksOf(task), .saved = fromDisc};
    // A failed upload is only logged, so the event and the handle still get the portrait.
    if (task.upload)
      CatchAndLog("the portrait's upload",
                  [&] { _uploader.Upload(texture, *task.upload, GetCustomisationHash(*task.upload)); });
    onPhotoUpdated.Shoot(task.handle.id(), texture);
  }
  // This also runs without a texture. Waiting callers then get an empty Ref, while an older
  // portrait stays in _portraits.
  task.handle.SetResult(texture);
}

// ---- files. Each contains a portrait's bytes, then the text from LooksOf.

Ref<Texture> PhotoService::Read(const PhotoTask& task) const {
  std::string bytes = _storage.readFile(FileOf(task.handle.id())).value_or("");
  const std::string looks = LooksOf(task);
  // A missing file gives an empty text, which can't end in eight digits, so it is treated like a
  // file with outdated looks.
  if (!bytes.ends_with(looks)) return {};
  bytes.resize(bytes.size() - looks.size());
  size_t size = bytes.size();
  // The format depends on the pattern: four bytes per pixel for a transparent background,
  // otherwise three. A file that was written in the other format has the wrong size and is refused
  // below.
  Ref<Texture> photo = PhotoCamera::CreatePhoto(task.looks.portraitColors);
  if (photo->SetRawData(std::move(bytes))) return photo;
  photo->Destroy();
  CustomLog::LogError(Format("Can't read player portrait! Exception: wrong size ({0} bytes)", size));
  return {};
}

void PhotoService::WriteTemporaryData() {
  CustomLog::LogWarning("Write temorary portraits!");
  // The result of the write goes into `saved`, so a portrait whose file couldn't be written is
  // tried again at the next event.
  for (auto& [id, data] : _portraits)
    if (data.photo && !data.saved)
      data.saved = _storage.writeFile(FileOf(id), data.photo->rawData() + data.looks);
}

void PhotoService::OnAppQuit() {
  // Without a current task, OnTick needn't wait for the running shot. Nothing is written here, so
  // portraits that WriteTemporaryData hasn't saved must be taken anew.
  _currentTask.reset();
  for (const auto& [id, data] : std::exchange(_portraits, {}))
    if (data.photo) data.photo->Destroy();
}

}  // namespace scene
