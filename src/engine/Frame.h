#pragma once

// How long a physics step lasts, in seconds of the game's own time.
inline constexpr float PhysicsStep = 0.02f;
