/*
 * Finds the saved open flag for a folder of any of five kinds, for both reading and writing.
 */
#include "game/pages/Folders.h"

#include <stdexcept>

#include "game/Main.h"

namespace {

// The save's type is deduced, so the same search serves a const and a changeable save.
auto& OpenFlag(auto& save, AnyId folder) {
  const int order = folder.Order;
  // Orders repeat between kinds, so the order alone isn't enough: it is turned into an id of each
  // kind and compared with the full identifier.
  if (folder == AnyId(FolderUpgradeId(order))) return save.isOpen_upgradeFolder[FolderUpgradeId(order)];
  if (folder == AnyId(FolderLoopId(order))) return save.isOpen_loopFolder[FolderLoopId(order)];
  if (folder == AnyId(FolderInstantId(order))) return save.isOpen_instantFolder[FolderInstantId(order)];
  if (folder == AnyId(FolderDungeonId(order))) return save.isOpen_dungeonFolder[FolderDungeonId(order)];
  if (folder == AnyId(FolderResourceId(order))) return save.isOpen_resourceFolder[FolderResourceId(order)];
  throw std::invalid_argument(std::string(folder.Name()) + " is no folder");
}

}  // namespace

bool IsFolderOpen(const Main& main, AnyId folder) { return OpenFlag(main.S, folder); }

void SetFolderOpen(Main& main, AnyId folder, bool isOpen) { OpenFlag(main.S, folder) = isOpen; }
