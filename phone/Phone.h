// What an Android phone gives the game. Only this folder knows that the phone is simulated.
#pragma once

#include "engine.h"

std::string localTime(std::int64_t utc);   // "2026-12-23 15:04:05", for people

std::string randomId();   // "1b9d6bcd-bbfd-4b2d-9b5d-ab8dfbbd4bed"

// The phone itself. It is there as soon as something asks for it, and as long as the game runs.
class Phone : public Component {
public:
    static Phone& current();

    std::string folder;   // of its own files, below the saved data; empty: it keeps nothing
    Settings facts;       // phone.json there: edit it to try another phone

    void remember(std::string_view fact, const std::string& value);

    // As everything from the Java side, an answer arrives in a later frame, as a message to an object.
    void answer(const std::string& objectName, const std::string& message, const std::string& text);
    // What a person may want to read later, a line each: what the game tells, and what it would send to servers.
    void note(const std::string& file, std::string line) const;
    void log(const std::string& line) const;
    bool debug = false;   // the log also goes to the console

    void onCreate() override;

private:
    STATIC(Ref<Phone>, instance);
    Task deliver(std::string objectName, std::string message, std::string text);
};
