/*
 * Lays out a card for each member of the team and plays the cards' animations in four phases.
 * InitAnimation builds them together and leaves them paused in _phases, where the front one is the
 * present phase. Play starts it, and its completion calls OnNext, which removes it and goes on
 * unless Pause was called. This lets a listener of onLevelUp hold the widget until it calls Play.
 */
#include "gui/dungeons/results/DungeonRunResultsCharactersWidget.h"

#include "engine/motion/Tweens.h"
#include "engine/ui/Text.h"
#include "gui/localisation/Texts.h"

namespace dungeons_gui {

using Helper = DungeonEndWindowAnimationHelper;

CharactersContainer::Cards CharactersContainer::Init(int32_t count) {
  // Division rounded up. With 5 cards and at most 4 in a row there are 2 rows: parts(5, 2) = 3
  // cards in the first, and the remaining 2 in the second. For 0 cards there are no rows, so the
  // division by `rows` isn't reached.
  auto parts = [](int32_t whole, int32_t size) { return (whole + size - 1) / size; };
  const int32_t rows = parts(count, std::max(_maxPerRaw, 1));
  const Vector2 size = _cardTemplate->rectTransform().size();
  Cards cards;
  for (int32_t row = 0; row < rows; ++row) {
    const int32_t inRow = std::min(parts(count, rows), count - int32_t(cards.size()));
    const float step = size.x + (inRow == _maxPerRaw ? 12 : 30);
    for (int32_t i = 0; i < inRow; ++i) {
      const auto& card = cards.emplace_back(Copy(_cardTemplate, &object()));
      card->object().SetActive(true);
      // Offsets are counted from the row's middle: 3 cards stand at -1, 0 and 1 steps, 2 cards at
      // -0.5 and 0.5.
      card->rectTransform().SetAnchoredPosition(
          {step * (float(i) - float(inRow - 1) / 2), -(size.y + _rawInterval) * float(row)});
    }
  }
  rectTransform().SetHeight((size.y + _rawInterval) * float(rows));
  return cards;
}

void DungeonRunResultsCharactersWidget::Show(std::span<const Progress> team,
                                             const DungeonEndWindowAnimationSettings& settings) {
  _how = &settings;
  object().SetActive(true);
  _header->SetText(Localized("gui/window/end_run/team/stamina_title"));
  _characterWidgets = _container->Init(int32_t(team.size()));
  for (size_t i = 0; i < team.size(); ++i) {
    _characterWidgets[i]->Init(team[i], settings);
    _characterWidgets[i]->onLevelUp.Add(this, [this](const Progress& who) { onLevelUp.Raise(who); });
  }
  InitAnimation();
  for (const auto& card : _characterWidgets) card->Prepare();
  Play();
}

void DungeonRunResultsCharactersWidget::InitAnimation() {
  Sequence show = Helper::ConstructShowBlockAnimation(*this, _header, *_how);
  Sequence stamina(this), exp(this), result(this);
  // Append makes the cards take turns, while Join further down lets them act together with the
  // title.
  for (const auto& card : _characterWidgets) {
    show.Append(card->GetShowAnimation());
    stamina.Append(card->GetStaminaAnimation());
  }
  exp.Append(HideTitleAnimation());
  for (const auto& card : _characterWidgets) exp.Join(card->HideRestAnimation());
  exp.Append(ShowTitleAnimation("gui/window/end_run/team/experience_title"));
  for (const auto& card : _characterWidgets) exp.Join(card->ShowExpAnimation());
  for (const auto& card : _characterWidgets) exp.Append(card->GetExpAnimation());
  // Hiding and showing the title form one nested sequence here, so the joined cards start when the
  // old title begins to fade.
  result.Append(HideTitleAnimation().Append(ShowTitleAnimation("gui/window/end_run/team/result_title")));
  for (const auto& card : _characterWidgets) result.Join(card->GetResultAnimation());

  _phases = {show, stamina, exp, result};
  for (Sequence& phase : _phases) phase.OnComplete(this, &DungeonRunResultsCharactersWidget::OnNext).Pause();
}

Sequence DungeonRunResultsCharactersWidget::HideTitleAnimation() {
  return Sequence(this).Append(TweenAlpha(_header, 0, 0.3f));
}

Sequence DungeonRunResultsCharactersWidget::ShowTitleAnimation(const char* locKey) {
  return Sequence(this)
      .Append([this, locKey] { _header->SetText(Localized(locKey)); })
      .Append(Helper::ConstructShowBlockHeaderAnimation(_header, *_how));
}

void DungeonRunResultsCharactersWidget::Play() {
  _isPlaying = true;
  if (!_phases.empty()) _phases.front().Play();
}

void DungeonRunResultsCharactersWidget::Pause() {
  _isPlaying = false;
  if (!_phases.empty()) _phases.front().Pause();
}

void DungeonRunResultsCharactersWidget::Skip() {
  // Completing the phase calls OnNext, which removes it from the deque. The copy keeps the
  // sequence alive until Complete returns.
  if (!_phases.empty()) Sequence(_phases.front()).Complete(true);
}

void DungeonRunResultsCharactersWidget::OnNext() {
  _phases.pop_front();
  if (_phases.empty()) return onNext.Raise();
  // If a level-up paused the widget while the phase was being skipped, the next phase waits in
  // front until Play is called.
  if (_isPlaying) Play();
}

}  // namespace dungeons_gui
