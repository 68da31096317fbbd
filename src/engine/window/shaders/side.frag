// The line round a body in its side's colour, from a mask of its whole shape: as broad as `reach` tells, and smooth, as the mask is
// blended between its pixels. Six looks around each pixel find the shape from any side.
in vec2 at; out vec4 result;
uniform sampler2D mask;
uniform vec4 channel;                   // of the mask, which holds a shape in each
uniform vec4 tint;                      // green first, as in lit.frag
uniform vec2 reach;
float shape(float x, float y) { return dot(textureLod(mask, at + reach * vec2(x, y), 0), channel); }
void main() {
    float line = shape(0, 1) + shape(0, -1) + shape(.87, .5) + shape(-.87, .5) + shape(.87, -.5) + shape(-.87, -.5);
    result = vec4(tint.rgb, 1) * (min(line, 1) * (1 - shape(0, 0)) * tint.a);
}
