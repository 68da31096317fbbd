using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>
/// Plays an effect at its object's place. Where every particle is follows from the time alone, so the time can be set, runs can be
/// repeated, and without a window only the time goes on.
/// </summary>
public sealed class Particles : Renderer, IHasCards
{
    [Stored("effect")] Effect? effect;

    /// Begins whenever the object is shown.
    [Stored("playOnShow")] public bool PlayOnShow = true;

    /// Particles fly no farther than this from the object: a tracer ends where the shot does.
    [Stored("reach")] public float Reach = float.MaxValue;

    /// What counts as floor under it: towards that it thins out, instead of ending in a line. For what bursts near the ground.
    [Stored("floor")] LayerSet floor;
    const float AboveFloor = .5f, FloorReach = 8;
    const float OnFloor = .04f, OnBoards = .12f, Broad = 2;     // metres: broad light and shade also lie on rugs and planks
    const float FarFromFloor = 2.5f, DustReach = 1.6f;
    const float Mottled = .1f;     // by so much one billow is brighter or darker than the next, or a cloud would be one flat patch
    const float Leaning = .9f;          // radians between the billows that lean farthest: their light side stays up
    const float Swelling = .6f, Shrinks = .15f;      // a cloud as it comes, and as it goes: it is torn before it is small
    const float Bare = 1.35f, Charred = .5f;    // a piece is brighter than what it was torn from, as it turns in the light; but one out of a blast is burnt
    const float Pale = .88f, Darkest = .2f, OwnDust = .3f, Powdered = .5f, SnowLight = .92f, SnowsOwn = .8f;
    const float HeartHeight = .15f;     // of its reach: most of a ball of fire is above its middle
    const float HeartRises = .3f;       // of what its smoke does, which so grows dark from its crown
    static readonly Vector3 byFire = new(1.9f, 1.05f, .5f);
    const float Lingering = 2.6f;       // a blaze stays hot for a while before it burns out
    const float StandsFrom = 2;         // metres above the floor from which on a fire hangs in the air
    const float Cooler = .22f;
    const float OverFloor = .5f;        // of its radius: it rolls over the floor
    const float TallerFlames = .3f, Sway = .22f, SwaysASecond = 7;     // by so much one flame is taller than the next, and how far its tip moves aside
    const float Sunk = .93f;
    const float RollsASecond = 1.1f;    // radians
    const float TallFrom = 10, LowestFlame = .45f;      // metres: flames on the ground are lower towards the eye, which looks over them
    const float OnCircle = .618034f;        // from one to the next, of all round: so a ring has no gaps, however few live at a time
    float? floorHeight;         // found when it first shows, where it began

    // What is "walled" stops short of walls that rise above a man's chest: a card would be cut by them in a line.
    const int WallsAsked = 12;
    const float ChestHeight = 1.5f, WallReach = 5, WallShare = .8f;
    readonly float[] room = new float[WallsAsked];      // metres to the nearest wall, all round from +x towards +z
    bool knowsRoom, knowsWalls;
    Surroundings? surroundings;     // what its clouds keep clear of

    [Stored("sizes")] float sizes = 1;

    /// Metres from the eye from which on it grows, so that a small thing is still seen; 0 for what keeps its size.
    [Stored("growsFrom")] public float GrowsFrom;
    const float MostGrown = 1.8f;

    /// Through a scope what is near is large, and a flash would hide whoever is aimed at: it is smaller and shorter.
    const float InScope = .6f;
    float grown = 1;

    /// The light that its "dyed" layers throw back, in place of their own: a shot raises dust of what it strikes.
    public Vector3? Dye;
    const float EarthKnown = .2f;       // seconds: the floor's form may have to be built first
    Model? ground;
    Vector3? earth;             // the same of its "earthen" layers: of the floor below, where its paint is known
    float snow;                 // how much of that floor is snow

    /// What pieces of something painted so throw back. Effects know no sun, which the paint around them lies in; and they come from below the paint, which is paler.
    public static Vector3 DustOf(Vector3 paint) => Vector3.Lerp(Vector3.Min(paint * Sunlit, Vector3.One), Vector3.One, .12f);
    const float Sunlit = 1.22f;

