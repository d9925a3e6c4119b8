// What the player allows the game to do. phone.json keeps each permission that the game may ask for with its state:
// "granted", "not asked", "refused", or "never" when it may not be asked again.
#include "core/world.h"
#include "phone/Java.h"
#include "phone/Question.h"

#include <algorithm>

using namespace phone;

namespace {

struct Permission {
    const char *name, *title, *wish;
    bool required = false;
};

const Permission permissions[] = {
    {"android.permission.WRITE_EXTERNAL_STORAGE", "Storage", "keep files on this phone", true},
    {"android.permission.POST_NOTIFICATIONS", "Notifications", "send you notifications"},
    {"android.permission.CAMERA", "Camera", "use the camera"},
    {"android.permission.RECORD_AUDIO", "Microphone", "use the microphone"},
    {"android.permission.ACCESS_COARSE_LOCATION", "Location", "know roughly where you are"},
    {"android.permission.ACCESS_FINE_LOCATION", "Location", "know where you are"},
};

const Permission* find(const std::string& name) {
    for (const Permission& permission : permissions)
        if (permission.name == name) return &permission;
    return nullptr;
}

std::string state(const std::string& name) { return Phone::current().facts.getText(name); }
bool isGranted(Context, const std::string& name) { return state(name) == "granted"; }
bool canAsk(Context, const std::string& name) { return state(name) == "not asked" || state(name) == "refused"; }
bool canExplain(Context, const std::string& name) { return state(name) == "refused"; }
bool isInManifest(Context, const std::string& name) { return !state(name).empty(); }

using Done = std::function<void()>;

// Done at once when there is nothing to ask. As phones do, it takes the second refusal for the last word.
void ask(const std::string& name, Done done) {
    const Permission* permission = find(name);
    if (!permission || !canAsk({}, name)) return done();
    const std::string question = "Allow Pellwin Junior to " + std::string(permission->wish) + "?";
    const char* const refusal = canExplain({}, name) ? "never" : "refused";
    Question::ask(question, {"ALLOW", "NOT NOW", "NEVER"}, [name, refusal, done](int button) {
        const char* const states[] = {"granted", refusal, "never"};
        Phone::current().remember(name, states[button]);
        done();
    });
}

void askAll(Texts names, Done done) {
    if (names.empty()) return done();
    const std::string first = names.front();
    names.erase(names.begin());
    ask(first, [names, done] { askAll(names, done); });
}

Texts all(bool required) {
    Texts names;
    for (const Permission& permission : permissions)
        if (permission.required == required) names.push_back(permission.name);
    return names;
}

void startGame() {
    Phone::current().answer("QxPermissionPluginObject", "OnAllRequiredPermissionGrantedCallback",
                            "StartGameFromAndroid");
}

void askOptional(Context, const std::string& wanted, bool) {
    Texts names;
    if (wanted.empty() || !fromJson(wanted, names)) names = all(false);
    askAll(names, startGame);
}

// One permission, with the reason before and the way to the phone's settings after it.

struct Selective {   // as the game reads it
    FIELD(std::string, displayableName);
    FIELD(std::string, name);
    FIELD(bool, hasAskedAlready) = true;
    FIELD(bool, isRequired);
    FIELD(bool, canShowRationalDialog);
};

void visitSettings(Done done);

void askSelective(Context, const std::string& object, const std::string& message, const std::string& reason,
                  const std::string& settingsReason, const std::string& name) {
    const auto answer = [=] {
        const Permission* permission = find(name);
        Selective result;
        result.name = name, result.displayableName = permission ? permission->title : name;
        result.isRequired = permission && permission->required, result.canShowRationalDialog = canExplain({}, name);
        Phone::current().answer(object, message, toJson(std::vector{result}));
    };
    if (state(name) == "never")
        Question::ask(settingsReason, {"SETTINGS", "CANCEL", ""},
                      [=](int button) { button == 0 ? visitSettings(answer) : answer(); });
    else if (canExplain({}, name))
        Question::ask(reason, {"OK", "", ""}, [=](int) { ask(name, answer); });
    else
        ask(name, answer);
}

// One permission that the game can't do without: a plain refusal leads to the reason and back to the question.

struct Request {
    STATIC(std::string, receiver);   // the object that hears the answer
    STATIC(std::string, message);
    STATIC(Ref<Question>, reason);   // while it is read
};

struct Answer {
    FIELD(std::string, permission);
    FIELD(bool, isRationalAsked);
    FIELD(bool, canShowRationalDialog);
    FIELD(bool, isExitClicked);
};

void insist(Answer answer, const std::string& reason, const std::array<std::string, 3>& buttons) {
    ask(answer.permission, [=]() mutable {
        answer.canShowRationalDialog = canExplain({}, answer.permission);
        const auto send = [](const Answer& answer) {
            Phone::current().answer(Request::receiver, Request::message, toJson(answer));
        };
        if (!answer.canShowRationalDialog || reason.empty()) return send(answer);
        answer.isRationalAsked = true;
        Request::reason = Question::ask(reason, buttons, [=](int button) mutable {
            if (button == 0) return insist(answer, reason, buttons);
            answer.isExitClicked = button == 1;
            send(answer);
        });
    });
}

void request(Context, const std::string& name, const std::string& reason, const std::string& positive,
             const std::string& negative, const std::string& neutral) {
    Answer answer;
    answer.permission = name;
    insist(answer, reason, {positive, negative, neutral});
}

// The app's page in the phone's settings: another app, so the game is paused meanwhile.

void switchAll(Texts names, Done done) {
    while (!names.empty() && (state(names.back()).empty() || state(names.back()) == "granted")) names.pop_back();
    if (names.empty()) return done();
    const std::string name = names.back();
    names.pop_back();
    Question::ask("Settings of Pellwin Junior\n" + std::string(find(name)->title), {"ALLOW", "DON'T ALLOW", ""},
                  [=](int button) {
                      if (button == 0) Phone::current().remember(name, "granted");
                      switchAll(names, done);
                  });
}

void visitSettings(Done done) {
    Texts names = all(true);
    for (const std::string& name : all(false)) names.push_back(name);
    World::current().setPaused(true);
    switchAll(names, [done] {
        World::current().setPaused(false);
        done();
    });
}

const JavaClass util("com.velmoragames.plugins.utilities.Util",
                     {
                         {"isPermissionGranted", isGranted},
                         {"requestForPermission", request},
                         {"openAppSettings", [](Context) { visitSettings([] {}); }},
                         {"cancelPermissionDialog",
                          [] {
                              if (Request::reason) Request::reason->close();
                          }},
                         {"setInfoForPermissionCallback",
                          [](std::string object, std::string message) {
                              Request::receiver = object, Request::message = message;
                          }},
                     });
const JavaClass patch("com.velmoragames.plugins.utilities.PermissionPatch", {{"isPermissionGranted", isGranted}});
const JavaClass permissionUtil("com.velmoragames.plugins.utilities.PermissionUtil",
                               {
                                   {"canAskForPermission", canAsk},
                                   {"canAskPermissionRational", canExplain},
                                   {"askForPermission",
                                    [](Context, std::string name) { request({}, name, "", "", "", ""); }},
                               });
const JavaClass manager(
    "com.velmoragames.plugins.permission.PermissionManager",
    {
        {"isAllRequiredPermissionsGranted",
         [](Context) { return std::ranges::all_of(all(true), [](const auto& name) { return isGranted({}, name); }); }},
        {"isPermissionExistInManifest", isInManifest},
        {"canAskPermission", canAsk},
        {"askPermissions", [](Context) { askAll(all(true), startGame); }},
        {"askOnlyOptionalPermissions", askOptional},
        {"askSelectivePermission", askSelective},
    });

}   // namespace
