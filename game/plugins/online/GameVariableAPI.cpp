#include "plugins/online/GameVariableAPI.h"

#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/online/Answer.h"
#include "plugins/online/GameBalancingPlugin.h"
#include "plugins/online/IgnoringCase.h"
#include "plugins/online/SessionVariables.h"

namespace {

constexpr const char* versionKey = "local_game_variable_version";
constexpr const char* cohortKey = "local_cohort_id";

// Servers, stored replies and the shipped default pack the document alike.
constexpr Coded packing{.base64 = true, .aes = true};

Value parsed(const std::string& json, const std::string& from) {
    const auto document = QxJsonHelper::Deserialize<Value>(json, from);
    return document && document->as<Value::Record>() ? *document : Value();
}

Value stored(const std::string& text) {
    return parsed(decode(text, packing).value_or(""), "the stored game variables");
}

// None when the server says that it isn't well.
Value replied(const std::string& json) {
    const Value reply = parsed(json, "the reply of the game-variables server");
    const Value* status = reply.find("status");
    return status && !IgnoringCase::same(status->text(), "ok") ? Value() : reply;
}

bool hasVariables(const Value& document) {
    const Value* variables = document.find("gameVariables");
    const Value::Record* record = variables ? variables->as<Value::Record>() : nullptr;
    return record && !record->empty();
}

std::string shippedDocument() {
    switch (DeviceInfoManager::GetPlatform()) {
        case Plateform::Android: return "VelmoraGamesData/game_variable_api_files/game_variable_android";
        case Plateform::IOS: return "VelmoraGamesData/game_variable_api_files/game_variable_ios";
        case Plateform::Amazon: return "VelmoraGamesData/game_variable_api_files/game_variable_amazon";
        default: return "";
    }
}

// What stands behind the server's reply. Any thread may read it.
struct Sources {
    std::string storedPath = QxPluginHost::GetQxPluginsDataFolderPath() + "/GameVariable_JSON.bin";
    std::string shipped = Util::ReadFileFromResourceFolder(shippedDocument());

    std::shared_ptr<JsonSchema> read(const Value& reply) const;
    Value latest(const Value& reply) const;
    void store(const Value& reply) const;
};

std::shared_ptr<JsonSchema> Sources::read(const Value& reply) const {
    const Value document = latest(reply);
    if (reply.isNone()) return std::make_shared<JsonSchema>(document);
    const QxPlayerPref::Together together;
    store(document);
    const auto schema = std::make_shared<JsonSchema>(document, JsonSchema::From::Server);
    if (schema->cohortId != QxPlayerPref::GetInt(cohortKey, 0)) QxPlayerPref::SetInt(cohortKey, schema->cohortId);
    schema->UpdateLocalNewsFeedData();
    return schema;
}

// It borrows variables from an older one if it has none.
Value Sources::latest(const Value& reply) const {
    Value document = reply;
    for (const std::string& text : {Util::ReadFile(storedPath), shipped}) {
        if (hasVariables(document)) break;
        const Value older = stored(text);
        if (document.isNone())
            document = older;
        else if (hasVariables(older))
            document.set("gameVariables", *older.find("gameVariables"));
    }
    return document;
}

// One version may say different things to different players, and at different times.
void Sources::store(const Value& reply) const {
    const auto text = encode(QxJsonHelper::Serialize(reply), packing);
    if (text &&
        (*text == Util::ReadFile(storedPath) || Util::WriteFile(storedPath, *text, "UpdateLocalUpdatedJson->>")))
        QxPlayerPref::SetFloat(versionKey, JsonSchema::versionOf(reply));
}

}   // namespace

void GameVariableAPI::Initialize(const std::string& gameId, const std::string& url, bool shouldDownloadNewsFeedImages,
                                 std::function<void()> callback, bool isNewsFeedsEnabled) {
    if (GameBalancingPlugin::isInitialized && !GameBalancingPlugin::IsAllFilesDownloaded()) {
        GameBalancingPlugin::Log("Initialize->>Initialization/File Downloading already in progress");
        return callback();
    }
    InitializeMD5ForFile();
    document();   // serves until the answer comes
    SessionVariables::areKept = false;
    const std::string query = GetDataToSendToServer(gameId, isNewsFeedsEnabled);
    QxPluginHost::hostComponent->startTask(load(url, query, shouldDownloadNewsFeedImages, std::move(callback)));
}

Task GameVariableAPI::load(std::string url, std::string query, bool shouldDownloadNewsFeedImages,
                           std::function<void()> callback) {
    Transfer::Request request = get(url + query);
    request.timeout = timeOutJSONReq;
    Answer answer("GVServerResponse", request, packing,
                  [sources = Sources()](const std::string& json) { return sources.read(replied(json)); });
    const std::shared_ptr<JsonSchema> fresh = co_await answer;
    if (SessionVariables::areKept) fresh->gameVariables = document().gameVariables;
    jsonSchema = fresh;
    GameBalancingPlugin::isAllRequiredFilesDownload = GameBalancingPlugin::IsAllRequiredFilesDownloadComplete();
    jsonSchema->DownloadFiles();
    if (shouldDownloadNewsFeedImages) jsonSchema->DownloadNewsFeedImages(false);
    callback();
}

const JsonSchema& GameVariableAPI::document() {
    if (!jsonSchema) jsonSchema = Sources().read({});
    return *jsonSchema;
}

