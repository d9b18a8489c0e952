#pragma once

#include <memory>
#include <string>

struct IPopUpInfo;
struct Main;

// The player ends this life. He gets sin for all experience ever gathered, keeps what is lasting, and the
// story starts anew, in the scenario and under the hard mode that he has chosen. Features with something to
// finish first add it to Main::beforeReincarnation.
class Reincarnation {
 public:
  static constexpr double exp_base = 10'000'000;

  explicit Reincarnation(Main& main);

  // Sin.
  double ExpSum() const;  // of all lives; a reincarnation doesn't use it up
  static double ExpFactor(double exp_sum);
  double CanGetSin(bool truncate) const;

  // The story allows it, and a reserved hard mode fits the chosen scenario.
  bool Available() const;
  // Checks nothing. This running game stops at once, and the next begins at the end of the frame.
  void DoDeepAscend();
  void DoDeepAscendWithWindow();  // asks first; does nothing unless available

  // Texts.
  std::string GetCalculationSentence() const;  // the factors, one a line
  std::string NotTruncatedSinText() const;     // their product
  std::string TruncatedSinText() const;        // what the player gets
  std::string ConfirmationText() const;
  std::string RestrictionText() const;  // why the button is blocked, or nothing
  std::shared_ptr<const IPopUpInfo> RestrictionInfo() const;

 private:
  bool ReservedHardmodeFits() const;
  void SelectHardmode();
  void ResetResource();
  void DismissNpcs();
  void ResetSins();

  Main& _main;
};
