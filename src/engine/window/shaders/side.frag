// The line round a body in its side's colour, from a mask of its whole shape: as broad as `reach` tells, and smooth, as the mask is
// blended between its pixels. A foe's is a clean crimson, a little paler close to the body: no fire has that colour. Round it goes a dark
// edge, which parts it from a ground of its own colour, and for those who see no red from green it is the line. Six looks each around the
// pixel find the shape from any side. What has it on two opposite sides is a gap, as between a far man's legs: that stays dark, or he would
// be one red patch.
in vec2 at; out vec4 result;
uniform sampler2D mask;
uniform vec4 channel;                   // of the mask, which holds a shape in each
uniform vec4 tint;                      // green first, as in lit.frag; how dark the edge is
uniform vec2 reach, edge;
uniform vec3 calm;                      // how far round him all is darker, and how much: he stands out from whatever is behind him
uniform vec4 on;                        // of the mask: only on those shapes; below 0 everywhere
uniform float strength, fill, core;     // how much of the shape itself is filled; how pale the line is where it touches him
float shape(vec2 aside) { return dot(textureLod(mask, at + aside, 0), channel); }
vec3 around(vec2 far) {                 // whether the shape is there; whether it is on both sides; how close it is
    vec3 one = vec3(shape(far * vec2(0, 1)), shape(far * vec2(.87, .5)), shape(far * vec2(.87, -.5))),
        other = vec3(shape(far * vec2(0, -1)), shape(far * vec2(-.87, -.5)), shape(far * vec2(-.87, .5)));
    vec3 most = max(one, other);        // not their sum: that would make a stair of each soft edge
    return vec3(max(most.x, max(most.y, most.z)), min(vec2(dot(one, other), max(dot(one + other, vec3(1)) - 1.3, 0)), 1));
}
// A spiral: a ring would show. Each pixel turns it its own way, or one would see his figure eight times.
const vec2 LOOKS[8] = vec2[8](vec2(0.25, 0.00), vec2(-0.32, 0.29), vec2(0.05, -0.56), vec2(0.40, 0.52),
    vec2(-0.74, -0.13), vec2(0.70, -0.45), vec2(-0.23, 0.87), vec2(-0.45, -0.86));
float beside(int looks) {               // how much of what lies around he covers
    float turn = 6.2832 * fract(52.983 * fract(dot(gl_FragCoord.xy, vec2(.06711, .00584)))), sum = 0;
    mat2 turned = mat2(cos(turn), sin(turn), -sin(turn), cos(turn));
    for (int i = 0; i < looks; i++) sum += shape(turned * LOOKS[i] * calm.xy) * (1.1 - length(LOOKS[i]));
    return min(sum * .3, 1);
}
void main() {
    vec3 near = around(reach);
    float body = shape(vec2(0)), line = min(near.x * 1.5, 1) * (1 - near.y * .8);
    float free = min(2 - 2 * body, 1);      // a pixel that he half covers has all of the line, or it would be a row of dots
    float dark = max(around(edge).x * tint.a, beside(body < 1 && calm.z > 0 ? 8 : 0) * calm.z) * (1 - line);
    float where = on.x < 0 ? strength : strength * min(dot(textureLod(mask, at, 0), on), 1);
    vec3 rim = mix(tint.rgb, vec3(1), near.z * core);
    result = (vec4(rim * line + vec3(.03, .02, .04) * dark, line + dark) * free + vec4(tint.rgb, 1) * body * fill) * where;
}
