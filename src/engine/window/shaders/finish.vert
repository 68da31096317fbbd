#include screen.glsl
uniform float bloomStrength, colorStrength;
uniform vec2 sceneTexel;
uniform vec3 darkTint, brightTint;
flat out float bloom, saturation;
flat out vec3 shade, bright;
flat out vec2 texel;
void main() {
    cover();
    bloom = bloomStrength; saturation = colorStrength; shade = darkTint; bright = brightTint; texel = sceneTexel;
}
