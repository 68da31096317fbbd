// Flashes, sparks, smoke, tracers: flat cards that only add light or cover softly.
layout(location = 0) in vec3 inPos;
layout(location = 2) in vec4 inColor;
layout(location = 3) in vec4 inUv;      // then how many metres the card counts as deep, and how far it is above the floor
layout(location = 4) in vec4 inEdge;    // how steeply opacity rises from the edge, how much of that has worn away; how far it is before a wall; its light
layout(location = 5) in vec4 inSun;
uniform mat4 viewProjection;
out vec4 color; out vec4 uv;            // then 1 / that depth, and the metres from the eye
out vec3 room; flat out vec2 edge; flat out vec3 sun;      // above the floor, before the wall: 0 at it, and 1 from where on they don't matter; then a cloud's light
void main() {
    gl_Position = vec4(inPos, 1) * viewProjection;
    color = inColor;
    uv = vec4(inUv.xy, inUv.z < 0 ? -1 : 1 / max(inUv.z, .001), gl_Position.w);
    room = vec3(inUv.w, inEdge.zw);
    edge = inEdge.xy;
    sun = inSun.xyz * 2 - 1;
}
