/*
 * Keeps a list of the guild's members and turns it, step by step, into figures in the 3D hall. A
 * member first gets an entry in `_members`, then a request for his user info goes out, SetMembers
 * queues his looks when the info arrives, and BuildNext makes the figure. Guild events change just
 * the list, the queues and flags; OnSessionTick does the work on the scene while the hall is the
 * current preview. Members without a figure are normal at any time, so code that uses `character`
 * has to test it.
 */
#include "gui/guild/hall/PreviewGuildPresenter.h"

#include <algorithm>

#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "core/loop/IHomeThreadHelper.h"
#include "game/guild/GuildDataWrapper.h"
#include "game/guild/GuildHelper.h"
#include "game/player/IUserInfoService.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/preview/PreviewIn3DScene.h"
#include "game/scene/preview/UIPreviewCamera.h"
#include "libs/logging/CustomLog.h"

namespace guild_gui {

// Needs a player who is in a guild, since OnGuildChange dereferences the pointer. That call comes
// last, so the listener for onCustomUsersUpdated is in place before the members' info is
// requested.
PreviewGuildPresenter::PreviewGuildPresenter()
    : _ownLooks(*_wardrobe), _taskId(scene::ThePreviewCamera().unusedTaskId()) {
  Show(true);
  scene::ThePreviewCamera().onPreviewItemClicked.AddListener(this, &PreviewGuildPresenter::OnPreviewClick);
  _guild->onGetNewMember.Add(this, &PreviewGuildPresenter::OnNewMember);
  _guild->onLeaveMember.Add(this, &PreviewGuildPresenter::RemoveCharacter);
  _guild->onChangeRank.Add(this, &PreviewGuildPresenter::OnRankChanged);
  _guild->onJoinGuildSuccess.Add(this, &PreviewGuildPresenter::OnGuildChange);
  _guild->onCreateGuildSuccess.Add(this, &PreviewGuildPresenter::OnGuildChange);
  _users->onCustomUsersUpdated.AddListener(this, &PreviewGuildPresenter::SetMembers);
  _users->onUserInactivityChanged.AddListener(this, &PreviewGuildPresenter::UpdateInactivity);
  LazyInjection<IHomeThreadHelper>()->OnSessionTick.Add(this, &PreviewGuildPresenter::OnSessionTick);
  OnGuildChange(_guild->userGuild());
}

PreviewGuildPresenter::~PreviewGuildPresenter() {
  // When the game ends, the camera may be destroyed before this presenter.
  if (scene::CameraManager::instance()) scene::ThePreviewCamera().Hide(_taskId);
}

void PreviewGuildPresenter::Show(bool force) {
  if (force || scene::ThePreviewCamera().IsCurrentPreview(PreviewSceneName::Guild))
    scene::ThePreviewCamera().ShowScene(_taskId, PreviewSceneName::Guild);
}

// ---- members

void PreviewGuildPresenter::OnGuildChange(const GuildPtr& guild) {
  while (!_members.empty()) RemoveCharacter(_members.back().key);
  // The new entries have no figures yet. Figures of the former members wait in `_removeQueue`
  // until the next tick in the hall.
  for (const auto& [id, rank] : guild->members()) _members.Set(id, {.rank = rank});
  _users->UpdateCustomUsersInfo(guild->memberIds());
}

void PreviewGuildPresenter::OnNewMember(int64_t id) {
  // The guild's data may not list the newcomer yet; he then starts with the rank `member`. TryAdd
  // fails for a known id, so his info isn't requested twice.
  Rank rank = GuildHelper::TryGetUserRank(_guild->userGuild().get(), id).value_or(Rank::member);
  if (_members.TryAdd(id, {.rank = rank})) _users->UpdateCustomUserInfo(id);
}

void PreviewGuildPresenter::OnRankChanged(int64_t id, Rank rank) {
  if (Member* member = _members.Find(id)) {
    member->rank = rank;
    _needResorting = true;
  }
}

// The figure has to be queued before Remove destroys the entry that holds it. If the member is
// still waiting for a figure, his binding stays in `_showQueue`, and BuildNext drops it later.
void PreviewGuildPresenter::RemoveCharacter(int64_t id) {
  if (const Member* member = _members.Find(id); member && member->character)
    _removeQueue.push_back(member->character);
  _needResorting |= _members.Remove(id);
}

void PreviewGuildPresenter::SetMembers(const OrderedMap<int64_t, RKUserInfo>& users) {
  for (const auto& [id, info] : users) {
    Member* member = _members.Find(id);
    // The update can contain users who aren't in this guild. Members with a figure are skipped
    // too, so nobody is built twice.
    if (!member || member->character) continue;
    bool isPlayer = id == _users->currentUserId();
    member->isAsleep = !isPlayer && info.isInactive();
    // Newer info replaces a binding that is still waiting. If user 5 is updated twice before an
    // anchor is free, one binding remains, with the later avatar, at the end of the queue.
    std::erase_if(_showQueue, [&](const PreviewBinding& waiting) { return waiting.id == id; });
    _showQueue.push_back({id, scene::CharacterPreviewViewModel(
                                  isPlayer ? _wardrobe->avatarItems()
                                           : _wardrobe->ConvertPartsToCustomisationItems(info.avatar))});
  }
}

void PreviewGuildPresenter::UpdateInactivity(const RKInactiveUserInfo& info) {
  Member* member = _members.Find(info.user_id);
  if (!member) return;
  member->isAsleep = info.stage != "none";
  // Without a figure the flag is just stored, and UpdateSorting applies it once the figure is
  // built.
  if (member->character) member->character->SetSleepAnimation(member->isAsleep);
}

void PreviewGuildPresenter::OnPreviewClick(const Ref<SceneObject>& figure) {
  for (const auto& [id, member] : _members)
    if (figure && member.character && member.character->transform() == figure)
      return onMemberClicked.Raise(int64_t(id));
}

// ---- the members' figures in the hall

void PreviewGuildPresenter::OnSessionTick() {
  bool isCurrent = scene::ThePreviewCamera().IsCurrentPreview(PreviewSceneName::Guild);
  // True just on the first tick after the hall has become the current preview: false then true
  // triggers a sort, true then true doesn't.
  if (!std::exchange(_wasCurrent, isCurrent) && isCurrent) {
    _needResorting = true;
    CustomLog::LogDebug("Need Restore  UpdateSorting will bee invoked");
  }
  if (!isCurrent) return;
  if (Ref<SceneObject> hall = scene::ThePreviewCamera().GetSceneRoot(PreviewSceneName::Guild))
    hall->Get<scene::PreviewIn3DScene>()->MakeAnchors(int32_t(_members.size()));
  for (const auto& character : std::exchange(_removeQueue, {})) character->HideSelf();
  // `|=` always calls BuildNext. With `||`, a pending sort would skip the building in that frame.
  // MakeAnchors has to run earlier, as BuildNext needs a free anchor.
  _needResorting |= BuildNext();
  if (std::exchange(_needResorting, false)) UpdateSorting();
}

bool PreviewGuildPresenter::BuildNext() {
  for (; !_showQueue.empty() && scene::ThePreviewCamera().GetNextFreeAnchor(); _showQueue.pop_front()) {
    const auto& [id, model] = _showQueue.front();
    Member* member = _members.Find(id);
    if (!member) continue;  // the member has left the guild
    member->character = std::make_shared<PreviewCharacterPresenter>(
        model, PreviewSceneName::Guild, scene::EquipFlow::ResolveMergeConflicts, _taskId, true);
    member->character->ShowPreview();
    if (id == _users->currentUserId()) member->character->SubscribeToCustomisationEvents(_ownLooks);
    // `id` and `model` refer to the front element, so it is popped after their last use. The
    // return skips the loop's own pop_front, which serves the `continue` above. With the queue 4,
    // 9, where 4 has left, 4 is dropped, 9 is built, and the result is true, so that the caller
    // sorts.
    _showQueue.pop_front();
    return true;
  }
  return false;
}

// Places the figures by rank. Members whose figures aren't built yet keep their places.
void PreviewGuildPresenter::UpdateSorting() {
  std::vector<Member*> order;
  for (auto& [id, member] : _members) order.push_back(&member);
  // Lower Rank values come first, and equal ranks keep their order in `_members`. Members A, B, C
  // with rank values 2, 1, 2 get the places B 0, A 1, C 2. If A has no figure yet, anchor 1 is
  // left for him.
  std::ranges::stable_sort(order, {}, &Member::rank);
  for (int32_t place = 0; place < std::ssize(order); ++place) {
    Member& member = *order[size_t(place)];
    if (!member.character) continue;
    member.character->ChangeAnchor(place);
    member.character->SetSleepAnimation(member.isAsleep);
  }
}

}  // namespace guild_gui
