namespace Engine;

/// What a layer of a sound recipe is made of.
enum Wave
{
    /// Hiss: all tones alike.
    Noise,
    /// Dark noise: the lower, the louder.
    Rumble,
    Sine,
    Triangle,
    Saw,
    Square,
    /// Tones that do not fit each other, as struck metal has them.
    Metal,
    /// A plucked string.
    String,
}
