// Objects and their components: the order of their lives, scenes, places and movements.
#include "SmallGame.h"

namespace {

// Writes down its steps, and does something on one of them.
struct Witness : Component {
    STATIC(std::string, steps);
    STATIC(std::string, actOn);
    STATIC(std::function<void(Witness&)>, act);
    FIELD(std::string, id);

    // The step is written down before it is acted on, so a deed that throws or destroys its
    // witness still leaves its mark. With id "p" the step "enable" adds "p.enable ".
    void note(const std::string& step) {
        steps += id + "." + step + " ";
        // act is emptied before the call: the deed runs once even if it brings about the same step
        // again, and the function being run is a temporary that outlives the witness it may
        // destroy. A later match needs act filled again, since calling an empty std::function
        // throws.
        if (id + "." + step == actOn) std::exchange(act, nullptr)(*this);
    }
    void onCreate() override { note("create"); }
    void onEnable() override { note("enable"); }
    void onStart() override { note("start"); }
    void onFrame() override { note("frame"); }
    void onLateFrame() override { note("late"); }
    void onDisable() override { note("disable"); }
    void onDestroy() override { note("destroy"); }
    void onTriggerEnter(Collider& other) override { note("enter:" + other.object->name()); }
    void onTriggerExit(Collider& other) override { note("exit:" + other.object->name()); }
};
COMPONENT(Witness);

const char* const family = R"([{"name": "Parent", "Witness": {"id": "p"}, "children": [
    {"name": "A", "Witness": {"id": "a"}}, {"name": "B", "Witness": {"id": "b"}}]}])";

// Empties the record as it reads it, so each expectation sees only what happened since the last
// one.
std::string takeSteps() { return std::exchange(Witness::steps, ""); }

}   // namespace

TEST(LifeCycle, StepsRunInOrderParentsFirst) {
    SmallGame game;
    game.show(family);
    EXPECT_EQ(takeSteps(), "p.create a.create b.create p.enable a.enable b.enable ");
    game.play(1);
    EXPECT_EQ(takeSteps(), "p.start a.start b.start p.frame a.frame b.frame p.late a.late b.late ");
    findObject("Parent")->setActive(false);
    game.play(1);
    EXPECT_EQ(takeSteps(), "p.disable a.disable b.disable ");
    game.world.find("Parent", Hidden::Include)->setActive(true);
    // destroy() waits: A still gets its frame and late steps and goes at the end of that frame.
    // setEnabled(false) on B works at once, which puts b.disable before p.frame. No start step
    // comes back, as each witness has already had its own.
    findObject("A")->destroy();
    findObject("B")->get<Witness>()->setEnabled(false);
    game.play(1);
    EXPECT_EQ(takeSteps(), "p.enable a.enable b.enable b.disable p.frame a.frame p.late a.late a.disable a.destroy ");
}

TEST(LifeCycle, AChildHiddenByItsParentsEnableStepIsPassedOver) {
    SmallGame game;
    Witness::actOn = "p.enable";
    // A is hidden during its parent's turn, after all were created but before its own enable. It
    // gets no enable, and so no disable either.
    Witness::act = [](Witness& parent) { parent.object->child("A")->setActive(false); };
    game.show(family);
    game.play(1);
    EXPECT_EQ(takeSteps(),
              "p.create a.create b.create p.enable b.enable p.start b.start p.frame b.frame p.late b.late ");
}

// Each deed in each step once; chaos_test.cpp mixes them.
TEST(LifeCycle, StepsMayHideMoveAndDestroy) {
    // Seven steps, two witnesses and nine deeds make 126 games. Some deeds fit one witness only: p
    // alone has a child A to set free, and a alone has a parent to destroy.
    const std::vector<std::function<void(Witness&)>> deeds = {
        [](Witness& self) { self.object->destroyNow(); },
        [](Witness& self) { self.object->destroy(); },
        [](Witness& self) { self.remove(); },
        [](Witness& self) {
            self.object->setActive(false);
            self.object->setActive(true);
        },
        [](Witness& self) {
            if (Object* a = self.object->child("A")) a->setParent(nullptr);
        },
        [](Witness& self) { clone(self.object); },
        [](Witness& self) {
            if (Object* parent = self.object->parent()) parent->destroyNow();
        },
        [](Witness&) { throw std::runtime_error("on purpose"); },
        [](Witness&) { loadScene("Test"); },
    };
    for (const char* step : {"create", "enable", "start", "frame", "late", "disable", "destroy"})
        for (const std::string who : {"p.", "a."})
            for (const auto& deed : deeds) {
                SmallGame game;
                Witness::actOn = who + step;
                Witness::act = deed;
                game.show(family);
                game.play(2);
                // The roots are copied because a deed run from here may add, move or destroy roots
                // while the loop goes on. Hiding and destroying them brings about the last two
                // steps, which playing alone doesn't.
                for (Object* root : std::vector(game.world.roots())) root->setActive(false);
                for (Object* root : std::vector(game.world.roots())) root->destroy();
                game.play(2);
                // note() empties act when it runs the deed, so a full one means that the step
                // never came.
                EXPECT_FALSE(Witness::act) << who << step << " never ran";
            }
}

