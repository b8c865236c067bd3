/*
 * Turns the host's text into download tasks, and tasks into text for the log. The two formats
 * differ, so deserialize can't read what serialize writes.
 */
#include "core/filesync/BulkDownloaderTask.h"

#include "core/storage/FileUtility.h"
#include "libs/base/Console.h"
#include "libs/base/Errors.h"
#include "libs/base/Text.h"

namespace core {
namespace {

constexpr size_t MaxFiles = 50'000;  // far more than the game has: a longer list must be damaged

}  // namespace

std::vector<BulkDownloaderTask> BulkDownloaderTaskParser::deserialize(std::string_view text) {
  TheConsole().Write(ConsoleKind::plain, Format("Revision content:: {0}", text));
  std::vector<std::string> words = Split(ReplaceAll(text, "\n", " "), ' ');
  // Repeated spaces and blank lines leave empty words, which would shift the groups of four.
  std::erase(words, "");
  if (words.size() % 4 != 0) throw FormatError("The list of files is incomplete");

  // 200,000 words still pass; 200,004 make 50,001 files and raise the error.
  if (words.size() / 4 > MaxFiles) throw FormatError("The list of files is too long");

  std::vector<BulkDownloaderTask> tasks;
  for (size_t i = 0; i < words.size(); i += 4) {
    BulkDownloaderTask& task = tasks.emplace_back();
    task.hashSum = words[i];
    task.fileName = words[i + 1];
    task.tag = words[i + 2];
    // The host's folders are dropped: "a/b/items.json" with the tag "dict" becomes
    // "dict/items.json".
    task.localName = FileUtility::appendToPath(task.tag, FileUtility::onlyFileName(task.fileName));
    task.isRequired = words[i + 3] == "1";
  }
  return tasks;
}

std::string BulkDownloaderTaskParser::serialize(const std::vector<BulkDownloaderTask>& tasks) {
  std::string text = "\n\n";
  for (const BulkDownloaderTask& task : tasks) text += Format("{0} {1}\n", task.fileName, task.hashSum);
  return text;
}

}  // namespace core
