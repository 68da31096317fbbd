// One triangle over the whole target; needs no vertex data. What every pixel needs is best handed on from here: see lit.frag.
out vec2 at;
uniform float depth;
void cover() {
    at = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2;
    gl_Position = vec4(at * 2 - 1, depth, 1);
}
