// In which country the player is, as the suite's own server sees it.
#pragma once

#include "engine.h"

#include <memory>

#include <functional>

class QxCountryUtil : public Referable {
public:
    static QxCountryUtil& Instance();

    void Initialize();   // asks the server when nothing is known, or it was long ago
    static std::string GetCountry() { return Instance().CountryName(); }       // "INDIA"; empty while it is unknown
    static std::string GetCountryCode() { return Instance().CountryCode(); }   // "IN"
    std::string CountryName();
    std::string CountryCode();

    // They wait for the server if need be; empty when it doesn't know.
    static void GetCountryName_Callback(std::function<void(const std::string& name)> callback);
    static void GetCountryCode_Callback(std::function<void(const std::string& code)> callback);
    using OnLocation = std::function<void(const std::string& name, const std::string& code)>;
    void UpdateUserLocation(OnLocation callback = nullptr);

    static bool CanRefreshUserCountryFromServer();

private:
    STATIC(std::shared_ptr<QxCountryUtil>, _instance);
    Task RequestForUserLocation();
    std::string known(const char* key);
    std::vector<OnLocation> waiting_;   // for the request that is under way
    bool isRequestInProgress_ = false;
    double nextRequest_ = 0;
};
