using System;
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// Everything that moves: puppets with their bones, other models with one.
sealed partial class WorldDrawer
{
    struct Body
    {
        public Renderer Of;
        public Matrix4x4[] Pose;
        public Mesh? Outline;           // a coarse copy: enough for a shadow
        public Bounds Bounds;
        public Vector3 Above, Below;    // the light around it
        public Vector3 AlongX, AlongZ;  // and from lamps beside it
        public Material? Material;
        public int Layer;
        public int Sided;               // which of those with a line it belongs to; -1 for none
        public bool CastsShadow, Veiled, Painted, Opens;
        public bool Hidden, ShadowHidden;       // from all cameras, by scenery
        public Puppet? Figure;          // that it is part of; none while it is solid

        public readonly bool IsSeen(in CameraView view, LayerSet layers) => layers.Has(Layer) && view.Sees(Bounds) && !IsCutOpen(view);

        /// See Camera.LeavesOutCut. What somebody wears or holds stays with him.
        readonly bool IsCutOpen(in CameraView view)
        {
            const float Large = 3;      // metres: a thing that is seen all around stays, with its hole
            return view.LeavesOutCut && Of is Model && Bounds.Size.Length() < Large && view.CutsMuchOf(Bounds) && Of.Object.InParents<Puppet>() == null;
        }
    }

    /// Metres across, and through its thinnest side: what is larger is in nobody's hands.
    const float HeldAtMost = 2.2f, HeldThickness = .45f;

    /// How much brighter the light on an outline is in a stroke of lightning.
    const float LightningRim = 2;

    /// How closely the light on an outline keeps to it, usually and while the body flashes.
    const float UsualRim = 2, FlashingRim = 10, FlashStrength = 24;

    /// Close by, where it would be a white border, the light keeps to the outline and is weaker. Half the picture's height in metres.
    const float CloseRim = 5, CloseRimStrength = .55f, CloseFrom = 1, CloseTo = 6;

    /// Whoever is only looked at has lamps of his own: more light from the eye would leave him flat.
    const float StageFill = .15f;

    /// There a broader line of light parts him from what is behind him, on the side that the main light leaves dark.
    const float StageRim = 5, StageRimStrength = 1.15f;
    static readonly Vector3 otherSide = new(-1, 1, -1);

    /// The hall's light is for the plinth: in all of it, white and yellow armour would be one. What is left is warm, against the cold lamps behind him.
    static readonly Vector3 stageSun = new(.9f, .75f, .6f);

    /// A gun is seen along its flank: all of that would be edge, and white.
    const float RimOfHeld = .25f;

    /// A foe is the brightest thing at his place by the light on himself, not by the line round him alone.
    const float RimOfFoes = 1.7f;

    /// How much of the shade's tint figures and their weapons are spared: else all on them would be one blue in a sunny street.
    const float OwnColours = .85f;

    /// A fire's tint they are spared less: whoever stands beside it glows. From so much more red than blue on.
    const float FireTint = .7f, WarmFrom = 1.6f;

    /// Metres from the eye within which a figure is as dark as its place, and from which on it is as bright as it has to be to be found.
    const float DarkTo = 3.5f, BrightFrom = 8;

    static readonly Vector3 ownLight = new(1.2f, 1.12f, .97f);

    /// In the shade a figure has its form from these two: cool from the sky and a little warm from the ground.
    static readonly Vector3 fromAbove = new(1.2f, 1.24f, 1.3f), fromBelow = new(1.02f, .88f, .76f);

    /// What a machine gets from above where the level gives little light.
    static readonly Vector3 moon = new(.55f, .85f, 1.15f);

    /// How far behind a body its outline is drawn: it is to lie around the whole figure, and not around each pouch.
    const float OutlineBehind = .34f;

    /// Metres from the eye within which a whole body lies that is likely to stand before all scenery.
    const float FrontTo = 6;

    /// How strong the light of lamps beside it is on a body, and how much paler: a fire's own would leave blue cloth dark.
    const float LampShare = 1.1f, LampPaleness = .4f;

    /// The light from above and beside that lamps may bring a body to; see also Atmosphere.FiresOnBodies.
    const float BrightestByLamps = .45f;

