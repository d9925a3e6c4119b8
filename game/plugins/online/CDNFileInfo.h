// One data file that the servers can replace: an entry of the game-variables document.
#pragma once

#include "plugins/core/Value.h"

#include "engine.h"

#include <memory>

struct CDNFileInfo {
    std::string name;          // "MoreGames/MoreGameConfig.txt"
    std::string cdnUrl, md5;   // the checksum is only compared with the last one
    bool isEncrypted = false, isCompressed = false;
    bool isContentInBytes = false;   // else what is served is Base64
    bool isRequiredOnLaunch = false;

    bool shouldDownloadFile = false, isFileDownloaded = false;
    bool isFileChangedOnServer = false;   // when the document was read

    static CDNFileInfo read(const Value& element);
    static bool staysInFolder(const std::string& name);   // others have no downloaded copy

    void UpdateFileInfo();   // the server has just said this: an outdated copy is deleted
    void LookForFile();      // whatever copy is there will do
    std::string GenerateLocalPath() const;
    bool IsFileExist() const;
    std::string GetLocalMD5() const;
    void UpdateLocalMD5(const std::string& md5) const;
    void DeleteCDNFile() const;

    static Task DownloadFile_Bytes(std::shared_ptr<CDNFileInfo> file);
};
