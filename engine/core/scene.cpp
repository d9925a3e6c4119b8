// Scenes and templates: from their files to objects.
#include "core/json.h"
#include "core/tween.h"
#include "core/world.h"
#include "physics/physics.h"

#include <algorithm>
#include <limits>
#include <map>
#include <stdexcept>

namespace engine {

COMPONENT(PositionTween);   // here, or the linker drops them from games whose files alone name them
COMPONENT(ScaleTween);
COMPONENT(TurnTween);
COMPONENT(PunchTween);

namespace {

constexpr int deepest = 100;             // levels of objects in one file
constexpr int builtInBackground = 300;   // objects a frame, or one object with all that it holds

struct GameFile {
    using Names = std::vector<std::string>;
    using Touching = std::map<std::string, Names>;
    FIELD(Names, scenes);
    FIELD(Names, layers);
    FIELD(Touching, touching);
    FIELD(Names, order);
};

}   // namespace

// Members of an object in a file: those in lower case are its own, the others are its components.
struct SceneBuilder {
    World& world;
    DataIn::Document document;
    std::vector<Object*> roots;
    int built = 0;

    // A child that the parent's template has already is changed; any other is made.
    void build(const DataIn& in, Object* parent, std::size_t given, int depth) {
        if (!in.isRecord()) return in.misfit("an object");
        if (depth > deepest) return in.problem("objects are nested too deeply");
        std::string name, original;
        for (std::size_t i = 0; i < in.size(); ++i) {
            if (in.key(i) == "name") in.item(i).read(name);
            if (in.key(i) == "template") in.item(i).read(original);
        }
        Object* object = nullptr;
        for (std::size_t i = 0; i < given && !object; ++i)
            if (parent->children()[i]->name() == name) object = parent->children()[i];
        if (!object) {
            Object* source = original.empty() ? nullptr : world.templateNamed(original);
            object = source ? world.copy(source) : new Object;
            object->name_ = !name.empty() ? name : source ? source->name() : "Object";
            object->kept_ = source && source->kept_;
            object->inert_ = true;
            object->parent_ = parent;
            (parent ? parent->children_ : roots).push_back(object);
            ++built;
        }
        fill(object, in, depth);
    }

    void fill(Object* object, const DataIn& in, int depth) {
        Object* outer = std::exchange(document.owner, object);
        const std::size_t given = object->children_.size();
        for (std::size_t i = 0; i < in.size(); ++i) {
            const std::string_view key = in.key(i);
            const DataIn value = in.item(i);
            if (key == "children")
                buildChildren(object, value, given, depth);
            else if (readOwn(object, key, value))
                continue;
            else if (const ComponentType* type = ComponentType::find(key); type && type->construct)
                fillAll(object, *type, value);
            else
                value.problem("no such component");
        }
        document.owner = outer;
    }

    bool readOwn(Object* object, std::string_view key, const DataIn& in) {
        Pose& local = object->local_;
        if (key == "at") return readValue(local.position, in), true;
        if (key == "angles") return readValue(local.rotation, in), true;
        if (key == "scale") return readScale(local.scale, in), true;
        if (key == "active") return in.read(object->active_), true;
        if (key == "tag") return in.read(object->tag_), true;
        if (key == "kept") return in.read(object->kept_), true;
        if (key == "layer") return readLayer(object, in), true;
        return key == "name" || key == "template";   // known already
    }

    // One number will do.
    static void readScale(Vector3& scale, const DataIn& in) {
        if (!in.isNumber()) return void(readValue(scale, in));
        float all = 1;
        in.read(all);
        scale = Vector3(all);
    }

    void buildChildren(Object* object, const DataIn& in, std::size_t given, int depth) {
        if (!in.isList()) return in.misfit("a list of objects");
        for (std::size_t i = 0; i < in.size(); ++i) build(in.item(i), object, given, depth + 1);
    }

    void fillAll(Object* object, const ComponentType& type, const DataIn& in) {
        if (!in.isList()) return fill(object, type, 0, in);
        for (std::size_t i = 0; i < in.size(); ++i) fill(object, type, i, in.item(i));
    }

    // The nth component of a class is changed if the object has it, else made.
    void fill(Object* object, const ComponentType& type, std::size_t nth, const DataIn& in) {
        if (!in.isRecord()) return in.misfit("a record of fields");
        Component* component = nullptr;
        for (Component* one : object->components_)
            if (&one->type() == &type && nth-- == 0) component = one;
        if (!component) component = object->add(type);
        void* fields = dynamic_cast<void*>(component);
        for (std::size_t i = 0; i < in.size(); ++i)
            if (in.key(i) == "enabled")
                in.item(i).read(component->enabled_);
            else if (!type.layout().readMember(fields, in, i))
                in.item(i).problem("no such field");
    }

    void readLayer(Object* object, const DataIn& in) {
        std::string name;
        if (in.read(name)) object->setLayer(world.layerNamed(name));
    }

