#include "engine/device/Device.h"

#include <pwd.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <cerrno>
#include <cstdlib>
#include <fstream>

#include "engine/device/Digests.h"
#include "engine/device/FileRoot.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

std::string Environment(const char* name) {
  const char* value = std::getenv(name);
  return value ? value : "";
}

std::string FirstLine(const char* path) {
  std::string line;
  std::ifstream file(path);
  std::getline(file, line);
  return std::string(Trim(line));
}

std::string DefaultFolder(const std::string& product) {
  std::string data = Environment("XDG_DATA_HOME"), home = Environment("HOME");
  // If HOME isn't set, the home folder is looked up in the system's list of users.
  if (passwd* user = home.empty() ? getpwuid(getuid()) : nullptr) home = user->pw_dir;
  return (data.empty() ? home + "/.local/share" : data) + "/" + product;
}

// The servers recognise players without an account by this id. Each user of the machine gets a separate one.
// The machine's id is secret, so only its hash is used. Without an id, a random one is stored in a file.
std::string IdOfDevice(const Device& device) {
  std::string machine = FirstLine("/etc/machine-id");
  if (!machine.empty()) return Md5(Format("{0}{1}{2}", device.productName, machine, getuid()));
  FileRoot folder(device.persistentFolder);
  if (std::optional<std::string> kept = folder.Read("device-id")) return *kept;
  std::string made = NewGuid();
  folder.Write("device-id", made);
  return made;
}

SystemLanguage LanguageOf(std::string_view locale) {
  if (locale.starts_with("zh_TW") || locale.starts_with("zh_HK")) return SystemLanguage::ChineseTraditional;
  struct {
    std::string_view code;
    SystemLanguage language;
  } constexpr known[] = {{"en", SystemLanguage::English}, {"zh", SystemLanguage::ChineseSimplified},
                         {"fr", SystemLanguage::French},  {"de", SystemLanguage::German},
                         {"it", SystemLanguage::Italian}, {"ja", SystemLanguage::Japanese},
                         {"ko", SystemLanguage::Korean},  {"pt", SystemLanguage::Portuguese},
                         {"ru", SystemLanguage::Russian}, {"es", SystemLanguage::Spanish}};
  for (const auto& [code, language] : known)
    if (locale.substr(0, locale.find('_')) == code) return language;
  return SystemLanguage::Unknown;
}

// Returns the locales in LANGUAGE, then the system's locale: the first that is set of LC_ALL, LC_MESSAGES and
// LANG. If that is missing, "C" or "POSIX", the result is empty.
std::vector<std::string> PreferredLocales() {
  auto bare = [](const std::string& locale) { return locale.substr(0, locale.find_first_of(".@")); };
  std::string own;
  for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"})
    if (own.empty()) own = bare(Environment(name));
  if (own.empty() || own == "C" || own == "POSIX") return {};
  std::vector<std::string> locales;
  for (const std::string& locale : Split(Environment("LANGUAGE"), ':'))
    if (!locale.empty()) locales.push_back(bare(locale));
  locales.push_back(own);
  return locales;
}

}  // namespace

const char* Device::program = program_invocation_short_name;

Device::Device() {
  persistentFolder = DefaultFolder(productName);
  CatchAndLog("device id", [&] { deviceId = IdOfDevice(*this); });

  utsname system{};
  uname(&system);
  operatingSystem = std::string(system.sysname) + " " + system.release;
  deviceModel = FirstLine("/sys/devices/virtual/dmi/id/product_name");
  if (deviceModel.empty()) deviceModel = system.machine;
  memoryMegabytes = int(sysconf(_SC_PHYS_PAGES) / 1024 * sysconf(_SC_PAGESIZE) / 1024);

  preferredLocales = PreferredLocales();
  if (!preferredLocales.empty()) language = LanguageOf(preferredLocales.front());
}

Device& TheDevice() { return ResettableSingleton<Device>(); }

}  // namespace engine