    /// Molten steel is no point: so much of its light also falls on what is turned away.
    const float LampAround = .3f;

    const int FrontFaces = 0, BackFaces = 1;

    readonly Vector4[] openings = new Vector4[Camera.MostOpenings];
    Body[] bodies = new Body[32];
    int bodyCount;
    float firesOnBodies;
    uint clouds;

    ReadOnlySpan<Body> Bodies => bodies.AsSpan(0, bodyCount);

    uint Clouds => clouds != 0 ? clouds : clouds = WorldTextures.LoadClouds();

    /// Poses everything that moves, once for all cameras.
    void Gather()
    {
        bodyCount = 0;
        firesOnBodies = Atmosphere.Current is var air && air != null ? air.FiresOnBodies : 0;
        foreach (var renderer in Drawables.Renderers)
        {
            if (!renderer.Visible || IsLine(renderer.Object.Matrix)) continue;
            if (renderer is Puppet puppet) Add(puppet, puppet.Pose(), puppet.MeshAt(Detail.Shadow));
            else if (renderer is Model { InScenery: false, IsFlat: false } model) Add(model, model.Pose(), model.MeshAt(Detail.Shadow));
        }
    }

    /// What is squashed to a line is meant to be out of sight, and would leave slivers of pixels.
    static bool IsLine(in Matrix4x4 m)
    {
        Vector3 x = new(m.M11, m.M12, m.M13), y = new(m.M21, m.M22, m.M23), z = new(m.M31, m.M32, m.M33);
        return Vector3.Cross(x, y).LengthSquared() + Vector3.Cross(y, z).LengthSquared() + Vector3.Cross(z, x).LengthSquared() < 1e-12f;
    }

    void Add(Renderer renderer, Matrix4x4[] pose, Mesh? outline)
    {
        if (bodyCount == bodies.Length) Array.Resize(ref bodies, bodyCount * 2);
        var bounds = renderer.Bounds;
        var (above, below) = look?.Light.Around(bounds.Centre) ?? (Vector3.Lerp(day.SkyTop, day.SkyLow, .5f), day.Land);
        var (alongX, alongZ) = look == null || renderer.OnStage ? default : look.Light.Beside(bounds.Centre);
        float beside = Capped(above, alongX, alongZ, firesOnBodies);
        (alongX, alongZ) = (Pale(alongX) * beside, Pale(alongZ) * beside);
        var around = Vector3.SquareRoot(alongX * alongX + alongZ * alongZ) * LampAround;
        var material = renderer.SharedMaterial;
        bool opens = renderer.Opens && material != null && material.Shader!.Look != Look.Flat, isVeiled = opens || IsVeiled(material);
        bodies[bodyCount++] = new()
        {
            Of = renderer, Pose = pose, Outline = outline, Bounds = bounds, Above = above + around, Below = below + around,
            AlongX = alongX, AlongZ = alongZ,
            Material = material, Layer = renderer.Object.Layer, Veiled = isVeiled, Opens = opens,
            Figure = isVeiled ? renderer.Object.InParents<Puppet>() : null,
            CastsShadow = renderer.CastsShadow && renderer.StopsLight,
            Painted = renderer is Model model && Shapes.IsBackdrop(model.Shape),
        };
    }

    static bool IsVeiled(Material? material)
    {
        if (material == null || material.Shader!.Look != Look.Body) return false;
        return material.Shader.Blending != Blending.Solid || IsChanged(material);
    }

    /// Whether something lies over a body, it burns, or is not all there yet.
    static bool IsChanged(Material material) =>
        material.GetFloat("_DebuffValue") > 0 || material.GetFloat("_FlameValue") > 0 || material.GetFloat("_Delta") > 0;

    void DrawBodies(in CameraView view, LayerSet layers, Atmosphere? air, bool near)
    {
        GpuProgram? program = null;
        foreach (ref readonly var body in Bodies)
        {
            if (body.Veiled || body.Hidden || !body.IsSeen(view, layers) || IsNear(body, view) != near) continue;
            var mesh = MeshFor(body, view);
            if (mesh == null) continue;
            if (!body.Painted) program = UseLit(programs.Body, body.Bounds, program, view, air);
            else if (program != programs.Painted) UseLit(program = programs.Painted, view, air);
            Draw(program, body, mesh, view, air);
        }
    }

