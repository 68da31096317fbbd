// The mean of 3 x 3 pixels from four looks: a filter set between two pixels gives the mean of both.
in vec2 at; out vec4 result;
uniform sampler2D scene; uniform vec2 texel;
void main() {
    vec4 sides = vec4(at - texel * .5, at + texel);      // two pixels each way, and the third
    result = (texture(scene, sides.xy) * 4 + (texture(scene, sides.zy) + texture(scene, sides.xw)) * 2 + texture(scene, sides.zw)) / 9;
}