    /// Bright as pale stone and white paint are, too, but bluish.
    static float SnowIn(Vector3 paint) =>
        paint.Z < paint.X * Bluish ? 0 : Math.Clamp((MathF.Min(paint.X, paint.Y) - DullestSnow) / (PlainSnow - DullestSnow), 0, 1);
    const float Bluish = 1.04f, DullestSnow = .59f, PlainSnow = .7f;

    float time, stopped = float.MaxValue;
    uint seed;
    int begun;                  // how often
    bool playing;
    Matrix4x4[] births = [];    // where particles that stay were born, the newest over the oldest
    float born = -1;            // up to when those are known

    public Effect? Effect { get => effect == null ? null : effect; set { effect = value; births = []; Clear(false); } }

    /// Seconds since it began. Setting it shows that moment.
    public float Time
    {
        get => time;
        set
        {
            time = MathF.Max(0, value);
            born = -1;
        }
    }

    /// Seconds until all of it has gone, so that a pool can take it back; one that loops begins anew after them.
    public float Duration => effect == null ? 0 : effect.Duration;

    /// The size of its first particles; setting it scales all.
    public float StartSize
    {
        get => effect == null ? 0 : effect.StartSize * sizes;
        set { if (effect != null && effect.StartSize > 0) sizes = value / effect.StartSize; }
    }

    /// Whether it still gives off particles.
    public bool Playing => playing && stopped == float.MaxValue;

    /// Begins anew, unless it is playing; with all effects below the object, hidden ones too.
    public void Play(bool below = true) => ForAll(below, static p => { if (!p.Playing || !p.AliveAlone) p.Begin(); });

    /// Gives off nothing more; what is there lives on.
    public void Stop(bool below = true) => ForAll(below, static p => { if (p.Playing) p.stopped = p.time; });

    /// Takes away all that is there and stops.
    public void Clear(bool below = true) => ForAll(below, static p => { p.playing = false; p.time = 0; });

    /// Begins anew at once.
    public void Restart(bool below = true) => ForAll(below, static p => p.Begin());

    /// Whether any particle lives, or is still to come, here or in an effect below the object.
    /// Hidden ones do not count: their time stands still.
    public bool Alive
    {
        get
        {
            bool alive = false;
            var all = Rented<Particles>.Take();
            Object.AllInChildren(all, true);
            foreach (var p in all) alive |= p.IsOn && p.AliveAlone;
            Rented<Particles>.Return(all);
            return alive;
        }
    }

    /// Shows or hides all renderers at an object and below it.
    public static void ShowBelow(SceneObject root, bool show)
    {
        var all = new List<Renderer>();
        root.AllInChildren(all, true);
        foreach (var renderer in all) renderer.Visible = show;
    }

    void ForAll(bool below, Action<Particles> act)
    {
        if (!below) { act(this); return; }
        var all = Rented<Particles>.Take();
        Object.AllInChildren(all, true);
        foreach (var p in all) act(p);
        Rented<Particles>.Return(all);
    }

    void Begin()
    {
        (time, stopped, playing, born, floorHeight, knowsRoom, knowsWalls) = (0, float.MaxValue, true, -1, null, false, false);
        seed = (uint)Chance.Effects.Range(1, int.MaxValue);
        begun = begun == 0 ? (int)(seed & 0xFF) : begun + 1;        // or the first hits of a fight would all be of one look
    }

    bool AliveAlone
    {
        get
        {
            if (!playing || effect == null) return false;
            if (effect.Loop && stopped == float.MaxValue) return true;
            float end = MathF.Min(stopped, effect.Loop ? float.MaxValue : effect.Length);
            if (time > end + effect.LongestLife) return false;
            foreach (var layer in effect.Layers)
                for (int k = LastBorn(layer); k >= 0 && Birth(layer, k) + MathF.Max(layer.Life.From, layer.Life.To) > time; k--)
                    if (time - Birth(layer, k) < layer.Life.At(Chosen(layer, k, 0))) return true;
            return time < end;
        }
    }

