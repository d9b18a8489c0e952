#pragma once

struct Main;

// What is bought, saved up and known by heart has its say in the hero's numbers too. These are the terms that
// the documents alone decide; a feature with rules of its own registers its terms itself.
void RegisterStatsFactors(Main& main);
