// Flashes, sparks, smoke, tracers: flat cards that only add light or cover softly.
layout(location = 0) in vec3 inPos;
layout(location = 2) in vec4 inColor;
layout(location = 3) in vec2 inUv;
uniform mat4 viewProjection;
out vec4 color; out vec2 uv;
void main() { color = inColor; uv = inUv; gl_Position = vec4(inPos, 1) * viewProjection; }
