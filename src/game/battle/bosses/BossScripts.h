#pragma once

struct Enemy;

// Some enemies have a will of their own that no table can describe: bosses, and those they call.
void SetUpBossScript(Enemy& enemy);
