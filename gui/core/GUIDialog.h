#pragma once

#include <memory>

#include "core/audio/GUISound.h"
#include "gui/core/GUIView.h"
#include "gui/core/IGUIDialog.h"
#include "gui/core/IStatInfo.h"

namespace gui {

class ButtonProxy;
class GUIAnimationSetter;
class IUISafeAreaManager;
struct BlockRequest;

// The base of all windows. Plays the animations and sounds of opening and closing, and handles the back key.
// CONTRIBUTING.md shows how to write a window.
class GUIDialog : public GUIView, public IGUIDialog, public IStatInfo {
 public:
  static constexpr float UI_BLOCK_TIME = 0.25f;  // seconds after Show in which touches are ignored
  static constexpr std::string_view CloseAndroidBackStatMeta = "close_android_back";

  // ---- what the screen shows while this window is on top; windows override these as needed
  UIMode uiMode() const override { return UIMode::None | UIMode::Blur | UIMode::CameraLock; }
  TopBarMode uiTopBarMode() const override { return TopBarMode::none; }
  BubbleTag visibleBubbles() const override { return BubbleTag::None; }
  WarningMode warningMode() const override { return WarningMode::top_middle; }
  bool hidePrevious() const override { return true; }
  bool isCleanup() const override { return false; }

  // ---- showing, hiding, closing
  void Show() override;
  void ShowWith(bool isModal) override;
  void Hide() override;
  void Close() override;
  void CloseWith(CloseOptions options) override;
  void CloseFromTopBar() override { CloseWith({}); }
  void OnBackButton() override;
  bool IsReadyToClose() const { return true; }
  // Skips the rest of the closing animation, if the window is closing.
  void FinishClosing();

  // Closes the window, then raises onOk or onCancel.
  virtual void OkHandle();
  virtual void CancelHandle();
  void ExecuteOkEvent() { onOk.Raise(); }
  void ExecuteCancelEvent() { onCancel.Raise(); }

  // ---- state
  bool isClosing() const final { return _isClosing; }
  void SetClosing(bool isClosing) { _isClosing = isClosing; }
  bool isModal() const final { return _isModal; }
  void SetModal(bool isModal) { _isModal = isModal; }
  bool isHardClose() const final { return _isHardClose; }
  void SetHardClose(bool isHardClose) { _isHardClose = isHardClose; }
  MessagePriority messagePriority() const final { return _messagePriority; }
  void SetMessagePriority(MessagePriority priority) { _messagePriority = priority; }

  // ---- controls
  Ref<SceneObject> uiMarkersRoot() const final { return _uiMarkerRoot; }
  void SetLoadingActive(bool active);
  const Ref<ButtonProxy>& closeButton() const { return _closeButton; }
  void SetCloseButton(const Ref<ButtonProxy>& button);
  void SetBackCloseButton(const Ref<ButtonProxy>& button);
  // The button that closes the window: the close button or, if that is hidden or missing, the first visible
  // one of `_backKeyButtons`.
  Ref<ButtonProxy> wayOut() const;

  UIStatInfo& statInfo() final { return _uiStatInfo; }
  const std::string& itemName() const final { return name(); }

 protected:
  virtual bool allowAnimation() const { return true; }
  // Whether Hide is animated. Show then plays the opening animation even if the window is still visible.
  virtual bool animateChangeVisible() const { return false; }
  virtual void PlayAppearAnimation(Delegate<> onComplete);
  virtual void PlayDisappearAnimation(Delegate<> onComplete);
  virtual void PlayHideAnimation(Delegate<> onComplete);
  // Called just before onClosing is raised, but only if that has listeners.
  virtual void CloseImpl() {}

  // Fit the window to the part of the screen that no notch covers. See IUISafeAreaManager for the parameters.
  virtual void RefreshSafeZone(int indentSize);
  virtual void ApplySafeAreaAnchors(Vector2 anchorMin, Vector2 anchorMax) {}

  OPTIONAL(GUIAnimationSetter, _animationSetter);
  OPTIONAL(GUIAnimationSetter, _animationSetterHide);
  SETTING(GUISound, _openAudio, GUISound::window_open);
  SETTING(GUISound, _closeAudio, GUISound::window_close);

 private:
  void SetUpWindow() final;
  void ChangeScreen(int indentSize);
  void OnTapBeside();
  void ClickWayOut(std::string_view statMeta = {});
  void CancelBlock();
  void FinishHiding();

  OPTIONAL(SceneObject, _loading);
  OPTIONAL(ButtonProxy, _closeButton);
  OPTIONAL(ButtonProxy, _backCloseButton);  // gets the taps outside the window
  AUTHORED_LIST(ButtonProxy, _backKeyButtons, 0);
  SETTING(bool, _isCloseOnBack, true);
  SETTING(bool, _fitSafeArea, false);
  SETTING(UIStatInfo, _uiStatInfo);

  Ref<IUISafeAreaManager> _uiSafeAreaManager;
  Ref<SceneObject> _uiMarkerRoot;
  std::shared_ptr<BlockRequest> _blockRequest;
  MessagePriority _messagePriority = MessagePriority::high;
  bool _isModal = false, _isHardClose = false;
  bool _isClosing = false, _isTellingClosing = false, _isHiding = false;
};

// A window with many pictures. When it closes, unused assets are removed from memory.
class BulkyWindow : public GUIDialog {
 public:
  bool isCleanup() const override { return true; }
};

}  // namespace gui
