/*
 * Answers questions about the device through whichever provider Initialize has put into _instance.
 * DeviceInfoManager passes each fact on to it and has a few answers of its own while there is
 * none. The Android provider finds the Java method for a fact in a table, asks it and remembers
 * the answer; the editor's provider answers from constants and the deployment.
 */
#include "plugins/core/DeviceInfoManager.h"

#include "phone/qxplugins.h"
#include "plugins/core/AndroidNativeManager.h"
#include "plugins/core/Deployment.h"
#include "plugins/core/QxPluginsLogs.h"

namespace {

// How to ask the phone for one fact: the Java method, the label for the log, whether the method
// wants the context, and the text that stands for an empty answer.
struct Question {
    const char *method, *label;
    bool withContext;
    const char* unanswered = "null";   // asked again next time; anything else is kept
};

// Facts without a row, such as VendorId and OSVersion, are never asked and stay "null" on Android.
const std::map<DeviceFact, Question> questions = {
    {DeviceFact::UniqueIdentifier, {"getAndroidId", "Device Unique Id: ", true}},
    {DeviceFact::Model, {"getDeviceModel", "Device Model: ", false, "PC"}},
    {DeviceFact::MACId, {"getMACId", "Mac ID: ", false}},
    {DeviceFact::MACIdSHA1, {"getMACIdSHA1", "MacSHA1: ", false}},
    {DeviceFact::ODIN1, {"getODIN1", "DeviceODIN1: ", false}},
    {DeviceFact::Manufacturer, {"getDeviceManufacturer", "Device Manufacturer: ", false}},
    {DeviceFact::BuildVersion, {"getBuildVersion", "Build Version: ", true, "0.0.0"}},
    {DeviceFact::AdvertiserId, {"getAdvertiserId", "Advertiser ID: ", true}},
    {DeviceFact::BundleIdentifier, {"getBundleIdentifier", "Bundle Identifier: ", true}},
    {DeviceFact::ApplicationName, {"getApplicationName", "Application Name: ", true}},
    {DeviceFact::CPU_ABI1, {"getCPU_ABI1", "CPU: ", false, ""}},
    {DeviceFact::CPU_ABI2, {"getCPU_ABI2", "Second CPU: ", false, ""}},
};

template<class Answer, class... Parameters> Answer askPhone(const char* method, const Parameters&... parameters) {
    return AndroidNativeManager::CallStatic<Answer>(AndroidNativeManager::CLASS_DEVICE_UTILITIES, method,
                                                    parameters...);
}

std::string ask(const Question& question) {
    std::string answer = question.withContext
                             ? askPhone<std::string>(question.method, AndroidNativeManager::GetContextForAndroid())
                             : askPhone<std::string>(question.method);
    // The substitute decides about asking again: an empty model becomes "PC" and is kept, an empty
    // MAC id becomes "null" and is asked for anew.
    if (answer.empty()) answer = question.unanswered;
    QxPluginsLogs::Log(question.label + answer);
    return answer;
}

}   // namespace

std::string DeviceInfoAndroid::text(DeviceFact fact) {
    const auto question = questions.find(fact);
    if (question == questions.end()) return "null";   // Android tells no app
    // A new fact starts as "null", the mark for not yet known. The reference points into the map,
    // so the assignment below is what remembers the answer.
    std::string& answer = known_.try_emplace(fact, "null").first->second;
    if (answer == "null") answer = ask(question->second);
    return answer;
}

int DeviceInfoAndroid::GetDeviceAPILevel() {
    if (deviceAPILevel_ < 0) {
        const int answer = askPhone<int>("getDeviceAPILevel");
        // Zero or less counts as no answer and leaves -1, so the next call asks again.
        deviceAPILevel_ = answer > 0 ? answer : -1;
        QxPluginsLogs::Log("Device API Level: {0}", deviceAPILevel_);
    }
    return deviceAPILevel_;
}

std::int64_t DeviceInfoAndroid::GetMillsecondsSinceBoot() { return _GetMillisecondsSinceBoot(); }

// Goes past known_ and asks at each call, so a language changed meanwhile is noticed.
std::string DeviceInfoAndroid::GetDeviceLanguage() { return ask({"getDeviceLanguage", "Device language: ", false}); }

std::string DeviceInfoAndroid::GetLanguageCode(const std::string& language) {
    const std::string code =
        AndroidNativeManager::CallStatic<std::string>(AndroidNativeManager::CLASS_UTIL, "getLanguageCode", language);
    return code.empty() ? "en" : code;
}

std::string DeviceInfoEditor::text(DeviceFact fact) {
    // The processor facts are empty here, as on a phone that doesn't answer them, and not "null".
    switch (fact) {
        case DeviceFact::UniqueIdentifier: return deployment("editorDeviceId");
        case DeviceFact::Manufacturer: return "Editor";
        case DeviceFact::CPU_ABI1:
        case DeviceFact::CPU_ABI2: return "";
        default: return "null";
    }
}

std::int64_t DeviceInfoEditor::GetMillsecondsSinceBoot() { return _GetMillisecondsSinceBoot(); }

// Servers know devices by this id, also by the odd cut.
std::string DeviceInfoManager::GetDeviceUniqueIdentifier() {
    const std::string id = _instance ? _instance->text(DeviceFact::UniqueIdentifier) : "";
    // An id of 60 characters stays whole, but one of 61 or more is cut to 59.
    return id.size() > 60 ? id.substr(0, 59) : id;
}

std::string DeviceInfoManager::text(DeviceFact fact) {
    // The lines below count only before a provider is set; afterwards VendorId and OSVersion come
    // from it, and the providers here say "null" to both.
    if (_instance) return _instance->text(fact);
    if (fact == DeviceFact::VendorId) return deployment("editorDeviceId");
    return fact == DeviceFact::OSVersion ? "1.0.0" : "null";
}

bool DeviceInfoManager::IsAndroidLike() {
    const Plateform platform = GetPlatform();
    // The editor's provider keeps the inherited platform Android, so the platform alone wouldn't
    // rule it out.
    return !isEditor &&
           (platform == Plateform::Android || platform == Plateform::Amazon || platform == Plateform::TIZEN);
}