    /// The room that a body takes up as it stands, as a matrix sees it: of all that its bones move. The box around it is three times as large.
    static Bounds Extent(in Body body, in Matrix4x4 to)
    {
        var place = Bounds.Empty;
        var parts = body.Outline!.ByBone;
        for (int bone = 0; bone < parts.Length; bone++)
            if (!parts[bone].IsEmpty) place = place.Join(parts[bone].Transform(body.Pose[bone] * to));
        return place;
    }

    static bool IsNear(in Body body, in CameraView view) =>
        Vector3.Distance(body.Bounds.Centre, view.Eye) + body.Bounds.Size.Length() / 2 < FrontTo;

    void Draw(GpuProgram program, in Body body, Mesh mesh, in CameraView view, Atmosphere? air)
    {
        var rim = air == null ? Vector3.One : Daylight.Linear(air.Rim) * (air.RimStrength * (1 + LightningRim * Lightning));
        Vector4 rimColor = Vector4.One, tint = Vector4.One;
        float power = UsualRim;
        bool held = body.Of is Model && IsHeld(body.Bounds.Size, mesh.Bounds.Size);
        if (held) rim *= RimOfHeld;
        float close = Closeness(body, view);
        if (body.Material != null)
        {
            tint = body.Material.Get("_Color");
            if (body.Material.Has("_RimColor")) (rimColor, power) = (body.Material.Get("_RimColor"), body.Material.GetFloat("_RimPower"));
            float flash = Math.Clamp(1 - power / UsualRim, 0, 1);       // a rim that would broaden flashes instead, in the shade too
            if (flash > 0) (rim, power, close) = (rim * (1 + FlashStrength * flash), FlashingRim, 0);
        }
        if (body.Of is Puppet { OnStage: true }) (rim, power) = (rim * StageRimStrength, StageRim);
        else if (close > 0) (rim, power) = (rim * float.Lerp(1, CloseRimStrength, close), power + (CloseRim - UsualRim) * close);
        bool isFigure = !body.Of.OnStage && (body.Of is Puppet || held);
        float own = isFigure && air != null ? float.Lerp(air.NearFigures, 1, FarShare(body, view)) : 1;
        rim *= own * (isFigure && IsFoe(body) ? RimOfFoes : 1);
        program.Set("sun", body.Of is Puppet { OnStage: true } ? day.Sun * stageSun : day.Sun);
        program.Set("bones", body.Pose);
        program.Set("tint", tint * new Vector4(own, own, own, 1));
        program.Set("side", body.Material == null ? default : body.Material.Get("_SideColor"));
        program.Set("hostile", IsFoe(body) ? 1f : 0);
        program.Set("rim", new Vector4(rim * new Vector3(rimColor.X, rimColor.Y, rimColor.Z), power));
        program.Set("rimFrom", power == FlashingRim ? Vector3.Zero : RimFrom(view) * (body.Of.OnStage ? otherSide : Vector3.One));     // a flash is all around
        program.Set("fill", body.Of.OnStage ? StageFill : isFigure ? 1f : 0);
        bool isPlain = isFigure && (!body.Veiled || body.Opens || IsChanged(body.Material!));     // whoever is cloaked stays faint
        program.Set("dressed", body.Of is Puppet ? 1f : 0);
        program.Set("handled", body.Of is Puppet || IsHeld(mesh.Bounds.Size, mesh.Bounds.Size) ? 1f : 0);       // on a stage it is larger
        program.Set("apart", isPlain && body.Of is Puppet ? Apart(body, view) : 0);
        bool isMachine = !isFigure && !body.Of.OnStage && body.Material != null && body.Material.Get("_SideColor").W > 0;
        program.Set("above", isFigure ? Paler(body.Above, own) * (isPlain ? fromAbove : Vector3.One) : isMachine ? Moonlit(body) : body.Above);
        program.Set("below", isFigure ? Paler(body.Below, own) * (isPlain ? fromBelow : Vector3.One) : body.Below);
        program.Set("alongX", body.AlongX);
        program.Set("alongZ", body.AlongZ);
        if (body.Painted) DrawSeen(mesh, body.Pose[0], view);
        else GpuMesh.Draw(mesh);
    }

