/*
 * Fills the shell game's preview scene with boxes and effects, animates them, and reports clicks
 * on closed boxes. Show must come first, because spawning and Hide use the task number it
 * receives. A box is known by its index in `_boxViews`, which clicks report, Open takes, and
 * `_openChestsPositions` stores. Boxes that are no longer needed are shrunk and kept for the next
 * level. The bomb appears at the box opened last, so Open has to precede ShowBomb.
 */
#include "gui/shell/stage/ShellGamePreviewPresenter.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/Effects.h"
#include "engine/motion/Tweens.h"
#include "engine/render/Camera.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/preview/PreviewIn3DScene.h"
#include "game/scene/preview/UIPreviewCamera.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/previews/PreviewItemPresenter.h"
#include "gui/shell/stage/BoxView.h"

namespace shell_gui {

namespace {

// The first three anchors belong to the effects. The boxes follow, so the box with index 4 stands
// on anchor 7.
constexpr int32_t BombAnchor = 0, StartGameAnchor = 1, VictoryAnchor = 2, FirstBoxAnchor = 3;

}  // namespace

void ShellGamePreviewPresenter::Show() {
  _taskId = scene::ThePreviewCamera().ShowScene(_taskId, PreviewSceneName::ShellGame);
  // Stored here too, so that FOVOUT has an angle to return to even if FOVIn was never called.
  _cameraFOV = scene::ThePreviewCamera().camera()->fieldOfView();
  scene::ThePreviewCamera().onPreviewItemClicked.AddListener(this, &ShellGamePreviewPresenter::OnItemCliked);
}

void ShellGamePreviewPresenter::Hide() {
  _zoom.Kill();  // because other windows use the same camera
  _boxViews.clear();
  // A task number of -1 means that nothing is shown. Without a camera manager there is no camera
  // left to detach from.
  if (_taskId == -1 || !scene::CameraManager::instance()) return;
  scene::ThePreviewCamera().onPreviewItemClicked.RemoveListener(this,
                                                                &ShellGamePreviewPresenter::OnItemCliked);
  // Resets the number to -1, so that a second Hide stops at the check above.
  scene::ThePreviewCamera().Hide(std::exchange(_taskId, -1));
}

Ref<SceneObject> ShellGamePreviewPresenter::Spawn(const std::string& model, int32_t anchor) {
  return PreviewItemPresenter(PreviewSceneName::ShellGame, _taskId)
      .Setup3DPreview(model, Rarity::common, PreviewItemPresenter::InstantiateObjectType::ShellItem, 1,
                      anchor);
}

void ShellGamePreviewPresenter::OnItemCliked(const Ref<SceneObject>& target) {
  const auto box = std::ranges::find(_boxViews, target->Get<BoxView>());
  // The test of `*box` keeps a null entry from matching a click on an object without a BoxView.
  // Open and hidden boxes ignore clicks.
  if (box != _boxViews.end() && *box && !(*box)->isOpen() && (*box)->isVisible())
    onBoxClicked.Raise(int32_t(box - _boxViews.begin()));
}

// ---- the boxes

bool ShellGamePreviewPresenter::SpawnBox() {
  const Ref<SceneObject> model = Spawn("Box", FirstBoxAnchor + int32_t(_boxViews.size()));
  if (!model) return false;
  _boxViews.push_back(model->Get<BoxView>());
  _boxViews.back()->SetVisibility(true, true);
  _boxViews.back()->ResetToStartAnchor();
  return true;
}

void ShellGamePreviewPresenter::ShowBoxes(int32_t count, int32_t openedCount, bool resetAnimation) {
  const Ref<SceneObject> stage = scene::ThePreviewCamera().GetSceneRoot(PreviewSceneName::ShellGame);
  // The anchors must exist before the boxes are spawned on them: 9 boxes need 12 anchors, as the
  // first three are taken.
  if (stage) stage->Get<scene::PreviewIn3DScene>()->MakeAnchors(FirstBoxAnchor + count);
  while (std::ssize(_boxViews) < count && SpawnBox()) continue;
  if (stage) ArrangeBoxes(*stage->Get<scene::PreviewIn3DScene>(), count);
  // If the number is right, the list is kept, since it holds the boxes the player really picked.
  // Otherwise only their number is known, and the last boxes are shown open: with 5 boxes and 2
  // opened, those are 4 and 3.
  if (std::ssize(_openChestsPositions) != openedCount) {
    _openChestsPositions.clear();
    for (int32_t i = 1; i <= openedCount; ++i) _openChestsPositions.push_back(count - i);
  }
  for (int32_t i = 0; const Ref<BoxView>& box : _boxViews) {
    // The index moves on in the second initialiser, after `isUsed` has been read from it.
    const bool isUsed = i < count, isOpen = std::ranges::count(_openChestsPositions, i++) > 0;
    // Unused boxes are never reset, because that would bring a hidden box back to full size just
    // to shrink it again.
    box->SetVisibility(isUsed, isUsed && resetAnimation);
    if (isUsed) box->SetState(isOpen ? BoxView::BoxState::Open : BoxView::BoxState::Closed, true);
  }
}

// If there are more boxes than places on the stage, the boxes are made smaller and placed in rows.
void ShellGamePreviewPresenter::ArrangeBoxes(const scene::PreviewIn3DScene& stage, int32_t count) {
  const int32_t places = stage.ownAnchors() - FirstBoxAnchor;
  const bool wasCrowded = std::exchange(_isCrowded, count > places);
  // Boxes go back to their anchors only when a crowded level is followed by one that fits.
  // Otherwise they are still standing there.
  if (!_isCrowded && wasCrowded)
    for (int32_t i = 0; i < count; ++i)
      scene::ThePreviewCamera().Preview(_taskId, &_boxViews[size_t(i)]->object(), 1, FirstBoxAnchor + i);
  if (!_isCrowded) return;

  auto inRow = [](int32_t boxes) { return int32_t(std::ceil(std::sqrt(float(boxes)))); };
  // The grid is about as wide as it is high, and the rows are rounded up. For 10 boxes on 9 places
  // there are 4 columns and 3 rows, and the size is 3 / 4 = 0.75.
  const int32_t columns = inRow(count), rows = (count + columns - 1) / columns;
  const float size = float(inRow(places)) / float(columns);
  const Vector3 first = stage.GetAnchor(FirstBoxAnchor)->transform().position(),
                last = stage.GetAnchor(FirstBoxAnchor + places - 1)->transform().position();
  // The usual distance between two places, reduced like the boxes. With 9 places from x = -2 to 2,
  // it is 0.75 * 4 / 2 = 1.5. The maximum prevents a division by zero if there is a single place.
  const float step = size * (last.x - first.x) / float(std::max(inRow(places) - 1, 1));
  for (int32_t i = 0; i < std::min(count, int32_t(_boxViews.size())); ++i) {
    // The last row may be shorter and is centred by its own length. With 10 boxes in 4 columns,
    // row 2 starts after 8 boxes and has 2, which stand half a step left and right of the middle.
    const int32_t row = i / columns, before = row * columns, across = std::min(columns, count - before);
    Transform& box = _boxViews[size_t(i)]->transform();
    box.SetPosition((first + last) / 2 + Vector3(step * (float(i - before) - float(across - 1) / 2),
                                                 step * (float(rows - 1) / 2 - float(row)), 0));
    box.SetLocalScale(Vector3::One() * size);
  }
}

void ShellGamePreviewPresenter::HideBoxes(bool excludeOpen) {
  for (const Ref<BoxView>& box : _boxViews)
    if (!excludeOpen || !box->isOpen()) box->SetVisibility(false, false);
}

void ShellGamePreviewPresenter::Open(int32_t index) {
  // As an unsigned number a negative index becomes huge, so this rejects it too.
  if (size_t(index) >= _boxViews.size()) return;
  _lastOpen = index;
  // Remembered so that ShowBoxes, called with the matching number of opened boxes, shows this one
  // open again.
  _openChestsPositions.push_back(index);
  GetLastOpen()->SetState(BoxView::BoxState::Open, false);
}

Ref<BoxView> ShellGamePreviewPresenter::GetLastOpen() const {
  // Null if the index doesn't fit the current boxes, for example after Hide has emptied the list.
  return size_t(_lastOpen) < _boxViews.size() ? _boxViews[size_t(_lastOpen)] : nullptr;
}

Vector3 ShellGamePreviewPresenter::GetLastOpenPosition() const {
  const Ref<BoxView> box = GetLastOpen();
  return box ? box->transform().position() : Vector3();
}

std::vector<Vector3> ShellGamePreviewPresenter::GetCloseBoxesPositions() const {
  std::vector<Vector3> positions;
  for (const Ref<BoxView>& box : _boxViews)
    if (box->isVisible() && !box->isOpen()) positions.push_back(box->transform().position());
  return positions;
}

float ShellGamePreviewPresenter::Shuffle() {
  if (_isCrowded) return ShuffleCrowd();
  float longest = 0;
  // The boxes move at the same time, so the longest animation tells the caller how long to wait.
  for (const Ref<BoxView>& box : _boxViews)
    if (box->isVisible() && !box->isOpen()) longest = std::max(longest, box->Shuffle());
  return longest;
}

// Moves each closed box through the places of the next four, and back.
float ShellGamePreviewPresenter::ShuffleCrowd() {
  constexpr float StepTime = 0.3f;
  std::vector<Ref<BoxView>> closed;
  std::ranges::copy_if(_boxViews, std::back_inserter(closed),
                       [](const Ref<BoxView>& box) { return box->isVisible() && !box->isOpen(); });
  for (size_t i = 0; i < closed.size(); ++i) {
    Transform& box = closed[i]->transform();
    const Transform& anchor = box.object().parent()->transform();
    std::vector<Vector3> way;
    // The modulo wraps around the list: with 3 closed boxes, the one with index 1 goes to 2, 0, 1
    // and 2.
    for (size_t ahead : {1, 2, 3, 4}) {
      const Vector3 next = closed[(i + ahead) % closed.size()]->transform().position();
      // The steps are offsets from the box's own place, in the space of its anchor. The shift in
      // depth by -1, 0 or 1 keeps neighbouring boxes apart when they cross.
      way.push_back(anchor.PointToLocal(next) - box.localPosition() + Vector3(0, 0, float(i % 3) - 1));
    }
    // An offset of zero leads the box back to where it started.
    way.push_back({});
    TweenLocalSteps(&box.object(), way, std::vector<float>(way.size(), StepTime));
  }
  // Four places and the way back, 1.5 seconds in all. The factor must match the number of steps in
  // `way`.
  return StepTime * 5;
}

// ---- other effects

Tween ShellGamePreviewPresenter::ShowBomb() {
  if (!_bomb) _bomb = Spawn("Bomb", BombAnchor);
  // The bomb starts at the opened box with no size. Within one second it grows to full size while
  // it moves to its own anchor.
  _bomb->transform().SetPosition(GetLastOpenPosition());
  _bomb->transform().SetLocalScale({});
  _bomb->GetInChildren<ParticleSystem>()->Play();
  _bombMotion.Kill();
  return _bombMotion = Sequence(this).Append(TweenLocalMove(_bomb, {}, 1)).Join(TweenScale(_bomb, 1, 1));
}

void ShellGamePreviewPresenter::HideBomb() {
  if (!_bomb) return;
  _bomb->GetInChildren<ParticleSystem>()->Stop();
  _bombMotion.Kill();
  // The bomb is only shrunk, so the next ShowBomb can use the same object.
  _bombMotion = TweenScale(_bomb, 0, 0.25f);
}

Tween ShellGamePreviewPresenter::ShowGameStart() {
  const ArcadeTiming& timing = GUIConstants::settings().arcade;
  if (!_startGame) _startGame = Spawn("StartGame", StartGameAnchor);
  // The idle time is halved because AnimateBlinkObject runs two loops.
  return AnimateBlinkObject(_startGame, timing.startGameMoveInTime, timing.startGameIdleTime / 2);
}

Tween ShellGamePreviewPresenter::ShowVictory() {
  const ArcadeTiming& timing = GUIConstants::settings().arcade;
  if (!_victory) _victory = Spawn("Victory", VictoryAnchor);
  return AnimateBlinkObject(_victory, timing.victoryMoveInTime, timing.victoryIdleTime / 2);
}

Tween ShellGamePreviewPresenter::AnimateBlinkObject(const Ref<SceneObject>& target, float moveInTime,
                                                    float loopTime) {
  auto show = [target](bool isShown) {
    return Delegate<>(target.get(), [=] { target->SetActive(isShown); });
  };
  target->SetActive(false);
  // The target is hidden for the first quarter of a loop and shown for the rest. With a
  // `moveInTime` of 1 and a `loopTime` of 2, it is visible from 1.5 to 3 and from 3.5 to 5
  // seconds, and hidden at the end.
  Sequence blink(this);
  blink.AppendInterval(moveInTime);
  for (int loop = 0; loop < 2; ++loop)
    blink.AppendInterval(loopTime / 4)
        .Append(show(true))
        .AppendInterval(loopTime * 3 / 4)
        .Append(show(false));
  return blink;
}

Tween ShellGamePreviewPresenter::AnimateCameraFOV() {
  const ArcadeTiming& timing = GUIConstants::settings().arcade;
  const Ref<Camera>& camera = scene::ThePreviewCamera().camera();
  // Must be read before the angle is set to 179, as it is the value to which the tween returns.
  const float usual = camera->fieldOfView();
  camera->SetFieldOfView(179);
  // The delay holds the wide view for as long as ShowNextLevel takes to clear the dark screen, so
  // the zoom is seen in full.
  return _zoom = TweenFieldOfView(camera, usual, timing.changeLevelTime)
                     .SetDelay(timing.screenFadeOutTime)
                     .SetEase(timing.changeLevelEase);
}

Tween ShellGamePreviewPresenter::FOVIn() {
  // Keeps the angle for FOVOUT, before the tween narrows it to 1.
  _cameraFOV = scene::ThePreviewCamera().camera()->fieldOfView();
  return _zoom = TweenFieldOfView(scene::ThePreviewCamera().camera(), 1, 0.25f).SetEase(Ease::linear);
}

Tween ShellGamePreviewPresenter::FOVOUT() {
  return _zoom = TweenFieldOfView(scene::ThePreviewCamera().camera(), _cameraFOV, 0.25f).SetDelay(0.25f);
}

}  // namespace shell_gui
