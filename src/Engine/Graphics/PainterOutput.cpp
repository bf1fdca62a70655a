/*
 * Uploads a painter's vertices and indices once for each Send, then draws run after run, each with
 * the program, texture, layering and clip it asks for. Both shaders are a single text that defines
 * cut into variants, and ProgramFor picks the variant from the run. Colours stay multiplied by
 * their alpha from the vertex to the blending, and every step between keeps to that. An OpenGL
 * context has to be current from the constructor to the destructor, since both call it directly.
 */
#include "Engine/Graphics/PainterOutput.h"

#include <GLES3/gl3.h>

#include <cstddef>
#include <stdexcept>

#include "Engine/Text/BakedLetters.h"

namespace Larkspur::Engine {
namespace {

// Places arrive in picture space, so w is 1 and nothing is transformed. That also makes the clip
// places linear across a triangle: they can be worked out at its corners and interpolated. Entries
// 0 to 2 of the clips are the outer frame, 3 to 5 the inner one.
constexpr auto vertexShader = R"(
layout(location = 0) in vec3 place;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec4 mixed;
out vec2 fragmentUv;
out vec4 fragmentColour;
out vec4 fragmentMix;
#ifdef CLIPPED
uniform vec4 clips[6];   // of each: the factors for x, those for y, and the half size with the radius
out vec4 clipPlaces;
#endif

void main() {
    gl_Position = vec4(place, 1.0);
    fragmentUv = uv;
    fragmentColour = colour;
    fragmentMix = mixed;
#ifdef CLIPPED
    vec3 p = vec3(place.xy, 1.0);
    clipPlaces = vec4(dot(clips[0].xyz, p), dot(clips[1].xyz, p), dot(clips[3].xyz, p), dot(clips[4].xyz, p));
#endif
}
)";

// In `inside`, `away` is the distance to the outline, negative within. For a half size of 10 by 5
// with radius 2, the place (11, 0) gives corner (3, -3) and 3 + 0 - 2 = 1, so one unit outside. A
// distance field has its outline at 0.5: with a `pixel` of 0.1, a sample of 0.53 is covered by
// 0.8. The mixed colour is multiplied by colour.a to stay premultiplied. High precision matches
// the vertex shader's default, which `clips` needs because both stages declare it.
constexpr auto fragmentShader = R"(
precision highp float;
uniform sampler2D picture;
uniform float leastAlpha;
in vec2 fragmentUv;
in vec4 fragmentColour;
in vec4 fragmentMix;
out vec4 result;
#ifdef CLIPPED
uniform vec4 clips[6];
in vec4 clipPlaces;

// 1 inside a rounded rectangle, with an edge one pixel wide.
float inside(vec2 place, vec3 shape) {
    vec2 corner = abs(place) - shape.xy + shape.z;
    float away = length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - shape.z;
    return clamp(0.5 - away / max(fwidth(away), 1e-6), 0.0, 1.0);
}
#endif

void main() {
#ifdef DISTANCE_FIELD
    vec2 place = fragmentUv * vec2(textureSize(picture, 0));
    float pixel = max(length(dFdx(place)), length(dFdy(place))) / DISTANCE_FIELD;  // as much as the distance changes from here to the next one
    vec4 colour = fragmentColour * clamp(0.5 + (texture(picture, fragmentUv).r - 0.5) / pixel, 0.0, 1.0);
#else
    vec4 colour = fragmentColour * texture(picture, fragmentUv, -0.5);  // rather crisp than soft
#endif
    colour.rgb = mix(colour.rgb, fragmentMix.rgb * colour.a, fragmentMix.a);
#ifdef CLIPPED
    colour *= inside(clipPlaces.xy, clips[2].xyz) * inside(clipPlaces.zw, clips[5].xyz);
#endif
#ifdef CUT_OUT
    if (colour.a < leastAlpha) discard;
#endif
    result = colour;
}
)";

unsigned CompileShader(unsigned kind, const std::string& source) {
    const unsigned shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    int isCompiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isCompiled);
    if (!isCompiled) {
        char message[2000] = "";
        glGetShaderInfoLog(shader, sizeof message, nullptr, message);
        throw std::runtime_error(std::string("The graphics driver refuses a shader of the game: ") + message);
    }
    return shader;
}

unsigned LinkProgram(const std::string& head) {
    const unsigned program = glCreateProgram();
    for (const auto& [kind, body] : {std::pair{GL_VERTEX_SHADER, vertexShader}, std::pair{GL_FRAGMENT_SHADER, fragmentShader}}) {
        // The head goes first because #version has to open the text, and both stages get the same
        // defines so that their outputs and inputs match.
        const unsigned shader = CompileShader(kind, head + body);
        glAttachShader(program, shader);
        glDeleteShader(shader);  // goes with the program
    }
    glLinkProgram(program);
    return program;
}

void Switch(unsigned ability, bool isOn) {
    if (isOn) glEnable(ability);
    else glDisable(ability);
}

void ApplyLayering(Layering layering) {
    const bool isSolid = layering == Layering::Solid, isMask = layering >= Layering::Mask;
    Switch(GL_DEPTH_TEST, !isMask);
    // Plain pieces test depth without writing it, so they never hide one another; among them the
    // order of drawing decides.
    glDepthMask(isSolid);
    glColorMask(!isMask, !isMask, !isMask, !isMask);
    Switch(GL_SAMPLE_ALPHA_TO_COVERAGE, isMask);  // a soft edge covers some of a pixel's samples
    Switch(GL_STENCIL_TEST, layering != Layering::Plain && !isSolid);
    // The reference is 1 except for NoMask, where it is 0, and GL_REPLACE writes just that: Mask
    // sets the mark and NoMask takes it away. InsideMasks then passes where the stencil equals 1,
    // OutsideMasks where it does not.
    glStencilFunc(isMask ? GL_ALWAYS : layering == Layering::InsideMasks ? GL_EQUAL : GL_NOTEQUAL, layering != Layering::NoMask, 1);
    glStencilOp(GL_KEEP, GL_KEEP, isMask ? GL_REPLACE : GL_KEEP);
}

