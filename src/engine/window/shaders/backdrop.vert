#include screen.glsl
uniform mat4 unproject; uniform vec3 eye;
out vec3 ray;
void main() {
    cover();
    vec4 p = vec4(at * 2 - 1, 1, 1) * unproject;
    ray = p.xyz - eye * p.w;
}
