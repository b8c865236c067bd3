#pragma once

#include <memory>
#include <string>
#include <vector>

#include "libs/base/Delegate.h"

namespace engine {
class Texture;
}

namespace scene {

// A portrait that is ready or still being made. The texture belongs to the photo service.
//
//   _photo.Dispose();  // this cell showed somebody else before
//   _photo = photos.GetHeroPhoto(hero).OnLoaded({this, &HeroCell::ShowPhoto});
class PhotoLoadHandle {
 public:
  using Callback = Delegate<const Ref<Texture>&>;

  explicit PhotoLoadHandle(std::string id = {}) : _load(std::make_shared<Load>(Load{std::move(id)})) {}

  const std::string& id() const { return _load->id; }
  bool completed() const { return _load->completed; }
  const Ref<Texture>& result() const { return _load->result; }

  // Calls the callback when the portrait is ready, maybe at once. Never calls it if none could be made.
  PhotoLoadHandle& OnLoaded(Callback callback);
  // Like OnLoaded, but also called if no portrait could be made, then with an empty Ref.
  PhotoLoadHandle& OnEnded(Callback callback);
  // Drops this caller's callbacks. Others who wait for the same portrait still get theirs.
  void Dispose();

  // ---- for the service
  PhotoLoadHandle ForAnotherCaller() const;
  PhotoLoadHandle& SetResult(const Ref<Texture>& result);

 private:
  struct Waiting {
    int caller;
    Callback callback;
  };
  struct Load {
    std::string id;
    Ref<Texture> result;
    bool completed = false;
    int callers = 0;
    std::vector<Waiting> onDone;
  };

  std::shared_ptr<Load> _load;
  int _caller = 0;
};

}  // namespace scene
