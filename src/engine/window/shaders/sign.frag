// A flat sign on a map. As strong in contrast and colour as the world's picture, whose last step does that: see WorldDrawer.Maps.cs.
in vec4 color; in vec4 uv; out vec4 result;
uniform sampler2D picture;
#include contrast.glsl
void main() {
    vec4 c = texture(picture, uv.xy) * color.grba;      // green comes first there
    c.rgb = contrasted(c.rgb);
    result = vec4(mix(c.ggg, c.rgb, VIVIDNESS), c.a);
}
