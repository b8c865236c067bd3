/*
 * Sorts the JSON files of a folder into the tables that the fake servers answer from. The
 * constructor keeps login.json whole and passes the other files to Take, which distributes their
 * sections. Overlay takes the same path for a single file, but lets it replace what is there.
 * Mistakes in a section are written to the console, and the remaining sections are still used.
 */
#include "demo/FakeServerData.h"

#include "demo/DataFile.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"

namespace demo {

// `login` is a copy, so the general answer stays as it was read. If the text of user_id is "42",
// request_auth becomes "account-42".
Json LoginOf(const Json& account, Json login) {
  Json& social = login.Member("social");
  for (const char* id : {"id", "ext_id"}) social.Member("user").Member(id) = account["user_id"];
  Json& session = social.Member("auth");
  session.Member("user").Member("id") = account["user_id"];
  session.Member("request_auth") = "account-" + account["user_id"].AsText();
  for (const auto& [key, value] : account.members()) login.Member("project").Member(key) = value;
  return login;
}

FakeServerData::FakeServerData(const std::string& folder) {
  for (DataFile& file : ReadDataFiles(folder)) {
    // File names include the folder, so only the login.json directly in it matches.
    if (file.name == folder + "/login.json")
      login = std::move(file.content);
    else
      Take(file, false);
  }
}

void FakeServerData::Overlay(const DataFile& file) { Take(file, true); }

void FakeServerData::Take(const DataFile& file, bool replaces) {
  for (const auto& [section, content] : file.content.members()) {
    Json::Object* named = section == "sync"   ? &sync
                          : section == "data" ? &data
                          : section == "web"  ? &web
                                              : nullptr;
    if (named && content.isObject()) {
      for (const auto& [name, value] : content.members()) {
        // The warning doesn't stop the later file from winning.
        if (!replaces && named->Contains(name))
          TheConsole().Write(ConsoleKind::warning,
                             Format("{0}: {1} is also defined in another file", file.name, name));
        named->Set(name, value);
      }
    } else if (section == "answers" && content.isObject()) {
      for (const auto& [command, answer] : content.members()) {
        // Without `replaces`, answers add up: two files with one answer each for a command give it
        // two. An overlay first removes the old ones, so an empty array leaves the command without
        // answers.
        if (replaces) answers.Remove(command);
        for (const Json& one : answer.isArray() ? answer.items() : Json::Array{answer})
          answers[command].push_back(one);
      }
    } else {
      // Also reached if a known section isn't an object.
      TheConsole().Write(ConsoleKind::error,
                         Format("{0}, at {1}: only the objects sync, answers, data and web are allowed here",
                                file.name, section));
    }
  }
}

}  // namespace demo
