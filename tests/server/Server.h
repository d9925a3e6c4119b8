// The test server, one for each program of tests. server.py says what it can do.
#pragma once

#include "plugins/online/Transfer.h"

#include <cstdio>
#include <cstdlib>

class Server {
public:
    static std::string url(const std::string& path, const std::string& fault = "") {
        static const std::string address = "http://127.0.0.1:" + start();
        return address + (fault.empty() ? "" : "/" + fault) + path;
    }
    static std::string ask(const Transfer::Request& request) {   // blocks
        Transfer transfer(request);
        transfer.finish();
        return transfer.error + transfer.body;
    }
    static void set(const std::string& document, const std::string& content) {
        ask({.url = url("/set/" + document), .method = "POST", .body = content});
    }
    static std::string log() { return ask({.url = url("/log")}); }   // since the last look

private:
    static inline const int direct = setenv("no_proxy", "*", 1);   // a company's proxy knows none of the tests' servers

    static std::string start() {   // it ends when this program has ended
        FILE* line = popen("exec python3 tests/server/server.py", "r");
        char port[16] = {};
        if (!fgets(port, sizeof port, line)) std::fputs("the test server doesn't start\n", stderr);
        return std::string(port, strcspn(port, "\n"));
    }
};
