#pragma once

#include <deque>
#include <memory>

#include "core/container/LazyInjection.h"
#include "game/customisation/preview/CustomisationEventSourceToManagerConnector.h"
#include "game/guild/IGuildManager.h"
#include "gui/controls/previews/PreviewCharacterPresenter.h"

namespace payloads {
struct RKInactiveUserInfo;
struct RKUserInfo;
}  // namespace payloads
namespace player {
class IUserInfoService;
}

namespace guild_gui {

// Shows the members of the player's guild as figures in the guild's hall. Builds at most one figure per
// frame, and none while the camera shows another preview. The destructor hides the hall.
class PreviewGuildPresenter final : public Tracked {
 public:
  PreviewGuildPresenter();
  ~PreviewGuildPresenter();

  Event<int64_t> onMemberClicked;
  // Without `force`, does nothing if the camera shows another preview or none.
  void Show(bool force);

 private:
  struct Member {
    Rank rank = Rank::member;
    bool isAsleep = false;
    std::shared_ptr<PreviewCharacterPresenter> character;
  };
  struct PreviewBinding {
    int64_t id;
    scene::CharacterPreviewViewModel model;
  };

  void OnGuildChange(const GuildPtr& guild);
  void OnNewMember(int64_t id);
  void OnRankChanged(int64_t id, Rank rank);
  void RemoveCharacter(int64_t id);
  void SetMembers(const OrderedMap<int64_t, RKUserInfo>& users);
  void UpdateInactivity(const RKInactiveUserInfo& info);
  void OnPreviewClick(const Ref<SceneObject>& figure);

  void OnSessionTick();
  bool BuildNext();
  void UpdateSorting();

  LazyInjection<IGuildManager> _guild;
  LazyInjection<player::IUserInfoService> _users;
  LazyInjection<customisation::ICustomisationManager> _wardrobe;
  customisation::CustomisationEventSourceToManagerConnector _ownLooks;

  OrderedMap<int64_t, Member> _members;
  std::deque<PreviewBinding> _showQueue;
  std::vector<std::shared_ptr<PreviewCharacterPresenter>> _removeQueue;
  int32_t _taskId = -1;
  bool _needResorting = false, _wasCurrent = false;
};

}  // namespace guild_gui
