// Whoever hides himself is a body of clear air: it bends what is behind it as a lens does, most along his outline, and stirs. Round his whole shape,
// from its mask, goes one closed line in the pale colours of a soap bubble. What lies on him draws no lines of its own.
in vec2 at; out vec4 result;
uniform sampler2D mask, scene;
uniform vec4 channel;                   // of the mask, which holds a shape in each
uniform vec2 reach, middle, scale;      // how broad the line is; his middle, and 1 / half his height
uniform float strength, phase;
const vec2 WAYS[6] = vec2[6](vec2(0, 1), vec2(.87, .5), vec2(.87, -.5), vec2(0, -1), vec2(-.87, -.5), vec2(-.87, .5));
float shape(vec2 aside) { return dot(textureLod(mask, at + aside, 0), channel); }
void main() {
    float near = 0, body = shape(vec2(0)); vec2 inwards = vec2(0);
    for (int i = 0; i < 6; i++) near += shape(WAYS[i] * reach);
    // A spiral: of one ring each look would be seen as a step.
    if (body > 0) for (int i = 0; i < 18; i++) inwards += WAYS[i % 6] * shape(WAYS[i % 6] * (.015 + .0025 * i) / scale) * .4;
    float around = (near + body) / 7, line = smoothstep(.08, .4, around) * smoothstep(1, .7, around);
    vec2 place = (at - middle) * scale;
    float band = .5 + .5 * sin(place.y * 11 + place.x * 4 + sin(place.x * 7 + phase) - phase);
    vec2 bent = inwards * .035 + vec2(sin(place.y * 6 - phase), sin(place.x * 5 + phase)) * .012;
    vec3 bubble = .78 + .22 * cos(place.y * 5 + place.x * 3 - phase + vec3(2.1, 0, 4.2));       // green first, as in lit.frag
    float light = line * (.45 + .45 * band) + body * (.03 + length(inwards) * .18);
    result = vec4(textureLod(scene, at + bent / scale, 0).rgb * body + bubble * light, body) * strength;
}
