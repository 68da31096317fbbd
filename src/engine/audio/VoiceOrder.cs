namespace Engine;

/// What a voice of the mixer is to play. A new number is a new beginning.
struct VoiceOrder
{
    public int Number;
    public bool Playing, Loop;
    public short[] Samples;
    public int Channels, Rate;
    public double Start;        // seconds into the clip
    public float Left, Right, Pitch, Dullness;
}
