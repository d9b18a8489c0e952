#pragma once

#include <memory>
#include <string>

struct IPopUpInfo;
struct Main;

// The reincarnation: ends this life and starts the next one, with the selected scenario and hard mode. The
// player gets sin for the experience of all lives and keeps everything in `Save` that isn't reset here.
// Features add what they have to finish first to Main::beforeReincarnation.
class Reincarnation {
 public:
  static constexpr double exp_base = 10'000'000;

  explicit Reincarnation(Main& main);

  // The calculation of the sin that the player gets.
  double ExpSum() const;  // the experience of all lives
  static double ExpFactor(double exp_sum);
  double CanGetSin(bool truncate) const;
  double SinThatFits() const;  // into the store, of that

  // It is unlocked, and a reserved hard mode fits the selected scenario.
  bool Available() const;
  // Doesn't check Available(). This Main stops at once, and the next one is made at the end of the frame.
  void DoDeepAscend();
  void DoDeepAscendWithWindow();  // asks for a confirmation; no effect unless available

  // Texts.
  std::string GetCalculationSentence() const;  // the factors, one in each line
  std::string NotTruncatedSinText() const;     // their product
  std::string TruncatedSinText() const;        // what the player gets
  std::string SinInStoreText() const;          // what he has, and what of it doesn't fit
  std::string ConfirmationText() const;
  std::string RestrictionText() const;  // why the button is disabled; empty if it isn't
  std::shared_ptr<const IPopUpInfo> RestrictionInfo() const;

 private:
  bool ReservedHardmodeFits() const;
  bool KnowsEnvy() const;
  void SelectHardmode();
  void ResetResource();
  void DismissNpcs();
  void ResetSins();

  Main& _main;
};
