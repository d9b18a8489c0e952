#pragma once

#include <string>
#include <string_view>

struct SaveDocuments;
struct Save;
struct SaveR;

// A save as one line of text, as in slots and files: the document of this life, "#", the lasting one. Both
// are compressed and encrypted. The encryption only hides the story from readers; the key is not secret.
struct SaveStringForm {
  bool toEncrypt = true;
  bool toCompress = true;
};

std::string ToSaveString(const SaveR& saveR, const Save& save, SaveStringForm form = {});

// Accepts all forms. Returns the reason if the text is no save, and else an empty text. `to` is only filled
// on success.
std::string FromSaveString(std::string_view text, SaveDocuments& to);