    /// A mesh that lies all around the eye: only what is ahead of it.
    static void DrawSeen(Mesh mesh, in Matrix4x4 place, in CameraView view)
    {
        var stretches = mesh.Stretches;
        int first = 0;
        for (int i = 0; i < stretches.Length; i++)
        {
            if (view.Sees(stretches[i].Transform(place))) continue;
            DrawStretches(mesh, first, i);
            first = i + 1;
        }
        DrawStretches(mesh, first, stretches.Length);
    }

    static void DrawStretches(Mesh mesh, int first, int end)
    {
        if (end > first) GpuMesh.Draw(mesh, first * Mesh.Stretch, Math.Min(end * Mesh.Stretch, mesh.Drawn.Length) - first * Mesh.Stretch);
    }

    /// A machine's steel is as dark as a night: there its upper faces stand out from the ground.
    static Vector3 Moonlit(in Body body) => body.Above + moon * Math.Clamp(1 - (body.Above.Y + body.Below.Y) * .6f, 0, 1);

    /// How much of it counts: right beside a fire, cloth would burn out to white.
    static float Capped(Vector3 above, Vector3 alongX, Vector3 alongZ, float least)
    {
        float beside = MathF.Sqrt(alongX.Y * alongX.Y + alongZ.Y * alongZ.Y), room = MathF.Max(BrightestByLamps - above.Y, least);
        return beside > room ? room / beside : 1;
    }

    static Vector3 Pale(Vector3 light) => Vector3.Lerp(light, new((light.X + light.Y + light.Z) / 3), LampPaleness) * LampShare;

    static Vector3 Paler(Vector3 light, float own)
    {
        float warmth = Math.Clamp(1 - WarmFrom * light.Z / MathF.Max(light.X, .01f), 0, 1);
        return Vector3.Lerp(light, ownLight * Vector3.Dot(light, new(.25f, .6f, .15f)), OwnColours * own * (1 - warmth * FireTint));
    }

    static float FarShare(in Body body, in CameraView view) =>
        Math.Clamp((Vector3.Distance(body.Bounds.Centre, view.Eye) - DarkTo) / (BrightFrom - DarkTo), 0, 1);

    static bool IsHeld(Vector3 size, Vector3 own) => size.Length() < HeldAtMost && MathF.Min(own.X, MathF.Min(own.Y, own.Z)) < HeldThickness;

    /// Bodies that one can see through, that burn or that are only appearing: after all solid things.
    void DrawVeiled(in CameraView view, LayerSet layers, Atmosphere? air, GpuTarget scene)
    {
        bool begun = false;
        for (int i = 0; i < bodyCount; i++)
        {
            if (!bodies[i].Veiled || IsDrawnBefore(i)) continue;
            if (!begun || bodies[i].Opens)
            {
                BlendOver(hidesAir: bodies[i].Opens);
                Rlgl.EnableDepthMask();
            }
            begun = true;
            for (int part = i; part < bodyCount; part++) if (AreOne(i, part)) DrawDepth(bodies[part], view, layers, scene);
            for (int part = i; part < bodyCount; part++) if (AreOne(i, part)) DrawVeiled(bodies[part], view, layers, air, scene);
        }
        if (begun) BlendNot();

        bool AreOne(int one, int other) => one == other || bodies[other].Figure != null && bodies[other].Figure == bodies[one].Figure;
        bool IsDrawnBefore(int body)
        {
            for (int i = 0; i < body; i++) if (AreOne(body, i)) return true;
            return false;
        }
    }

    bool IsVeiledIn(in Body body, in CameraView view, LayerSet layers) => Shown(body, view) > 0 && body.IsSeen(view, layers);

