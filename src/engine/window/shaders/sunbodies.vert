// A strip of the sun's map, made from nothing.
uniform vec4 strip;                     // the middle of one side, half the length, the breadth
uniform vec2 throws;                    // the way along it
void main() {
    int corner = gl_VertexID < 3 ? gl_VertexID : 6 - gl_VertexID;
    vec2 at = strip.xy + throws * (strip.z * ((corner & 1) * 2 - 1)) + vec2(-throws.y, throws.x) * (strip.w * (corner >> 1));
    gl_Position = vec4(at - 1, 0, 1);
}
