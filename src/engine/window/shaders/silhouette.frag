// A hidden body, from the mask of its whole shape.
in vec2 at; out vec4 result;
uniform sampler2D mask;
uniform vec4 tint;                      // green first, as in lit.frag
uniform vec2 texel;
float shape(float x, float y) { return texture(mask, at + texel * vec2(x, y)).r; }
void main() {
    float inside = smoothstep(.5, .9, shape(0, 0));
    float around = (shape(1.5, 0) + shape(-1.5, 0) + shape(0, 1.5) + shape(0, -1.5)) * .25;
    float edge = clamp((1 - around) * 3, 0, 1), opacity = tint.a * mix(.6, 1, edge) * inside;   // so that edge and inside come and go together
    result = vec4(mix(tint.rgb, vec3(1), edge * .6), 1) * opacity;
}
