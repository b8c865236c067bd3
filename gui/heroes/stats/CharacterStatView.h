#pragma once

#include <span>

#include "game/data/Stats.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace heroes_gui {

struct CharacterStatData {
  Stats stat = Stats::none;
  int32_t value = 0;
};

// The icon of one stat, with its value or its change.
class CharacterStatView final : public UIElement {
 public:
  Event<CharacterStatView&> onClick;

  void Init(Stats stat) { _stat = stat; }
  void Show(int32_t value, bool isDiff);
  void UpdateValue(int32_t value);
  void SetAsLast();
  void ShowAsBaseStat(bool active);
  void SetVisible(bool active);

  Stats stat() const { return _stat; }
  const Ref<Image>& icon() const { return _icon; }
  const Ref<Image>& shadow() const { return _shadow; }
  const Ref<RectTransform>& back() const { return _back; }
  const Ref<Text>& value() const { return _text; }
  const Ref<ButtonProxy>& button() const { return _button; }

 private:
  void Created() override;

  AUTHORED(Image, _icon);
  AUTHORED(Text, _text);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(Image, _shadow);
  AUTHORED(RectTransform, _back);
  AUTHORED(CanvasGroup, _canvasGroup);  // visible only for the main stat
  SETTING(Stats, _stat, Stats::none);
};

// Shows the stats in `data`, in this order. A tap on a stat explains it.
class CharacterStatsGroupView final : public Tracked {
 public:
  void SetViews(const std::vector<Ref<CharacterStatView>>& statViews);
  void Show(std::span<const CharacterStatData> data, bool isDiff);
  void SetMainStat(Stats stat);

 private:
  void ShowTooltip(CharacterStatView& view);

  std::vector<Ref<CharacterStatView>> _statViews;
};

// One stat of a character, in a cell of a list.
class CharacterCardStatView final : public UIElement {
 public:
  void Init(Stats stat, int32_t value, bool isMain, bool useInPool);
  void InitMainStat(Stats stat, int32_t value, bool useInPool) { Init(stat, value, true, useInPool); }

 private:
  AUTHORED(Image, _statIcon);
  AUTHORED(Text, _statValue);
  AUTHORED(SceneObject, _mainStatStatusIcon);
};

}  // namespace heroes_gui
