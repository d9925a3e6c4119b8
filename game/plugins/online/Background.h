// Work that would hold up the game, on a thread of its own:
//
//     Background parsed([text] { return parse(text); });
//     const auto table = co_await parsed;
//
// The work owns all that it uses. Dropping it waits for its end, so nothing is ever written by halves.
#pragma once

#include "engine.h"

#include <future>

template<class Result> class Background final : public Wait {
public:
    template<class Work> explicit Background(Work work) : result_(std::async(std::launch::async, std::move(work))) {}

    bool over() override { return result_.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }
    Result await_resume() { return result_.get(); }

private:
    std::future<Result> result_;
};
template<class Work> Background(Work) -> Background<std::invoke_result_t<Work>>;
