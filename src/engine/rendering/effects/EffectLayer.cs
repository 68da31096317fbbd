using System.Numerics;

namespace Engine;

/// Two ends: of a choice made for each particle, or of a change over its life.
readonly record struct Span(float From, float To)
{
    public float At(float share) => From + (To - From) * share;
}

/// One kind of particle within an effect.
sealed class EffectLayer
{
    public CardShape Shape;

    /// Its place in the effect: layers of one shape must not make the same choices.
    public uint Number;

    /// So many at once at a time, or so many a second.
    public int Count = 1;
    public float At, Rate;

    /// It is there only each so many times that the effect begins, counted from that number on: so its looks take turns.
    public int Turns = 1, Turned;

    /// Seconds, chosen between the two.
    public Span Life = new(1, 1);

    /// Radius at birth and at the end, and by which share it differs from particle to particle.
    public Span Size = new(.1f, .1f);
    public float Vary;

    /// What it adds to the picture at birth and at the end.
    public Vector3 Color = Vector3.One, EndColor = Vector3.One;

    /// How much it hides: 0 only adds light.
    public float Cover;

    /// Shares of the life after which it has come up, and from which on it goes.
    public Span Fade = new(0, 0);

    /// Share of the layer's longest life after which its blazes have burnt out and are all smoke, of the layer's colour.
    public float Burns = .6f;

    /// How tall a flame is: 1 is as tall as it is wide.
    public float Height = 1;

    /// Metres a second along the object's forward side, in a cone so many degrees to each side.
    public Span Speed;
    public float Spread;

    /// The share of its way forward that is left: dust that a foot sweeps aside hugs the ground.
    public float Rises = 1;

    /// None flies into the ground: those that would are thrown up.
    public bool Upward;

    /// Pulled down, and slowed by the air.
    public float Gravity, Drag;

    /// Degrees a second.
    public Span Turn;

    /// Where they are born, seen from the object, and in a ball of which radius.
    public Vector3 From;
    public float Around;

    /// Born on a circle of this radius about the forward side.
    public float Circle;

    /// By which share those on a circle are larger in some places than in others.
    public float Swells;

    /// Metres that each of them circles about its place, outwards where it is highest: so smoke rolls.
    public float Rolls;

    /// They take the colour of what was struck.
    public bool Dyed;

    /// They take the colour of the floor below.
    public bool Earthen;

    /// They stop short of walls.
    public bool Walled;

    /// They lie level instead of facing the camera.
    public bool Level;

    /// Metres that a ring's light rises above it, in place of lying within it.
    public float Wall;

    /// They lie on the floor below the effect, if it looks for one and that is near. Otherwise they stay where they are if they lie
    /// level, and are not there if not: light on the ground, and what a blast leaves.
    public bool OnFloor;

    /// They lie where the sun throws the shade of something that many metres above the floor.
    public float Cast;

    /// Drawn as long as it flies in so many seconds.
    public float Stretch;

    /// Drawn so many metres along its way from where it is, and so all the more of a larger one.
    public float Ray;

    /// Meant to hide: it is as thick close to the eye. All other clouds thin out there, so that nobody is blinded by a blast beside him.
    public bool Screens;

    /// They stay in the world when the object moves on.
    public bool Stays;
    /// The space that they are born in repeats for ever, and the part around the camera is shown: rain, snow.
    public bool Everywhere;
}