template <class Entry>
void Upload(unsigned target, const std::vector<Entry>& entries) {
    glBufferData(target, static_cast<GLsizeiptr>(entries.size() * sizeof(Entry)), entries.data(), GL_STREAM_DRAW);
}

}  // namespace

PainterOutput::PainterOutput() : _white(1, 1) {
    // All four channels at full, so a run without a texture multiplies by 1 and needs no program
    // of its own.
    constexpr std::uint32_t white = ~0u;
    _white.Write(0, 0, 1, 1, &white);

    using Vertex = Painter::Vertex;
    glGenVertexArrays(1, &_attributes);
    glBindVertexArray(_attributes);
    glGenBuffers(1, &_vertices);
    glGenBuffers(1, &_indices);
    glBindBuffer(GL_ARRAY_BUFFER, _vertices);
    // The vertex array remembers this binding but not that of GL_ARRAY_BUFFER, which is why Send
    // binds only the vertices again.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
    const auto attribute = [](unsigned place, int count, unsigned type, std::size_t offset) {
        glEnableVertexAttribArray(place);
        // Bytes are normalized, so 255 reaches the shader as 1.0. The offset counts from the start
        // of the buffer bound at this moment.
        glVertexAttribPointer(place, count, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex), reinterpret_cast<const void*>(offset));
    };
    attribute(0, 3, GL_FLOAT, offsetof(Vertex, place));
    attribute(1, 2, GL_FLOAT, offsetof(Vertex, uv));
    attribute(2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, colour));
    attribute(3, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, mix));
}

PainterOutput::~PainterOutput() {
    for (const auto& program : _programs) glDeleteProgram(program.handle);
    glDeleteVertexArrays(1, &_attributes);
    glDeleteBuffers(1, &_vertices);
    glDeleteBuffers(1, &_indices);
}

const PainterOutput::Program& PainterOutput::ProgramFor(const Painter::Run& run) {
    const bool isDistanceField = run.shading == Shading::DistanceField, isClipped = run.clip >= 0;
    const bool isCutOut = run.layering >= Layering::Solid;
    // A number from 0 to 7, one bit for each question: a clipped distance field that is solid gets
    // 1 + 2 + 4 = 7.
    auto& program = _programs[static_cast<std::size_t>(isDistanceField) + 2 * static_cast<std::size_t>(isClipped) + 4 * static_cast<std::size_t>(isCutOut)];
    if (!program.handle) {
        std::string head = "#version 300 es\n";
        // The ".0" makes it a float, since GLSL ES does not turn whole numbers into floats by
        // itself.
        if (isDistanceField) head += "#define DISTANCE_FIELD " + std::to_string(2 * BakedLetters::Spread) + ".0\n";
        if (isClipped) head += "#define CLIPPED\n";
        if (isCutOut) head += "#define CUT_OUT\n";
        program.handle = LinkProgram(head);
        program.clips = glGetUniformLocation(program.handle, "clips");
        // Is -1 in programs without CUT_OUT, and OpenGL ignores a value set there, so Send can set
        // it for every run.
        program.leastAlpha = glGetUniformLocation(program.handle, "leastAlpha");
    }
    return program;
}

void PainterOutput::Send(const Painter& painter) {
    if (painter.Runs().empty()) return;
    glBindVertexArray(_attributes);
    glBindBuffer(GL_ARRAY_BUFFER, _vertices);
    Upload(GL_ARRAY_BUFFER, painter.Vertices());
    Upload(GL_ELEMENT_ARRAY_BUFFER, painter.Indices());
    glEnable(GL_BLEND);
    // The source is added as it is because its colour already contains its alpha.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glDepthFunc(GL_LEQUAL);
    glActiveTexture(GL_TEXTURE0);

    const Painter::Run* last = nullptr;
    for (const auto& run : painter.Runs()) {
        const auto& program = ProgramFor(run);
        glUseProgram(program.handle);
        if (!last || last->layering != run.layering) ApplyLayering(run.layering);
        glBindTexture(GL_TEXTURE_2D, (run.texture ? *run.texture : _white).Handle());
        glUniform1f(program.leastAlpha, 0.1f);  // the soft edge of something solid must not hide what stands behind it
        if (run.clip >= 0) {
            // Two frames of three vec4 each, the outer first as the shaders expect; the fourth
            // number of each only fills up.
            std::array<float, 24> clips{};
            float* next = clips.data();
            for (const auto& frame : painter.ClipFrames()[static_cast<std::size_t>(run.clip)]) {
                for (const auto part : {frame.x, frame.y, Vector3(frame.halfSize, frame.radius)}) {
                    next = std::ranges::copy(std::array{part.x, part.y, part.z, 0.0f}, next).out;
                }
            }
            glUniform4fv(program.clips, 6, clips.data());
        }
        // The last argument is an offset in bytes: a run that starts at index 6 begins at byte 24.
        glDrawElements(GL_TRIANGLES, static_cast<int>(run.indexCount), GL_UNSIGNED_INT, reinterpret_cast<const void*>(run.firstIndex * sizeof(std::uint32_t)));
        last = &run;
    }
    glDepthMask(true);  // or clearing leaves the depth as it is
    // A picture that ends with a mask would otherwise leave colours switched off for whatever is
    // drawn next.
    glColorMask(true, true, true, true);
}

}  // namespace Larkspur::Engine