TEST(LifeCycle, AFailingStepIsToldOnceWithItsPlace) {
    struct Failing {
        static void act(Witness&) { throw std::runtime_error("no luck"); }
    };
    SmallGame game;
    game.show(family);
    for (int i = 0; i < 3; ++i) {
        // Running the deed empties act, so it is filled again for each of the three frames: the
        // step really fails three times.
        Witness::actOn = "a.frame";
        Witness::act = Failing::act;
        game.play(1);
    }
    EXPECT_EQ(game.faults(), "Parent/A: Witness.onFrame: no luck\n");
    EXPECT_EQ(game.world.errors(), 1);
}

TEST(LifeCycle, TheApplicationReachesWhatIsActive) {
    struct Listener : Witness {
        void onAppFocus(bool focused) override { note(focused ? "focus" : "blur"); }
        void onAppPause(bool paused) override { note(paused ? "pause" : "resume"); }
        void onAppQuit() override { note("quit"); }
    };
    static const ComponentType type = describe<Listener>();
    SmallGame game;
    Object* hidden = makeObject("Hidden");
    for (Object* object : {makeObject("A"), hidden}) static_cast<Listener*>(object->add(type))->id = object->name();
    hidden->setActive(false);
    takeSteps();
    game.world.setFocused(false);
    EXPECT_FALSE(app().focused);
    game.world.setPaused(true);
    game.world.quit();
    game.world.quit();
    EXPECT_EQ(takeSteps(), "A.blur A.pause A.quit ");
}

TEST(References, ReadAsNoneOnceTheTargetIsGone) {
    SmallGame game;
    game.show(family);
    const Ref<Witness> a = findObject("A")->get<Witness>();
    const Ref<Object> parent = findObject("Parent");
    // destroy() takes effect with the next frame, so the reference to A, which goes with its
    // parent, still holds on the next line.
    parent->destroy();
    EXPECT_TRUE(a);
    game.play(1);
    EXPECT_FALSE(a);
    EXPECT_EQ(parent, nullptr);
    EXPECT_THROW(a->note(""), std::runtime_error);
    try {
        findObject("Parent")->name();
        ADD_FAILURE();
    } catch (const std::exception& failure) {
        EXPECT_STREQ(failure.what(), "there is no Object Parent");
    }
    EXPECT_THROW(makeObject("Empty")->get<Witness>()->note(""), std::runtime_error);
}

TEST(Scenes, MayBeWrittenInSeveralFiles) {
    SmallGame game;
    // Witness has no field colour. The fault gives the path of the file it stands in, not of the
    // scene that names that file, and House is made all the same.
    game.world.addScene("Town/Houses", R"([{"name": "House", "Witness": {"id": "h", "colour": 1}}])");
    // The text between the two objects names another scene, whose objects take its place: Road,
    // House, Sky.
    game.show(R"([{"name": "Road"}, "Town/Houses", {"name": "Sky"}])");
    ASSERT_EQ(game.world.roots().size(), 3u);
    EXPECT_EQ(game.world.roots()[1]->name(), "House");
    EXPECT_EQ(game.faults(), "scenes/Town/Houses.json: House.Witness.colour: no such field\n");
}

TEST(Scenes, LeaveWhatIsKept) {
    SmallGame game;
    game.world.addTemplate("Sky", R"({"name": "Sky", "kept": true})");
    game.show(R"([{"template": "Sky"}, {"name": "Road", "kept": true}, {"name": "House"}])");
    game.show("[]");
    EXPECT_TRUE(findObject("Sky") && findObject("Road"));
    EXPECT_FALSE(findObject("House"));
}

TEST(Statics, AreFreshForEachGame) {
    {
        SmallGame game;
        game.show(family);
        EXPECT_FALSE(Witness::steps.empty());
    }
    SmallGame game;
    EXPECT_TRUE(Witness::steps.empty());
}

TEST(Scenes, ComeWhileTheOldOneGoesOn) {
    SmallGame game;
    game.show(family);
    std::string objects = R"([{"name": "Last", "Witness": {"id": "new"}})";
    // Enough objects that they aren't all made in the first frame, which the first look at ready
    // below needs.
    for (int i = 0; i < 1000; ++i) objects += R"(, {"name": "Filler"})";
    game.world.addScene("Next", objects + "]");
    const Ref<SceneLoad> load = loadInBackground("Next");
    // Holds the finished scene back: the old one stays, and nothing of the new one can be found
    // until this is set to true.
    load->activate = false;
    game.play(1);
    EXPECT_FALSE(load->ready);
    game.play(9);
    EXPECT_TRUE(load->ready);
    EXPECT_TRUE(findObject("Parent"));
    EXPECT_FALSE(findObject("Last"));
    load->activate = true;
    game.play(1);
    EXPECT_FALSE(load);
    EXPECT_FALSE(findObject("Parent"));
    EXPECT_TRUE(Witness::steps.ends_with("b.destroy new.create new.enable "));
    loadInBackground("Nothing");
    loadInBackground("Test");   // never shown: the game ends first
    game.play(1);
    EXPECT_EQ(game.faults(), "there is no file scenes/Nothing.json\n");
}