    protected override void Activated()
    {
        base.Activated();
        if (PlayOnShow) Begin();
    }

    protected override void Tick()
    {
        if (!playing) return;
        time += Clock.Delta;
        if (!AliveAlone) playing = false;
    }

    // Whether anybody looks or not, or a trail would lie in a heap when he does.
    protected override void LateTick()
    {
        if (!playing || effect == null || !effect.LeavesTrail) return;
        var here = Object.Matrix;
        for (int i = 0; i < effect.Layers.Count; i++)
            if (effect.Layers[i].Stays)
                for (int k = LastBorn(effect.Layers[i]); k >= 0 && Birth(effect.Layers[i], k) > born; k--) BirthPlace(i, k, here);
        born = time;
    }

    /// When a layer's particle of that number is born.
    float Birth(EffectLayer layer, int k)
    {
        if (layer.Rate > 0) return k / layer.Rate;
        int round = k / Math.Max(1, layer.Count);
        return round * effect!.Length + layer.At;
    }

    /// The number of the last particle that has been born by now, -1 for none.
    int LastBorn(EffectLayer layer)
    {
        float until = MathF.Min(time, stopped);
        if (!effect!.Loop) until = MathF.Min(until, effect.Length);
        if (layer.Rate > 0) return (int)(until * layer.Rate);
        if (until < layer.At || layer.Count == 0) return -1;
        int rounds = effect.Loop ? (int)((until - layer.At) / effect.Length) + 1 : 1;
        return rounds * layer.Count - 1;
    }

    /// A number from 0 to 1 that belongs to one particle and one of its choices.
    float Chosen(EffectLayer layer, int k, uint choice)
    {
        uint h = seed + (uint)k * 0x9E3779B9 + choice * 0x85EBCA6B + layer.Number * 0xC2B2AE35;
        h = (h ^ h >> 16) * 0x7FEB352D;
        h = (h ^ h >> 15) * 0x846CA68B;
        return (h >> 8) / (float)(1 << 24);
    }

    void IHasCards.Show(Cards cards)
    {
        if (!playing || effect == null) return;
        cards.Floor = floor == 0 ? Cards.NoFloor : floorHeight ??= FloorBelow();
        if (earth == null && ground != null && time < EarthKnown && ground.ColorAt(Object.Position with { Y = cards.Floor }) is { } paint)
            (earth, snow) = (DustOf(paint), SnowIn(paint));
        cards.Earth = earth;
        var here = Object.Matrix;
        var (from, least) = cards.IsThroughScope ? (GrowsFrom * cards.Enlarges, InScope) : (GrowsFrom, 1);
        grown = GrowsFrom <= 0 ? 1 : Math.Clamp(Vector3.Distance(cards.Eye, here.Translation) / from, least, MostGrown);
        if (grown != 1) here = Matrix4x4.CreateScale(grown) * here;
        // Blasts are shown a little off what was struck. Their fire stands on the floor nevertheless.
        float above = here.Translation.Y - cards.Floor;
        var onFloor = here * Matrix4x4.CreateTranslation(0, -above * Math.Clamp(StandsFrom - above, 0, 1), 0);
        for (int i = 0; i < effect.Layers.Count; i++)
        {
            var layer = effect.Layers[i];
            if (begun % layer.Turns != layer.Turned) continue;
            int last = LastBorn(layer);
            float longest = MathF.Max(layer.Life.From, layer.Life.To);
            for (int k = last; k >= 0; k--)
            {
                float age = time - Birth(layer, k);
                if (age > longest) break;
                float life = layer.Life.At(Chosen(layer, k, 0));
                if (cards.IsThroughScope && layer.Shape is CardShape.Petals or CardShape.Fork or CardShape.Crown) life *= InScope;
                if (age < life) Show(cards, layer, k, age, age / life, layer.Stays ? BirthPlace(i, k, here) : layer.Shape == CardShape.Blaze ? onFloor : here);
            }
        }
        born = time;
        (cards.Floor, cards.Wall, cards.Mass, cards.Earth, cards.Firelight) = (Cards.NoFloor, null, default, null, 0);
    }