    /// How much of it covers what is behind it. Whoever is clear air is a figure of glass close by: one makes out how he stands.
    float Shown(in Body body, in CameraView view) => !IsClearAir(body) ? body.Material!.Opacity
        : MathF.Min(body.Material!.Opacity * 2 / FaintBody, 1) * Math.Clamp((AllAirFrom - Vector3.Distance(body.Bounds.Centre, view.Eye)) / AllAirFrom * 2, 0, 1);

    /// Of such a foe there is else only what shimmer.frag shows: his faint body would hide the light of fires behind it, and so be a grey cut-out.
    bool IsClearAir(in Body body) => body.Sided >= 0 && sided[body.Sided].Channel < MaskChannels && body.Material!.Shader == Shader.Cloak && body.Material.Opacity < FaintBody;

    void DrawVeiled(in Body body, in CameraView view, LayerSet layers, Atmosphere? air, GpuTarget scene)
    {
        var mesh = IsVeiledIn(body, view, layers) ? MeshFor(body, view) : null;
        if (mesh == null) return;
        var program = IsClearAir(body) ? programs.Glass : body.Opens ? programs.Opened
            : IsChanged(body.Material!) || LampReaches(body.Bounds) ? programs.Changed : programs.Veiled;
        UseLit(program, view, air);
        program.Set("shown", Shown(body, view));
        if (program == programs.Changed || program == programs.Opened) SetChange(program, body.Material!);
        if (body.Opens) SetOpenings(program, view, scene);
        Draw(program, body, mesh, view, air);
    }

    /// So that only the outermost of a figure's parts shows, and not pack, weapon and chest through each other.
    void DrawDepth(in Body body, in CameraView view, LayerSet layers, GpuTarget scene)
    {
        const float JustBehind = .003f;
        var mesh = IsVeiledIn(body, view, layers) ? MeshFor(body, view) : null;
        if (mesh == null) return;
        Rlgl.ColorMask(false, false, false, false);
        var flat = UseOutline(view, body.Opens ? programs.OpenedDepth : programs.VeiledDepth);
        if (body.Opens) SetOpenings(flat, view, scene);
        flat.Set("bones", body.Pose);
        flat.Set("behind", JustBehind);
        flat.Set("feet", float.MinValue);
        GpuMesh.Draw(mesh);
        Rlgl.ColorMask(true, true, true, true);
    }

    /// In pixels: the middle of each, and how fast one leaves it.
    void SetOpenings(GpuProgram program, in CameraView view, GpuTarget scene)
    {
        var size = new Vector2(scene.Width, scene.Height);
        for (int i = 0; i < openings.Length; i++)
        {
            var (middle, half) = view.Openings?[i] is { Z: > 0 } at ? (new Vector2(at.X, at.Y), new Vector2(at.Z, at.W)) : (new(-9), new(.01f));
            openings[i] = new(middle * size, 1 / (half.X * size.X), 1 / (half.Y * size.Y));
        }
        program.Set("openings", openings);
    }

    void SetChange(GpuProgram program, Material material)
    {
        float debuff = Math.Clamp(material.GetFloat("_DebuffValue"), 0, 1) * .7f, flames = material.GetFloat("_FlameValue");
        program.Set("change", new Vector3(material.GetFloat("_Delta"), debuff, flames));
        program.Set("flow", material.GetFloat("_Flow") * .02f * Clock.Now % 64);
        var over = material.GetTexture("_DebuffTex");
        program.SetTexture("overlay", 3, over == null ? Clouds : TextureCard.Tiled(over));
        program.Set("overTint", over != null ? Vector3.One : flames > 0 ? new(1, .55f, .2f) : new(.5f, .95f, .12f));
    }

