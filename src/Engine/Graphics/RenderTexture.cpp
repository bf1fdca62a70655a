/*
 * Gives a texture a second, multisampled surface to draw on, and joins its samples into the
 * texture afterwards. StartDrawing directs all drawing to that surface, and the texture holds the
 * new picture only after FinishDrawing, which also makes the window the target again.
 */
#include "Engine/Graphics/RenderTexture.h"

#include <GLES3/gl3.h>

#include "Engine/Graphics/Window.h"

namespace Larkspur::Engine {

RenderTexture::RenderTexture(int width, int height) : Texture(width, height) {
    if (!Window::HasGraphics()) return;
    int samples = 0;
    glGetIntegerv(GL_MAX_SAMPLES, &samples);
    samples = std::min(samples, 4);
    // Attaches to whichever framebuffer is bound, so the canvas must be bound before the calls.
    const auto makeBuffer = [&](unsigned& buffer, unsigned format, unsigned place) {
        glGenRenderbuffers(1, &buffer);
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, width, height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
    };
    glGenFramebuffers(1, &_canvas);
    glBindFramebuffer(GL_FRAMEBUFFER, _canvas);
    makeBuffer(_colour, GL_RGBA8, GL_COLOR_ATTACHMENT0);
    makeBuffer(_depth, GL_DEPTH24_STENCIL8, GL_DEPTH_STENCIL_ATTACHMENT);
    glGenFramebuffers(1, &_frame);
    glBindFramebuffer(GL_FRAMEBUFFER, _frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, Handle(), 0);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    // Four bytes a sample for each of the two: 1920 by 1080 with 4 samples takes 66,355,200 bytes.
    _canvasSize = std::ptrdiff_t{8} * width * height * samples;  // colour and depth
    CountMemory(_canvasSize);
}

RenderTexture::~RenderTexture() {
    // Still 0 if there were no graphics at construction; the base class counts off the texture
    // itself.
    CountMemory(-_canvasSize);
    if (!Window::HasGraphics()) return;
    glDeleteFramebuffers(1, &_frame);
    glDeleteFramebuffers(1, &_canvas);
    glDeleteRenderbuffers(1, &_colour);
    glDeleteRenderbuffers(1, &_depth);
}

void RenderTexture::StartDrawing() { glBindFramebuffer(GL_FRAMEBUFFER, _canvas); }

void RenderTexture::FinishDrawing() {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, _canvas);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, _frame);
    // Joining samples requires equal rectangles on both sides. Depth and masks stay behind, as
    // only the colour is wanted.
    glBlitFramebuffer(0, 0, Width(), Height(), 0, 0, Width(), Height(), GL_COLOR_BUFFER_BIT, GL_NEAREST);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

}  // namespace Larkspur::Engine
