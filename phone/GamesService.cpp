#include "phone/GamesService.h"

#include "phone/Checklist.h"

static constexpr const char* state = "games service";

static Settings& facts() { return Phone::current().facts; }

static void remember(const std::string& fact, const std::string& value) {   // also during a ride
    facts().set(fact, value);
    facts().saveQuickly();
}

bool GamesService::isSignedIn() { return facts().getText(state) == "signed in"; }
void GamesService::signOut() { remember(state, "signed out"); }

void GamesService::signIn(std::function<void(bool)> done) {
    const bool success = facts().getText(state) != "refused";
    if (success) remember(state, "signed in");
    Phone::current().callLater(0, [done, success] { done(success); });
}

void GamesService::unlock(const std::string& achievement) {
    if (isSignedIn()) remember("achievement " + achievement, "unlocked");
}

void GamesService::postScore(const std::string& board, std::int64_t score) {
    if (isSignedIn()) remember("score " + board, std::to_string(score));
}

void GamesService::showAchievements(const std::vector<Achievement>& all, std::function<void()> wantsScores,
                                    std::function<void()> wantsToSignOut) {
    Checklist::Rows rows;
    for (const Achievement& one : all) rows.push_back({one.picture, one.name, facts().has("achievement " + one.id)});
    Checklist::show("Pellwin Junior", rows, {"OK", "SIGN OUT", "SCORES"}, [=](int button, const Checklist::Rows&) {
        if (button == 1) wantsToSignOut();
        if (button == 2) wantsScores();
    });
}

// On this phone he is alone.
void GamesService::showScores(const std::string& board) {
    const std::string best = facts().getText("score " + board);
    Checklist::show("Pellwin Junior", {{"trophy", best.empty() ? "No score yet" : "1.  You  " + best}}, {"OK", "", ""},
                    [](int, const Checklist::Rows&) {});
}
