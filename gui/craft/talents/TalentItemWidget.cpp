/*
 * Draws one talent with its icon, its level and the lines to its parents, and reports clicks with
 * the talent's id. Widgets and lines are pooled: Init and EnableLink set them up for each use, and
 * ReleaseImpl returns the lines and drops the click handlers. Open talents are tinted white,
 * locked ones red.
 */
#include "gui/craft/talents/TalentItemWidget.h"

#include <algorithm>

#include "core/pools/SimplePoolManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace craft_gui {

namespace {

Color ColorOf(bool open) { return open ? Color(1, 1, 1, 1) : Color(1, 0, 0, 1); }

}  // namespace

void TalentWidgetLink::SetState(bool open) {
  _line->SetColor(ColorOf(open));
  _line->SetSprite(open ? _normalSprite : _lockedSprite);
  SetShown(_arrow, open);
}

void TalentItemLevelWidget::Init(int32_t currentLevel, int32_t maxLevel, bool opened) {
  bool isShown = currentLevel > 0 && opened;
  object().SetActive(isShown);
  if (!isShown) return;
  bool isMax = currentLevel >= maxLevel;
  _progressText->SetText(isMax ? "MAX" : Format("{0}/{1}", currentLevel, maxLevel));
  _progressTextBack->SetSprite(isMax ? _maxTextBack : _normalTextBack);
  // Level 2 of 5 fills 0.4 of the ring. The division is reached only if maxLevel is above
  // currentLevel, and so above 0.
  _progress->SetFillAmount(isMax ? 1 : float(currentLevel) / float(maxLevel));
  if (_progressVariants.empty()) return;
  // The variants are ordered by the highest level, from 1 on: with 4 of them, a maxLevel of 3
  // takes index 2, and 7 takes the last.
  const Ref<Sprite>& ring =
      _progressVariants[size_t(std::clamp(maxLevel, 1, int32_t(_progressVariants.size())) - 1)];
  _progress->SetSprite(ring);
  _progressBack->SetSprite(ring);
}

void TalentItemWidget::Created() {
  // Passes a copy, because a handler that rebuilds the tree can cause Init to change _talentId
  // during the call.
  _button->AddClickListener(this, [this] { onClick.Raise(std::string(_talentId)); });
  for (size_t i = 0; i < _links.size(); ++i)
    if (_links[i].columnDiff == 0 && _links[i].rowDiff == 0)
      CustomLog::LogError(Format("Link {0} corrupted", i));
}

void TalentItemWidget::Init(const std::string& talentId, const std::string& iconPath, bool open, int32_t lvl,
                            int32_t maxLevel) {
  _talentId = talentId;
  _border->SetColor(ColorOf(open));
  // Captures copies of both strings, as an error may be reported after Init has returned.
  auto complain = [=] {
    CustomLog::LogError("can not find icon:: " + iconPath + " for talent:: " + talentId);
  };
  GOUtils::LoadAddressableIcon(_icon, iconPath, {.onError = complain});
  _levelWidget->Init(lvl, maxLevel, open);
  // An open talent without a level is dimmed too, so only its border tells it from a locked one.
  _iconCanvasGroup->SetAlpha(lvl != 0 ? 1 : 0.4f);
}

bool TalentItemWidget::EnableLink(int32_t columnDiff, int32_t rowDiff, bool open, bool center) {
  for (const LinkData& data : _links) {
    // All three values must match: a talent at column 3, row 2 with a parent at column 2, row 1
    // needs a link with 1, 1 and `center` false.
    if (data.columnDiff != columnDiff || data.rowDiff != rowDiff || data.center != center) continue;
    auto link = SimplePoolManager::Spawn(data.linkTemplate, _linkAnchor).As<TalentWidgetLink>();
    if (!link) continue;
    link->transform().SetLocalScale(Vector3::One());
    link->transform().SetLocalPosition({});
    link->SetState(open);
    _activeLinks.push_back(link);
    return true;
  }
  CustomLog::LogError(Format("Bad link (TalentItemWidget) columnDiff:: {0} rowDiff:: {1}, center:: {2}",
                             columnDiff, rowDiff, center));
  return false;
}

void TalentItemWidget::ReleaseImpl() {
  // Otherwise a reused widget would still call the handlers of its previous use.
  onClick.Clear();
  for (const Ref<TalentWidgetLink>& link : std::exchange(_activeLinks, {}))
    if (link) link->Release();
}

}  // namespace craft_gui
