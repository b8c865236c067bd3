#pragma once

#include "debug/menu/DebugCommands.h"
#include "debug/menu/DebugUIPageContext.h"
#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/controls/ScrollView.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace debug {

// The text below a page. After SetAutoUpdateText, `provider` supplies it anew in every frame.
class DebugCustomText final : public Component {
 public:
  void SetText(std::string text);
  void SetAutoUpdateText(std::function<std::string()> provider) { _textProvider = std::move(provider); }

 private:
  void Frame() override;
  AUTHORED(Text, _text);
  std::function<std::string()> _textProvider;
};

// A control on the screen. It keeps a copy of the page's DebugUIControl, so it works after the DebugUIPage is
// gone.
class DebugControlView final : public Component {
 public:
  void Show(DebugUIControl control);
  void Refresh();
  Event<DebugUIButtonAction> onClicked;

 private:
  void OnClick();
  void OnTyped(const std::string& text);
  DebugUIControl _control;
};

// The developer menu. It shows links to the pages below the open path, and the open page's items. At the top
// level, its filter searches all paths.
class DebugMenuView final : public Component {
 public:
  void Init(DebugUIMenu menu, const std::string& path);
  void Open(std::string path);
  void Close();
  Event<const std::string& /*path*/> onClosed;

 private:
  void Destroyed() override;
  void Clear();
  void AddLinks(const std::vector<std::string>& paths, bool inFull);
  void AddItems(const DebugUIPage& page);
  Ref<SceneObject> AddItem(const DebugUIData& item, const Ref<SceneObject>& parent);
  Ref<DebugControlView> AddControl(const DebugUIControl& control, const Ref<SceneObject>& parent, bool inRow);
  void GoBack();
  void AfterClick(DebugUIButtonAction action);
  void Refresh();
  void ApplyFilter(const std::string& text);
  void OnUpdate(const RequestUpdateDebugPageCommand&) { Refresh(); }
  void OnFilter(const RequestFilterDebugPageCommand& command) { _filter->SetText(command.filter); }
  void OnCustomText(const UpdateCustomDebugTextCommand& command);

  AUTHORED(Text, _title);
  AUTHORED(Button, _backButton);
  AUTHORED(Button, _exitButton);
  AUTHORED(InputField, _filter);
  AUTHORED(ScrollView, _list);
  AUTHORED(DebugCustomText, _customText);
  AUTHORED(SceneObject, _blocks);  // the templates for the items of a page

  DebugUIMenu _menu;
  DebugUIPageContext _page;
  std::vector<Ref<DebugControlView>> _controls;
  Ref<IRKCommandDispatcher> _dispatcher;
};

}  // namespace debug
