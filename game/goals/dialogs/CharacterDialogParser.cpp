/*
 * Turns the text of a dialog script into a list of typed steps. The source is cut into lines at
 * line breaks and semicolons, each line into a function name and its arguments, and each valid
 * line adds one step to the dialog. Errors are handled per line, so a bad step doesn't stop the
 * ones after it. The quest type isn't a step: SetModel lines write it directly into the dialog.
 */
#include "game/goals/dialogs/CharacterDialogParser.h"

#include <algorithm>

#include "game/goals/ScriptText.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals {
namespace {

using Parts = std::vector<std::string>;

// Splits the text at any of the separators. Empty parts are left out.
Parts Cut(std::string_view text, std::string_view separators) {
  // All separators become the first one, so a single Split is enough: "a(b,c)" cut at "()," turns
  // into "a(b(c(" and yields a, b and c.
  std::string uniform(text);
  for (char separator : separators) std::ranges::replace(uniform, separator, separators[0]);
  Parts parts = Split(uniform, separators[0]);
  std::erase(parts, "");
  return parts;
}

// Reads an enumeration value from its name (in upper or lower case) or its number.
template <NamedEnum E>
std::optional<E> ValueOf(std::string_view text) {
  // The table check rejects numbers without a named value, such as 7 for QuestDialogPosition,
  // which has only 0 and 1.
  std::optional<E> value = ParseEnum<E>(text);
  return value && EnumTableFor<E>().Find(int64_t(*value)) ? value : std::nullopt;
}

template <NamedEnum E>
std::optional<E> ValueOrComplain(const std::string& text) {
  std::optional<E> value = ValueOf<E>(text);
  if (!value) CustomLog::LogError(Format("Unable to parse {0} as {1} enum", text, NameOfType<E>()));
  return value;
}

void ReadModel(const Parts& parts, CharacterDialogData& dialog) {
  // A bad position drops the whole step before the dialog is touched, so the quest type set by an
  // earlier line stays.
  auto position = ValueOrComplain<QuestDialogPosition>(parts[1]);
  if (!position) return;
  SetModelStep step{.ident = parts[2], .position = *position};
  // Each valid SetModel sets the quest type anew, so the last one decides for the whole dialog,
  // and one without a quest type returns it to common.
  dialog.questType = QuestType::common;
  // The fourth part can be either kind. A model type such as Champion is tried first; other text
  // is read as the quest type, and the model type stays Preset.
  if (parts.size() > 3) {
    if (auto modelType = ValueOf<CustomerModelType>(parts[3]))
      step.modelType = *modelType;
    else
      dialog.questType = CharacterDialogParser::TryParseQuestType(parts[3]);
  }
  // A fifth part overrides whatever quest type the fourth one gave.
  if (parts.size() > 4) dialog.questType = CharacterDialogParser::TryParseQuestType(parts[4]);
  dialog.steps.push_back(std::move(step));
}

void ReadStep(const std::string& line, CharacterDialogData& dialog) {
  Parts parts = Cut(line, "(),");
  for (std::string& part : parts) part = std::string(Trim(part));
  // Parts that held only spaces are empty after trimming and go too. An omitted argument therefore
  // doesn't keep its place: the ones after it move forward.
  std::erase(parts, "");
  // A blank line has no parts and is skipped without an error.
  auto func = parts.empty() ? std::nullopt : ValueOrComplain<DialogFunc>(parts[0]);
  if (!func) return;
  // The counts include the function's name: SetModel needs a position and an ident after it, the
  // others one argument. Further parts are ignored for those others.
  if (parts.size() < (func == DialogFunc::SetModel ? 3 : 2))
    return CustomLog::LogError(Format("A dialog's step lacks an argument: {0}", Trim(line)));
  switch (*func) {
    case DialogFunc::SetModel:
      return ReadModel(parts, dialog);
    case DialogFunc::SetTitle:
      return dialog.steps.push_back(SetTitleStep{parts[1]});
    case DialogFunc::SetText:
      return dialog.steps.push_back(SetTextStep{parts[1]});
    case DialogFunc::SetAnimKey:
      return dialog.steps.push_back(SetAnimKeyStep{parts[1]});
  }
}

}  // namespace

std::optional<CharacterDialogData> CharacterDialogParser::LoadDialog(const std::string& name) const {
  if (auto file = FindScript(_storage, {"tutorial/dialogs", "dialogs"}, name, "Can't parse dialog <{0}>"))
    return Parse(file->text);
  CustomLog::LogError("Unable to find dialog with name " + name);
  return {};
}

// Only a source with nothing between its separators gives nullopt. If every step is invalid, the
// result is a dialog without steps.
std::optional<CharacterDialogData> CharacterDialogParser::Parse(std::string_view source) {
  Parts lines = Cut(source, "\n;");
  if (lines.empty()) return {};
  CharacterDialogData dialog;
  for (const std::string& line : lines) ReadStep(line, dialog);
  return dialog;
}

// A number must belong to a named value. Text or numbers that aren't recognized become common,
// with no error in the log.
QuestType CharacterDialogParser::TryParseQuestType(std::string_view text) {
  auto type = ParseNumber<int32_t>(text) ? ValueOf<QuestType>(text) : ParseExactName<QuestType>(text);
  return type.value_or(QuestType::common);
}

}  // namespace goals
