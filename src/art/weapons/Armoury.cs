using System;
using System.Collections.Generic;
using System.Numerics;
using System.Reflection;

namespace Art;

/// The weapons that soldiers can carry, by name: everything in the arsenal that says how it is held.
public static class Armoury
{
    static readonly Dictionary<string, WeaponKind> kinds = Read();
    static readonly Dictionary<string, WeaponKind>.AlternateLookup<ReadOnlySpan<char>> byPart = kinds.GetAlternateLookup<ReadOnlySpan<char>>();

    /// The weapon of that name, or none.
    public static WeaponKind? Find(string name) => kinds.GetValueOrDefault(name);

    /// What a weapon's model shows, or none. Asked for every frame: no text is cut.
    public static WeaponKind? Of(SceneObject weapon) => weapon.Get<Model>() is var model && model != null
        && byPart.TryGetValue(model.Shape.AsSpan(model.Shape.IndexOf('/') + 1), out var kind) ? kind : null;

    /// The one weapon that a player has before him all the time is as fine as in the lobby.
    public static void ShowOwn(SceneObject weapon, bool isLoaded = true)
    {
        if (weapon.Get<Model>() is not Model model || model == null) return;
        (model.Finest, model.Options) = (Detail.Close, model.Options with { Mark = Own });
        if (!ShowsRound(weapon)) return;
        model.Expect(model.Options with { Mark = OwnFired });
        ShowRound(weapon, isLoaded);
    }

    /// The round of such a weapon is seen, and not only its magazine.
    public static bool ShowsRound(SceneObject weapon) => Of(weapon) is { } kind && kind.Fired != kind.Figure;

    public static void ShowRound(SceneObject weapon, bool isLoaded)
    {
        if (weapon.Get<Model>() is var model && model != null) model.Options = model.Options with { Mark = isLoaded ? Own : OwnFired };
    }

    /// Some steps away, and drawn like the soldier who holds it.
    public static void ShowInLobby(SceneObject weapon)
    {
        if (weapon.Get<Model>() is var model && model != null) (model.Options, model.OnStage) = (model.Options with { Mark = Lobby }, true);
    }

    /// Onto a back, where it is slim and calm.
    /// <param name="isOwn">The player's: see ShowOwn.</param>
    public static void Sling(SceneObject weapon, bool isOwn = false)
    {
        if (weapon.Get<Model>() is not Model model || model == null || model.Options.Mark == Slung) return;
        if (isOwn) (model.Finest, model.Options) = (Detail.Close, model.Options with { Mark = Own });
        model.Expect(model.Options);        // he takes it in an instant
        (model.Finest, model.Options) = (Detail.Near, model.Options with { Mark = Slung });
    }

    /// Off the back again.
    public static void Take(SceneObject weapon)
    {
        if (weapon.Get<Model>() is var model && model != null && model.Options.Mark == Slung) model.Options = model.Options with { Mark = "" };
    }

    internal const string Own = "Own", OwnFired = "OwnFired", Lobby = "Lobby", Slung = "Slung";

    public static IEnumerable<WeaponKind> All => kinds.Values;

    static Dictionary<string, WeaponKind> Read()
    {
        var all = new Dictionary<string, WeaponKind>();
        foreach (var field in (FieldInfo[])[.. typeof(Arsenal).GetFields(BindingFlags.Public | BindingFlags.Static),
            .. typeof(Arsenal.Later).GetFields(BindingFlags.Public | BindingFlags.Static)])
            if (field.GetValue(null) is Figure { Held: not null } figure) all[field.Name] = Measure(field.Name, figure);
        return all;
    }

    /// The butt is what is hindmost, the muzzle what is foremost.
    static WeaponKind Measure(string name, Figure figure)
    {
        Area butt = figure.Parts[0].Shape.Bounds, muzzle = butt;
        foreach (var part in figure.Parts)
        {
            var area = part.Shape.Bounds;
            if (area.X < butt.X) butt = area;
            if (area.Right > muzzle.Right) muzzle = area;
        }
        var place = WeaponShape.Place(figure);
        Vector3 At(float x, float y) => Vector3.Transform(new(0, y, x), place);
        return new(name, At(butt.X, butt.Centre.Y), At(muzzle.Right, muzzle.Centre.Y), At(figure.Held!.Fore.X, figure.Held.Fore.Y), figure);
    }
}

/// A weapon's model and how it is held: places in metres from the web of the right hand, z towards the muzzle.
/// <param name="Support">Where the left hand holds it: see Rig.Support.</param>
public sealed record WeaponKind(string Name, Vector3 Butt, Vector3 Muzzle, Vector3 Support, Figure Figure)
{
    /// Without its round, if that is seen.
    public Figure Fired { get; } = Array.Exists(Figure.Parts, part => part.Fired)
        ? Figure with { Parts = Left(Figure.Parts), Fittings = Left(Figure.Fittings) } : Figure;

    static FigurePart[] Left(FigurePart[] parts) => Array.FindAll(parts, part => !part.Fired);

    /// Both hands are on the grip.
    public bool IsShort => Support.Z < .1f;

    /// Where it lies when its middle is in the straps on a soldier's back. A broad one lies further out: beside it is his side's sign.
    public Vector3 Slung
    {
        get
        {
            const float Room = .13f;
            float top = 16;
            foreach (var part in Figure.Parts) top = MathF.Min(top, part.Shape.Bounds.Y);
            var place = WeaponShape.Place(Figure);
            var middle = Vector3.Transform(new(0, 16, Figure.Width / 2), place);
            return -(middle with { Y = MathF.Max(middle.Y, Vector3.Transform(new(0, top, 0), place).Y - Room) });
        }
    }

    /// Where a hand holds it while it stands on its butt: a fist round its barrel, or a palm on its muzzle, which would vanish in the fist.
    /// None if it is too short or too thick for that.
    public Vector3? Staff { get; } = WeaponShape.Slimmest(Figure, Butt.Z + .84f, MathF.Min(Butt.Z + 1.12f, Muzzle.Z - .05f)) is { } slim
        ? Muzzle.Z - slim.Z < .14f ? Muzzle : slim : null;

    public bool EndsUnderPalm => Staff == Muzzle;

    /// How much further ahead than a rifle it is held: else a butt that lies far behind the grip would go through the arm.
    public float Ahead => MathF.Max(0, -Butt.Z - .4f);

    /// The left hand is so near the right one that a rifleman's pose would put that arm into the body.
    public bool IsCompact => Support.Z + Ahead < .2f;
}
