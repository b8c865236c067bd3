/*
 * Shows three talent trees side by side, the middle one being selected, together with a strip of
 * subtypes. _ring holds the subtypes and _trees the views. The player changes the subtype by
 * dragging the trees or scrolling the strip, and both ways first replace _ring and then call
 * Swipe, which rotates the views, fills those whose subtype is new and slides the row home. A
 * running slide blocks drags and taps, while a finished scroll that selects another subtype
 * completes it at once.
 */
#include "gui/craft/talents/BlueprintTalentTreePresenter.h"

#include <algorithm>

#include "engine/motion/Tweens.h"
#include "game/craft/talents/ISkillTreeManager.h"
#include "gui/craft/talents/BlueprintTalentTreeWindow.h"
#include "gui/craft/talents/BlueprintTreeView.h"
#include "gui/craft/talents/EndlessScrollWidget.h"
#include "gui/craft/talents/SkillTreeTalentPopupWindowPresenter.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/layouts/ScrollBorderView.h"
#include "gui/widgets/swipe/DragController.h"

namespace craft_gui {

void BlueprintTalentTreePresenter::Show(const std::string& subtype) {
  _window = LoadWindow<BlueprintTalentTreeWindow>();
  _ring = SubtypesScrollHelper::GetData(subtype);
  _trees = _window->treeViews;
  EndlessScrollWidget& strip = *_window->widget;
  strip.Init(_ring, ENDLESS_SCROLL_ICONS_INTERVAL, _window->anim.baseScrollSpeed);
  strip.onScrollStarted.Add(this, [this] { _window->SetClickBlocker(true); });
  strip.onScrollingProcess.Add(this, &BlueprintTalentTreePresenter::OnScrollingProcess);
  strip.onScrollFinished.Add(this, &BlueprintTalentTreePresenter::OnScrollFinished);
  _window->dragController->onDrag.Add(this, &BlueprintTalentTreePresenter::OnDrag);
  _window->dragController->onEndDrag.Add(this, &BlueprintTalentTreePresenter::OnEndDrag);
  _window->onClosed.Add(this, &BlueprintTalentTreePresenter::OnClose);
  _window->titleWidget->InitTitle(LocalizationUtils::GetLocalizedSubType(SubtypeIn(Center)));
  _window->Show();  // before InitTree, which needs the window's final size
  for (Slot slot : {Left, Center, Right}) {
    _trees.at(slot)->onTallentClicked.Add(this, &BlueprintTalentTreePresenter::OnTallentClicked);
    InitTree(slot);
  }
  SetShift(0);
  OnCenterChanged();
}

void BlueprintTalentTreePresenter::OnClose() {
  for (const Ref<BlueprintTreeView>& tree : _trees)
    if (tree) tree->Clear();
  onWindowClosed.Raise(_cachedSubtype);
}

// ---- trees

const std::string& BlueprintTalentTreePresenter::SubtypeIn(Slot slot) const {
  // The ring starts with the middle subtype: for A, B, C, D, Center is A, Right is B and Left
  // wraps round to D.
  return slot == Left ? _ring.back() : _ring.at(size_t(slot - Center));
}

void BlueprintTalentTreePresenter::InitTree(Slot slot, bool isUpgraded) {
  _trees[slot]->Init(_skillTreeManager.GetTree(SubtypeIn(slot)).get(), isUpgraded);
}

void BlueprintTalentTreePresenter::OnCenterChanged() {
  _window->scrollBorderView->SetCurrentScrollRect(_trees[Center]->scrollRect);
}

float BlueprintTalentTreePresenter::pageWidth() const { return _trees[Center]->rectTransform().width(); }

void BlueprintTalentTreePresenter::SetShift(float shift) {
  _shift = shift;
  // At shift 0 and a page width of 1000, the trees stand at -1000, 0 and 1000.
  for (Slot slot : {Left, Center, Right})
    _trees[slot]->rectTransform().SetAnchoredPosition({shift + float(slot - Center) * pageWidth(), 0});
}

void BlueprintTalentTreePresenter::SlideHome() {
  _slide.Kill();
  _slide =
      TweenValue(_window.get(), _shift, 0, _window->anim.duration, [this](float shift) { SetShift(shift); })
          .SetEase(_window->anim.ease)
          .EndWith(this);
}

// Slides the tree of the selected subtype into the middle: from the left if `toPrevious` is true, or else
// from the right.
void BlueprintTalentTreePresenter::Swipe(bool toPrevious) {
  // _ring has already been replaced, so this is the newly selected subtype, which OnClose reports.
  _cachedSubtype = SubtypeIn(Center);
  _trees[Center]->ResetScroll();
  // For the previous subtype [L, C, R] becomes [R, L, C], otherwise [C, R, L], so the neighbour
  // that a drag has pulled in becomes the middle tree.
  std::ranges::rotate(_trees, _trees.begin() + (toPrevious ? Right : Center));
  InitTree(Center);
  InitTree(toPrevious ? Left : Right);
  OnCenterChanged();
  // Keeps the new middle tree where it was before the rotation: at shift 300 and width 1000, the
  // left tree stood at -700, and as the middle one it needs the shift 300 - 1000 = -700.
  SetShift(_shift + (toPrevious ? -pageWidth() : pageWidth()));
  SlideHome();
  // The tree that has left the screen now shows the subtype for its new slot.
  _slide.OnComplete(this, [this, toPrevious] { InitTree(toPrevious ? Right : Left); });
}

void BlueprintTalentTreePresenter::OnDrag(float delta) {
  // A step past the limit is dropped whole, not cut down to the limit.
  if (!_slide && std::abs(_shift + delta) <= MaxDrag * pageWidth()) SetShift(_shift + delta);
}

void BlueprintTalentTreePresenter::OnEndDrag() {
  if (_slide) return;
  // After too short a drag the trees return to their places, and the ring stays as it is.
  if (std::abs(_shift) <= MinSwipe * pageWidth()) return SlideHome();
  bool toPrevious = _shift > 0;
  _ring = SubtypesScrollHelper::GetData(SubtypeIn(toPrevious ? Left : Right));
  _window->widget->MoveSilence(!toPrevious);
  Swipe(toPrevious);
}

// ---- strip of subtypes

void BlueprintTalentTreePresenter::OnScrollingProcess() {
  _window->titleWidget->UpdateText(
      LocalizationUtils::GetLocalizedSubType(_window->widget->GetSelectedSubtype()));
}

void BlueprintTalentTreePresenter::OnScrollFinished(bool toPrevious, bool silence) {
  _window->SetClickBlocker(false);
  const std::string& selected = _window->widget->GetSelectedSubtype();
  // OnEndDrag calls Swipe by itself after its silent move, so a silent scroll must not swipe again
  // here.
  if (silence || selected == SubtypeIn(Center)) return;
  // The running slide's callback reads _ring, so it must finish before the ring changes.
  _slide.Complete();
  _ring = SubtypesScrollHelper::GetData(selected);
  Swipe(toPrevious);
}

void BlueprintTalentTreePresenter::OnTallentClicked(const std::string& talentId) {
  // While the trees move, the tapped talent may belong to another tree than the middle one.
  if (_slide || _shift != 0) return;
  auto popup = NewPresenter<SkillTreeTalentPopupWindowPresenter>();
  popup->onUpgraded.Add(this, &BlueprintTalentTreePresenter::OnNodeUpgraded);
  popup->Show(*_skillTreeManager.GetTree(SubtypeIn(Center)), talentId);
}

}  // namespace craft_gui
