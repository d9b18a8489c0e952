#pragma once

#include <string>
#include <string_view>

struct HandOver;
struct Save;
struct SaveR;

// A life in one line of text, as slots and files keep it: this life's document, "#", the lasting one. Each is
// packed and enciphered. The cipher keeps curious eyes from the story's end; it protects nothing.
struct SaveStringForm {
  bool toEncrypt = true;
  bool toCompress = true;
};

std::string ToSaveString(const SaveR& saveR, const Save& save, SaveStringForm form = {});

// Finds out by itself in what form the text is. Returns why it is no save; nothing when all went well, and
// only then are there documents in `to`.
std::string FromSaveString(std::string_view text, HandOver& to);