// Notes which state of the files comes with a new build.
void GameVariableAPI::InitializeMD5ForFile() {
    if (!GameBalancingPlugin::IsBuildVersionChanged()) return;
    const Value shipped = stored(Util::ReadFileFromResourceFolder(shippedDocument()));
    const Value* files = shipped.find("files");
    const Value::List* elements = files ? files->as<Value::List>() : nullptr;
    if (!elements) return;
    const QxPlayerPref::Together together;
    for (const Value& element : *elements) {
        const CDNFileInfo file = CDNFileInfo::read(element);
        file.UpdateLocalMD5(file.md5);
    }
}

std::string GameVariableAPI::GetDataToSendToServer(const std::string& gameId, bool isNewsFeedsEnabled) {
    const std::pair<const char*, std::string> fields[] = {
        {"gameId", gameId},
        {"uniqueId", DeviceInfoManager::GetDeviceUniqueIdentifier()},
        {"gameVariableVersion", Value(QxPlayerPref::GetFloat(versionKey, 0)).text()},
        {"cohortId", std::to_string(std::max(0, QxPlayerPref::GetInt(cohortKey, 0)))},
        {"buildVersion", DeviceInfoManager::GetBuildVersion()},
        {"isNewsFeedRequired", isNewsFeedsEnabled ? "true" : "false"},
        {"language", DeviceInfoManager::GetLanguage()},
    };
    std::string query;
    for (const auto& [name, value] : fields)
        query += (query.empty() ? "?" : "&") + (name + ("=" + Transfer::escaped(value)));
    return query;
}

std::string GameVariableAPI::GetVariableValue(const std::string& variableName) {
    return document().GetVariableValue(variableName);
}

std::string GameVariableAPI::GetFileData(const std::string& fileName, bool isLocalFileEncrypted) {
    if (fileName.find('.') == fileName.npos) {
        GameBalancingPlugin::Log("GetFileData->>File extension is missing in filename: {0}", fileName);
        return "";
    }
    const std::string path = GetFilePath(fileName), text = path.empty() ? "" : Util::ReadFile(path);
    return text.empty() ? JsonSchema::GetLocalFileData(fileName, isLocalFileEncrypted) : text;
}

std::string GameVariableAPI::GetFileData_Bytes(const std::string& fileName) {
    const std::string path = GetFilePath(fileName), bytes = path.empty() ? "" : Util::ReadAllBytes(path);
    return bytes.empty() ? JsonSchema::GetLocalFileData_Byte(fileName) : bytes;
}

void GameVariableAPI::GetFileData_Asynchronous(const std::string& fileName, OnFileData callback,
                                               bool isLocalFileEncrypted) {
    readInBackground(fileName, std::move(callback),
                     [=] { return JsonSchema::GetLocalFileData(fileName, isLocalFileEncrypted); });
}

void GameVariableAPI::GetFileData_Asynchronous_Bytes(const std::string& fileName, OnFileData callback) {
    readInBackground(fileName, std::move(callback), [=] { return JsonSchema::GetLocalFileData_Byte(fileName); });
}

void GameVariableAPI::readInBackground(const std::string& fileName, OnFileData callback,
                                       std::function<std::string()> shipped) {
    const std::string path = GetFilePath(fileName);
    if (path.empty()) return callback(shipped());
    Util::ReadFile_Asynchronous(path, [=](const std::string& data) { callback(data.empty() ? shipped() : data); });
}

std::string GameVariableAPI::GetFilePath(const std::string& fileName) {
    const auto file = document().GetFileInfo(fileName);
    return file ? file->GenerateLocalPath() : "";
}

JsonSchema::Files GameVariableAPI::GetAllRequiredFilesInfo() {
    JsonSchema::Files required = document().files;
    std::erase_if(required, [](const auto& file) { return !file->isRequiredOnLaunch; });
    return required;
}

Task GameVariableAPI::IsAnyRequiredFileChangeOnServer(std::string gameId, std::string url,
                                                      std::function<void(bool)> callback) {
    const std::string question = url + GetDataToSendToServer(gameId, false);
    Answer answer("IsAnyRequiredFileChangeOnServer", get(question), packing, [](const std::string& json) {
        const Value reply = replied(json);
        if (!reply.find("status")) return false;
        const JsonSchema::Files files = JsonSchema(reply, JsonSchema::From::Server).files;
        return std::any_of(files.begin(), files.end(),
                           [](const auto& file) { return file->isRequiredOnLaunch && file->isFileChangedOnServer; });
    });
    const bool isChanged = co_await answer;
    callback(isChanged);
}

Task GameVariableAPI::GetNewsFeedList(OnNewsFeedDownload callback, bool shouldLoadImagesInMemory) {
    const std::shared_ptr<JsonSchema> current = jsonSchema;
    QxPlugins::NewsFeed::List list;
    if (current && current->newsFeedList) list = *current->newsFeedList;
    if (Util::IsNetworkAvailable())
        for (const auto& item : list) {
            Task download = QxPlugins::NewsFeed::DownloadImages(item, shouldLoadImagesInMemory);
            co_await std::move(download);
        }
    callback(list, !list.empty());
}

void GameVariableAPI::DestroyNewsFeedListImages() {
    if (!jsonSchema || !jsonSchema->newsFeedList) return;
    for (const auto& item : *jsonSchema->newsFeedList) item->DestroyImages();
}
