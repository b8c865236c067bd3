/*
 * Draws a perk slot as one of four groups and turns a tap into one of three events. Show keeps the
 * data, because Click decides from it which event to raise. The two smaller views only pass on
 * their button's click.
 */
#include "gui/heroes/widgets/PerkSlotView.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/AnimationHelper.h"

namespace heroes_gui {

void PerkSlotView::Created() { _button->AddClickListener(this, &PerkSlotView::Click); }

void PerkSlotView::Show(const PerkData& data) {
  _data = data;
  SetVisible(true);
  // Made once and kept, since Show can run many times on the same slot and each run would
  // otherwise add another endless sequence.
  if (!_animation)
    _animation =
        Sequence(this)
            .Append(AnimationHelper::GetCustomAnimation(&_animationGroup->object(), "notif_punch", false))
            .AppendInterval(_animationInterval)
            .SetLoops(Endless);
  SetInDungeon(data.inDungeon);
  // The comparisons turn into 1 or 0, so one group is opaque and the rest are invisible: Empty
  // gives 0, 1, 0, 0.
  _lockedGroup->SetAlpha(data.state == PerkSlotState::Locked);
  _emptyGroup->SetAlpha(data.state == PerkSlotState::Empty);
  _activeGroup->SetAlpha(data.state == PerkSlotState::Active);
  _pendingGroup->SetAlpha(data.state == PerkSlotState::Pending);
  _animationGroup->SetAlpha(!data.isHeroPreview);
  if (data.state == PerkSlotState::Active) GUIConstants::LoadCharacterPerkIcon(_icon, data.icon);
  if (data.state == PerkSlotState::Locked) _lvlReq->SetText(data.reqText);
}

void PerkSlotView::SetInDungeon(bool inDungeon) {
  _button->SetLock(ButtonLockReasons::character_unavailable, inDungeon);
}

void PerkSlotView::Click() {
  // An active or pending slot raises onClick even in a preview, as does an empty slot of a hired
  // hero.
  if (_data.state == PerkSlotState::Empty && _data.isHeroPreview) return onPreviewClick.Raise(&object());
  if (_data.state == PerkSlotState::Locked) return onLockedClick.Raise(&object(), _data.slot);
  onClick.Raise(_data.slot);
}

void NewPerkSlotView::Created() {
  _text->SetText(Localized("gui/window/character_card/new_perk"));
  _button->AddClickListener(this, onClick);
}

void LockedPerkView::Created() {
  _button->AddClickListener({this, [this] { onClick.Raise(&object()); }});
}

}  // namespace heroes_gui
