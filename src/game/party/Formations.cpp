#include "game/party/Formations.h"

struct Formations::Formation {};
Formations::~Formations() = default;
void Formations::GetProgress(float) {}
