#pragma once

#include <string>

namespace core {

// The addresses of the game's data files, which the client gets with the login.
class IFileHostSettings {
 public:
  virtual std::string fileServer() const = 0;    // "https://files.example"
  virtual std::string revisionPath() const = 0;  // the address of the list of files
  virtual std::string tutorialPath() const = 0;  // the tutorial's file on the host; empty if there is none

 protected:
  ~IFileHostSettings() = default;
};

}  // namespace core
