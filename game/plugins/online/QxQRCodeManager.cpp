#include "plugins/online/QxQRCodeManager.h"

#include "plugins/core/CryptoUtil.h"
#include "plugins/core/Deployment.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/PluginsManager.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/online/Answer.h"
#include "plugins/online/QxCountryUtil.h"

namespace QxPlugins::Utilities {

namespace {

// This server has a key of its own.
std::string enciphered(const Value::Record& inner) {
    return CryptoUtil::EncryptData(toJson(Value(inner)), deployment("qrEncryptionKey"),
                                   deployment("qrEncryptionVector"), PaddingMode::PKCS7)
        .value_or("");
}
std::string deciphered(const std::string& text) {
    return CryptoUtil::DecryptData(text, deployment("qrEncryptionKey"), deployment("qrEncryptionVector"),
                                   PaddingMode::PKCS7)
        .value_or("");
}

Transfer::Request question(const char* path, const std::string& data) {
    return post(ProjectManager::GetInstance().qrCodeUrlDomain + path, {{"data", data}, {"type", "qr"}});
}

Task check(std::string qrCode, QxQRCodeManager::OnQRCodeCheckComplete callback) {
    const std::string data = enciphered({{"code", qrCode},
                                         {"uniqueId", DeviceInfoManager::GetDeviceUniqueIdentifier()},
                                         {"buildVersion", DeviceInfoManager::GetBuildVersion()},
                                         {"gameId", ProjectManager::GameId()}});
    Answer answer("QRCode", question("qr", data), {}, [](const std::string& text) {
        return QxJsonHelper::Deserialize<QxQRCodeManager::ServerResponse>(deciphered(text), "QR code");
    });
    auto response = co_await answer;
    if (!answer.error.empty()) response.emplace();
    if (callback) callback(response);
}

Task confirm(std::string qrCode, std::string email, QxQRCodeManager::OnQRCodeAckComplete callback) {
    const std::string data = enciphered({{"gameId", PluginsManager::gameId},
                                         {"qrCodeId", qrCode},
                                         {"country", QxCountryUtil::GetCountryCode()},
                                         {"version", DeviceInfoManager::GetBuildVersion()},
                                         {"uniqueId", DeviceInfoManager::GetDeviceUniqueIdentifier()},
                                         {"email", email}});
    Transfer transfer(question("qrConfirmation", toJson(data)));   // here the server wants it in quotes of its own
    co_await transfer;
    if (callback) callback(transfer.error.empty());
}

}   // namespace

void QxQRCodeManager::CheckCodeWithServer(const std::string& qrCode, const std::string&,
                                          OnQRCodeCheckComplete callback) {
    QxPluginHost::hostComponent->startTask(check(qrCode, std::move(callback)));
}

void QxQRCodeManager::SendAckToServer(const std::string& qrCode, const std::string& email,
                                      OnQRCodeAckComplete callback) {
    QxPluginHost::hostComponent->startTask(confirm(qrCode, email, std::move(callback)));
}

}   // namespace QxPlugins::Utilities