    // References name an object near the one that refers: below it, else below its parent, and so on.
    // Many look for the same: each search is made once.
    void link() {
        std::map<std::pair<const Object*, std::string_view>, Object*> found;
        const auto search = [&](const Object* scope, std::string_view path) -> Object* {
            const std::vector<Object*>& below = scope ? scope->children_ : roots;
            if (below.empty()) return nullptr;
            const auto [known, fresh] = found.try_emplace({scope, path});
            if (fresh) known->second = World::findDeep(below, path, Hidden::Include);
            return known->second;
        };
        for (const PendingRef& pending : document.pending) {
            if (pending.path.empty()) continue;
            Object* object = nullptr;
            if (pending.path[0] == '@') {
                object = world.templateNamed(pending.path.substr(1));
                if (!object) continue;
            } else if (pending.path == ".") {
                object = pending.owner;
            } else {
                for (Object* at = pending.owner; at && !object; at = at->parent_) object = search(at, pending.path);
                if (!object) object = search(nullptr, pending.path);
            }
            if (!object) {
                logProblem(pending.place + ": there is no object \"" + pending.path + "\"");
            } else if (pending.type == detail::typeName<Object>()) {
                pending.ref->point(object);
            } else if (Component* component = componentOf(object, pending.type)) {
                pending.ref->point(component);
            } else {
                logProblem(pending.place + ": \"" + pending.path + "\" has no " +
                           std::string(pending.type.substr(pending.type.rfind(':') + 1)));
            }
        }
    }

    static Component* componentOf(const Object* object, std::string_view typeName) {
        const ComponentType* type = ComponentType::find(typeName);
        if (!type) return nullptr;
        for (Component* component : object->components())
            if (type->matches(*component)) return component;
        return nullptr;
    }
};

// A scene on its way from its file to the screen, while the old one may go on.
struct ComingScene : SceneLoad {
    Json json = Json::array();        // all objects of the scene
    std::vector<std::string> files;   // where each of them stands
    SceneBuilder builder;
    std::size_t next = 0;

    ComingScene(World& world, const std::string& name) : builder{world, {"scenes/" + name + ".json", nullptr, {}}, {}} {
        scene = name;
    }
    ~ComingScene() {
        for (Object* object : builder.roots) delete object;   // never shown
    }

    bool open() { return add("scenes/" + scene + ".json"); }

    // A text in the list names another file with objects of the same scene: "Main/Track".
    bool add(const std::string& file) {
        std::string text;
        Json objects;
        if (!builder.world.readFile(file, text)) return logError("there is no file " + file), false;
        if (!parseJson(text, file, objects)) return logError(file + " can't be read"), false;
        if (!objects.is_array()) objects = Json::array({std::move(objects)});
        for (Json& one : objects) {
            if (one.is_string() && files.size() < 10'000) {
                if (!add("scenes/" + one.get<std::string>() + ".json")) return false;
                continue;
            }
            json.push_back(std::move(one));
            files.push_back(file);
        }
        return true;
    }

