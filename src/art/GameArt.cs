/*
 * Fills the engine's tables with this game's art, so that content can name a shape or picture by a
 * string. Install reads a lazy field, which runs Register once; that sets the engine's hooks and
 * then adds the shapes and the picture families. A shape is a callback that builds into a mesh
 * when it is called. A picture family is a callback that gets the full name and the part that is
 * its own, and answers null when nothing fits.
 */
using System;
using System.Globalization;
using System.Reflection;

namespace Art;

/// Tells the engine the names of all shapes and pictures of this game.
public static class GameArt
{
    /// <summary>
    /// Lazy runs Register on the first read of Value and keeps the outcome, so repeated calls of
    /// Install add nothing twice. The bool itself carries no news.
    /// </summary>
    static readonly Lazy<bool> installed = new(Register);

    /// To be called before any content is read.
    public static void Install() => _ = installed.Value;

    static bool Register()
    {
        DataType.Know(typeof(GameArt).Assembly);
        Assets.Register(".skin", OutfitFile.Read);
        Anatomy.Known = new SoldierAnatomy();
        Window.Icon = WindowIcon.Paint;
        Fonts.Headings = Alphabet.Find;
        RegisterShapes();
        RegisterPictures();
        return true;
    }

    static void RegisterShapes()
    {
        Kits.Register();
        Ordnance.Register();
        Machines.Register();
        Boxes.Register();
        Shapes.Add("Mech", (b, _) => MechShape.Build(b));
        foreach (var kind in Armoury.All)
        {
            // The order of the tests matters. A slung weapon is built as such even for a coarse
            // mesh; after that Coarse wins over the remaining marks, so from afar Own, Lobby and
            // no mark at all give the same carried figure.
            Shapes.Add("Weapon/" + kind.Name, (b, o) =>
            {
                if (o.Mark == Armoury.Slung) WeaponShape.BuildSlung(b, kind);
                else if (b.Coarse) WeaponShape.BuildCarried(b, o.Mark == Armoury.OwnFired ? kind.Fired : kind.Figure);
                else if (o.Mark == Armoury.Own) WeaponShape.BuildHeld(b, kind.Figure, light: 1.1f, fromBehind: true);
                else if (o.Mark == Armoury.OwnFired) WeaponShape.BuildHeld(b, kind.Fired, light: 1.1f, fromBehind: true);
                else if (o.Mark == Armoury.Lobby) WeaponShape.BuildHeld(b, kind.Figure, light: .68f);
                else WeaponShape.Build(b, kind.Figure, WeaponLook.Staged);
            }, handheld: true);
            Shapes.Add("Rest/" + kind.Name, (b, _) => GunRest.Build(b, kind), handheld: true);
        }
        RegisterPrizes();
    }

    /// "Prize/Goods/Frag" is solid what the sprite "Goods/Frag" is a picture of.
    static void RegisterPrizes()
    {
        const float Height = .55f, Dim = .62f;      // the lobby's lamps are strong
        // Reflection sees just the public static fields, and the type test passes over those that
        // hold no ModelPicture. A new public ware thus becomes a prize under its field's name
        // without a line here.
        foreach (var field in typeof(Wares).GetFields(BindingFlags.Public | BindingFlags.Static))
            if (field.GetValue(null) is ModelPicture ware) Shapes.Add("Prize/Goods/" + field.Name, (b, _) => ware.AddTo(b, Height, Dim), handheld: true);
        foreach (var kind in Armoury.All)
            Shapes.Add("Prize/Thing/" + kind.Name, (b, _) => WeaponShape.Picture(kind.Figure).AddTo(b, Height, 1), handheld: true);
    }

