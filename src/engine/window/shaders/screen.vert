// One triangle over the whole target; needs no vertex data.
out vec2 at;
uniform float depth;
void main() {
    at = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2;
    gl_Position = vec4(at * 2 - 1, depth, 1);
}
