// Puddles, which lie over the ground.
layout(location = 0) in vec3 inPos;
layout(location = 2) in vec4 inColor;
uniform mat4 viewProjection;
uniform vec3 eye;
out vec3 ray;                           // from the eye
out float deep;                         // 0 dry ground, .5 the water's edge, 1 its middle
void main() {
    ray = inPos - eye;
    deep = inColor.r;
    gl_Position = vec4(inPos, 1) * viewProjection;
}
