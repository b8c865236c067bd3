/*
 * Shows the steps of the start and the state of the splash screen. After Show has connected the
 * events, each event redraws only what it concerns, while the server's status is read anew every
 * frame. Clicks go the other way: a button passes its index to the splash screen, which decides
 * what the choice means.
 */
#include "app/StartScreen.h"

#include "app/StartProgress.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/start/SplashScreen.h"
#include "libs/base/Text.h"

namespace app {
namespace {

// "✓ Fetch the game's files   5 of 5, 0.1 s", coloured by how it goes.
std::string Line(const StartStep& step) {
  // In the order of StepStage, whose value is the index: waiting, running, done, failed.
  static constexpr const char* marks[] = {"<#B4C8E2>○", "<#FFBC09>●", "<#A5FF7A>✓", "<#FF9763>✗"};
  std::string detail = step.detail;
  if (step.took > 0) detail += (detail.empty() ? "" : ", ") + Format("{0:F1} s", step.took);
  return Format("{0}</color>  {1}{2}</color>   <size=75%><#B4C8E2>{3}</color></size>", marks[int(step.stage)],
                step.stage == StepStage::waiting ? "<#B4C8E2>" : "<#FFF9EE>", step.name, detail);
}

}  // namespace

void StartScreen::Show(StartProgress& progress) {
  _progress = &progress;
  _splash = core::TheGame::ioc().GetClass<core::ISplashScreenHelper>().As<core::SplashScreen>();
  progress.onStepChanged.Add(this, &StartScreen::OnStepChanged);
  progress.onDetailChanged.Add(this, &StartScreen::OnStepChanged);
  _splash->onChanged.Add(this, &StartScreen::ShowSplash);
  for (size_t i = 0; i < _choices.size(); ++i)
    _clicks.push_back(_choices[i]->onClick.Add([this, i] { _splash->Choose(i); }));
  // The events report only later changes, so the present state is drawn once by hand.
  for (const StartStep& step : progress.steps()) OnStepChanged(step);
  ShowSplash();
}

void StartScreen::LateFrame() {
  // The pointer is null until Show is called, and frames may run before that.
  if (_progress) _status->SetText(_progress->ServerStatus());
}

void StartScreen::OnStepChanged(const StartStep& changed) {
  const std::vector<StartStep>& steps = _progress->steps();
  // The event carries no index, so the name finds the line. The names must therefore differ.
  for (size_t i = 0; i < steps.size(); ++i)
    if (steps[i].name == changed.name) _steps[i]->SetText(Line(changed));
}

void StartScreen::ShowSplash() {
  const core::SplashState& splash = _splash->state();
  _bar->SetFillAmount(splash.progress);
  _doing->SetText(splash.description);
  _board->SetActive(splash.isShown);
  _window->SetActive(splash.window.has_value());
  if (!splash.window) return;
  _windowTitle->SetText(splash.window->title);
  _windowMessage->SetText(splash.window->message);
  for (size_t i = 0; i < _choices.size(); ++i) {
    // A window with one choice shows the first button and hides the second, which may still be
    // visible from an earlier window.
    bool offered = i < splash.window->choices.size();
    _choices[i]->object().SetActive(offered);
    if (offered) _choiceTexts[i]->SetText(splash.window->choices[i].text);
  }
}

}  // namespace app
