#pragma once

#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/views/ScreenConsumeAnimationCommand.h"
#include "core/commands/payloads/views/ShowCommands.h"

namespace gui {

class ChangeResourceAnimationWidget;
class IGUILoader;

// Tells the player that a talent has helped him, for example with a quicker craft. Then destroys itself.
class ITalentMechanicBubble {
 public:
  // `title` is already translated. The images are addresses of assets.
  virtual void Init(const std::string& title, const std::string& mainImage, const std::string& contentImage,
                    const std::string& subContentImage, const Vector3& worldPos, int32_t offset) = 0;
  virtual void Show() = 0;

 protected:
  ~ITalentMechanicBubble() = default;
};

// Shows amounts, for example what a customer has paid, that rise from a place in the world and stay over it.
class ScreenAnimationsPresenter final : public BaseRKCommandSubscriber {
 public:
  explicit ScreenAnimationsPresenter(IGUILoader& guiLoader);
  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

 private:
  void ShowScreenConsumeAnimation(const ScreenConsumeAnimationCommand& command);
  void ShowMenuBubbleAnimation(const RKShowMenuBubbleAnimation& command);
  void OnAnimationComplete(ChangeResourceAnimationWidget& widget);
  void UpdatePositions();

  IGUILoader& _guiLoader;
  std::vector<Ref<ChangeResourceAnimationWidget>> _currentWidgets;
};

}  // namespace gui
