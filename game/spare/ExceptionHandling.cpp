#include "spare/ExceptionHandling.h"

#include "engine.h"

#include <filesystem>
#include <fstream>
#include <typeinfo>

namespace {

std::filesystem::path file() { return std::filesystem::path(app().dataFolder) / "Exception.txt"; }

}   // namespace

ExceptionHandling::ExceptionHandling() {
    std::error_code none;
    std::filesystem::remove(file(), none);
}

void ExceptionHandling::ExceptionHandler(const std::exception* failure) {
    if (!failure) return;
    const std::string kind = typeid(*failure).name(), message = failure->what();
    logProblem(message);
    std::ofstream(file(), std::ios::app) << "Exception :" << kind << ": " << message << "\nData :\nMessage :" << message
                                         << '\n';
}
