#pragma once

// Credits a letter of the daily word that the hero has found. False: the word has no free place for it.
bool CollectLetters(char letter);
