// The line round whoever is only looked at, from the mask of his shape: even, and smooth on both sides.
in vec2 at; out vec4 result;
uniform sampler2D mask;
uniform vec4 tint;                      // green first, as in lit.frag
uniform vec2 texel;
float shape(float x, float y) { return texture(mask, at + texel * vec2(x, y)).r; }
void main() {
    float around = shape(1.9, 0) + shape(-1.9, 0) + shape(0, 1.9) + shape(0, -1.9)
        + shape(1.35, 1.35) + shape(-1.35, 1.35) + shape(1.35, -1.35) + shape(-1.35, -1.35);
    float here = (shape(.5, .5) + shape(-.5, .5) + shape(.5, -.5) + shape(-.5, -.5)) * .25;
    result = vec4(tint.rgb, 1) * (clamp(around * .55, 0, 1) * clamp((1 - here) * 1.9, 0, 1) * tint.a);
}
