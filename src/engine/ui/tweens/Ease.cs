namespace Engine;

/// How a movement runs: evenly, fast and gently to rest, slowly off, both, or a little over the mark and back.
public enum Ease { Even, Out, In, Both, Pop }

static class Eases
{
    public static float Bend(this Ease ease, float share)
    {
        float left = share - 1;
        return ease switch
        {
            Ease.Out => 1 + left * left * left,
            Ease.In => share * share * share,
            Ease.Both => Smoothing.Ease(share),
            Ease.Pop => 1 + 2.7f * left * left * left + 1.7f * left * left,
            _ => share,
        };
    }
}
