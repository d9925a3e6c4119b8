// What the phone draws over the game: toasts, questions with three buttons, the start-up picture, a turning wheel
// while something loads.
#include "phone/Java.h"
#include "phone/Question.h"
#include "picture/card.h"
#include "picture/picture.h"

using namespace phone;

namespace {

void showDialog(Context, const std::string& text, const std::string& positive, const std::string& negative,
                const std::string& neutral) {
    Question::ask(text, {positive, negative, neutral}, [](int button) {
        const char* const names[] = {"positive", "negative", "neutral"};
        Phone::current().answer("QxPluginManager", "OnAndroidNativeDialogClicked", names[button]);
    });
}

// Each scene may bring it; the first one stays.
struct OnlyOne : Component {
    void onCreate() override {
        if (findObject(object->name()) != object) object->destroy();
    }
};
COMPONENT(OnlyOne);

// Overlays are made from their templates when they are shown.

Ref<Object> find(const std::string& name) { return findObject("System/" + name + "(Clone)"); }

Ref<Object> show(const std::string& name) {
    if (const auto there = find(name)) return there;
    const Ref<Object> screen = findObject("System");
    return screen ? clone(templateNamed("screens/" + name), screen) : nullptr;
}

void hide(const std::string& name) {
    if (const auto there = find(name)) there->destroyNow();
}

// The start-up picture.

struct StartPicture {
    STATIC(std::shared_ptr<picture::Image>, image);
};

void takePicture(Context, const std::string& bytes) {
    const auto* file = reinterpret_cast<const std::uint8_t*>(bytes.data());
    StartPicture::image = std::make_shared<picture::Image>(picture::Image::read({file, bytes.size()}));
}

void showPicture(Context) {
    const auto& image = StartPicture::image;
    if (!image || image->rgba.empty() || app().graphicsChip.empty()) return;   // nothing to show, or nobody to see it
    if (const auto overlay = show("StartPicture"))
        overlay->getInChildren<Picture>()->setTexture(
            picture::makeTexture(image->width, image->height, picture::Dots::color, image->rgba.data()));
}

// The wheel. It turns by itself, so it needs none of the pictures that the game hands over.

struct Wheel {
    STATIC(bool, hasPictures) = false;
};

void showWheel(Context, const std::string& position, int padding) {
    const std::pair<const char*, Side> sides[] = {{"RIGHT_TOP", Side::TopRight},
                                                  {"RIGHT_BOTTOM", Side::BottomRight},
                                                  {"LEFT_TOP", Side::TopLeft},
                                                  {"LEFT_BOTTOM", Side::BottomLeft}};
    const auto overlay = show("LoadingWheel");
    if (!overlay) return;
    const auto anchor = overlay->getInChildren<Anchor>();
    anchor->side = Side::Center;
    for (const auto& [name, side] : sides)
        if (position == name) anchor->side = side;
    anchor->margins = Vector4(float(padding) + anchor->get<Sprite>()->size.x / 2);
    anchor->place();
}

std::vector<Method> wheelMethods(Method takePictures) {
    return {std::move(takePictures),
            {"showProgressBar", showWheel},
            {"hideProgressBar", [](Context) { hide("LoadingWheel"); }},
            {"isImagesAlreadyInitialized", [] { return Wheel::hasPictures; }}};
}

const JavaClass util("com.velmoragames.plugins.utilities.Util",
                     {{"showToast", [](Context, std::string words, int length) { showToast(words, length == 1); }}});
const JavaClass dialogs("com.velmoragames.plugins.utilities.AndroidDialogUtil", {{"showDialog", showDialog}});
const JavaClass background("com.velmoragames.plugins.bgimage.BGImageManager",
                           {
                               {"initializeBackgroundImage", takePicture},
                               {"showBackgroudImage", showPicture},   // so it is spelled
                               {"hideBackgroudImage", [](Context) { hide("StartPicture"); }},
                               {"isImageAlreadyInitialized", [] { return StartPicture::image != nullptr; }},
                           });
const JavaClass frames("com.velmoragames.plugins.progressbar.ProgressBarManager",
                       wheelMethods({"setImageAndLayoutForFrameProgressBar",
                                     [](Context, int, std::string) { Wheel::hasPictures = true; }}));
const JavaClass circle("com.velmoragames.plugins.progressbar.circle.ProgressBarCircleManager",
                       wheelMethods({"setImagesAndLayout",
                                     [](Context, Texts, std::string, Numbers, int) { Wheel::hasPictures = true; }}));

}   // namespace
