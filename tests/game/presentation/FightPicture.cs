using System;
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// What fills the picture of a fight, by the shapes that are drawn: the player's own soldier, what stands close to the lens, and the enemy behind them.
[Order(Order.Default, Order.Markers)]
sealed class FightPicture : Component
{
    const int Columns = 128, Rows = 72, Coarse = 4;         // cells of the soldier's shape; the scenery is looked up in every fourth
    const float Near = 2.5f, GroundHeight = .12f;           // metres

    readonly bool[] his = new bool[Columns * Rows], opened = new bool[Columns * Rows];      // of his shape: what one sees through
    RayScene scenery;
    GameCharacter soldier;
    bool asked;

    /// Shares of the picture's width.
    public float HisWidth, NearWidth;

    /// Of the whole picture.
    public float NearShare;

    /// Of the width, how far he reaches to the right where the weapon's panel lies.
    public float ReachesRight;

    /// Of its height, from the cross-hair to him.
    public float BesideAim;

    public static FightPicture Of(GameCharacter soldier)
    {
        var picture = new SceneObject("Fight picture").Add<FightPicture>();
        var level = new MeshBuilder();
        foreach (var place in Scene.All<Scenery>())
            foreach (var piece in place.Collect())
                using (level.Place(piece.Place)) Shapes.Build(level, piece.Shape, piece.Options);
        (picture.soldier, picture.scenery) = (soldier, new(level));
        foreach (var part in soldier.Object.AllInChildren<Renderer>(true)) MeshOf(part);       // orders those that nobody has drawn yet
        MeshStore.Finish();
        return picture;
    }

    /// Looks at the next picture.
    public void Ask() => asked = true;

    public void Take(LocalMatch match)
    {
        Ask();
        match.Frames();
    }

    protected override void LateTick()
    {
        if (!asked) return;
        asked = false;
        var camera = GameCamera.Current!.cameraComp;
        DrawHim(camera);
        for (int i = 0; i < his.Length; i++) opened[i] = his[i] && IsOpened(camera, (i % Columns + .5f) / Columns, (i / Columns + .5f) / Rows);
        const float PanelHeight = .26f;
        (int first, int last, BesideAim, ReachesRight) = (Columns, -1, 1, 0);
        for (int i = 0; i < his.Length; i++)
        {
            if (!his[i]) continue;
            int column = i % Columns, row = i / Columns;
            (first, last) = (Math.Min(first, column), Math.Max(last, column));
            if (row < PanelHeight * Rows) ReachesRight = MathF.Max(ReachesRight, (column + 1f) / Columns);
            BesideAim = MathF.Min(BesideAim, new Vector2(column + .5f - Columns / 2, row + .5f - Rows / 2).Length() / Rows);
        }
        HisWidth = last < first ? 0 : (last - first + 1) / (float)Columns;
        (NearWidth, NearShare) = Filled(camera, Near);
    }

    static bool IsOpened(Camera camera, float x, float y) => camera.Openings.Any(at => at.Z > 0 && (new Vector2(x - at.X, y - at.Y) / new Vector2(at.Z, at.W)).Length() < .85f);

    /// The share of the picture that is taken by what stands before him.
    public float BeforeHim()
    {
        const float Beside = .6f;       // metres of depth: what he stands by is no foreground
        var camera = GameCamera.Current!;
        return Filled(camera.cameraComp, Vector3.Dot(soldier.HeadPosition - camera.Object.Position, camera.Object.Forward) - Beside).Share;
    }

    // By what is nearer than that. Of the width a column counts if half of it is filled.
    (float Width, float Share) Filled(Camera camera, float within)
    {
        int filled = 0, all = 0;
        for (int column = Coarse / 2; column < Columns; column += Coarse)
        {
            int near = 0;
            for (int row = Coarse / 2; row < Rows; row += Coarse)
            {
                var (from, way) = camera.ScreenRay(new((column + .5f) / Columns * Screen.Width, (row + .5f) / Rows * Screen.Height));
                float along = Vector3.Dot(way, camera.Object.Forward);
                if (IsDrawn(from, way, (within - camera.Near) / along, out var hit) && (from + way * hit.Distance).Y > soldier.position.Y + GroundHeight) near++;
            }
            if (near * 2 >= Rows / Coarse) filled++;
            all += near;
        }
        return (filled / (float)(Columns / Coarse), all / (float)(Columns * Rows / Coarse / Coarse));
    }

    /// The share that he hides of what else could be seen of an enemy, and how large that would be if one could not see through him;
    /// nothing if hardly anything of that one is in the picture.
    public (float Hidden, float Covered)? Covers(GameCharacter enemy)
    {
        const float Breadth = .18f, Step = .1f;
        const int Least = 5;
        var camera = GameCamera.Current!.cameraComp;
        int seen = 0, hidden = 0, covered = 0;
        for (float height = .15f; height < enemy.HeadPosition.Y - enemy.position.Y + .15f; height += Step)
            foreach (float aside in (float[])[-Breadth, 0, Breadth])
            {
                var place = enemy.position + Vector3.UnitY * height + camera.Object.Right * aside;
                var at = camera.WorldToViewport(place);
                if (at is not { Z: > 0, X: > 0 and < 1, Y: > 0 and < 1 } || !Sees(place)) continue;
                int cell = (int)(at.Y * Rows) * Columns + (int)(at.X * Columns);
                seen++;
                if (his[cell]) covered++;
                if (Hides(cell)) hidden++;
            }
        return seen < Least ? null : (hidden / (float)seen, covered / (float)seen);
    }

