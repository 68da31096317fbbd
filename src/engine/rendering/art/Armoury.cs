/*
 * Keeps the weapon kinds in one table by name, and as fields for code that knows which it wants.
 * Each field's initializer makes a kind, files it through Add and keeps what Add returns. The
 * building methods are only stored here, not run.
 */
using System.Collections.Generic;

namespace Engine;

/// The kinds of weapon that soldiers can carry, by name.
public static partial class Armoury
{
    /// <summary>
    /// Must stay above the kinds: static fields are set in the order of the text, and Add would
    /// otherwise meet a null table.
    /// </summary>
    static readonly Dictionary<string, WeaponKind> kinds = [];

    /// <summary>
    /// The second point follows the shape's front end: the Rifle's .6 is where its muzzle tube
    /// stops. The Rifle sets no Body or Trim and so keeps the defaults of WeaponKind.
    /// </summary>
    public static readonly WeaponKind
        Rifle = Add(new("Rifle", new(0, .02f, -.33f), new(0, .058f, .6f), new(0, .012f, .27f)) { Build = BuildRifle }),
        MachineGun = Add(new("MachineGun", new(0, .02f, -.35f), new(0, .07f, .84f), new(0, -.005f, .27f))
        {
            Body = new(0x5E6448, .35f, Grain.Scratches, .6f), Trim = Palette.Orange, Build = BuildMachineGun,
        }),
        Sniper = Add(new("Sniper", new(0, .015f, -.39f), new(0, .062f, .98f), new(0, .01f, .3f))
        {
            Body = new(0x8A7A58, .3f, Grain.Scratches, .6f), Trim = new(0x3A3F44, .3f), Build = BuildSniper,
        }),
        Shotgun = Add(new("Shotgun", new(0, 0, -.34f), new(0, .074f, .66f), new(0, .02f, .27f))
        {
            Body = new(0x8A5530, .4f, Grain.Wood, .95f), Trim = new(0x5A3620, .3f), Build = BuildShotgun,
        }),
        Launcher = Add(new("Launcher", new(-.02f, .02f, -.02f), new(0, .105f, .72f), new(0, 0, .24f))
        {
            Shoulder = new(.17f, 1.475f, .06f), Body = new(0x56644A, .35f, Grain.Scratches, .7f), Trim = new(0xC8402E, .4f), Build = BuildLauncher,
        });

    /// The kind of that name, or none.
    public static WeaponKind? Find(string name) => kinds.GetValueOrDefault(name);

    public static IEnumerable<WeaponKind> All => kinds.Values;

    /// <summary>
    /// A name used twice replaces the earlier kind in Find and All, though the earlier field still
    /// holds its own.
    /// </summary>
    static WeaponKind Add(WeaponKind kind) => kinds[kind.Name] = kind;

    /// A builder with the limits that suit things held in a hand.
    internal static MeshBuilder Limits(Detail detail) => detail switch
    {
        Detail.Close => new(),
        Detail.Near => new() { Roundness = .74f, MinBevel = .0065f, MinSize = .01f },
        Detail.Far => new() { Roundness = .5f, MinBevel = .012f, MinSize = .026f },
        _ => new() { Roundness = .25f, MinBevel = 1, MinSize = .045f },
    };
}
