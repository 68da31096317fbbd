in vec2 at; out vec4 result;
uniform sampler2D scene; uniform vec2 texel;
void main() {
    vec4 c = vec4(0);
    for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++) c += texture(scene, at + vec2(x, y) * texel);
    result = c / 9;
}