    /// The share of a man's upper half that he hides, and that scenery before `reach` metres does.
    public (float ByHim, float ByScenery) Hidden(GameCharacter other, float reach = 4)
    {
        var camera = GameCamera.Current!.cameraComp;
        int byHim = 0, byScenery = 0, points = 0;
        for (float height = .8f; height < 1.8f; height += .12f)
            foreach (float aside in (float[])[-.15f, 0, .15f])
            {
                var place = other.position + Vector3.UnitY * height + camera.Object.Right * aside;
                var seen = camera.WorldToViewport(place);
                var way = place - camera.Object.Position;
                points++;
                if (seen.Z > 0 && seen.X is > 0 and < 1 && seen.Y is > 0 and < 1 && Hides((int)(seen.Y * Rows) * Columns + (int)(seen.X * Columns))) byHim++;
                else if (IsBarred(way, MathF.Min(reach, way.Length()))) byScenery++;
            }
        return (byHim / (float)points, byScenery / (float)points);
    }

    bool Hides(int cell) => his[cell] && !opened[cell];

    /// Whether he hides a place that nothing else does.
    public bool HidesSeen(Vector3 place) =>
        GameCamera.Current!.cameraComp.WorldToViewport(place) is { Z: > 0, X: >= 0 and < 1, Y: >= 0 and < 1 } at
        && Hides((int)(at.Y * Rows) * Columns + (int)(at.X * Columns)) && Sees(place);

    // What is nearer than the picture's beginning is not drawn.
    bool IsBarred(Vector3 way, float length)
    {
        var (camera, ahead) = (GameCamera.Current!.cameraComp, Vector3.Normalize(way));
        float cut = MathF.Max(0, camera.Near / Vector3.Dot(ahead, camera.Object.Forward));
        return length > cut && IsDrawn(camera.Object.Position + ahead * cut, ahead, length - cut, out _);
    }

    // The lens may be within a wall, which is not seen from there.
    bool IsDrawn(Vector3 from, Vector3 way, float reach, out RayScene.Hit hit)
    {
        const float Beyond = .01f;
        float passed = 0;
        while (scenery.Cast(from + way * passed, way, reach - passed, out hit))
        {
            passed += hit.Distance;
            hit.Distance = passed;
            if (!hit.Inside) return true;
            passed += Beyond;
        }
        return false;
    }

    /// Nothing that is drawn stands before it. What stops feet and shots may be lower than a roof.
    public bool Sees(Vector3 place)
    {
        var way = place - GameCamera.Current!.Object.Position;
        return !IsBarred(way, way.Length() - .1f);
    }

    /// The share of his limbs that is in the picture, above his killer's card and with nothing before it.
    public float Fallen()
    {
        var bones = ((Puppet)soldier.BodyRenderer!).Bones;
        return bones.Count(bone => GameCamera.Current!.cameraComp.WorldToViewport(bone.Position) is { X: > 0 and < 1, Y: > .12f and < 1, Z: > 0 }
            && Sees(bone.Position + Vector3.UnitY * .05f)) / (float)bones.Length;
    }

    static Mesh? MeshOf(Renderer part) => part switch
    {
        Puppet puppet => puppet.MeshAt(Detail.Far),
        Model model => model.MeshAt(Detail.Far),
        _ => null,
    };

    void DrawHim(Camera camera)
    {
        Array.Clear(his);
        foreach (var part in soldier.Object.AllInChildren<Renderer>())
        {
            if (!part.Visible || part.Opacity < .5f) continue;
            if (part is Puppet puppet) Draw(MeshOf(part), puppet.Pose());
            if (part is Model model) Draw(MeshOf(part), model.Pose());
        }

        void Draw(Mesh? mesh, Matrix4x4[] pose)
        {
            Assert.NotNull(mesh);
            var corners = mesh.Vertices.Select(corner =>
            {
                float b = pose.Length > 1 ? (corner.Skin >> 16 & 255) / 255f : 0;
                var place = Vector3.Transform(corner.Position, pose[pose.Length > 1 ? corner.Skin & 255 : 0]);
                if (b > 0) place = Vector3.Lerp(place, Vector3.Transform(corner.Position, pose[corner.Skin >> 8 & 255]), b);
                return camera.WorldToViewport(place) * new Vector3(Columns, Rows, 1);
            }).ToArray();
            for (int i = 0; i < mesh.Indices.Length; i += 3)
                Fill(corners[mesh.Indices[i]], corners[mesh.Indices[i + 1]], corners[mesh.Indices[i + 2]]);
        }

        void Fill(Vector3 a, Vector3 b, Vector3 c)
        {
            if (MathF.Min(a.Z, MathF.Min(b.Z, c.Z)) < camera.Near) return;
            float area = Cross(a, b, c);
            Vector3 low = Vector3.Min(a, Vector3.Min(b, c)), high = Vector3.Max(a, Vector3.Max(b, c));
            for (int row = Math.Max(0, (int)low.Y); row <= Math.Min(Rows - 1, (int)high.Y); row++)
                for (int column = Math.Max(0, (int)low.X); column <= Math.Min(Columns - 1, (int)high.X); column++)
                {
                    var cell = new Vector3(column + .5f, row + .5f, 0);
                    if (Cross(a, b, cell) * area >= 0 && Cross(b, c, cell) * area >= 0 && Cross(c, a, cell) * area >= 0) his[row * Columns + column] = true;
                }
        }

        static float Cross(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
    }
}
