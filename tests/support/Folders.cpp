/*
 * Takes the source folder from QUELLMAR_SOURCES, which is fixed at compile time.
 */
#include "support/Folders.h"

std::filesystem::path SourceFolder() { return QUELLMAR_SOURCES; }
std::filesystem::path ShippedContent() { return SourceFolder() / "content"; }
