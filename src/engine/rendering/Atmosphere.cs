using System.Numerics;

namespace Engine;

/// The light and the air of a level: one sun, a sky, haze, and how the picture is toned. The first active one counts.
public sealed class Atmosphere : Component
{
    /// The way to the sun.
    [Stored("toSun")] public Vector3 ToSun = new(.4f, .7f, .5f);
    [Stored("sun")] public Color Sun = Color.Hex(0xFFF0DC);
    [Stored("sunStrength")] public float SunStrength = 3;

    [Stored("skyTop")] public Color SkyTop = Color.Hex(0x6FA3D0);
    [Stored("skyLow")] public Color SkyLow = Color.Hex(0xCFE0E8);
    [Stored("land")] public Color Land = Color.Hex(0x6B6258);

    /// The strength of the sky as a lamp, not as a picture.
    [Stored("skyStrength")] public float SkyStrength = 1;

    /// How strongly fires, lamps and molten metal light what is around them.
    [Stored("fires")] public float Fires = 1;

    /// How much greyer its light is than its picture: below a deep blue sky all shade would be ink.
    [Stored("skyGrey")] public float SkyGrey;

    /// The tint of that grey: it colours the shade, and leaves it as bright.
    [Stored("shade")] public Color Shade = Color.White;

    /// Haze far away, and towards the sun.
    [Stored("haze")] public Color Haze = Color.Hex(0x9FB4C0);
    [Stored("hazeToSun")] public Color HazeToSun = Color.Hex(0xFFE2B0);

    /// Haze per metre, and how fast it thins with height.
    [Stored("hazeDensity")] public float HazeDensity = .006f;
    [Stored("hazeFall")] public float HazeFall = .03f;

    /// Metres from the eye to where haze begins: what is fought over stays clear, and pales all the more behind.
    [Stored("hazeFrom")] public float HazeFrom;

    /// How much of its colour and of its contrast the scenery loses far behind a fight, so that whoever fights there stands out; and the metres
    /// from the eye to where that begins.
    [Stored("quiet")] public float Quiet;
    [Stored("quietFrom")] public float QuietFrom = 8;

    /// How much of its light and colour what nobody can reach has lost already near the eye; below 0 as much as Quiet.
    [Stored("quietBeyond")] public float QuietBeyond = -1;

    /// How much brighter the shade gets there: air pales what is far by day; at night, below 0, the dark swallows it.
    [Stored("quietLight")] public float QuietLight = .5f;

    /// How much there is of the white heaps of cloud that stand all along the horizon in fair weather.
    [Stored("heapedClouds")] public float HeapedClouds;

    /// Whether the level's haze shows at all.
    [Stored("hazy")] public bool Hazy = true;

    /// How strongly the haze shows the sun's beams.
    [Stored("beams")] public float Beams = .012f;

    /// How much of lamps shows in the air and on the ground: 0 on a dry day, 1 in the rain.
    [Stored("wet")] public float Wet;

    /// It snows: whoever is out in it has some on his hat and shoulders, and ice in the air throws a ring around the sun.
    [Stored("snows")] public bool Snows;

    [Stored("exposure")] public float Exposure = 1;

    /// How far bright things shine over their edges.
    [Stored("glow")] public float Glow = .6f;

    /// Tints of the dark and of the bright parts of the picture; 808080 is none.
    [Stored("darkTint")] public Color DarkTint = Color.Hex(0x7A8086);
    [Stored("brightTint")] public Color BrightTint = Color.Hex(0x858079);

    /// Light that grazes the outline of moving bodies.
    [Stored("rim")] public Color Rim = Color.Hex(0xB5C6D6);
    [Stored("rimStrength")] public float RimStrength = 1;

    /// How bright figures close to the eye are: in a dark hall pale gear would be the brightest thing in the picture.
    [Stored("nearFigures")] public float NearFigures = 1;

    /// What fires and lamps beside a body may add to it, however light its place is: beside molten iron a man glows on that side.
    [Stored("firesOnBodies")] public float FiresOnBodies = .08f;

    /// The material of the sky; its "_Color" tints it.
    [Stored("skyMaterial")] public Material? SkyMaterial;

    /// The one that counts now, or none.
    public static Atmosphere? Current => Drawables.Atmospheres.Count > 0 ? Drawables.Atmospheres[0] : null;

    internal Daylight Day => new(Vector3.Normalize(ToSun), Daylight.Linear(Sun) * SunStrength,
        SkyLight(SkyTop), SkyLight(SkyLow), Daylight.Linear(Land) * SkyStrength, Fires);

    Vector3 SkyLight(Color sky)
    {
        Vector3 light = Daylight.Linear(sky), shade = Daylight.Linear(Shade);
        return Vector3.Lerp(light, shade * (Daylight.Brightness(light) / Daylight.Brightness(shade)), SkyGrey) * SkyStrength;
    }

    protected override void Activated() => Drawables.Atmospheres.Add(this);
    protected override void Deactivated() => Drawables.Atmospheres.Remove(this);
}
