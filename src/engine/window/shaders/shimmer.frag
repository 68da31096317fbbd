// Whoever hides himself is a body of clear air: one closed line of light round his whole shape, from its mask, and within it light that stirs
// and is brightest along the line. What lies on him draws no lines of its own.
in vec2 at; out vec4 result;
uniform sampler2D mask;
uniform vec4 channel;                   // of the mask, which holds a shape in each
uniform vec2 reach, middle, scale;      // how broad the line is; his middle, and 1 / half his height
uniform float strength, phase;
const vec2 WAYS[6] = vec2[6](vec2(0, 1), vec2(.87, .5), vec2(.87, -.5), vec2(0, -1), vec2(-.87, -.5), vec2(-.87, .5));
float shape(vec2 aside) { return dot(textureLod(mask, at + aside, 0), channel); }
void main() {
    float near = 0, far = 0;
    for (int i = 0; i < 6; i++) { near += shape(WAYS[i] * reach); far += shape(WAYS[i] * reach * 4); }
    float body = shape(vec2(0)), around = (near + body) / 7, line = smoothstep(.08, .4, around) * smoothstep(1, .7, around);
    vec2 place = (at - middle) * scale;
    float band = .5 + .5 * sin(place.y * 11 + place.x * 4 + sin(place.x * 7 + phase) - phase);
    float light = max(line * (.55 + .45 * band), body * (.05 + band * band * .2 + (1 - far / 6) * .4));
    result = vec4(.86, .8, 1, 1) * light * strength;        // green first, as in lit.frag
}
