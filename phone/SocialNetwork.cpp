#include "phone/SocialNetwork.h"

#include "core/files.h"
#include "core/json.h"
#include "core/world.h"
#include "phone/Checklist.h"

#include <numeric>
#include <sstream>

namespace {

using Result = SocialNetwork::Result;
using Done = SocialNetwork::Done;

std::string fact(const char* name) { return Phone::current().facts.getText(name); }

// "2001 Sela of the Mill 4200"
Json person(const std::string& line, bool withScore) {
    std::istringstream words(line);
    std::string id, name, word;
    words >> id;
    while (words >> word) name += (name.empty() ? "" : " ") + word;
    Json person = {{"id", id}};
    if (const std::size_t last = name.rfind(' '); withScore && last != name.npos) {
        person["score"] = std::atoi(name.c_str() + last);
        name.resize(last);
    }
    person["name"] = name;
    return person;
}

Json friends() {
    Json all = Json::array();
    std::istringstream lines(fact("friends"));
    for (std::string line; std::getline(lines, line, ',');) all.push_back(person(line, true));
    return all;
}

void answer(Result result, const Done& done) {
    const std::string luck = fact("account answers");
    if (luck == "silence") return;
    if (luck == "error") result = {.error = "The network has a bad day."};
    if (luck == "empty") result = {};
    Phone::current().callLater(0, [result, done] { done(result); });
}

// Another app is in front meanwhile.
void ask(const std::string& question, const char* yes, const Done& done, const std::function<std::string()>& agreed,
         const std::string& picture = "") {
    World::current().setPaused(true);
    Question::ask(
        question, {yes, "CANCEL", ""},
        [=](int button) {
            World::current().setPaused(false);
            answer(button == 0 ? Result{.text = agreed()} : Result{.cancelled = true}, done);
        },
        picture);
}

}   // namespace

bool SocialNetwork::isThere() { return !fact("account").empty(); }
bool SocialNetwork::isLoggedIn() { return isThere() && fact("logged in") == fact("account"); }
std::string SocialNetwork::accessToken() { return isLoggedIn() ? fact("access token") : ""; }

void SocialNetwork::logOut() {
    Phone::current().remember("access token", "");
    Phone::current().remember("logged in", "");
}

void SocialNetwork::logIn(Done done) {
    ask("Go on as " + person(fact("account"), false)["name"].get<std::string>() + "?", "YES", done, [] {
        if (!fact("account answers").empty()) return "refused";
        Phone::current().remember("access token", randomId());
        Phone::current().remember("logged in", fact("account"));
        return "logged in";
    });
}

void SocialNetwork::share(const Post& post, Done done) {
    const std::string words = post.words + (post.link.empty() ? "" : "\n" + post.link);
    const auto keep = [=] {
        Phone::current().note("shared/posts.txt", post.picture + ": " + words);
        return "shared";
    };
    const bool isAddress = post.picture.find('/') != std::string::npos;   // the network fetches it, not the phone
    ask(words, "SHARE", done, keep, isAddress ? "" : post.picture);
}

std::string SocialNetwork::drawnFace(const std::string& id) {
    constexpr int faces = 6;
    return "face_friend_" + std::to_string(std::accumulate(id.begin(), id.end(), 0u) % faces + 1);
}

void SocialNetwork::invite(const std::string& words, Done done) {
    const Json all = friends();
    Checklist::Rows rows;
    for (const Json& one : all) rows.push_back({drawnFace(one["id"]), one["name"]});
    if (rows.empty()) return answer({.cancelled = true}, done);
    World::current().setPaused(true);
    Checklist::choose(words, rows, {"SEND", "CANCEL", ""}, [=](int button, const Checklist::Rows& chosen) {
        World::current().setPaused(false);
        std::string ids;
        for (std::size_t i = 0; i < chosen.size(); ++i)
            if (chosen[i].ticked) ids += (ids.empty() ? "" : ",") + all[i]["id"].get<std::string>();
        answer(button == 0 ? Result{.text = Json{{"to", ids}}.dump()} : Result{.cancelled = true}, done);
    });
}

void SocialNetwork::get(const std::string& path, Done done) {
    if (!isLoggedIn()) return answer({.error = "Nobody is logged in."}, done);
    const Json reply = path == "/me/friends" ? Json{{"data", friends()}} : person(fact("account"), false);
    answer({.text = reply.dump(-1, ' ', false, Json::error_handler_t::replace)}, done);
}
