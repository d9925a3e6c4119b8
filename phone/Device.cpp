// What kind of phone this is.
#include "phone/Java.h"
#include "phone/Phone.h"

#include <openssl/evp.h>
#include <sys/utsname.h>

using namespace phone;

static std::string fact(const char* name) { return Phone::current().facts.getText(name); }

static std::string sha1(const std::string& text) {
    unsigned char hash[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_Digest(text.data(), text.size(), hash, &size, EVP_sha1(), nullptr);
    std::string digits;
    for (unsigned i = 0; i < size; ++i) digits += {"0123456789abcdef"[hash[i] / 16], "0123456789abcdef"[hash[i] % 16]};
    return digits;
}

static std::string processor() {
    utsname system{};
    uname(&system);
    const std::string machine = system.machine;
    return machine == "aarch64" ? "arm64-v8a" : machine;
}

const char* const macId = "02:00:00:00:00:00";   // all that a phone tells an app nowadays

const JavaClass device("com.velmoragames.plugins.utilities.DeviceUtility",
                       {
                           {"getAndroidId", [](Context) { return fact("android id"); }},
                           {"getAdvertiserId", [](Context) { return fact("advertiser id"); }},
                           {"getBuildVersion", [](Context) { return std::string(VERSION); }},
                           {"getApplicationName", [](Context) { return std::string("Pellwin Junior"); }},
                           {"getBundleIdentifier",
                            [](Context) { return std::string("com.velmoragames.pellwinjunior"); }},
                           {"getDeviceModel", [] { return fact("model"); }},
                           {"getDeviceManufacturer", [] { return fact("manufacturer"); }},
                           {"getDeviceAPILevel", [] { return Phone::current().facts.getInt("api level"); }},
                           {"getDeviceLanguage", [] { return app().language; }},
                           {"getMACId", [] { return std::string(macId); }},
                           {"getMACIdSHA1", [] { return sha1(macId); }},
                           {"getODIN1", [] { return sha1(fact("android id")); }},
                           {"getCPU_ABI1", processor},
                           {"getCPU_ABI2", [] { return std::string(); }},
                       });
