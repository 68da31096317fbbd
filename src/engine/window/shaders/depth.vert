// Depth as the sun sees it.
layout(location = 0) in vec3 inPos;
layout(location = 5) in vec4 inSkin;
uniform mat4 viewProjection;
#ifdef SKINNED
uniform mat4 bones[18];
#endif
void main() {
    vec4 p = vec4(inPos, 1);
    #ifdef SKINNED
    p = p * (bones[int(inSkin.x)] * (1 - inSkin.z / 255) + bones[int(inSkin.y)] * (inSkin.z / 255));
    #endif
    gl_Position = p * viewProjection;
}
