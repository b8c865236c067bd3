#include "social_sdk/common/KinswayEngineUtils.h"

#include "engine/assets/Assets.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/tasks/BrambleTasksUtilities.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

namespace {
struct BuildPlatform {
  Platform platform = Platform::ANDROID;
};
}  // namespace

std::string KinswayEngineUtils::PrepareFilenameForResourcesLoad(std::string_view fileName) {
  constexpr std::string_view root = "Resources/";
  std::string name = ReplaceAll(fileName, "\\", "/");
  if (size_t at = name.find(root); at != std::string::npos) name.erase(0, at + root.size());
  return name.substr(0, name.rfind('.'));
}

std::string KinswayEngineUtils::RemoveCommentsFromFileContent(std::string_view text) {
  std::vector<std::string> lines = Split(text, '\n');
  std::erase_if(lines, [](const std::string& line) { return line.starts_with("//"); });
  return Join(lines, "\n");
}

std::string KinswayEngineUtils::ReadFromResources(std::string_view fileName) {
  std::string name = PrepareFilenameForResourcesLoad(fileName);
  Ref<TextAsset> asset = FindAsset<TextAsset>(name);
  if (asset && !asset->text.empty()) return asset->text;
  Log::Trace("File {0} not found in resources or empty", name);
  return {};
}

IBrambleTask<std::string> KinswayEngineUtils::ReadFromResourcesAsync(std::string fileName,
                                                                     CancellationToken token) {
  auto load = LoadAsset<TextAsset>(PrepareFilenameForResourcesLoad(fileName));
  co_await BrambleTasksUtilities::WaitWhile([load] { return !load->isDone(); }, token);
  co_return load->succeeded() ? load->result()->text : std::string();
}

std::string KinswayEngineUtils::ReadJsonStringFromResources(std::string_view fileName) {
  return RemoveCommentsFromFileContent(ReadFromResources(fileName));
}

IBrambleTask<std::string> KinswayEngineUtils::ReadJsonStringFromResourcesAsync(std::string fileName,
                                                                               CancellationToken token) {
  co_return RemoveCommentsFromFileContent(co_await ReadFromResourcesAsync(fileName, token));
}

Platform KinswayEngineUtils::GetPlatform() { return ResettableSingleton<BuildPlatform>().platform; }
void KinswayEngineUtils::SetPlatform(Platform platform) {
  ResettableSingleton<BuildPlatform>().platform = platform;
}

}  // namespace social_sdk
