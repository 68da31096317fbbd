// Leaves only the shape of one in the mask, and a margin round it.
in vec2 at; out vec4 result;
uniform sampler2D mask;
uniform vec4 channel;                   // of the mask, which holds a shape in each
uniform vec2 reach;
float shape(vec2 aside) { return dot(textureLod(mask, at + aside * reach, 0), channel); }
void main() {
    float there = shape(vec2(0));
    for (int i = 0; i < 24; i++) {      // three rings: a gun's barrel would slip through fewer
        float turn = float(i) * .7854 + float(i / 8) * .26;
        there = max(there, shape(vec2(cos(turn), sin(turn)) * (1 - .3 * float(i / 8))));
    }
    if (there < .5) discard;
    result = vec4(0);
}
