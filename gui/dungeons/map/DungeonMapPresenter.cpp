/*
 * Loads a room's map into a container, puts a card on it for each check of a run and plays the
 * show animation. LoadDungeonRoom has to finish before InitForRun, because the cards take their
 * positions from the loaded map. AnimateShowMap then makes the container visible and shows the
 * cards once the map's own animation has ended. Cards are children of the container and not of the
 * map, so Clear destroys the two separately. The place of a card in `_checks` is the number of its
 * check.
 */
#include "gui/dungeons/map/DungeonMapPresenter.h"

#include "core/audio/AudioHelper.h"
#include "core/audio/GUISound.h"
#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "engine/assets/Assets.h"
#include "engine/audio/SoundGroup.h"
#include "engine/render/Texture.h"
#include "engine/ui/Canvas.h"
#include "gui/core/IGUILoader.h"
#include "gui/dungeons/map/AnimatedInjuredWidget.h"
#include "gui/dungeons/map/DungeonCheckView.h"
#include "gui/dungeons/map/DungeonView.h"
#include "gui/widgets/animation/TweenAnimationWatcher.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/tasks/EngineOperations.h"

namespace dungeons_gui {

IBrambleTask<> DungeonMapPresenter::LoadDungeonRoom(std::string mapName, Ref<RectTransform> mapContainer) {
  Clear();
  _parent = mapContainer;
  // AnimateShowMap fetches this CanvasGroup without adding one, so it has to be put on the
  // container here.
  _parent->object().GetOrAdd<CanvasGroup>()->SetAlpha(0);
  if (mapName.empty()) CustomLog::LogError("Map name not provided");

  const std::string path = Format(DUNGEON_PATH, mapName.empty() ? "default" : mapName);
  auto load = LoadAsset<SceneObject>(path);
  co_await *load;
  // The container can disappear while the asset loads. Nothing is left to fill then.
  if (!_parent) co_return;
  const Ref<SceneObject> map = load->result();
  if (!map || !map->Get<DungeonView>()) {
    CustomLog::LogError("Unable to load map from addressable path " + path);
    // The test of the path ends the recursion: if the default map itself fails, it is not tried
    // again.
    if (!path.ends_with("/default")) co_await LoadDungeonRoom("default", mapContainer);
    co_return;
  }
  _loadedDungeonMap = map->Copy(&_parent->object())->Get<DungeonView>();
  ResizeToContainer();
}

void DungeonMapPresenter::ResizeToContainer() {
  if (!_loadedDungeonMap) return;
  const Vector2 room = _parent->size(), map = _loadedDungeonMap->rectTransform().size();
  // The smaller ratio lets the whole map fit and keeps its proportions: a map of 1000 x 1000 in a
  // container of 800 x 600 gets min(0.8, 0.6) = 0.6. AnimateShowMap ends on this scale too.
  _mapScale = std::min(room.x / map.x, room.y / map.y);
  _loadedDungeonMap->transform().SetLocalScale(Vector3::One() * _mapScale);
}

void DungeonMapPresenter::Clear() {
  // The field is emptied before the object is destroyed, so hasMap is already false while that
  // happens.
  if (Ref<DungeonView> map = std::exchange(_loadedDungeonMap, {})) map->object().Destroy();
  DropChecksFrom(0);
}

// Destroys cards from the back until `index` of them are left. An entry may be empty if its card
// has already gone.
void DungeonMapPresenter::DropChecksFrom(size_t index) {
  for (; _checks.size() > index; _checks.pop_back())
    if (_checks.back()) _checks.back()->object().Destroy();
}

// Can be called again with another run on the same map. Existing cards are kept and get new data,
// missing ones are made, and surplus ones are destroyed: with 3 cards and 5 checks, cards 0 to 2
// are reused, 3 and 4 are new.
void DungeonMapPresenter::InitForRun(const RKDungeonRun& run, const std::string& group, bool isPreparing,
                                     Watcher watcher) {
  if (!_loadedDungeonMap) return CustomLog::LogError("No map to show the run on");
  const auto count = int32_t(run.checks.size());
  // After this the map has a position for each index below `count`, which `positions.at(i)` relies
  // on.
  _loadedDungeonMap->MakePlaces(count);
  const auto& positions = _loadedDungeonMap->checks();

  using enum DungeonCheckView::Mode;
  for (int32_t i = 0; i < count; ++i) {
    // The list grows by at most one card per pass, so `i` equals its size just when card `i` is
    // missing.
    if (i == GetSlotsCount())
      _checks.emplace_back(_guiLoader->LoadWidget<DungeonCheckView>(&_parent->object()))
          ->Setup(*positions.at(i), watcher);
    GetCheck(i)->SetCheckData(run.checks[size_t(i)], group, isPreparing ? prepare : run_in_progress, i);
  }
  DropChecksFrom(run.checks.size());
}

void DungeonMapPresenter::UpdateChecks(const RKDungeonRun& run) {
  // The run may have more or fewer checks than there are cards. Only the pairs that exist are
  // updated.
  for (size_t i = 0; i < std::min(_checks.size(), run.checks.size()); ++i)
    _checks[i]->UpdateCheckData(run.checks[i]);
}

Sequence DungeonMapPresenter::AnimateShowMap(Watcher watcher) {
  Sequence sequence = TweenAnimationWatcher::Watched(this, watcher);
  // Without a map the caller still gets a valid sequence, with no map animation added.
  if (!_loadedDungeonMap) return sequence;
  _parent->object().Get<CanvasGroup>()->SetAlpha(1);
  AudioHelper::PlaySound(AudioHelper::SoundGroup::BaseAdventures, GUISound::adv_dungeon_map_show);
  return _loadedDungeonMap->PlayShowAnimation(_mapScale, sequence).SetDelay(0.05f).Append([this] {
    ShowChecks(0.15f);
  });
}

void DungeonMapPresenter::ShowChecks(float checkDelay) {
  // The cards appear one after another: with a delay of 0.15, card 0 starts at once and card 2
  // after 0.3 seconds.
  for (size_t i = 0; i < _checks.size(); ++i)
    if (_checks[i]) _checks[i]->Show(float(i) * checkDelay);
}

Ref<DungeonCheckView> DungeonMapPresenter::GetCheck(int32_t index) const {
  return index >= 0 && index < GetSlotsCount() ? _checks[size_t(index)] : nullptr;
}

Rect DungeonMapPresenter::GetUVImageRect(int32_t checkIndex, Ref<Texture>& texture) const {
  // Without a map or a position for this index the area is empty, and `texture` keeps its old
  // value.
  if (!_loadedDungeonMap || !_loadedDungeonMap->checks().contains(checkIndex)) return {};
  texture = _loadedDungeonMap->mapTexture();
  return _loadedDungeonMap->GetUVImageRect(*_loadedDungeonMap->checks().at(checkIndex));
}

void DungeonMapPresenter::HideChecksWithoutCharactersAndSpawnNoCheck() {
  for (const Ref<DungeonCheckView>& check : _checks)
    if (!check->characterSelected()) check->ReplaceWithEmptyCheck(*_guiLoader);
}

void DungeonMapPresenter::CancelChecksForCharacter(uint32_t characterUid,
                                                   const DungeonCheckView& currentCheck, Watcher watcher,
                                                   Delegate<> onComplete) {
  std::vector<Ref<DungeonCheckView>> died;
  // Checks of this character that are no longer pending keep their result. `currentCheck` is in
  // the list only if it meets both conditions itself.
  for (const Ref<DungeonCheckView>& check : _checks)
    if (check->characterId() == characterUid && check->currentStatus() == CheckStatus::pending)
      died.push_back(check);
  // The widget becomes a child of the container, so world positions are converted to the
  // container's coordinates.
  auto local = [this](const Component& part) {
    return _parent->transform().PointToLocal(part.transform().position());
  };
  _guiLoader->LoadWidget<AnimatedInjuredWidget>(&_parent->object())
      ->Init(local(*currentCheck.checkAnimationRoot), local(*_loadedDungeonMap), std::move(died), watcher,
             std::move(onComplete));
}

}  // namespace dungeons_gui
