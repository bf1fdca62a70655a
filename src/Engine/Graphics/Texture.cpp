/*
 * Owns textures on the graphics card and keeps count of the memory they take. Create joins two
 * steps: Upload makes the OpenGL texture and fills its levels, Take then records its name, window
 * and size. The name is valid only for the window it was made under, so Handle drops it once the
 * window's number has changed. Release undoes Take, and so keeps the count in balance.
 */
#include "Engine/Graphics/Texture.h"

#include <GLES3/gl3.h>

#include "Engine/Graphics/Window.h"

namespace Larkspur::Engine {
namespace {

// Has no lock, so counting belongs on one thread. Upload, which a worker may call, leaves it
// alone; Take changes it.
std::size_t memoryInUse = 0;

}  // namespace

Texture::Texture(int width, int height, Format format) : _width(width), _height(height), _format(format) {
    // Zeros are sent because new storage on the card has undefined content.
    const std::vector<std::uint32_t> nothing(static_cast<std::size_t>(width) * static_cast<std::size_t>(height));
    Create(nothing.data());
}

Texture::Texture(const Picture& picture, int levels) : _width(picture.width), _height(picture.height) { Create(picture.WithCopies(levels).data(), levels); }

Texture::~Texture() { Release(); }

void Texture::Create(const void* pixels, int levels, bool repeatsSideways) {
    if (Window::HasGraphics()) Take(Upload(pixels, levels, repeatsSideways), levels);
}

unsigned Texture::Upload(const void* pixels, int levels, bool repeatsSideways) const {
    unsigned handle = 0;
    glGenTextures(1, &handle);
    glBindTexture(GL_TEXTURE_2D, handle);
    // Blending between two levels costs more reads for each pixel, so a processor that draws takes
    // just the nearest level.
    const int manyLevels = Window::IsDrawnByProcessor() ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR_MIPMAP_LINEAR;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, levels > 1 ? manyLevels : GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, repeatsSideways ? GL_REPEAT : GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexStorage2D(GL_TEXTURE_2D, levels, _format == Format::Colour ? GL_RGBA8 : GL_R8, _width, _height);
    // By default rows are expected to begin at multiples of 4 bytes, which would skew a Coverage
    // texture 5 pixels wide.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    for (int level = 0; level < levels; ++level) {
        // The size of all larger levels is the offset of this one: for 8 by 8 in colour, the
        // levels begin at bytes 0, 256 and 320.
        glTexSubImage2D(GL_TEXTURE_2D, level, 0, 0, _width >> level, _height >> level, _format == Format::Colour ? GL_RGBA : GL_RED, GL_UNSIGNED_BYTE,
                        static_cast<const char*>(pixels) + SizeOf(level));
    }
    return handle;
}

void Texture::Take(unsigned handle, int levels) {
    _handle = handle;
    _window = Window::Number();
    _size = SizeOf(levels);
    CountMemory(static_cast<std::ptrdiff_t>(_size));
}

unsigned Texture::Handle() {
    // Release deletes nothing in this case, it only forgets the name and counts off the bytes.
    if (_handle && _window != Window::Number()) Release();
    return _handle;
}

std::size_t Texture::SizeOf(int levels) const {
    std::size_t pixels = 0;
    for (int level = 0; level < levels; ++level) pixels += static_cast<std::size_t>(_width >> level) * static_cast<std::size_t>(_height >> level);
    return pixels * (_format == Format::Colour ? 4 : 1);
}

void Texture::Release() {
    if (!_handle) return;
    // Under another window the same number may name a different texture, which must not be
    // deleted.
    if (Window::HasGraphics() && _window == Window::Number()) glDeleteTextures(1, &_handle);
    // Makes a second Release do nothing, so the bytes are not taken off twice.
    _handle = 0;
    CountMemory(-static_cast<std::ptrdiff_t>(_size));
}

void Texture::Write(int left, int top, int width, int height, const void* pixels) {
    if (!_handle) return;
    glBindTexture(GL_TEXTURE_2D, _handle);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, left, top, width, height, _format == Format::Colour ? GL_RGBA : GL_RED, GL_UNSIGNED_BYTE, pixels);
}

Picture Texture::Read(int left, int top, int width, int height) {
    Picture picture(width, height);
    if (!Handle()) return picture;
    unsigned frame = 0;
    // OpenGL ES cannot read a texture directly, so it is attached to a framebuffer for the moment.
    // Afterwards the window is bound, so a Read between StartDrawing and FinishDrawing would send
    // the rest of the drawing there.
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, Handle(), 0);
    glReadPixels(left, top, width, height, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glDeleteFramebuffers(1, &frame);
    return picture;
}

// The first texture gets 1.
unsigned Texture::NextNumber() {
    static unsigned last = 0;
    return ++last;
}

// A negative count wraps around when converted, and the sum wraps back: 100 and -40 leave 60.
void Texture::CountMemory(std::ptrdiff_t bytes) { memoryInUse += static_cast<std::size_t>(bytes); }
std::size_t Texture::MemoryInUse() { return memoryInUse; }

Asset<Sprite> MakeSprite(std::shared_ptr<Texture> texture, Rect area, Vector2 pivot, float pixelsPerUnit) {
    auto sprite = std::make_shared<Sprite>();
    sprite->area = area;
    // Converts to the usual density: an area 200 wide at twice PixelsPerUnit gets a size of 100.
    sprite->size = Vector2{area.width, area.height} * (PixelsPerUnit / pixelsPerUnit);
    sprite->pivot = pivot;
    sprite->UseTexture(std::move(texture));
    return Asset<Sprite>(std::move(sprite));
}

}  // namespace Larkspur::Engine
