/*
 * Keeps the latest portrait for each id and answers requests with handles that are completed at
 * once or later. Requests become PhotoTasks, which the tick handler works off one by one, except
 * that UpdatePlayerPhoto goes directly to MakeShot. Application events write the portraits to
 * files and release them.
 */
#pragma once

#include <deque>
#include <map>
#include <optional>

#include "game/scene/characters/EquipFlow.h"
#include "game/scene/photo/IPhotoService.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace core {
class IApplicationStatusService;
class IHomeThreadHelper;
class IInstantiateService;
class IWritableStorage;
}  // namespace core
namespace customisation {
class IAvatarUploader;
class ICustomisationManager;
class IPhotoCacheVersionHandlerService;
}  // namespace customisation

namespace scene {

class PhotoService final : public IPhotoService, public Tracked {
 public:
  PhotoService(IWritableStorage& storage, customisation::IPhotoCacheVersionHandlerService& cacheVersion,
               customisation::ICustomisationManager& customisationManager,
               IInstantiateService& instantiateService, customisation::IAvatarUploader& uploader,
               IHomeThreadHelper& homeThread, IApplicationStatusService& application,
               IRKCommandDispatcher& dispatcher);

  PhotoLoadHandle GetHeroPhoto(const CharacterLooks& hero) override;
  PhotoLoadHandle GetPlayerPhoto(int64_t playerId,
                                 const customisation::CustomisationItems& customisations) override;
  // Photographs `target` as it stands, without dressing it. The handle is completed with an empty
  // Ref if `target` is empty.
  PhotoLoadHandle UpdatePlayerPhoto(const Ref<SceneObject>& target, int64_t playerId) override;

 private:
  struct PhotoData {
    Ref<Texture> photo;
    std::string looks;  // see LooksOf
    // Whether a file already holds this picture. It starts as true for a portrait read from a file
    // and as false for a new shot.
    bool saved = false;
  };
  struct PhotoTask {
    // Copies of a task share the state of this handle, so completing one copy answers the callers
    // of all.
    PhotoLoadHandle handle;
    CharacterLooks looks;
    // Matters only when PerformShotTask dresses a new figure.
    EquipFlow equipFlow = EquipFlow::Standard;
    // If this is set, the new portrait is uploaded together with this list.
    std::optional<customisation::CustomisationItems> upload;
  };

  PhotoTask PlayerTask(int64_t playerId, const customisation::CustomisationItems& customisations) const;
  static std::string LooksOf(const PhotoTask& task);
  // The portrait in memory. Empty if there is none, or if the character's looks have changed.
  Ref<Texture> Held(const PhotoTask& task) const;
  PhotoLoadHandle GetPhotoHandle(PhotoTask task);

  void OnTick();
  void CleanOldPhotos();
  void PerformShotTask(const PhotoTask& task);
  // `first` gets the picture before Finish does. PerformShotTask uses it to remove the figure.
  PhotoLoadHandle MakeShot(const Ref<SceneObject>& target, const PhotoTask& task,
                           Delegate<const Ref<Texture>&> first = {});
  // Each task that reaches the camera or the disc ends here, failed or not. `texture` is taken by
  // value because it may be swapped for the one already in _portraits.
  void Finish(PhotoTask task, Ref<Texture> texture, bool fromDisc);

  Ref<Texture> Read(const PhotoTask& task) const;
  void WriteTemporaryData();
  void OnAppQuit();

  IWritableStorage& _storage;
  customisation::IPhotoCacheVersionHandlerService& _cacheVersion;
  customisation::ICustomisationManager& _customisationManager;
  IInstantiateService& _instantiateService;
  customisation::IAvatarUploader& _uploader;

  // Owns its textures, which live until OnAppQuit. Callers only borrow them through their handles.
  std::map<std::string, PhotoData> _portraits;
  std::deque<PhotoTask> _silentPhotoTasks;
  // Stays set after the shot is done, so ask completed() as well to learn whether one is running.
  std::optional<PhotoLoadHandle> _currentTask;
  int _sleepCounter = 0;
};

}  // namespace scene
