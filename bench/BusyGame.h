/*
 * Sets up a game that benchmarks can step or run by frames. The constructor reads the generated
 * content, builds Main on it, raises the limits and stocks of all resources, obtains all allies,
 * and then starts work and a queue. The stats are registered before Calculate, and a second of
 * frames passes before the first click on the work.
 */
#pragma once

#include <filesystem>
#include <memory>

#include "FullContent.h"
#include "game/actions/LoopActions.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/sloth/Sloth.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SlothKind.h"

// A running game at the full size of its content, with everything on offer, work going on and a queue
// clicking.
struct BusyGame {
  BusyGame() : process({FullContentFolder(), std::filesystem::temp_directory_path() / "quellmar-bench", {}}) {
    process.ReadContent();
    main = std::make_unique<Main>(process);
    main->SR.rank = 5;
    for (const ResourceId resource : ResourceId::All()) {
      // The value is captured by copy, because the returned stat outlives this call.
      const auto adds = [](double value) {
        return BasicStats{"a late game", StatsType::Additive, [value](const Main&) { return value; }};
      };
      main->stats->Register(MultipleEffectKind::m_resource_max, resource.Order, adds(1e12));
      main->stats->Register(MultipleEffectKind::m_resource_regen, resource.Order, adds(1));
      main->S.current_resource[resource] = 1e6;
    }
    for (const AllyId ally : AllyId::All()) main->S.obtained_ally[ally] = true;
    main->effectCalculator->Calculate();
    Second();
    (*main->loopActions)[LoopKind::farmwork]->ExecuteClick();
    Queue& queue = (*main->sloth)[DomainQueue::OtherQueue];
    // Ten different cells, for the instant actions of order 1 to 10.
    for (int i = 0; i < 10; ++i) queue.Add(NewCell({SlothKind::instantAction, 1 + i}));
    queue.SetEnabled(true);
  }

  void Second() {
    for (int i = 0; i < 60; ++i) main->Frame(1.f / 60);
  }

  // Declared before main, which is built from it: it is constructed first and destroyed last.
  Process process;
  std::unique_ptr<Main> main;
};
