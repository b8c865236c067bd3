/*
 * Keeps a list of the bubbles, decides which of them may be seen, and places and sorts them in
 * each frame. A bubble enters the list before its Init and normally leaves it when it raises
 * onDestroy, so a lost anchor, a finished hide animation and an immediate deletion all end in the
 * same handler. The active scene, the tags and the group are separate conditions: the first goes
 * to SetInActiveScene, the other two go to Enabled. Sorting comes last in a frame, because it uses
 * the distances that UpdatePosition has stored.
 */
#include "gui/widgets/bubbles/BubbleManager.h"

#include <algorithm>

#include "core/scenes/ISceneController.h"
#include "engine/device/Screen.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Canvas.h"
#include "gui/core/IGUILoader.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/core/canvas/IUIScreenModeManager.h"
#include "gui/widgets/bubbles/UIBubble.h"

namespace gui {
namespace {

BubbleGroup GroupOf(const UIBubble& bubble) {
  const BubbleParameters& parameters = bubble.parameters();
  return parameters.bubblePriority == BubbleParameters::EmptyBubblePriority ? BubbleGroup::None
                                                                            : parameters.bubbleGroup;
}

// True if each tag of the bubble is in `tags`. With the bubble's tags 3 and `tags` 1, 3 & ~1
// leaves 2, so the result is false. A bubble without tags lies within every set.
bool LiesWithin(const UIBubble& bubble, BubbleTag tags) {
  return (bubble.bubbleTag() & ~tags) == BubbleTag::None;
}

}  // namespace

BubbleManager::BubbleManager(ISceneController& sceneController, IGUILoader& loader,
                             IUIScreenModeManager& screenModeManager)
    : _sceneController(sceneController),
      _loader(loader),
      _screenModeManager(screenModeManager),
      _lastActiveScene(sceneController.ActiveScene()) {
  // Bubbles are placed after everything that moves the camera. Otherwise they would follow their objects one
  // frame late.
  TheFrameLoop().at(FramePhase::portraits).Add(this, &BubbleManager::PlaceBubbles);
  sceneController.onSceneChanged.Add(this, &BubbleManager::OnSceneChanged);
}

// ---- adding and removing

Ref<UIBubble> BubbleManager::AddBubble(const BubbleParameters& parameters, std::string_view uiName) {
  Ref<UIBubble> bubble = _loader.LoadWidget<UIBubble>(parameters.isOverWindows
                                                          ? GUICanvasGlobalContainer::bubbleOverWindowsRoot()
                                                          : GUICanvasGlobalContainer::bubbleRoot(),
                                                      _screenModeManager.GetTemplateName(uiName));
  if (!bubble) return {};
  _allBubbles.push_back(bubble);
  // Subscribed before Init, because Init can already destroy the bubble: its first UpdatePosition
  // does so if there is neither an anchor nor a hide animation.
  bubble->onDestroy.Add(this, &BubbleManager::OnBubbleGoingToDestroy);
  try {
    bubble->Init(parameters);
  } catch (...) {
    // Raises onDestroy, which takes the half-initialised bubble out of the list again.
    bubble->Hide(true);
    throw;
  }
  if (parameters.isOverWindows) CheckOverWindowsCanvas();
  bubble->SetInActiveScene(IsInActiveScene(*bubble));
  // A newcomer can take the place of its group's visible bubble, so the whole group is checked.
  if (GroupOf(*bubble) == BubbleGroup::None)
    bubble->Enabled(HasVisibleTag(*bubble));
  else
    RefreshGroupOf(*bubble);
  return bubble;
}

void BubbleManager::DeleteBubble(const Ref<UIBubble>& bubble, bool immidiately) {
  if (bubble) bubble->Hide(immidiately);
}

void BubbleManager::ClearAllBubbles() {
  // The list is emptied first, so OnBubbleGoingToDestroy erases from the new list and not from the
  // one in this loop.
  for (const Ref<UIBubble>& bubble : std::exchange(_allBubbles, {})) DeleteBubble(bubble, true);
}

void BubbleManager::OnBubbleGoingToDestroy(UIBubble& bubble) {
  // Must come first. Otherwise the leaving bubble would keep the canvas enabled and could still
  // win its group. If priorities 1 and 4 share a group, 4 is shown now, not when the hide
  // animation of 1 begins.
  std::erase(_allBubbles, &bubble);
  if (bubble.parameters().isOverWindows) CheckOverWindowsCanvas();
  if (GroupOf(bubble) != BubbleGroup::None) RefreshGroupOf(bubble);
}

// Hidden bubbles count too, as only their parameters are checked.
void BubbleManager::CheckOverWindowsCanvas() {
  if (Ref<Canvas> canvas = GUICanvasGlobalContainer::canvasOverWindows())
    canvas->SetEnabled(std::ranges::any_of(_allBubbles, [](const Ref<UIBubble>& bubble) {
      return bubble && bubble->parameters().isOverWindows;
    }));
}

// ---- visibility

bool BubbleManager::IsInActiveScene(const UIBubble& bubble) const {
  // With an empty `sceneType`, the bubble is hidden in all scenes.
  return std::ranges::count(bubble.parameters().sceneType, _sceneController.ActiveScene()) > 0;
}

bool BubbleManager::HasVisibleTag(const UIBubble& bubble) const {
  return bubble.bubbleTag() == BubbleTag::None || !LiesWithin(bubble, _disableTags);
}

void BubbleManager::OnSceneChanged(SceneType) {
  // Stored here too, so that PlaceBubbles doesn't repeat the work for a change that the event has
  // reported.
  _lastActiveScene = _sceneController.ActiveScene();
  for (const Ref<UIBubble>& bubble : std::vector(_allBubbles))
    if (bubble) bubble->SetInActiveScene(IsInActiveScene(*bubble));
}

void BubbleManager::SetVisibleBubbleTags(BubbleTag tagsFlags) {
  if (std::exchange(_disableTags, ~tagsFlags) == ~tagsFlags) return;
  for (const Ref<UIBubble>& bubble : std::vector(_allBubbles)) {
    if (!bubble) continue;
    BubbleGroup group = GroupOf(*bubble);
    bubble->Enabled(LiesWithin(*bubble, tagsFlags) &&
                    (group == BubbleGroup::None || FirstOf(group) == bubble));
  }
}

void BubbleManager::EnableBubbleWithTag(bool enable, BubbleTag tagsFlags) {
  // If 1 is disabled, disabling 2 gives 3, and enabling 1 after that leaves 2.
  _disableTags = enable ? _disableTags & ~tagsFlags : _disableTags | tagsFlags;
  for (const Ref<UIBubble>& bubble : std::vector(_allBubbles))
    if (bubble && LiesWithin(*bubble, tagsFlags)) bubble->Enabled(enable);
}

// The comparison is strict, so among equal priorities the oldest bubble wins.
Ref<UIBubble> BubbleManager::FirstOf(BubbleGroup group) const {
  Ref<UIBubble> first;
  for (const Ref<UIBubble>& bubble : _allBubbles)
    if (bubble && GroupOf(*bubble) == group &&
        (!first || bubble->parameters().bubblePriority < first->parameters().bubblePriority))
      first = bubble;
  return first;
}

void BubbleManager::RefreshGroupOf(const UIBubble& bubble) {
  BubbleGroup group = GroupOf(bubble);
  Ref<UIBubble> shown = HasVisibleTag(bubble) ? FirstOf(group) : nullptr;
  // Loops over a copy, because Enabled is virtual and an override may change the list. If `shown`
  // is null, no member equals it and the whole group is hidden.
  for (const Ref<UIBubble>& member : std::vector(_allBubbles))
    if (member && GroupOf(*member) == group) member->Enabled(member == shown);
}

// ---- every frame

void BubbleManager::PlaceBubbles() {
  // The scene is checked in each frame, because onSceneChanged isn't raised for every change, for example not
  // at a reconnect.
  if (_sceneController.ActiveScene() != _lastActiveScene) OnSceneChanged(_sceneController.ActiveScene());
  // The steps below use the entries of this list without a null check.
  std::erase(_allBubbles, nullptr);

  FollowScreen();
  _bubbleDistances.clear();
  for (const Ref<UIBubble>& bubble : _allBubbles)
    if (bubble->isWorking()) _bubbleDistances.push_back(bubble);
  // UpdatePosition can destroy a bubble, which erases it from _allBubbles. The loop stays valid
  // because it runs over the second list.
  for (const Ref<UIBubble>& bubble : _bubbleDistances) {
    if (bubble) bubble->UpdateScale();
    if (bubble) bubble->UpdatePosition();
  }
  std::erase(_bubbleDistances, nullptr);
  Restack();
}

// Some bubbles stay at the edges of the screen, so all measure it again when its size has changed.
void BubbleManager::FollowScreen() {
  Ref<Canvas> canvas = _allBubbles.empty() ? nullptr : GUICanvasGlobalContainer::canvas();
  if (!canvas) return;
  // Pixels become canvas units: 1920 x 1080 at a scale factor of 1.5 gives 1280 x 720.
  Vector2 size = TheScreen().size() / canvas->scaleFactor();
  if (std::exchange(_screenSize, size) == size) return;
  for (const Ref<UIBubble>& bubble : _allBubbles) bubble->MeasureScreen();
}

void BubbleManager::Restack() {
  // From back to front: by `sortMultiplier`, then by distance. Among equals, the newer bubble is in front.
  std::ranges::sort(_bubbleDistances, {}, [](const Ref<UIBubble>& bubble) {
    // Two bubbles with multiplier 2 and squared distances 100 and 25 get the keys (-2, -100) and
    // (-2, -25), so the nearer one comes later. One with multiplier 1 follows both, however far
    // away it is.
    return std::tuple(-bubble->sortMultiplier(), -bubble->sqrDistanceToCamera(), bubble->id());
  });
  // The two kinds have different parents, so each counts its sibling indices from 0.
  size_t belowWindows = 0, overWindows = 0;
  for (const Ref<UIBubble>& bubble : _bubbleDistances)
    bubble->SetSorting(bubble->parameters().isOverWindows ? overWindows++ : belowWindows++);
}

}  // namespace gui
