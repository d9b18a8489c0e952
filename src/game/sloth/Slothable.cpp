/*
 * Turns queue time into single clicks by gathering seconds across calls until one INTERVAL is
 * full.
 */
#include "game/sloth/Slothable.h"

#include "game/texts/Texts.h"
#include "kinds/generated/SentenceKind.h"

std::string ISlothable::ErrorWhenItFailedToAdd() const {
  return Sentence(DomainSentence::AddSlothFailureMessageDefault_Sloth, Name());
}

ExecuteOnceResult OneTime_Slothable::ExecuteOnce(float seconds) {
  if (_elapsedSeconds + seconds < INTERVAL) {
    _elapsedSeconds += seconds;
    return {false, 0};
  }
  // With 0.04 seconds gathered and 0.1 given, 0.06 complete the click and 0.04 remain. This is
  // stored before the action runs, because the action may read it through SecondsLeft.
  const float remaining = _secondsLeft = seconds - (INTERVAL - _elapsedSeconds);
  _elapsedSeconds = 0;
  const bool isFinished = ExecuteUniqueAction();
  return {isFinished, remaining, ToCancel()};
}