    float FloorBelow()
    {
        (earth, ground) = (null, null);
        if (!Physics.Ray(Object.Position + Vector3.UnitY * AboveFloor, -Vector3.UnitY, out var below, FloorReach, floor)) return Cards.NoFloor;
        if (effect!.NeedsEarth) ground = below.Object.Get<Model>();
        return below.Point.Y;
    }

    void AskRoom(Vector3 middle)
    {
        knowsRoom = true;
        var from = middle with { Y = (floorHeight ?? middle.Y) + ChestHeight };
        for (int i = 0; i < WallsAsked; i++)
        {
            var (z, x) = MathF.SinCos(i * MathF.Tau / WallsAsked);
            room[i] = Physics.Ray(from, new(x, 0, z), out var wall, WallReach, floor) ? Vector3.Distance(wall.Point, from) : WallReach;
        }
    }

    Surroundings Around(Vector3 middle)
    {
        if (surroundings != null && knowsWalls) return surroundings;
        knowsWalls = true;
        (surroundings ??= new()).Ask(middle with { Y = MathF.Max(middle.Y - FloorReach, floorHeight ?? middle.Y) }, floor);
        return surroundings;
    }

    /// Moves a particle towards the middle until it has room before the wall there.
    Vector3 BeforeWalls(Vector3 at, Vector3 middle, float size)
    {
        if (!knowsRoom) AskRoom(middle);
        float x = at.X - middle.X, z = at.Z - middle.Z, away = MathF.Sqrt(x * x + z * z);
        if (away < .01f) return at;
        float turn = (MathF.Atan2(z, x) / MathF.Tau + 1) * WallsAsked;
        int i = (int)turn;
        float here = room[i % WallsAsked], next = room[(i + 1) % WallsAsked], free = float.Lerp(here, next, turn - i);
        float share = MathF.Min(1, MathF.Max(0, free - size * WallShare) / away);
        return new(middle.X + x * share, at.Y, middle.Z + z * share);
    }

    /// A number from 0 to 1 that keeps away from those of the particles just before and after: pure chance leaves holes in a cloud.
    float Scattered(EffectLayer layer, int k, uint choice, float stride)
    {
        float at = Chosen(layer, 0, choice) + k * stride % 1;
        return at - MathF.Floor(at);
    }