TEST(Places, SurviveParenting) {
    SmallGame game;
    Object* parent = makeObject("Parent");
    parent->setPosition({1, 2, 3});
    parent->setAngles({0, 30, 0});
    Object* coin = makeObject("Coin");
    coin->setPosition({5, 0, -2});
    coin->setAngles({-90, 0, 0});
    coin->setParent(parent);
    EXPECT_TRUE(near(coin->position(), {5, 0, -2}));
    EXPECT_TRUE(near(coin->angles(), {-90, 0, 0}, 1e-3f));
    // The parent is turned by 30 about y, so the coin needs -30 there to look the same way as
    // before.
    EXPECT_TRUE(near(coin->localAngles(), {-90, -30, 0}, 1e-3f));
    parent->setParent(coin);   // would be a circle
    coin->setParent(coin);
    EXPECT_EQ(parent->parent(), nullptr);
    EXPECT_TRUE(near(clone(coin)->position(), coin->position()));
    // The move goes along the world's z: the coin's z rises from -2 to -1. Along the parent's own
    // axes, turned by 30, it would have gone 0.5 sideways and 0.87 ahead.
    parent->move({0, 0, 1});
    EXPECT_TRUE(near(coin->position(), {5, 0, -1}));
    coin->setParent(nullptr);
    EXPECT_TRUE(near(coin->angles(), {-90, 0, 0}, 1e-3f));
    EXPECT_TRUE(near(fromEuler({0, 90, 0}) * forward, right));
}

// The newest piece carries all older ones, so that one object moves the whole track.
TEST(Places, StayExactAlongAnEndlessTrack) {
    constexpr float length = 55.076f;
    SmallGame game;
    std::vector<Object*> track;
    for (int piece = 0; piece < 2000; ++piece) {
        Object* newest = makeObject("Piece");
        if (!track.empty()) {
            // Placed by world position one length ahead, and only then made the parent, so each
            // older piece hangs from the next newer one.
            newest->setPosition(track.back()->position() + forward * length);
            track.back()->setParent(newest);
        }
        track.push_back(newest);
        // The 275 small steps add up to one length, back to where the track begins. Their rounding
        // errors may shift the whole track, but not the gaps between pieces.
        for (int frame = 0; frame < 275; ++frame) newest->move({0, 0, -length / 275});
        if (track.size() > 8) {
            // The oldest piece is at the end of the chain and has no children, so nothing else
            // goes with it.
            track.front()->destroyNow();
            track.erase(track.begin());
        }
        for (std::size_t i = 1; i < track.size(); ++i)
            ASSERT_NEAR(track[i]->position().z - track[i - 1]->position().z, length, 1e-4f) << piece;
    }
}

TEST(Tweens, BeginAnewAndKeepTheirRest) {
    SmallGame game;
    game.show(R"([{"name": "Star", "ScaleTween": {"from": [0, 0, 0], "to": [2, 2, 2], "duration": 0.1}}])");
    const Ref<Object> star = findObject("Star");
    game.play(10);
    EXPECT_EQ(star->localScale(), Vector3(2));
    star->get<ScaleTween>()->replay();
    EXPECT_EQ(star->localScale(), Vector3(0));
    game.play(10);
    punchScale(star, {0.2f, 0.2f, 0}, 0.1f);
    game.play(3);
    // Comes while the first punch is still under way. The star must return to its rest, 2, and not
    // to the scale it happens to have now.
    punchScale(star, {0.2f, 0.2f, 0}, 0.1f);
    game.play(20);
    EXPECT_EQ(star->localScale(), Vector3(2));
    star->get<ScaleTween>()->onShow = true;
    star->get<ScaleTween>()->setEnabled(true);
    for (int showing = 0; showing < 2; ++showing) {
        game.play(10);
        star->setActive(false), star->setActive(true);
        EXPECT_EQ(star->localScale(), Vector3(0));
        game.play(10);
        EXPECT_EQ(star->localScale(), Vector3(2));
    }
    turnTo(star, {0, 270, 0}, 0.1f);   // the short way
    game.play(3);
    // 270 is reached as -90, so the angle falls below 0 on the way and ends at -90.
    EXPECT_LT(star->localAngles().y, 0);
    game.play(10);
    EXPECT_NEAR(star->localAngles().y, -90, 1e-3);
}
