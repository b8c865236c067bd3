#pragma once

#include "engine/ui/Sprite.h"
#include "engine/ui/UIElement.h"
#include "gui/towndefence/SiegeGuiForward.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"
#include "libs/base/Records.h"

// The parts of the window with a siege's result. They are shown one after the other.
namespace towndefence_gui {

ENUM(TDEndResultState, int32_t, Neutral = 0, Victory, Lose)

struct TDEndColors {
  Color winText, loseText, winTimer, loseTimer;
  FIELDS(winText, loseText, winTimer, loseTimer)
};

struct TDEndBuildingViewModel {
  Ref<town::ITownBuilding> building;
  bool isWin = false;
};

class TDEndBaseGroupView : public UIElement {
 public:
  // When the group has appeared, it begins to react to touches, and `callback` is called.
  virtual void Show(Delegate<> callback);
  void Hide();

 protected:
  AUTHORED(CanvasGroup, _mainCanvasGroup);
  SETTING(float, _showDuration, 0.1f);
};

// The header appears in the middle, and then moves up.
class TDEndHeaderGroupView final : public TDEndBaseGroupView {
 public:
  void Init(TDEndResultState state);
  void Show(Delegate<> callback) override;

 private:
  AUTHORED(Text, _header);
  SETTING(Color, _winColor);
  SETTING(Color, _neutralColor);
  SETTING(Color, _loseColor);
  SETTING(float, _startY, -600);
  SETTING(float, _moveDuration, 0.3f);
};

class TDEndTradingBuffGroupView final : public TDEndBaseGroupView {
 public:
  void Init(const TDEndColors& colors, int32_t buildings, int32_t totalBuildings, double timeLeft);

 private:
  AUTHORED(Text, _countText);
  AUTHORED(Text, _timerText);
};

class TDEndBuildingBuffGroupView final : public TDEndBaseGroupView {
 public:
  void Init(const TDEndColors& colors, TDEndResultState resultState, bool buffState, int32_t buildings,
            int32_t totalBuildings, double timeLeft);

 private:
  AUTHORED(Text, _countText);
  AUTHORED(Text, _descriptionText);
  AUTHORED(Text, _timerText);
  AUTHORED(Image, _image);
  SETTING(Ref<Sprite>, _buffSprite);
  SETTING(Ref<Sprite>, _debuffSprite);
};

// The list of buildings. Its height depends on its rows, up to a limit.
class TDEndBuildingListGroupView final : public TDEndBaseGroupView {
 public:
  static constexpr float FrameHeight = 222;

  void Init(bool buffState);
  bool SetScrollSize(float contentSize);  // returns false if there isn't enough room for all rows

 private:
  AUTHORED(RectTransform, _contentRect);
  AUTHORED(Text, _headerText);
};

class TDEndButtonsGroupView final : public TDEndBaseGroupView {
 public:
  Event<> onClick;

  void Init(TDEndResultState state);

 private:
  void Created() override;

  AUTHORED(ButtonProxy, _loseButton);
  AUTHORED(ButtonProxy, _winButton);
};

class TDEndBuildingItemView final : public BaseScrollElement {
 public:
  void SetModel(const TDEndBuildingViewModel& model);

 private:
  AUTHORED(heroes_gui::WorkerAvatarView, _avatar);
  AUTHORED(Text, _nameText);
  AUTHORED(Image, _arrow);
  AUTHORED(Image, _avatarFade);
  SETTING(Ref<Sprite>, _winArrow);
  SETTING(Ref<Sprite>, _loseArrow);
  SETTING(Ref<Sprite>, _winFade);
  SETTING(Ref<Sprite>, _loseFade);
};

}  // namespace towndefence_gui
