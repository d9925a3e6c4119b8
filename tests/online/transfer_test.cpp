// Exchanges with a server that does all that a server can do wrong.
#include "plugins/online/NetworkUtil.h"
#include "social/WWWRequest.h"
#include "tests/OnlineGame.h"

using Result = Reply::Result;

TEST(Transfers, EndHoweverTheServerBehaves) {
    Server::set("page", "0123456789");
    static const struct {
        const char* fault;
        Result result;
        long status;
        const char* body;
    } cases[] = {
        {"", Result::Success, 200, "0123456789"},
        {"error", Result::ProtocolError, 500, "0123456789"},
        {"cut", Result::ConnectionError, 200, ""},
        {"reset", Result::ConnectionError, 200, ""},
        {"silent", Result::ConnectionError, 0, ""},
        {"redirect", Result::ConnectionError, 302, ""},   // never to a file of this machine
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.fault);
        const double timeout = test.status ? 20 : 0.3;
        Transfer page({.url = Server::url("/files/page", test.fault), .timeout = timeout});
        page.finish();
        EXPECT_EQ(page.result, test.result) << page.error;
        EXPECT_EQ(page.status, test.status);
        EXPECT_EQ(page.body, test.body);
        EXPECT_EQ(page.error.empty(), test.result == Result::Success);
    }
    Transfer typed({.url = " HTTP" + Server::url("/files/page?a= b").substr(4) + " "});
    typed.finish();
    EXPECT_EQ(typed.body, "0123456789") << typed.error;
    for (const char* address :
         {"", "getVersion", "/page", "http://", "http:///page", "https://?a=b", "file:///etc/hostname"}) {
        Transfer nowhere({.url = address});
        EXPECT_TRUE(nowhere.over()) << address;
        EXPECT_FALSE(nowhere.error.empty());
    }
}

TEST(Transfers, NeverTrustACertificateThatNobodyKnows) {
    const std::string port = Server::ask({.url = Server::url("/secure")});
    Transfer page({.url = "https://127.0.0.1:" + port + "/files/page", .timeout = 20});
    page.finish();
    EXPECT_EQ(page.status, 0);
    EXPECT_NE(page.error.find("certificate"), std::string::npos) << page.error;
}

TEST(NetworkUtil, TellsEachCallerOnceWhatBecameOfIt) {
    OnlineGame game;
    Server::set("page", "page");
    Server::set("nothing", "");
    int calls = 0;
    NetworkUtil::Body body;
    ResponseHeader response;
    const auto ask = [&](const std::string& url, HTTPMethod method = HTTPMethod::GET) {
        calls = 0;
        const auto take = [&](NetworkUtil::Body got, const ResponseHeader& how) {
            ++calls, body = got, response = how;
        };
        game.host->startTask(NetworkUtil::WebRequest(url, "?a=b", 0, take, "application/json", method));
    };
    ask(Server::url("/files/page"));
    EXPECT_EQ(calls, 0);
    game.play([&] { return calls > 0; });
    EXPECT_EQ(body, "page");
    EXPECT_TRUE(response.IsSuccess());
    EXPECT_TRUE(response.Date().ends_with("GMT"));
    EXPECT_EQ(response.connectionResult, "Success");

    ask(Server::url("/time"));   // 204: there is nothing to say
    game.play([&] { return calls > 0; });
    EXPECT_EQ(body, "");
    EXPECT_FALSE(response.IsSuccess());

    ask(Server::url("/files/page", "error"));
    game.play([&] { return calls > 0; });
    EXPECT_FALSE(body);
    EXPECT_EQ(response.statusCode, 500);
    EXPECT_TRUE(response.IsError());

    ask("");
    EXPECT_EQ(calls, 1);   // at once
    EXPECT_EQ(response.error, "Url is null or empty");
    game.world.app.online = false;
    ask(Server::url("/files/page"));
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(response.error, "Network is Not Available");
}

TEST(NetworkUtil, AFileThatCantBeHadLeavesNone) {
    OnlineGame game;
    Server::set("page", "page");
    Server::set("nothing", "");
    const std::string path = OnlineGame::folder / "downloads/page";
    static const struct {
        const char *name, *fault;
        bool online, isHad;
    } cases[] = {{"page", "", true, true},
                 {"page", "cut", true, false},
                 {"page", "error", true, false},
                 {"nothing", "", true, false},
                 {"page", "", false, false}};
    for (const auto& test : cases) {
        Util::DeleteFile(path);
        game.world.app.online = test.online;
        const std::string url = Server::url(std::string("/files/") + test.name, test.fault);
        EXPECT_EQ(NetworkUtil::DownloadFileByWebClient(url, path, 20), test.isHad) << test.name << test.fault;
        EXPECT_EQ(Util::IsFileExist(path), test.isHad) << test.name << test.fault;
    }
}

TEST(NetworkUtil, KnowsAFileByTheServersNameForIt) {
    OnlineGame game;
    Server::set("page", "page");
    const std::string name = "71860c77c6745379b0d44304d66b6a13";   // md5 of "page"
    static const struct {
        const char *path, *fault, *local;
        bool changed;
    } cases[] = {
        {"/files/page", "", "71860c77c6745379b0d44304d66b6a13", false},
        {"/files/page", "", "71860C77C6745379B0D44304D66B6A13", true},
        {"/files/page", "error", "71860c77c6745379b0d44304d66b6a13", true},
        {"/time", "", "", true},   // which has no such name
    };
    for (const auto& test : cases) {
        std::optional<bool> changed;
        game.host->startTask(NetworkUtil::IsFileChangeOnServer(Server::url(test.path, test.fault), test.local,
                                                               [&](bool is) { changed = is; }));
        game.play([&] { return changed.has_value(); });
        EXPECT_EQ(changed, test.changed) << test.path << test.fault;
    }
}

TEST(Forms, ArriveAsTheyWereFilledIn) {
    OnlineGame game;
    const std::string data = R"({"point": "1 + 1 = 2 & more; 100%", "name": "मार्वेक"})";
    std::vector<std::string> replies;
    const auto keep = [&](const std::string& text) { replies.push_back(text); };
    Server::log();
    WWWRequest::POST(Server::url("/challenge/WCPointsUpdate", "silent"), {{"data", "{}"}, {"auth", "1"}}, keep, 0.1);
    WWWRequest::POST(Server::url("/challenge/WCPointsUpdate"), {{"data", "{}"}, {"auth", ""}}, keep);
    WWWRequest::POST(Server::url("/challenge/WCPointsUpdate"), {{"data", data}, {"auth", "1"}}, keep);
    game.play([&] { return !replies.empty(); });
    game.play([&] { return gameTime() > 0.5; });
    ASSERT_EQ(replies.size(), 1u);   // neither the late one nor the refused one
    EXPECT_NE(replies[0].find("friendsPoints"), std::string::npos);
}

TEST(Forms, AWaitEndsWithItsOwnAnswerOrNone) {
    OnlineGame game;
    Server::set("page", "page");
    static const struct {
        const char *fault, *text;
    } cases[] = {{"", "page"}, {"silent", ""}, {"error", ""}, {"", "page"}};
    for (const auto& test : cases) {
        std::optional<std::string> answer;
        const double timeout = *test.fault ? 0.2 : 20;
        game.host->startTask(QxWWWRequester::wwwRequestWithTimeout(
            {.url = Server::url("/files/page", test.fault)}, timeout, [&](const std::string& text) { answer = text; }));
        game.play([&] { return answer.has_value(); });
        EXPECT_EQ(answer, test.text) << test.fault;
    }
}
