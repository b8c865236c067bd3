/*
 * Lets a test play the part of a file sync: Bring() announces each name and then the end of
 * loading, at once.
 */
#pragma once

#include "core/filesync/IResourceSyncSystem.h"

namespace core {

// Loads nothing: the test says which files have arrived.
struct FakeFileSync final : IResourceSyncSystem {
  IBrambleTask<InstructionResult> SynResourcesBetweenServerAndClientAsync(std::string) override { return {}; }
  void AddOptionalFileNameFilterFromSync(std::string, FileNameFilter) override {}
  void RemoveOptionalFileNameFilterFromSync(std::string_view) override {}

  void Bring(std::initializer_list<std::string> names) {
    // Keeps a listener's error so that the others are still called; Throw() then passes it on.
    FirstError errors("new files");
    for (const std::string& name : names) onFileSynced.RaiseKeeping(errors, name);
    onFilesLoaded.RaiseKeeping(errors);
    errors.Throw();
  }
};

}  // namespace core