    void build(int most) {
        const DataIn objects(&json, builder.document);
        const std::size_t count = objects.size();
        for (builder.built = 0; next < count && builder.built < most; ++next) {
            builder.document.file = files[next];
            builder.build(objects.item(next), nullptr, 0, 0);
        }
        ready = next == count;
        if (ready) builder.link();
    }
};

// Finding.

Object* World::findBelow(const std::vector<Object*>& objects, std::string_view path, Hidden hidden) {
    const auto slash = path.find('/');
    const std::string_view name = path.substr(0, slash);
    for (Object* object : objects) {
        if (object->name_ != name || (hidden == Hidden::Skip && !object->activeInScene_)) continue;
        if (slash == path.npos) return object;
        if (Object* found = findBelow(object->children_, path.substr(slash + 1), hidden)) return found;
    }
    return nullptr;
}

Object* World::findDeep(const std::vector<Object*>& objects, std::string_view path, Hidden hidden) {
    if (Object* found = findBelow(objects, path, hidden)) return found;
    for (Object* object : objects) {
        if (hidden == Hidden::Skip && !object->activeInScene_) continue;
        if (Object* found = findDeep(object->children_, path, hidden)) return found;
    }
    return nullptr;
}

Object* World::find(std::string_view path, Hidden hidden) const { return findDeep(roots_, path, hidden); }

// Scenes.

std::string World::sceneName(int index) const {
    if (index >= 0 && index < int(scenes_.size())) return scenes_[index];
    throw std::out_of_range("there is no scene " + std::to_string(index));
}

void World::loadScene(const std::string& name) {
    ComingScene scene(*this, name);
    if (!scene.open()) return;
    scene.build(std::numeric_limits<int>::max());
    show(scene);
}

Ref<SceneLoad> World::loadInBackground(const std::string& name) {
    const auto& scene = coming_.emplace_back(std::make_shared<ComingScene>(*this, name));
    scene->failed = !scene->open();
    return scene.get();
}

void World::buildComing() {
    for (std::size_t i = 0; i < coming_.size(); ++i) {
        const std::shared_ptr<ComingScene> scene = coming_[i];
        if (scene->failed) continue;
        if (!scene->ready) {
            scene->build(builtInBackground);
        } else if (scene->activate) {
            coming_.erase(coming_.begin() + std::ptrdiff_t(i--));
            show(*scene);
        }
    }
}

void World::show(ComingScene& scene) {
    for (std::size_t i = roots_.size(); i-- > 0;)
        if (i < roots_.size() && !roots_[i]->kept_) retire(roots_[i]);
    sweep();
    sceneName_ = scene.scene;
    sceneFrame_ = frame_;
    const std::vector<Object*> roots = std::exchange(scene.builder.roots, {});
    roots_.insert(roots_.end(), roots.begin(), roots.end());
    wake(roots);
}

// All create steps of a scene come before all enable steps, each in the game's order of classes.
void World::wake(const std::vector<Object*>& objects) {
    const std::size_t first = changed_.size();
    for (Object* object : objects) {
        object->setInert(false);
        object->markActive(changed_);
    }
    std::stable_sort(changed_.begin() + std::ptrdiff_t(first), changed_.end(),
                     [](const Component* a, const Component* b) { return a->type().order < b->type().order; });
    settle(first);
}

Object* World::templateNamed(const std::string& name) {
    if (const auto known = templateNamed_.find(name); known != templateNamed_.end()) return known->second;
    const std::string file = "scenes/templates/" + name + ".json";
    std::string text;
    Json json;
    if (!building_.insert(name).second) return logProblem(file + ": the template holds itself"), nullptr;
    Object* made = nullptr;
    if (!readFile(file, text)) {
        logProblem("there is no file " + file);
    } else if (parseJson(text, file, json)) {
        SceneBuilder builder{*this, {file, nullptr, {}}, {}};
        builder.build(DataIn(&json, builder.document), nullptr, 0, 0);
        builder.link();
        if (!builder.roots.empty()) made = builder.roots.front();
        if (made && !json.contains("name")) made->name_ = name.substr(name.rfind('/') + 1);
    }
    building_.erase(name);
    return templateNamed_[name] = made;
}

void World::forgetTemplates() {
    for (const auto& [name, object] : templateNamed_) delete object;
    templateNamed_.clear();
}

Object* World::make(std::string name, Object* parent) {
    auto* object = new Object;
    object->name_ = std::move(name);
    return enter(object, parent);
}

Object* World::enter(Object* object, Object* parent) {
    object->parent_ = parent;
    object->siblings().push_back(object);
    object->setInert(parent && parent->inert_);
    object->refresh();
    return object;
}

void World::keepAcrossScenes(Object* object) {
    object->setParent(nullptr);
    object->kept_ = true;
}

// game.json: the names of layers and scenes, which layers touch, and in which order classes take their steps.
void World::readGameFile() {
    ComponentType::clearOrder();
    std::string text;
    Json json;
    if (!readFile("scenes/game.json", text) || !parseJson(text, "scenes/game.json", json)) return;
    GameFile game;
    DataIn::Document document{"scenes/game.json", nullptr, {}};
    readValue(game, DataIn(&json, document));
    scenes_ = game.scenes;
    if (!game.layers.empty()) layers_ = game.layers;
    if (!game.touching.empty()) physics_->noneTouching();
    for (const auto& [layer, others] : game.touching)
        for (const std::string& other : others) physics_->setTouching(layerNamed(layer), layerNamed(other), true);

    const auto rest = std::find(game.order.begin(), game.order.end(), "...");
    for (auto name = game.order.begin(); name != game.order.end(); ++name) {
        if (name == rest) continue;
        if (const ComponentType* type = ComponentType::find(*name))
            type->order = int(name - rest);
        else
            logProblem("game.json: order: there is no component " + *name);
    }
}

// For game code.

Object* cloneObject(Object& original, Object* parent) { return World::current().clone(&original, parent); }
Object* makeObject(std::string name, Object* parent) { return World::current().make(std::move(name), parent); }
Ref<Object> findObject(std::string_view path, Hidden hidden) { return {World::current().find(path, hidden), path}; }
Ref<Object> templateNamed(const std::string& name) { return {World::current().templateNamed(name), name}; }
int layerNamed(std::string_view name) { return World::current().layerNamed(name); }
std::string readFile(const std::string& path) {
    std::string text;
    if (!World::current().readFile(path, text)) logProblem("there is no file " + path);
    return text;
}
void loadScene(const std::string& name) { World::current().loadSceneAtFrameEnd(name); }
void loadScene(int index) { loadScene(World::current().sceneName(index)); }
void keepAcrossScenes(Object* object) { World::current().keepAcrossScenes(object); }
Ref<SceneLoad> loadInBackground(const std::string& name) { return World::current().loadInBackground(name); }

}   // namespace engine