    /// A coloured line around those whose shader asks for one: their shape again, a little larger and turned inside out.
    void DrawOutlines(in CameraView view, LayerSet layers)
    {
        GpuProgram? outline = null;
        foreach (ref readonly var body in Bodies)
        {
            if (body.Material == null || body.Hidden || !body.IsSeen(view, layers)) continue;
            var material = body.Material;
            var (color, size) = material.Has("_OutlineSize") ? ("_OutlineColor", "_OutlineSize") : ("_BodyArmorColor", "_BodyArmorSize");
            if (!material.Has(size) || material.GetFloat(size) <= 0) continue;
            var mesh = MeshFor(body, view);
            if (mesh == null) continue;
            if (outline == null)
            {
                Rlgl.SetCullFace(FrontFaces);
                outline = UseOutline(view, programs.Outline);
                outline.Set("behind", OutlineBehind);
            }
            outline.Set("feet", Feet(body));
            outline.Set("bones", body.Pose);
            outline.Set("tint", material.Get(color) with { W = 0 });
            outline.Set("outline", material.GetFloat(size));
            GpuMesh.Draw(mesh);
        }
        if (outline == null) return;
        outline.Set("behind", 0f);
        Rlgl.SetCullFace(BackFaces);
    }

    /// What a figure stands on. A machine's parts share it, or each would get a line of its own where it begins.
    static float Feet(in Body body)
    {
        const float Ankle = .1f;
        float lowest = body.Bounds.Centre.Y - body.Bounds.Size.Y / 2;
        if (body.Of is Puppet puppet) return lowest + puppet.Skeleton.Flesh - Ankle;       // its box is far larger than what is seen
        var whole = body.Of.Object.InParents<Animator>();
        return whole == null ? lowest : MathF.Min(lowest, whole.Object.Position.Y);
    }

    static GpuProgram UseOutline(in CameraView view, GpuProgram program)
    {
        program.Use();
        program.Set("viewProjection", view.Clip);
        program.Set("eye", view.Eye);
        return program;
    }

    /// Colours arrive multiplied by their opacity: source + destination * (1 - opacity). The glow that is there stays.
    /// <param name="hidesAir">Then what glows behind, or lies far off in bright air, does not shine through it: the last channel tells that.</param>
    static void BlendOver(bool hidesAir = false)
    {
        // Changing the mode makes the library reset its shader: it has to come before one is chosen.
        Rlgl.SetBlendFactorsSeparate(Rlgl.ONE, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.ZERO, hidesAir ? Rlgl.ONE_MINUS_SRC_ALPHA : Rlgl.ONE,
            Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
    }

    static void BlendNot()
    {
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthMask();
    }

    /// Half the picture's height in metres, where the body is; for what is larger than a man it counts less.
    static float HalfHeight(in Body body, in CameraView view) =>
        Vector3.Distance(body.Bounds.Centre, view.Eye) / MathF.Max(view.Zoom, 1e-3f) / MathF.Max(1, body.Bounds.Size.Y / 2.5f);

    /// 1 for a figure that fills the picture, 0 from some steps away on.
    static float Closeness(in Body body, in CameraView view) => 1 - Math.Clamp((HalfHeight(body, view) - CloseFrom) / (CloseTo - CloseFrom), 0, 1);

    /// 1 for a figure some steps away, of which one sees little but its tones; 0 close by, through a scope too.
    static float Apart(in Body body, in CameraView view) => Math.Clamp((HalfHeight(body, view) - ApartFrom) / (ApartTo - ApartFrom), 0, 1);

    /// Half the picture's height in metres.
    const float ApartFrom = 2.4f, ApartTo = 5;

    const float FilmFineTo = 9;         // as Quality.FineBodiesTo

    /// The finest version that is worth its triangles at this distance; a coarser one while that is being built.
    static Mesh? MeshFor(in Body body, in CameraView view)
    {
        float half = HalfHeight(body, view);
        var finest = body.Of is Puppet puppet ? puppet.Finest : ((Model)body.Of).Finest;
        if (finest == Detail.Near && (Quality.Level >= 3 && half < 1.8f || (view.IsFilm || view.IsThroughScope) && half < 2.8f)) finest = Detail.Close;
        var wanted = half < (view.IsFilm ? FilmFineTo : Quality.FineBodiesTo) ? finest : half < Quality.ShownBodiesTo ? Detail.Far : Detail.Distant;
        for (var detail = wanted; detail <= Detail.Shadow; detail++)
        {
            var mesh = body.Of is Puppet p ? p.MeshAt(detail) : ((Model)body.Of).MeshAt(detail);
            if (mesh != null) return mesh;
        }
        return null;
    }
}
