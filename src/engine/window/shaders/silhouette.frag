// The line round a hidden body, and a breath of its colour within, from the mask of its whole shape.
in vec2 at; out vec4 result;
uniform sampler2D mask;
uniform vec4 tint;                      // green first, as in lit.frag
uniform vec2 texel;
float shape(float x, float y) { return texture(mask, at + texel * vec2(x, y)).r; }
void main() {
    float around = (shape(1, .4) + shape(-1, -.4) + shape(-.4, 1) + shape(.4, -1)) * .25;
    float line = smoothstep(.12, .4, around) * smoothstep(.98, .7, around);         // of even width, soft to both sides
    result = vec4(tint.rgb, 1) * tint.a * mix(.1 * around, 1, line);
}
