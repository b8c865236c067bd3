#include "debug/menu/DebugMenuView.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/LayoutElement.h"
#include "gui/core/assets/GOUtils.h"
#include "libs/base/CatchAndLog.h"

namespace debug {

using Kind = DebugUIControl::Kind;

// ---- DebugCustomText

void DebugCustomText::SetText(std::string text) {
  _textProvider = nullptr;
  _text->SetText(std::move(text));
}

void DebugCustomText::Frame() {
  if (_textProvider) _text->SetText(_textProvider());
}

// ---- DebugControlView

void DebugControlView::Show(DebugUIControl control) {
  _control = std::move(control);
  if (_control.kind == Kind::button) object().Get<Button>()->onClick.Add(this, &DebugControlView::OnClick);
  if (_control.kind == Kind::input)
    object().GetInChildren<InputField>()->onValueChanged.Add(this, &DebugControlView::OnTyped);
  if (!_control.label.empty()) object().Find("name")->Get<Text>()->SetText(_control.label);
  Refresh();
}

void DebugControlView::Refresh() {
  if (_control.kind == Kind::input)
    object().GetInChildren<InputField>()->SetTextSilently(_control.text());
  else if (_control.kind == Kind::picture)
    GOUtils::LoadAddressableIcon(object().Get<Image>(), _control.text());
  else
    object().GetInChildren<Text>()->SetText(_control.text());
}

void DebugControlView::OnClick() {
  if (CatchAndLog("a developer's button", _control.onClick)) onClicked.Raise(_control.postClickAction);
}

void DebugControlView::OnTyped(const std::string& text) {
  CatchAndLog("a developer's input", [&] { _control.onValueChanged(text); });
}

// ---- DebugMenuView

void DebugMenuView::Init(DebugUIMenu menu, const std::string& path) {
  _menu = std::move(menu);
  _backButton->onClick.Add(this, &DebugMenuView::GoBack);
  _exitButton->onClick.Add(this, &DebugMenuView::Close);
  _filter->onValueChanged.Add(this, &DebugMenuView::ApplyFilter);
  _filter->object().Find("placeholder")->Get<Text>()->SetText("filter, in small letters");
  _dispatcher = TheGame::ioc().GetClass<IRKCommandDispatcher>();
  _dispatcher->AddHandler(this, &DebugMenuView::OnUpdate);
  _dispatcher->AddHandler(this, &DebugMenuView::OnFilter);
  _dispatcher->AddHandler(this, &DebugMenuView::OnCustomText);
  Open(path);
}

void DebugMenuView::Destroyed() {
  if (!_dispatcher) return;
  _dispatcher->RemoveHandler<RequestUpdateDebugPageCommand>();
  _dispatcher->RemoveHandler<RequestFilterDebugPageCommand>();
  _dispatcher->RemoveHandler<UpdateCustomDebugTextCommand>();
}

void DebugMenuView::Close() {
  object().Destroy();
  onClosed.Raise(_page.path);
}

void DebugMenuView::Open(std::string path) {
  Clear();
  _page.path = path;
  _title->SetText(path.empty() ? "Developer menu" : ReplaceAll(path, "|", " / "));
  _backButton->object().SetActive(!path.empty());
  _customText->object().SetActive(false);
  const std::vector<std::string> below = _menu.Below(path);
  AddLinks(below, false);
  DebugUIPage page = _menu.GetData(path);
  if (below.empty() && page.items.empty()) page.Item().Label("Nothing here just now.");
  AddItems(page);
  _filter->SetTextSilently("");
  _filter->object().SetActive(path.empty() || _page.CanBeFiltered());
}

void DebugMenuView::Clear() {
  for (const Ref<SceneObject>& row : _list->content()->object().children()) {
    row->SetActive(false);
    row->Destroy();
  }
  _page.groups.clear();
  _controls.clear();
  _list->StopMovement();
  _list->SetVerticalNormalizedPosition(1);
}

void DebugMenuView::GoBack() {
  size_t bar = _page.path.rfind('|');
  Open(bar == std::string::npos ? "" : _page.path.substr(0, bar));
}

void DebugMenuView::AddLinks(const std::vector<std::string>& paths, bool inFull) {
  const size_t columns = _page.path.empty() && !inFull ? 3 : 1;
  Ref<SceneObject> row;
  for (size_t index = 0; index < paths.size(); ++index) {
    const std::string& path = paths[index];
    if (index % columns == 0) row = _blocks->Find("links")->Copy(&_list->content()->object());
    std::string caption = inFull ? ReplaceAll(path, "|", " / ") : path.substr(path.rfind('|') + 1);
    DebugUIControl link{
        .kind = Kind::button, .text = [caption] { return caption; }, .onClick = [this, path] { Open(path); }};
    _blocks->Find("menuButton")->Copy(row)->Add<DebugControlView>()->Show(std::move(link));
  }
}

void DebugMenuView::AddItems(const DebugUIPage& page) {
  const Ref<SceneObject> list = &_list->content()->object();
  Ref<SceneObject> parent = list;
  for (size_t index = 0; index < page.items.size(); ++index) {
    if (page.columns > 0 && index % page.columns == 0) parent = _blocks->Find("links")->Copy(list);
    Ref<SceneObject> item = AddItem(page.items[index], parent);
    if (page.columns > 0) item->GetOrAdd<LayoutElement>()->SetPreferredHeight(page.cellHeight);
  }
  // Empty cells fill the last row, so that its cells are no wider than the others.
  for (size_t index = page.items.size(); page.columns > 0 && index % page.columns != 0; ++index)
    _blocks->Find("links")->Copy(parent);
}

Ref<SceneObject> DebugMenuView::AddItem(const DebugUIData& item, const Ref<SceneObject>& parent) {
  DebugUIGroupContext group;
  group.container = _blocks->Find(item.isHorizontal ? "horizontalGroupContainer" : "container")->Copy(parent);
  for (const DebugUIControl& control : item.controls) {
    Ref<DebugControlView> view = AddControl(control, group.container, item.isHorizontal);
    group.elements.push_back({&view->object(), control.filterSource, control.text});
  }
  return _page.groups.emplace_back(std::move(group)).container;
}

Ref<DebugControlView> DebugMenuView::AddControl(const DebugUIControl& control, const Ref<SceneObject>& parent,
                                                bool inRow) {
  const char* block = control.kind == Kind::button    ? "simpleButton"
                      : control.kind == Kind::label   ? "line"
                      : control.kind == Kind::picture ? "picture"
                      : !control.label.empty()        ? "namedInput"
                      : inRow                         ? "shortInput"
                                                      : "inputField";
  Ref<DebugControlView> view = _blocks->Find(block)->Copy(parent)->Add<DebugControlView>();
  view->Show(control);
  view->onClicked.Add(this, &DebugMenuView::AfterClick);
  return _controls.emplace_back(view);
}

void DebugMenuView::AfterClick(DebugUIButtonAction action) {
  if (action == DebugUIButtonAction::UpdateCurrentPage) Refresh();
  if (action == DebugUIButtonAction::CloseMenu) Close();
}

void DebugMenuView::Refresh() {
  for (const Ref<DebugControlView>& control : _controls) control->Refresh();
}

void DebugMenuView::ApplyFilter(const std::string& text) {
  if (!_page.path.empty()) return _page.ApplyFilter(text);
  Clear();
  if (text.empty()) return AddLinks(_menu.Below(""), false);
  std::vector<std::string> found = _menu.paths();
  std::erase_if(found, [words = Split(text, ' ')](const std::string& path) { return !Matches(path, words); });
  AddLinks(found, true);
}

void DebugMenuView::OnCustomText(const UpdateCustomDebugTextCommand& command) {
  _customText->object().SetActive(bool(command.textProvider));
  if (!command.textProvider) return;
  if (command.reactive)
    _customText->SetAutoUpdateText(command.textProvider);
  else
    _customText->SetText(command.textProvider());
}

}  // namespace debug
