#pragma once

#include <cfloat>

#include "engine/ui/UIElement.h"
#include "game/goals/ITutorialTargets.h"
#include "game/towndefence/battle/TowerDefender.h"
#include "gui/town/city/IBuildingViewService.h"
#include "gui/towndefence/SiegeGuiForward.h"
#include "gui/widgets/bubbles/UIBubble.h"

namespace towndefence_gui {

struct TowerStrength {
  int32_t supplies = 0, heroes = 0, maxSupplies = 0;
  bool operator==(const TowerStrength&) const = default;
};

// The remaining health of one character in a tower.
class TownDefenceDefenderBar final : public UIElement {
 public:
  void SetDefender(const TowerDefender& defender);
  void UpdateDefender(const TowerDefender& defender);
  void SetBarSize(float pointSize);
  void Hide();

 private:
  AUTHORED(SimpleProgressBar, _bar);
  AUTHORED(Image, _barImage);
  AUTHORED(Image, _icon);
  SETTING(Vector2, _widthLimits, 0, FLT_MAX);
  float _maxValue = 0;
};

// The bubble over a tower. It shows the supplies or, if there are none, the health of the walls. Each
// character in the tower has a bar, which is longer for stronger characters.
class TownDefenceTowerBubbleWidget final : public UIBubble,
                                           public town_gui::ITowerBubble,
                                           public goals::ITutorialBubble {
 public:
  static constexpr float defendersWithHpPos = 36, defendersWithSupplyPos = 66;

  void InitIdent(std::string towerIdent) { _ident = std::move(towerIdent); }
  void SetMaxHp(float maxHp) { _maxHp = maxHp; }
  void SetHp(int32_t hp);
  void SetStrength(TowerStrength strength);
  void SetProductionSpeed(float speed);
  void PreviewSupplies(int32_t count);
  void SetDimmed(bool isDimmed);  // the bubble is dimmed while another tower is selected
  void RefreshSlots(const Defenders& defenders);

  const std::string& Ident() const override { return _ident; }
  void InvokeClick() override { onClick.Raise(); }
  Kind tutorialKind() const override { return Kind::tower; }
  std::string tutorialIdent() const override { return _ident; }
  Ref<SceneObject> tutorialButton() const override;

 private:
  void OnAwake() override;
  void OnHideAnimationStarted() override { onClick.Clear(); }

  AUTHORED(CanvasGroup, _mainCanvasGroup);
  AUTHORED(ButtonProxy, _button);
  SETTING(std::vector<Ref<ButtonProxy>>, _additionalButtons);
  AUTHORED(RectTransform, _defendersRect);
  AUTHORED_LIST(TownDefenceDefenderBar, _defenderSlots, 2);
  SETTING(Color, _productionBackColor);
  SETTING(Color, _normalBackColor);
  AUTHORED(CanvasGroup, _supplyGroup);
  AUTHORED(Image, _supplyBack);
  AUTHORED(CustomProgressBar, _supplyBar);
  AUTHORED(Text, _strength);
  AUTHORED(CanvasGroup, _hpGroup);
  AUTHORED(Image, _hpBack);
  AUTHORED(SimpleProgressBar, _hpBar);
  SETTING(float, _maxHpWidth, FLT_MAX);

  std::string _ident;
  TowerStrength _shown;
  float _maxHp = 0, _powerPointSize = 0;
  std::vector<std::weak_ptr<TowerDefender>> _inSlots;
};

// Shows the strength of several defenders in one bar. The empty part at the end is the strength that they
// have lost.
class TowerDefenceHeroesPowerBar final : public UIElement {
 public:
  static constexpr float Border = 2;  // how far the defenders' parts of the bar overlap

  void Init(float pointSize) { _pointSize = pointSize; }
  void AddHero(const TowerDefender& defender);
  void RemoveHero(const TowerDefender& defender);
  void UpdateHeroes(const Defenders& defenders);

 private:
  struct HeroBarData {
    uint32_t id;
    float value, initialValue;
    Ref<SimpleProgressBar> bar;
  };

  void UpdateBars();

  AUTHORED(SceneObject, _root);
  AUTHORED(SimpleProgressBar, _barTemplate);
  std::vector<HeroBarData> _bars;
  float _pointSize = 0;
};

}  // namespace towndefence_gui
