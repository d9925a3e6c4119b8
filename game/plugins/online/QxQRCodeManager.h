// Codes that were read from a QR picture: a server says what they are good for, and is told when one was used.
#pragma once

#include "engine.h"

#include <functional>
#include <optional>

namespace QxPlugins::Utilities {

struct QxQRCodeManager {
    struct ServerResponse {
        FIELD(std::string, status);
        FIELD(std::string, developerData);   // for the game
        FIELD(std::string, errorCode);
        FIELD(std::string, errorMessage);
        FIELD(std::string, qrCodeId);
    };
    // All empty when no server answered; none when its answer makes no sense.
    using OnQRCodeCheckComplete = std::function<void(const std::optional<ServerResponse>& response)>;
    using OnQRCodeAckComplete = std::function<void(bool sent)>;

    static void CheckCodeWithServer(const std::string& qrCode, OnQRCodeCheckComplete callback);
    static void SendAckToServer(const std::string& qrCode, const std::string& email, OnQRCodeAckComplete callback);
};

}   // namespace QxPlugins::Utilities