    static void RegisterPictures()
    {
        Sprites.AddFamily("Sign", (name, own) => Sprites.Field(typeof(Signs), own) is FlatShape sign ? Sprites.Sign(name, sign) : null);
        Sprites.AddFamily("Edged", (name, own) => Sprites.Field(typeof(Signs), own) is FlatShape sign ? Sprites.Edged(name, sign) : null);
        Sheet("Emblem", typeof(Emblems));
        // The first sheet with a field of that name wins, in the order Boxes, Chests, Wares. If
        // what it holds is no ModelPicture the answer is null, and the later sheets are not asked.
        Sprites.AddFamily("Goods", (name, own) =>
            (Sprites.Field(typeof(Boxes), own) ?? Sprites.Field(typeof(Chests), own) ?? Sprites.Field(typeof(Wares), own))
                is ModelPicture ware ? ware.Sprite(name, Wares.Width, Wares.Height) : null);
        Sprites.AddFamily("Pale", (name, own) => InArsenal(own) is Figure thing ? Sprites.Pale(name, thing) : null);
        // The arm for figures with Held has to come first, since the plain Figure arm would take
        // them too.
        Sprites.AddFamily("Thing", (name, own) => InArsenal(own) switch
        {
            Figure { Held: not null } weapon => WeaponShape.Picture(weapon).Sprite(name, weapon.Width, weapon.Height),
            Figure gear => Sprites.Thing(name, gear),
            _ => null,
        });
        Numbered("Rank", Insignias.Rank);
        Numbered("League", Insignias.League);
        Sprites.AddFamily("Face", (name, skin) => SoldierShape.Portrait(Wardrobe.Find(skin)).Sprite(name, 60, 60));
        Sprites.AddFamily("Figure", SoldierPicture.Sprite);
        Sprites.AddFamily("Poster", (_, own) => Sprites.Field(typeof(Posters), own) as SpriteArt);
        Sprites.AddFamily("Machine", (name, own) => own == "Walker" ? MechShape.Bust.Sprite(name, 252, 176) : null);
        // Ground and rim share one outline and differ in their painter. A name that is no number
        // reaches Insignias.ClanGround as 0, whereas Numbered turns 0 away.
        OnSignSheet("ClanGround", own => Insignias.ClanGround(Number(own)), Insignias.PaintClanGround);
        OnSignSheet("ClanRim", own => Insignias.ClanGround(Number(own)), Insignias.PaintClanRim);
        OnSignSheet("ClanSign", own => Sprites.Field(typeof(Signs), own) as FlatShape, Insignias.PaintClanSign);
        Sprites.AddFamily("View", (name, own) =>
            Assets.Get<Photo>("Views/" + own) is { } photo ? new(name, SpriteFit.Whole, Photo.Size, photo.Paint) : null);
        // "Soft/Map_Quarter": any sprite, as a ground behind figures and words.
        Sprites.AddFamily("Soft", (name, own) => SpriteAtlas.Find(null, own) is { } clear
            ? new(name, clear.Fit, clear.Size, (width, height, scale) => clear.Paint(width, height, 1f / SoftPixel).Spread(width, height, scale)) : null);
    }

    /// <summary>
    /// The sprite is painted at a scale of 1/20, whatever scale is asked for, and Spread then
    /// brings it to the scale wanted; that is what blurs it.
    /// </summary>
    const int SoftPixel = 20;       // of ours for one of what is painted

    /// <summary>
    /// A name found in Arsenal hides the same name in Arsenal.Later.
    /// </summary>
    static object? InArsenal(string name) => Sprites.Field(typeof(Arsenal), name) ?? Sprites.Field(typeof(Arsenal.Later), name);

    /// "Thing/Kestrel" is the field of that name.
    static void Sheet(string family, Type sheet) =>
        Sprites.AddFamily(family, (name, own) => Sprites.Field(sheet, own) is Figure figure ? Sprites.Thing(name, figure) : null);

    /// "Rank/3", counted from 1.
    static void Numbered(string family, Func<int, Figure> draw) =>
        Sprites.AddFamily(family, (name, own) => Number(own) is > 0 and var number ? Sprites.Thing(name, draw(number)) : null);

    /// <summary>
    /// Signs are drawn on a sheet of 24 by 24, and the shorter side sets the scale so that the
    /// whole sign fits: 48 by 36 at scale 2 gives 36 / 24 * 2 = 3.
    /// </summary>
    static void OnSignSheet(string family, Func<string, FlatShape?> find, Func<FlatShape, float, Artwork> paint) =>
        Sprites.AddFamily(family, (name, own) => find(own) is { } shape
            ? new(name, SpriteFit.Whole, new(24), (width, height, scale) => paint(shape, MathF.Min(width, height) / 24 * scale)) : null);

    /// <summary>
    /// Takes bare digits: a sign, a blank, an empty text or a number too big for an int gives 0,
    /// which Numbered reads as no such picture.
    /// </summary>
    static int Number(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
