#include "plugins/core/DeviceInfoManager.h"

#include "phone/qxplugins.h"
#include "plugins/core/AndroidNativeManager.h"

namespace {

struct Question {
    const char* method;
    bool withContext;
    const char* unanswered = "null";   // asked again next time; anything else is kept
};

const std::map<DeviceFact, Question> questions = {
    {DeviceFact::UniqueIdentifier, {"getAndroidId", true}},
    {DeviceFact::Model, {"getDeviceModel", false, "PC"}},
    {DeviceFact::MACId, {"getMACId", false}},
    {DeviceFact::MACIdSHA1, {"getMACIdSHA1", false}},
    {DeviceFact::ODIN1, {"getODIN1", false}},
    {DeviceFact::Manufacturer, {"getDeviceManufacturer", false}},
    {DeviceFact::BuildVersion, {"getBuildVersion", true, "0.0.0"}},
    {DeviceFact::AdvertiserId, {"getAdvertiserId", true}},
    {DeviceFact::BundleIdentifier, {"getBundleIdentifier", true}},
    {DeviceFact::ApplicationName, {"getApplicationName", true}},
    {DeviceFact::CPU_ABI1, {"getCPU_ABI1", false, ""}},
    {DeviceFact::CPU_ABI2, {"getCPU_ABI2", false, ""}},
};

std::string ask(const Question& question) {
    const std::string answer = question.withContext
                                   ? AndroidNativeManager::CallStatic<std::string>(
                                         AndroidNativeManager::CLASS_DEVICE_UTILITIES, question.method,
                                         AndroidNativeManager::GetContextForAndroid())
                                   : AndroidNativeManager::CallStatic<std::string>(
                                         AndroidNativeManager::CLASS_DEVICE_UTILITIES, question.method);
    return answer.empty() ? question.unanswered : answer;
}

}   // namespace

std::string DeviceInfoAndroid::text(DeviceFact fact) {
    const auto question = questions.find(fact);
    if (question == questions.end()) return "null";   // Android tells no app
    std::string& answer = known_.try_emplace(fact, "null").first->second;
    if (answer == "null") answer = ask(question->second);
    return answer;
}

int DeviceInfoAndroid::GetDeviceAPILevel() {
    if (deviceAPILevel_ < 0) {
        const int answer =
            AndroidNativeManager::CallStatic<int>(AndroidNativeManager::CLASS_DEVICE_UTILITIES, "getDeviceAPILevel");
        deviceAPILevel_ = answer > 0 ? answer : -1;
    }
    return deviceAPILevel_;
}

std::int64_t DeviceInfoAndroid::GetMillsecondsSinceBoot() { return _GetMillisecondsSinceBoot(); }

std::string DeviceInfoAndroid::GetDeviceLanguage() { return ask({"getDeviceLanguage", false}); }

std::string DeviceInfoAndroid::GetLanguageCode(const std::string& language) {
    const std::string code =
        AndroidNativeManager::CallStatic<std::string>(AndroidNativeManager::CLASS_UTIL, "getLanguageCode", language);
    return code.empty() ? "en" : code;
}

// Servers know devices by this id, also by the odd cut.
std::string DeviceInfoManager::GetDeviceUniqueIdentifier() {
    const std::string id = _instance ? _instance->text(DeviceFact::UniqueIdentifier) : "";
    return id.size() > 60 ? id.substr(0, 59) : id;
}

std::string DeviceInfoManager::text(DeviceFact fact) {
    if (_instance) return _instance->text(fact);
    return fact == DeviceFact::OSVersion ? "1.0.0" : "null";
}
