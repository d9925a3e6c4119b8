#include "plugins/online/QxCountryUtil.h"

#include "core/letters.h"
#include "plugins/core/Deployment.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/core/Util.h"
#include "plugins/online/GameBalancingPlugin.h"
#include "plugins/online/NetworkUtil.h"

namespace {

constexpr const char* nameKey = "QX_PLUGINS_COUNTRY_NAME";
constexpr const char* codeKey = "QX_PLUGINS_COUNTRY_CODE";
constexpr const char* lastServerHitKey = "QX_COUNTRY_LAST_SERVER_HIT";

std::string valueOf(const Transfer::Headers& headers, const char* name) {   // in capitals
    const auto found = headers.find(name);
    return found == headers.end() ? "" : inCapitals(found->second);
}

}   // namespace

QxCountryUtil& QxCountryUtil::Instance() {
    if (!_instance) {
        _instance = std::make_shared<QxCountryUtil>();
        GameBalancingPlugin::OnGameBalancingInitializeComplete.add(_instance.get(), &QxCountryUtil::Initialize);
    }
    return *_instance;
}

void QxCountryUtil::Initialize() {
    if (QxPlayerPref::GetString(nameKey, "").empty() || QxPlayerPref::GetString(codeKey, "").empty() ||
        CanRefreshUserCountryFromServer())
        UpdateUserLocation();
}

std::string QxCountryUtil::known(const char* key) {
    const std::string text = QxPlayerPref::GetString(key, "");
    if (!text.empty()) return text;
    if (ProjectManager::GetInstance().countryUrl.empty()) return deployment(key == nameKey ? "country" : "countryCode");
    UpdateUserLocation();
    return text;
}
std::string QxCountryUtil::CountryName() { return known(nameKey); }
std::string QxCountryUtil::CountryCode() { return known(codeKey); }

void QxCountryUtil::GetCountryName_Callback(std::function<void(const std::string&)> callback) {
    const std::string name = QxPlayerPref::GetString(nameKey, "");
    if (!name.empty()) return callback(name);
    Instance().UpdateUserLocation([callback](const std::string& name, const std::string&) { callback(name); });
}

void QxCountryUtil::GetCountryCode_Callback(std::function<void(const std::string&)> callback) {
    const std::string code = QxPlayerPref::GetString(codeKey, "");
    if (!code.empty()) return callback(code);
    Instance().UpdateUserLocation([callback](const std::string&, const std::string& code) { callback(code); });
}

// By the phone's own clock; the server says after how many days, if at all.
bool QxCountryUtil::CanRefreshUserCountryFromServer() {
    const std::string days = GameBalancingPlugin::GetVariableValue("QX_COUNTRY_SERVER_REFRESH_DAYS");
    const double period = parseNumber<double>(days).value_or(0) * 8.64e7;
    const std::int64_t last = QxPlayerPref::GetLong(lastServerHitKey, 0);
    return period > 0 && double(Util::GetMilliSeconds(Util::Now()) - last) > period;
}

// Some ask in each frame. A server that has just been asked hears of them after a minute; one that can't be reached
// wasn't asked.
void QxCountryUtil::UpdateUserLocation(OnLocation callback) {
    if (!isRequestInProgress_ && (!app().online || realTime() < nextRequest_)) {
        if (callback) callback(QxPlayerPref::GetString(nameKey, ""), QxPlayerPref::GetString(codeKey, ""));
        return;
    }
    if (callback) waiting_.push_back(std::move(callback));
    if (isRequestInProgress_ || !QxPluginHost::hostComponent) return;
    nextRequest_ = realTime() + 60;
    QxPluginHost::hostComponent->startTask(RequestForUserLocation());
}

Task QxCountryUtil::RequestForUserLocation() {
    isRequestInProgress_ = true;
    std::string name, code;
    const auto take = [&](const Transfer::Headers& headers) {
        name = valueOf(headers, "country_name");
        code = valueOf(headers, "country_code");
    };
    Task request = NetworkUtil::HeadRequest(ProjectManager::GetInstance().countryUrl, take,
                                            "QxCountryUtil.RequestForUserLocation()->>");
    co_await std::move(request);
    isRequestInProgress_ = false;

    if (!name.empty()) QxPlayerPref::SetString(nameKey, name);
    if (!code.empty()) QxPlayerPref::SetString(codeKey, code);
    if (!name.empty() && !code.empty()) QxPlayerPref::SetLong(lastServerHitKey, Util::GetMilliSeconds(Util::Now()));
    for (const OnLocation& callback : std::exchange(waiting_, {})) callback(name, code);
}