    void Show(Cards cards, EffectLayer layer, int k, float age, float share, in Matrix4x4 place)
    {
        // A burst in the air raises none.
        if (layer.Earthen && place.Translation.Y - cards.Floor > DustReach && cards.Floor > Cards.NoFloor) return;
        var (start, direction) = Leaving(layer, k);

        // The way it has flown: slowed by the air, then pulled down.
        float slowed = layer.Drag > 0 ? (1 - MathF.Exp(-layer.Drag * age)) / layer.Drag : age;
        float speed = layer.Speed.At(Chosen(layer, k, 6));
        float flown = speed * slowed;
        if (flown > Reach) return;
        var velocity = Vector3.TransformNormal(direction, place) * speed;
        if (layer.Upward) velocity.Y = MathF.Abs(velocity.Y);
        var pulled = new Vector3(0, layer.Gravity * age * age / 2, 0);
        var at = Vector3.Transform(start, place) + velocity * slowed - pulled;

        if (layer.Rolls > 0)
        {
            var (rise, outward) = MathF.SinCos(Chosen(layer, k, 15) * MathF.Tau - age * RollsASecond);
            at += (Vectors.Normalise((at - place.Translation) with { Y = 0 }) * outward + Vector3.UnitY * rise) * layer.Rolls;
        }

        // A burst above the ground raises its dust from there.
        if (layer.Earthen && Cards.IsCloud(layer.Shape) && cards.Floor > Cards.NoFloor) at.Y += cards.Floor - place.Translation.Y;
        if (layer.Everywhere) at = cards.NearestRepeat(at, 2 * layer.Around);
        if (layer.Everywhere && cards.IsAtTheLens(at)) return;      // a drop there would fill the picture
        float bright = Faded(layer, share);
        float size = SizeOf(layer, k, share, start);
        if (layer.Shape == CardShape.Chip) (size, bright) = (size * bright, 1);     // a stone does not turn to glass
        var colour = Tint(layer, share, cards.Dusk) * bright;
        if (Cards.IsCloud(layer.Shape) && layer.Circle == 0) colour *= 1 + Mottled * (Chosen(layer, k, 10) * 2 - 1);
        bool isPart = layer.Circle > 0 || layer.Shape == CardShape.Blaze;
        // All blazes of one fire share its reach, and so its heart.
        float widest = layer.Shape == CardShape.Blaze ? layer.Size.To * sizes * grown : size;
        cards.Mass = isPart ? (place.Translation - pulled, ReachOf(layer, widest, slowed, place)) : default;
        if (layer.Shape == CardShape.Blaze)
        {
            cards.Heart = place.Translation + Vector3.UnitY * (cards.Mass.Reach * HeartHeight) - pulled * HeartRises;
            at.Y = MathF.Max(at.Y, cards.Floor + size * OverFloor);
        }
        if (!FindsRoom(cards, layer, ref at, size, place.Translation)) return;
        float worn = Cards.WearsAway(layer.Shape) && bright < 1 ? WearAway(layer.Shape, share < layer.Fade.From, ref size, ref bright, ref colour) : 0;
        float cover = layer.Cover * bright;
        if (cover > 0) colour *= layer.Cover;        // both have faded already: smoke thins out, and does not turn black
        if (layer.Shape == CardShape.Blaze) cards.Firelight = MathF.Max(cards.Firelight, colour.X = HeatOf(layer, k, age));
        if (layer.Shape is CardShape.Comet or CardShape.Wake && layer.Gravity != 0)
        {
            ShowTail(cards, layer, age, Vector3.Transform(start, place), velocity, size, colour, cover);
            return;
        }
        if (layer.Stretch > 0)
        {
            var now = velocity * MathF.Exp(-layer.Drag * age) - new Vector3(0, layer.Gravity * age, 0);
            float back = MathF.Min(layer.Stretch, speed > 0 ? flown / speed : layer.Stretch);   // no longer than it has flown
            cards.Stretched(at - now * back, at, size, layer.Shape, colour, cover);
            return;
        }
        if (layer.Ray != 0)
        {
            ShowRay(cards, layer, at, Vector3.TransformNormal(direction, place) * (layer.Ray * size / MathF.Max(layer.Size.At(share), 1e-3f)), size, colour, cover);
            return;
        }
        ShowCard(cards, layer, k, age, at, size, colour, cover, worn);
    }

    float SizeOf(EffectLayer layer, int k, float share, Vector3 start)
    {
        float size = layer.Size.At(share) * (1 + layer.Vary * (Chosen(layer, k, 7) * 2 - 1)) * sizes * grown;
        return layer.Swells > 0 ? size * (1 + layer.Swells * Swell(MathF.Atan2(start.Y, start.X))) : size;
    }

    /// By its age, not by its share: those of a short life do not burn out before the others. Some are cooler, so the smoke tears open before the fire.
    float HeatOf(EffectLayer layer, int k, float age) =>
        1 - Cooler * Chosen(layer, k, 11) - MathF.Pow(age / (layer.Burns * layer.Life.To * (.85f + .3f * Chosen(layer, k, 12))), Lingering);

    static float Faded(EffectLayer layer, float share)
    {
        if (share < layer.Fade.From) return share / layer.Fade.From;
        return share > layer.Fade.To ? (1 - share) / MathF.Max(1 - layer.Fade.To, 1e-3f) : 1;
    }

    /// Keeps a particle out of the walls around its effect. False when it has no place there.
    bool FindsRoom(Cards cards, EffectLayer layer, ref Vector3 at, float size, Vector3 middle)
    {
        bool drifts = Cards.IsCloud(layer.Shape) || layer.Shape == CardShape.Puff;
        cards.Wall = drifts && floor != 0 && !effect!.Loop ? Around(middle).KeepClear(ref at, size) : null;
        if (!layer.Walled || floor == 0) return true;
        if (!drifts) at = BeforeWalls(at, middle, size);
        return !Cards.IsFlame(layer.Shape) || Around(middle).IsFree(at);        // none burns in a crate
    }

