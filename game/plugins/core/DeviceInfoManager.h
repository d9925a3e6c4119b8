// What is known about the device and the installed build. Each fact is asked of the phone once.
#pragma once

#include "engine.h"

#include <map>
#include <memory>

enum class Plateform { None, Android, IOS, Amazon, TVOS_IOS, TIZEN };

enum class DeviceFact {
    UniqueIdentifier,
    VendorId,
    OSVersion,
    Model,
    MACId,
    MACIdSHA1,
    ODIN1,
    Manufacturer,
    BuildVersion,
    AdvertiserId,
    BundleIdentifier,
    ApplicationName,
    CurrentCountry,
    CPU_ABI1,
    CPU_ABI2
};

// Where the facts come from. An unknown text is "null".
struct DeviceInformation {
    virtual ~DeviceInformation() = default;
    virtual std::string text(DeviceFact fact) = 0;
    virtual int GetDeviceAPILevel() = 0;
    virtual std::int64_t GetMillsecondsSinceBoot() = 0;
    virtual Plateform GetPlatform() const { return Plateform::Android; }
};

struct DeviceInfoManager {
    STATIC(std::shared_ptr<DeviceInformation>, _instance);
    STATIC(std::string, language);                        // the inbox hands it over
    STATIC(bool, isEditor) = false;                       // runs in a development editor, without a phone
    template<class Provider> static void Initialize() {   // again: the one that is there stays, with all it knows
        if (!_instance || typeid(*_instance) != typeid(Provider)) _instance = std::make_shared<Provider>();
    }

    static std::string GetDeviceUniqueIdentifier();
    static std::string GetVendorId() { return text(DeviceFact::VendorId); }
    static std::string GetDeviceOSVersion() { return text(DeviceFact::OSVersion); }
    static std::string GetDeviceModel() { return text(DeviceFact::Model); }
    static std::string GetDeviceMACId() { return text(DeviceFact::MACId); }
    static std::string GetDeviceMACIdSHA1() { return text(DeviceFact::MACIdSHA1); }
    static std::string GetDeviceODIN1() { return text(DeviceFact::ODIN1); }
    static std::string GetDeviceManufacturer() { return text(DeviceFact::Manufacturer); }
    static std::string GetBuildVersion() { return text(DeviceFact::BuildVersion); }
    static std::string GetAdvertiserId() { return text(DeviceFact::AdvertiserId); }
    static std::string GetBundleIdentifier() { return text(DeviceFact::BundleIdentifier); }
    static std::string GetApplicationName() { return text(DeviceFact::ApplicationName); }
    static std::string GetDeviceCurrentCountry() { return text(DeviceFact::CurrentCountry); }
    static std::string getCPU_ABI1() { return text(DeviceFact::CPU_ABI1); }
    static std::string getCPU_ABI2() { return text(DeviceFact::CPU_ABI2); }
    static std::string GetLanguage() { return language.empty() ? "English" : language; }
    static Plateform GetPlatform() { return _instance ? _instance->GetPlatform() : Plateform::None; }
    static bool IsAndroidLike();   // and no editor: there is a Java side
    static int GetDeviceAPILevel() { return _instance ? _instance->GetDeviceAPILevel() : 0; }
    static std::int64_t GetMillsecondsSinceBoot() { return _instance ? _instance->GetMillsecondsSinceBoot() : 0; }

private:
    static std::string text(DeviceFact fact);
};

// An Android phone, asked through its Java side.
class DeviceInfoAndroid : public DeviceInformation {
public:
    static void Initialize() { DeviceInfoManager::Initialize<DeviceInfoAndroid>(); }

    std::string text(DeviceFact fact) override;
    int GetDeviceAPILevel() override;
    std::int64_t GetMillsecondsSinceBoot() override;
    std::string GetDeviceLanguage();
    static std::string GetLanguageCode(const std::string& language);

private:
    std::map<DeviceFact, std::string> known_;
    int deviceAPILevel_ = -1;
};

struct DeviceInfoAmazon : DeviceInfoAndroid {
    static void Initialize() { DeviceInfoManager::Initialize<DeviceInfoAmazon>(); }
    Plateform GetPlatform() const override { return Plateform::Amazon; }
};

// A development editor, which has no phone to ask.
struct DeviceInfoEditor : DeviceInformation {
    static void Initialize() { DeviceInfoManager::Initialize<DeviceInfoEditor>(); }
    std::string text(DeviceFact fact) override;
    int GetDeviceAPILevel() override { return 8; }
    std::int64_t GetMillsecondsSinceBoot() override;
};
