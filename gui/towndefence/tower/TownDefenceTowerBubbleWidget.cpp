/*
 * Draws the strength of a tower and its characters as bars. The bubble's bars share one scale, the
 * width of a strength point: SetStrength derives it from the supply bar and hands it to the wall
 * bar and the character bars. RefreshSlots assigns characters to bars and reuses the last scale
 * for newcomers. The power bar at the end works apart from the bubble, with its own point size
 * from Init, and lays its defenders side by side.
 */
#include "gui/towndefence/tower/TownDefenceTowerBubbleWidget.h"

#include <algorithm>

#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/towndefence/Ratio.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/panels/SimpleProgressBar.h"
#include "gui/towndefence/battle/TownDefendersHelper.h"
#include "gui/widgets/CustomProgressBar.h"

namespace towndefence_gui {

// ---- TownDefenceDefenderBar

void TownDefenceDefenderBar::SetDefender(const TowerDefender& defender) {
  object().SetActive(true);
  // SetBarSize needs this value, so SetDefender must come first.
  _maxValue = defender.initialStrength;
  if (auto* looks = GUIConstants::cityDefenceSettings().GetDefenderSettings(defender.characterType))
    _barImage->SetSprite(looks->barSprite);
  TownDefendersHelper::LoadTypeMiniIcon(_icon, defender.characterType);
}

void TownDefenceDefenderBar::UpdateDefender(const TowerDefender& defender) {
  _bar->SetProgress(Ratio(defender.strength, defender.initialStrength));
}

void TownDefenceDefenderBar::SetBarSize(float pointSize) {
  // The width follows the initial strength and stays the same while health falls; only the
  // progress shrinks. At 1.5 per point, an initial 40 gives 60, if the limits allow it.
  _bar->rectTransform().SetWidth(std::clamp(_maxValue * pointSize, _widthLimits.x, _widthLimits.y));
}

void TownDefenceDefenderBar::Hide() { object().SetActive(false); }

// ---- TownDefenceTowerBubbleWidget

void TownDefenceTowerBubbleWidget::OnAwake() {
  _button->AddClickListener(this, onClick);
  for (const Ref<ButtonProxy>& button : _additionalButtons) button->AddClickListener(this, onClick);
  // Kept as long as _defenderSlots: entry i remembers who is shown in bar i. The empty refresh
  // then hides the bars.
  _inSlots.resize(_defenderSlots.size());
  RefreshSlots({});
}

Ref<SceneObject> TownDefenceTowerBubbleWidget::tutorialButton() const { return &_button->object(); }
void TownDefenceTowerBubbleWidget::SetHp(int32_t hp) { _hpBar->SetProgress(Ratio(hp, _maxHp)); }
void TownDefenceTowerBubbleWidget::SetDimmed(bool isDimmed) {
  _mainCanvasGroup->SetAlpha(isDimmed ? 0.5f : 1);
}

void TownDefenceTowerBubbleWidget::SetStrength(TowerStrength strength) {
  // PreviewSupplies later builds on these numbers.
  _shown = strength;
  _strength->SetText(std::to_string(strength.supplies + strength.heroes));
  _supplyBar->SetProgress(strength.supplies, strength.maxSupplies);
  const bool hasSupplies = strength.supplies >= 1;
  CanvasGroupExtension::Show(_supplyGroup, hasSupplies);
  CanvasGroupExtension::Show(_hpGroup, !hasSupplies);
  _defendersRect->SetAnchoredPosition(
      {_defendersRect->anchoredPosition().x, hasSupplies ? defendersWithSupplyPos : defendersWithHpPos});

  // A supply bar 120 wide for at most 60 supplies gives 2 per point.
  const float pointSize = Ratio(_supplyBar->transform().rect()->width(), strength.maxSupplies);
  // The new scale is stored in any case, and the widths are redone only if it differs from the old
  // one. So SetMaxHp must come before the first call: a later change of _maxHp at the same scale
  // wouldn't reach the wall bar's width.
  if (Approximately(std::exchange(_powerPointSize, pointSize), pointSize)) return;
  _hpBar->rectTransform().SetWidth(std::min(pointSize * _maxHp, _maxHpWidth));
  for (const Ref<TownDefenceDefenderBar>& bar : _defenderSlots) bar->SetBarSize(pointSize);
}

void TownDefenceTowerBubbleWidget::SetProductionSpeed(float speed) {
  // Both backgrounds are coloured, because SetStrength can switch between their groups at any
  // time.
  for (const Ref<Image>& back : {_hpBack, _supplyBack})
    back->SetColor(speed > 0 ? _productionBackColor : _normalBackColor);
}

void TownDefenceTowerBubbleWidget::PreviewSupplies(int32_t count) {
  // The count is added to the strength shown last. _shown itself doesn't change, so repeated
  // previews don't add up.
  _supplyBar->SetProgressPreviewModeIncrease(_shown.supplies, _shown.supplies + count, _shown.maxSupplies,
                                             false);
}

void TownDefenceTowerBubbleWidget::RefreshSlots(const Defenders& defenders) {
  size_t slot = 0;
  for (const DefenderPtr& defender : defenders) {
    if (defender->source != TowerDefender::SourceType::Hero) continue;
    MakeAsMany(_defenderSlots, slot + 1);
    // If the list couldn't grow, the remaining characters get no bar.
    if (slot == _defenderSlots.size()) break;
    _inSlots.resize(_defenderSlots.size());
    TownDefenceDefenderBar& bar = *_defenderSlots[slot];
    // Icon and size are set only when the slot's defender changes. The slot holds a weak pointer,
    // so it doesn't keep a defender alive, and an expired one counts as a change.
    if (std::exchange(_inSlots[slot++], defender).lock() != defender) {
      bar.SetDefender(*defender);
      bar.SetBarSize(_powerPointSize);
    }
    bar.UpdateDefender(*defender);
  }
  for (; slot < _defenderSlots.size(); ++slot) _defenderSlots[slot]->Hide();
}

// ---- TowerDefenceHeroesPowerBar

void TowerDefenceHeroesPowerBar::AddHero(const TowerDefender& defender) {
  _bars.push_back({defender.id, defender.strength, defender.initialStrength, Copy(_barTemplate, _root)});
  _bars.back().bar->object().SetActive(true);
  UpdateBars();
}

void TowerDefenceHeroesPowerBar::RemoveHero(const TowerDefender& defender) {
  auto found = std::ranges::find(_bars, defender.id, &HeroBarData::id);
  if (found == _bars.end()) return;
  found->bar->object().DestroyNow();
  _bars.erase(found);
  UpdateBars();
}

void TowerDefenceHeroesPowerBar::UpdateHeroes(const Defenders& defenders) {
  // A defender missing from the list keeps his last value. Parts are added and removed by AddHero
  // and RemoveHero alone.
  for (HeroBarData& entry : _bars)
    if (auto found = std::ranges::find(defenders, entry.id, &TowerDefender::id); found != defenders.end())
      entry.value = (*found)->strength;
  UpdateBars();
}

void TowerDefenceHeroesPowerBar::UpdateBars() {
  float x = -Border, lost = 0;
  for (const HeroBarData& entry : _bars) {
    // The losses are summed up and appended to the last part. With a point size of 1, A at 30 of
    // 40 and B at 20 of 25: A starts at -2 with width 30 and is full, and x becomes -2 + 30 - 2 =
    // 26. B starts there with width 20 + 15 = 35 and is filled by Ratio(20, 35).
    lost += entry.initialValue - entry.value;
    float length = entry.value + (&entry == &_bars.back() ? lost : 0);
    RectTransform& rect = entry.bar->rectTransform();
    rect.SetAnchoredPosition({x, rect.anchoredPosition().y});
    rect.SetWidth(length * _pointSize);
    entry.bar->SetProgress(Ratio(entry.value, length));
    x += entry.value * _pointSize - Border;
  }
}

}  // namespace towndefence_gui
