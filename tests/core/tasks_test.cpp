// What happens later, or elsewhere: tasks, events and messages.
#include "SmallGame.h"

COMPONENT(Button);

namespace {

struct Worker : Component {
    std::string log;
    Event<int> done;

    // Doesn't end by itself. The first number is written before the first wait, so it is in the
    // log as soon as startTask() returns.
    Task count(int from) {
        for (int i = from;; ++i) {
            log += std::to_string(i) + " ";
            co_await nextFrame();
        }
    }
    Task hideSelf() {
        co_await nextFrame();
        // Hiding the object ends the task at its next wait, not in the middle of this step:
        // "finished" is still written, "never" isn't.
        object->setActive(false);
        log += "finished ";
        co_await nextFrame();
        log += "never ";
    }
    Task stopSelf() {
        co_await nextFrame();
        stopTask<&Worker::stopSelf>();
        log += "finished ";
        co_await nextFrame();
        log += "never ";
    }
    Task part(double time) {
        co_await seconds(time);
        log += "part ";
    }
    Task whole() {
        // Parts run inside the task that awaits them. The wait of 0.1 ends in the sixth frame, and
        // the wait of 0 still costs one frame more.
        co_await part(0.1);
        co_await part(0);
        log += "whole ";
    }
    Task failing() {
        co_await nextFrame();
        co_await failingPart();
    }
    Task failingPart() {
        co_await nextFrame();
        throw std::runtime_error("no luck");
    }
};
COMPONENT(Worker);

}   // namespace

TEST(Tasks, RunAtOnceAndStopByNameOrHandle) {
    SmallGame game;
    auto* worker = makeObject("W")->add<Worker>();
    worker->startTask(worker->count(1));
    const TaskRef second = worker->startTask(worker->count(11));
    EXPECT_EQ(worker->log, "1 11 ");
    game.play(1);
    worker->stopTask(second);
    game.play(1);
    EXPECT_EQ(worker->log, "1 11 2 12 3 ");
    EXPECT_FALSE(second);
    worker->startTask(worker->count(21));
    // Stopping by method takes both counts that still run, the one at 3 and the one at 21, whereas
    // the handle above stopped just one of two.
    worker->stopTask<&Worker::count>();
    game.play(2);
    EXPECT_EQ(worker->log, "1 11 2 12 3 21 ");
}

TEST(Tasks, EndWithTheirObjectsActivity) {
    SmallGame game;
    auto* worker = makeObject("W")->add<Worker>();
    worker->startTask(worker->hideSelf());
    game.play(3);
    worker->startTask(worker->count(1));   // on a hidden object: nothing happens
    worker->object->setActive(true);
    game.play(3);
    worker->startTask(worker->stopSelf());
    game.play(3);
    EXPECT_EQ(worker->log, "finished finished ");

    // A task of one component that another one runs ends with either.
    auto* host = makeObject("Host")->add<Worker>();
    // The coroutine uses worker, though host runs it. It must end with worker, or it would go on
    // writing to a destroyed component.
    const TaskRef task = host->startTask(worker->count(1));
    worker->object->destroy();
    game.play(2);
    EXPECT_FALSE(task);
}

TEST(Tasks, WaitForTimePartsAndConditions) {
    SmallGame game;
    auto* worker = makeObject("W")->add<Worker>();
    worker->startTask(worker->whole());
    game.play(5);
    EXPECT_EQ(worker->log, "");
    game.play(1);
    EXPECT_EQ(worker->log, "part ");
    game.play(1);
    EXPECT_EQ(worker->log, "part part whole ");

    bool ready = false;
    // The lambda itself is handed over, not the Task it returns: such a coroutine reads its
    // captures from the closure, which has to live as long as the task.
    worker->startTask([&]() -> Task {
        co_await until([&] { return ready; });
        worker->log += "ready ";
        co_await realSeconds(1);
        worker->log += "later";
    });
    game.play(2);
    ready = true;
    game.play(1);
    EXPECT_TRUE(worker->log.ends_with("ready "));
    game.now += 1;
    game.play(1);
    EXPECT_TRUE(worker->log.ends_with("later"));

    worker->startTask(worker->failing());
    game.play(3);
    EXPECT_EQ(game.faults(), "W: Worker.failing: no luck\n");
}

TEST(Events, ListenersMayChangeWhileTheEventIsRaised) {
    SmallGame game;
    struct Listener : Worker {
        Event<int>* event = nullptr;
        Listener* other = nullptr;
        void hear(int value) {
            log += std::to_string(value);
            if (!other) return;
            // Done while the event calls its listeners: b is taken out before its turn and hears
            // nothing, and again() is first called for the next value.
            event->remove(this, &Listener::hear);
            event->remove(other, &Listener::hear);
            event->add(this, &Listener::again);
        }
        void again(int value) { log += "again" + std::to_string(value); }
    };
    struct Heir : Listener {
        // &Heir::hear is the inherited method itself, so removing it through an Heir must find
        // what was added through a Listener.
        void leave(Event<int>& event) { event.remove(this, &Heir::hear); }   // which its base has added
    };
    Event<int> event;
    Listener a, b, c;
    a.event = &event, a.other = &b;
    for (Listener* one : {&a, &b, &c, &a, &c}) event.add(one, &Listener::hear);
    event(1);
    event(2);
    EXPECT_EQ(a.log + " " + b.log + " " + c.log, "1again2  12");
    {
        // Goes while still added. The event must forget it, or the value 3 would be written to a
        // listener that is gone.
        Listener gone;
        event.add(&gone, [&gone](int) { gone.log += "x"; });
    }
    Heir heir;
    event.add(static_cast<Listener*>(&heir), &Listener::hear);
    heir.leave(event);
    event(3);
    EXPECT_EQ(heir.log, "");
}

TEST(Messages, ReachMethodsByName) {
    SmallGame game;
    auto* button = makeObject("B")->add<Button>();
    button->object->send("OnClick");
    button->object->send("OnPress", true);
    button->object->send("OnText", "text");
    button->object->send("OnNothing");
    // OnPress needs a value and gets none: the method isn't called and a fault is told, whereas a
    // message that has no method, as OnNothing, is passed over in silence.
    button->object->send("OnPress");
    EXPECT_EQ(button->log, "click down text");
    EXPECT_EQ(game.faults(), "B: the message OnPress came without a fitting value\n");
}
