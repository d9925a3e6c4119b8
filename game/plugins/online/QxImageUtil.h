// Pictures that servers name by address: downloaded once, kept in a folder, forgotten when nobody looks at them.
#pragma once

#include "engine.h"

#include <chrono>
#include <functional>

namespace picture {
struct Image;
}

struct QxImageUtil {
    static std::string GetImagePath(const std::string& imageUrl);   // where it is kept; empty for an empty address
    static bool IsImageDownloaded(const std::string& imageUrl);
    static picture::Image GetImageFromUrl(const std::string& imageUrl);   // empty when it isn't kept; never downloads

    // Shows the kept picture soon, and replaces it in the background when the server has a new one.
    // The callback comes once; the picture is empty when there is none.
    static void GetImageFromUrl(const std::string& imageUrl, std::function<void(const picture::Image&)> callback);

    // Calls back with the number of those that are kept now.
    static void DownloadImagesFromUrl(const std::vector<std::string>& imagesUrlList, std::function<void(int)> callback);
    static Task DownloadImagesFromUrl_Coroutine(std::vector<std::string> imageUrlList,
                                                std::function<void(int)> callback);

    static void DeleteImage(const std::string& url);

    // For caches of one's own. What comes and is no picture leaves the file as it was.
    struct Download {
        std::string url, path;
        bool isKept = false;
        std::string eTag = {};
    };
    static Task fetch(Download& download);
    static Task load(std::string path, picture::Image& image);   // in the background
    static picture::Image load(const std::string& path);         // empty when there is none
    static void deleteUnread(const std::string& folder, std::chrono::hours since);
};
