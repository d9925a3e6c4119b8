// Work that would hold up the game, on a thread of its own:
//
//     Background parsed([text] { return parse(text); });
//     const auto table = co_await parsed;
//
// The work owns all that it uses: it goes on to its end, also when nobody waits for it any more.
#pragma once

#include "plugins/core/Workers.h"

#include "engine.h"

#include <future>

template<class Result> class Background final : public Wait {
public:
    template<class Work> explicit Background(Work work) {
        const auto promise = std::make_shared<std::promise<Result>>();
        result_ = promise->get_future();
        workers::start([promise, work = std::move(work)]() mutable {   // which is freed on that thread, too
            try {
                promise->set_value(work());
            } catch (...) {
                promise->set_exception(std::current_exception());
            }
        });
    }

    bool over() override { return result_.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }
    Result await_resume() { return result_.get(); }

private:
    std::future<Result> result_;
};
template<class Work> Background(Work) -> Background<std::invoke_result_t<Work>>;
