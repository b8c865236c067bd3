#pragma once

#include "game/goals/ITutorialElementsWrapper.h"
#include "gui/core/GUIDialog.h"

namespace heroes_gui {

class AddExperienceWidgetView;
class AvatarWidgetView;
class CharacterSkillsGroupView;
class EquipmentWidgetView;
class NameWidgetView;
class PerksWidgetView;
class PreviewWidget;
class RankDiffWidgetView;
class SleepWidget;
class StatRotateController;
class StatsWidgetView;

// The card of one hero or champion. This class only lays out the card's widgets. Each widget has a presenter.
class CharacterInfoWindow final : public GUIDialog, public goals::ITutorialElementsWrapper {
 public:
  Event<bool> onScroll;  // true: next character, false: previous

  void ShowArrows(bool active);
  void SetHeroMode() { SetMode(true, _heroHeight); }
  void SetChampionMode() { SetMode(false, _championHeight); }
  void FitGear();                         // makes the window high enough for all of the hero's gear
  Elements GetElements() const override;  // the slots for gear

  AUTHORED(PreviewWidget, previewWidget);
  AUTHORED(AvatarWidgetView, avatarWidget);
  AUTHORED(AddExperienceWidgetView, addExpWidget);
  AUTHORED(NameWidgetView, nameWidget);
  AUTHORED(StatsWidgetView, statsWidget);
  AUTHORED(StatsWidgetView, runnerStatsWidget);
  AUTHORED(StatRotateController, statsRotateController);
  AUTHORED(CharacterSkillsGroupView, skillsWidget);
  AUTHORED(SleepWidget, sleepWidget);
  AUTHORED(EquipmentWidgetView, equipmentWidget);
  AUTHORED(PerksWidgetView, perksWidget);
  AUTHORED(RankDiffWidgetView, rankDiffWidget);

 private:
  static constexpr int SafeZoneIndent = -33;

  void OnCreated() override;
  void RefreshSafeZone(int indentSize) override;
  void SetMode(bool isHero, int32_t height);
  void SetBoardHeight(float height);

  AUTHORED(ButtonProxy, _previousButton);
  AUTHORED(ButtonProxy, _nextButton);
  // ---- the window's blocks
  AUTHORED(RectTransform, _dialogContent);
  AUTHORED(RectTransform, _bottomBlock);
  AUTHORED(RectTransform, _statsBlock);
  SETTING(int32_t, _heroHeight, 628);
  SETTING(int32_t, _championHeight, 566);
  SETTING(int32_t, _bottomGap, 48);
  SETTING(int32_t, _statsGap, 48);
};

}  // namespace heroes_gui
