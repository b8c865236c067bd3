#pragma once

#include <string>

namespace core {

// Where the game's data files come from. The settings implement it; they learn these addresses with the
// login.
class IFileHostSettings {
 public:
  virtual std::string fileServer() const = 0;    // "https://files.example"
  virtual std::string revisionPath() const = 0;  // the address of the list of all files
  virtual std::string tutorialPath() const = 0;  // the tutorial's file on the host; empty when there is none

 protected:
  ~IFileHostSettings() = default;
};

}  // namespace core
