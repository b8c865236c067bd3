#pragma once

#include <string>

namespace core {

// Where the game's data files are. The client gets these addresses with the login.
class IFileHostSettings {
 public:
  virtual std::string fileServer() const = 0;    // "https://files.example"
  virtual std::string revisionPath() const = 0;  // the address of the list of files
  virtual std::string tutorialPath() const = 0;  // the tutorial's file on the host; empty if there is none

 protected:
  ~IFileHostSettings() = default;
};

}  // namespace core