    /// What fades goes from where it is thinnest. Fire is glass only in the end, smoke is torn first and thins out in the last third of that, and a vapour all the time.
    /// Returns how far it is worn.
    static float WearAway(CardShape shape, bool comes, ref float size, ref float bright, ref Vector3 colour)
    {
        const float Torn = .92f, SmokeTorn = .78f, VapourTorn = .45f, Dying = .55f, Sinks = .75f;
        bool isCloud = Cards.IsCloud(shape), isVapour = shape == CardShape.Fume;
        bool isFire = shape == CardShape.Blaze;
        float gone = MathF.Pow(1 - bright, isCloud ? 1.4f : 1);
        float worn = !isCloud ? Dying * (1 - bright) : comes ? 0 : gone * (isVapour ? VapourTorn : isFire ? Torn : SmokeTorn);
        size *= 1 - (!isCloud ? Sinks : comes ? Swelling : Shrinks) * gone;
        float left = MathF.Min(1, bright * (isVapour ? 1.5f : !isCloud ? 3 : comes || isFire ? 5 : 3.2f));
        colour *= left / MathF.Max(bright, 1e-3f);
        bright = left;
        return worn;
    }

    /// -1 to 1, all round a circle, with no beat in it; it wanders slowly.
    float Swell(float bearing) => (MathF.Sin(bearing * 7 + time * .5f + seed % 7) + MathF.Sin(bearing * 11 - time * .7f) + MathF.Sin(bearing * 4)) / 3;

    /// Where a particle begins and which way it flies, as its effect sees it: within the layer's cone, evenly spread.
    (Vector3 Start, Vector3 Direction) Leaving(EffectLayer layer, int k)
    {
        float rise = 1 - (1 - MathF.Cos(MathF.Min(layer.Spread, 180) * MathF.PI / 180)) * Scattered(layer, k, 1, .7548777f);
        float wide = MathF.Sqrt(MathF.Max(0, 1 - rise * rise));
        var (sin, cos) = MathF.SinCos(Scattered(layer, k, 2, layer.Circle > 0 ? OnCircle : .5698403f) * MathF.Tau);
        var start = layer.From + new Vector3(cos, sin, 0) * layer.Circle;
        if (layer.Around > 0)
        {
            var off = layer.Around * (new Vector3(Chosen(layer, k, 3), Chosen(layer, k, 4), Chosen(layer, k, 5)) * 2 - Vector3.One);
            start += Cards.IsFlame(layer.Shape) ? off with { Z = 0 } : off;        // none floats, or stands in the ground
        }
        return (start, new(wide * cos, wide * sin, rise * layer.Rises));
    }

    /// How far a layer's whole cloud goes from its middle by now.
    static float ReachOf(EffectLayer layer, float size, float slowed, in Matrix4x4 place) =>
        size + (layer.Circle + layer.Speed.To * slowed) * new Vector3(place.M11, place.M12, place.M13).Length();

    /// The colour of what was struck or lies below, for a layer that takes it. Dust has its hue, but is as pale as dust is.
    Vector3 Tint(EffectLayer layer, float share, float dusk)
    {
        var own = Vector3.Lerp(layer.Color, layer.EndColor, share);
        if ((layer.Dyed ? Dye : layer.Earthen ? earth : null) is not { } struck) return own;
        if (layer.Shape == CardShape.Chip) return struck * (layer.Earthen ? Charred : Bare);
        float strongest = MathF.Max(MathF.Max(struck.X, struck.Y), MathF.Max(struck.Z, Darkest));
        var dust = struck * (Pale / strongest);
        if (!layer.Earthen) return Vector3.Lerp(dust, own, OwnDust);
        // A blast's dust lies in its light, which is all there is by night. Snow stays white there: in orange it would be sand.
        var firelit = Vector3.Lerp(Vector3.One, byFire, dusk * (1 - share));
        return Vector3.Lerp(dust, new(Pale), Powdered) * Vector3.Lerp(own, new(SnowLight), snow * SnowsOwn) * firelit;
    }

