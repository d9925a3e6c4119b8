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

    // A check doesn't send the player's address; only the confirmation does.
    static void CheckCodeWithServer(const std::string& qrCode, const std::string& email,
                                    OnQRCodeCheckComplete callback);
    static void CheckQRCodeWithServer(const std::string& code, const std::string& email,
                                      OnQRCodeCheckComplete callback) {
        CheckCodeWithServer(code, email, std::move(callback));
    }
    static void SendAckToServer(const std::string& qrCode, const std::string& email, OnQRCodeAckComplete callback);
};

}   // namespace QxPlugins::Utilities
