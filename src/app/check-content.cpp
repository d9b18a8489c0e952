// Loads a content folder as the game does and prints its errors.
#include <iostream>

#include "game/content/ContentWords.h"
#include "game/content/LoadContent.h"
#include "game/GameWords.h"

int main(int argc, char** argv) {
  const ContentReport report = LoadContent(argc > 1 ? argv[1] : "content", GameWords()).report;
  for (const std::string& error : report.errors) std::cout << "error: " << error << '\n';
  for (const std::string& remark : report.remarks) std::cout << "remark: " << remark << '\n';
  return report.errors.empty() && report.remarks.empty() ? 0 : 1;
}