    static void ShowRay(Cards cards, EffectLayer layer, Vector3 at, Vector3 way, float size, Vector3 colour, float cover)
    {
        if (layer.OnFloor)
        {
            if (at.Y - cards.Floor > FarFromFloor) return;
            at.Y = cards.Floor + OnFloor;
            way = Vectors.Normalise(way with { Y = 0 }) * way.Length();     // as long as all others, however steeply it left
        }
        cards.Stretched(at, at + way, size, layer.Shape, colour, cover, layer.OnFloor);
    }

    /// What flies in a curve draws its tail along that.
    void ShowTail(Cards cards, EffectLayer layer, float age, Vector3 start, Vector3 velocity, float size, Vector3 colour, float cover)
    {
        const int Pieces = 4;
        Span<Vector3> way = stackalloc Vector3[Pieces + 1];
        float length = MathF.Min(layer.Stretch, age);
        for (int i = 0; i <= Pieces; i++)
        {
            float then = age - length * (Pieces - i) / Pieces, slowed = layer.Drag > 0 ? (1 - MathF.Exp(-layer.Drag * then)) / layer.Drag : then;
            way[i] = start + velocity * slowed - new Vector3(0, layer.Gravity * then * then / 2, 0);
        }
        cards.Bent(way, size, layer.Shape, colour, cover);
    }

    /// One that is neither stretched nor a ray: it faces the eye, or lies level.
    void ShowCard(Cards cards, EffectLayer layer, int k, float age, Vector3 at, float size, Vector3 colour, float cover, float worn)
    {
        bool burns = Cards.IsFlame(layer.Shape), painted = burns || layer.Shape == CardShape.Puff || Cards.IsCloud(layer.Shape);
        float turn = burns || layer.Shape is CardShape.Shell or CardShape.Cross or CardShape.Arrow or CardShape.Sight ? 0
            : (Chosen(layer, k, 8) - .5f) * (painted ? Leaning * layer.Height * layer.Height : MathF.Tau)
                + float.DegreesToRadians(layer.Turn.At(Chosen(layer, k, 9)) * age);
        float height = layer.Height * (burns ? 1 + TallerFlames * (Chosen(layer, k, 12) * 2 - 1) : 1);
        if (burns && cards.Floor > Cards.NoFloor) height *= Math.Clamp(Vector3.Distance(cards.Eye, at) / TallFrom, LowestFlame, 1);
        float lean = burns ? Sway * MathF.Sin(age * SwaysASecond + Chosen(layer, k, 13) * MathF.Tau) : 0;
        if (burns) cards.Draught = (age, (uint)(Chosen(layer, k, 14) * 0xFFFFFF));
        if (burns) at.Y += size * height * (cards.Floor > Cards.NoFloor ? Sunk : 1);       // it stands on its foot, and that in the ground
        bool near = layer.OnFloor && at.Y - cards.Floor < FarFromFloor;
        bool liesOver = size > Broad && layer.Shape is CardShape.Dot or CardShape.Billow;
        if (near) at = at with { Y = cards.Floor + (liesOver ? OnBoards : OnFloor) } + cards.Shade * layer.Cast;
        else if (layer.OnFloor && !layer.Level) return;
        if (near || layer.Level) cards.Level(at, size, layer.Shape, colour, cover, turn, layer.Wall);
        else cards.Round(at, size, layer.Shape, colour, cover, turn, mirrored: painted && Chosen(layer, k, 11) < .5f, worn, layer.Screens, height, lean);
    }

    const int Remembered = 64;

    /// Where a particle was born, for those that stay in the world.
    Matrix4x4 BirthPlace(int layer, int k, in Matrix4x4 here)
    {
        if (births.Length == 0) births = new Matrix4x4[effect!.Layers.Count * Remembered];
        ref var place = ref births[layer * Remembered + k % Remembered];
        if (Birth(effect!.Layers[layer], k) > born) place = here;
        return place;
    }

    protected override Bounds OwnBounds =>
        new Bounds(Object.Position, Object.Position).Grow(effect == null ? 0 : 2 * MathF.Max(effect.StartSize * sizes, .5f));
}
