using static Engine.FlatShapes;

namespace Art;

/// Scenes put together for a card of the lobby: a place as the game sees it, and before it figures that the card's edge cuts off.
public static class Posters
{
    /// One holds a corner against another who storms towards it.
    public static readonly SpriteArt Clash = Poster("Poster/Clash", 296, 172, art => art
        .Put("View/Freighter", -70, -66, 427, 240)
        .Shade(.35f, .1f)
        .Put("Figure/Ember/Badger/Shoulder/58", 168, -106, 200, 288)
        .Put("Figure/Ranger/Kestrel/Shoulder/-52", -122, -126, 304, 440)
        .Flash(145, 97));

    /// Likewise, as high as the lobby's first card.
    public static readonly SpriteArt Storm = Poster("Poster/Storm", 296, 236, art => art
        .Put("View/Freighter", -120, -66, 540, 304)
        .Shade(.35f, .1f)
        .Put("Figure/Ember/Badger/Shoulder/58", 160, -78, 228, 328)
        .Put("Figure/Ranger/Kestrel/Shoulder/-52", -142, -138, 360, 521)
        .Flash(172, 128));

    /// She aims at the walker, which stands beside the card in the lobby.
    public static readonly SpriteArt Depot = Poster("Poster/Depot", 296, 136, art => art
        .Put("View/TrainingGround", -664, -318, 960, 540)
        .Put("Figure/Juno/Badger/Shoulder/-52", -122, -158, 304, 440)
        .Flash(145, 65));

    /// Behind the player's own weapons: shelves of the warehouse, in the colour of his things.
    public static readonly SpriteArt Armoury = Poster("Poster/Armoury", 256, 172, art => art
        .Put("View/Warehouse", -40, -104, 520, 293)
        .Tint(Color.Hex(0x3A3FA0, .74f), Color.Hex(0x14184C, .86f)));

    /// Behind what the shop sells: stalls of the old quarter, in its own colour.
    public static readonly SpriteArt Market = Poster("Poster/Market", 256, 68, art => art
        .Put("View/Quarter", -64, -118, 384, 216)
        .Tint(Color.Hex(0x0F7274, .68f), Color.Hex(0x083F48, .86f)));

    /// Who plays together, with room for words at the left.
    public static readonly SpriteArt Squad = Poster("Poster/Squad", 884, 268, art => art
        .Put("View/Quarter", 0, -150, 884, 497)
        .Shade(.3f, .2f)
        .Put("Figure/Wasp/Hornet/WinCalm/30", 388, -42, 290, 420)
        .Put("Figure/Flint/Badger/WinCalm/-14", 636, -50, 297, 430)
        .Put("Figure/Juno/Kestrel/WinUp", 506, -8, 304, 440));

    /// A clan at its station in the ice, likewise.
    public static readonly SpriteArt Clan = Poster("Poster/Clan", 1208, 310, art => art
        .Put("View/Whitenight", 0, -240, 1208, 680)
        .Shade(.2f, .2f)
        .Put("Figure/Ember/Badger/WinCalm/24", 590, 4, 290, 420)
        .Put("Figure/Onyx/Heron/WinCalm/-24", 890, 0, 297, 430)
        .Put("Figure/Vega/Kestrel/WinUp", 738, -8, 304, 440));

    /// Some of them after a match in the old quarter.
    public static readonly SpriteArt Mates = Poster("Poster/Mates", 356, 196, art => art
        .Put("View/Quarter", -30, -16, 416, 234)
        .Shade(.3f, .2f)
        .Put("Figure/Wasp/Hornet/WinCalm/30", -17, -62, 210, 304)
        .Put("Figure/Onyx/Heron/WinCalm/-24", 165, -62, 210, 304)
        .Put("Figure/Vega/Kestrel/WinUp", 68, -28, 219, 317));

    /// Who has something to tell, in the desert camp, likewise.
    public static readonly SpriteArt Talk = Poster("Poster/Talk", 848, 228, art => art
        .Put("View/Desertcamp", 0, -160, 848, 477)
        .Shade(.45f, .4f)
        .Put("Figure/Engineer/Wren/WinCalm/30", 370, -62, 290, 420)
        .Put("Figure/Nomad/Heron/WinCalm/-24", 620, -62, 290, 420)
        .Put("Figure/Ranger/Kestrel/WinUp", 490, -30, 290, 420));

    /// Who has come for an event, as flat as its banner, likewise.
    public static readonly SpriteArt Event = Poster("Poster/Event", 892, 112, art => art
        .Put("View/Foundry", 0, -190, 892, 502)
        .Shade(.6f, .5f)
        .Put("Figure/Pepper/Hornet/WinCalm/30", 400, -104, 290, 420)
        .Put("Figure/Sergeant/Badger/WinCalm/-24", 660, -112, 290, 420)
        .Put("Figure/Vega/Kestrel/WinCalm/8", 528, -118, 304, 440));

    /// What the shop sells for a match, under the crane of the warehouse; with room for words at the left.
    public static readonly SpriteArt Stores = Poster("Poster/Stores", 1232, 290, art => art
        .Put("View/Warehouse", 0, -220, 1232, 693)
        .Shade(.4f, .25f)
        .Put("Goods/Drone", 520, 26, 176, 140)
        .Put("Goods/MedKit", 660, 110, 190, 152)
        .Put("Goods/Frag", 490, 130, 170, 136)
        .Put("Figure/Juno/Kestrel/WinUp", 830, -8, 304, 440));

    /// Weapons that one can win, in the foundry and in good hands, likewise.
    public static readonly SpriteArt Guns = Poster("Poster/Guns", 1232, 303, art => art
        .Put("View/Foundry", 0, -210, 1232, 693)
        .Shade(.35f, .3f)
        .Put("Figure/Sergeant/Mammoth/WinCalm/30", 462, -8, 290, 420)
        .Put("Figure/Engineer/Comet/WinCalm/-24", 936, -16, 297, 430)
        .Put("Figure/Pepper/Boar/WinCalm/16", 622, -8, 290, 420)
        .Put("Figure/Vega/Osprey/WinUp", 776, 0, 304, 440));

    /// Who waits in the shop to be hired, likewise.
    public static readonly SpriteArt Recruits = Poster("Poster/Recruits", 1232, 362, art => art
        .Put("View/Desertcamp", 0, -196, 1232, 693)
        .Shade(.35f, .25f)
        .Put("Figure/Nomad/Heron/WinCalm/-8", 470, 46, 290, 420)
        .Put("Figure/Onyx/Badger/WinCalm/-24", 936, 38, 297, 430)
        .Put("Figure/Ember/Hornet/WinCalm/16", 630, 34, 290, 420)
        .Put("Figure/Juno/Kestrel/WinUp", 776, 8, 304, 440));

    /// Champions under the lamps of the foundry, as high as the card of ranked matches.
    public static readonly SpriteArt Podium = Poster("Poster/Podium", 276, 372, art => art
        .Put("View/Foundry", -196, -8, 690, 388)
        .Shade(.25f, .1f)
        .Put("Figure/Onyx/Heron/WinCalm/-30", 100, 40, 254, 368)
        .Put("Figure/Vega/Kestrel/WinUp", -58, 32, 346, 500));

    // All places that a match may be drawn for, side by side: for teams, and for everybody against everybody.
    public static readonly SpriteArt TeamPlaces = Poster("Poster/TeamPlaces", 500, 281, art => art
        .Strip("View/Freighter", -124, -14, 533, 300, -100, 167)
        .Strip("View/Warehouse", 20, -14, 533, 300, 167, 333)
        .Strip("View/Whitenight", 90, -14, 533, 300, 333, 600));
    public static readonly SpriteArt OpenPlaces = Poster("Poster/OpenPlaces", 500, 281, art => art
        .Strip("View/Quarter", -190, -14, 533, 300, -100, 125)
        .Strip("View/Desertcamp", -40, -14, 533, 300, 125, 250)
        .Strip("View/Foundry", 48, -14, 533, 300, 250, 375)
        .Strip("View/Repairyard", 170, -14, 533, 300, 375, 600));
    public static readonly SpriteArt TeamPlacesWide = Poster("Poster/TeamPlacesWide", 660, 180, art => art
        .Strip("View/Freighter", -66, -30, 427, 240, -100, 260)
        .Strip("View/Warehouse", 152, -44, 427, 240, 260, 460)
        .Strip("View/Whitenight", 330, -40, 427, 240, 460, 760));
    public static readonly SpriteArt OpenPlacesWide = Poster("Poster/OpenPlacesWide", 660, 180, art => art
        .Strip("View/Quarter", -80, -30, 427, 240, -100, 210)
        .Strip("View/Desertcamp", 80, -44, 427, 240, 210, 360)
        .Strip("View/Foundry", 222, -30, 427, 240, 360, 510)
        .Strip("View/Repairyard", 370, -50, 427, 240, 510, 760));

    // What a page of the guide is about: running from cover to cover, shooting, and what he takes along.
    public static readonly SpriteArt Running = Poster("Poster/Running", 232, 456, art => art
        .Put("View/Warehouse", -300, -20, 854, 480)
        .Shade(.3f, .1f)
        .Put("Figure/Ranger/Kestrel/Run/-46", -58, 22, 304, 440));
    public static readonly SpriteArt Firing = Poster("Poster/Firing", 232, 456, art => art
        .Put("View/Desertcamp", -220, -20, 854, 480)
        .Shade(.3f, .1f)
        .Put("Figure/Ranger/Kestrel/Shoulder/-52", -92, 22, 304, 440)
        .Flash(186, 214));
    public static readonly SpriteArt Carrying = Poster("Poster/Carrying", 232, 456, art => art
        .Put("View/Quarter", -360, -20, 854, 480)
        .Shade(.3f, .1f)
        .Put("Figure/Ranger/Kestrel/WinCalm/-24", -58, 88, 290, 420)
        .Put("Goods/Drone", 112, 18, 110, 88)
        .Put("Goods/Frag", 10, 20, 105, 84)
        .Put("Goods/MedKit", 62, 62, 110, 88));

    // What the news tell of, the first one large.
    public static readonly SpriteArt Season = Poster("Poster/Season", 428, 240, art => art
        .Put("View/Quarter", 0, 0, 428, 241)
        .Shade(.1f, .25f)
        .Put("Figure/Wasp/Hornet/WinCalm/30", 14, 26, 190, 276)
        .Put("Figure/Flint/Badger/WinCalm/-14", 222, 20, 194, 281)
        .Put("Figure/Juno/Kestrel/WinUp", 104, 4, 220, 319));
    public static readonly SpriteArt Gifts = Poster("Poster/Gifts", 208, 117, art => art
        .Put("View/Warehouse", -30, -12, 268, 151)
        .Shade(.35f, .35f)
        .Put("Goods/Gift", 112, 26, 88, 70)
        .Put("Goods/Treasure", 12, 8, 126, 101));
    public static readonly SpriteArt Range = Poster("Poster/Range", 208, 117, art => art
        .Put("View/TrainingGround", -10, -8, 228, 128)
        .Shade(.1f, .2f)
        .Put("Figure/Ranger/Kestrel/Shoulder/-52", -30, -34, 152, 220));
    public static readonly SpriteArt Clans = Poster("Poster/Clans", 208, 117, art => art
        .Put("View/Whitenight", -10, -8, 228, 128)
        .Shade(.15f, .25f)
        .Put("Figure/Ember/Badger/WinCalm/24", -20, 6, 112, 162)
        .Put("Figure/Onyx/Heron/WinCalm/-24", 112, 6, 112, 162)
        .Put("Figure/Vega/Kestrel/WinUp", 40, -6, 128, 186));
    public static readonly SpriteArt Weekend = Poster("Poster/Weekend", 208, 117, art => art
        .Put("View/Desertcamp", -10, -8, 228, 128)
        .Shade(.2f, .3f)
        .Put("Goods/Coins", 40, 6, 128, 102));

    static SpriteArt Poster(string name, float width, float height, System.Action<Sheet> paint) =>
        new(name, SpriteFit.Whole, new(width, height), (boxWidth, boxHeight, scale) =>
        {
            float zoom = System.MathF.Min(boxWidth / width, boxHeight / height) * scale;
            var art = new Artwork(width, height, zoom);
            paint(new(art));
            return art.Keep(CutBox(new(0, 0, width, height), 7));
        });

    /// Places and sizes are those of the whole card.
    readonly record struct Sheet(Artwork Art)
    {
        public Sheet Put(string picture, float x, float y, float width, float height)
        {
            var part = Sprites.Find(picture)!.Paint(width, height, Art.Scale);
            Art.Lay(part, (int)(x * Art.Scale), (int)(y * Art.Scale), Color.White);
            return this;
        }

        /// Another place between two leaning edges, which are measured at half the card's height.
        public Sheet Strip(string picture, float x, float y, float width, float height, float left, float right)
        {
            const float Edge = 3;
            float cardHeight = Art.Height / Art.Scale, lean = cardHeight * Theme.Lean / 2;
            var strip = new Sheet(new(Art.Width / Art.Scale, cardHeight, Art.Scale)).Put(picture, x, y, width, height).Art;
            Art.Lay(strip.Keep(Between(left, right)), 0, 0, Color.White);
            Art.Fill(Between(left - Edge / 2, left + Edge / 2), Theme.Paper);
            return this;

            FlatShape Between(float from, float to) => Poly(from + lean, 0, to + lean, 0, to - lean, cardHeight, from - lean, cardHeight);
        }

        public Sheet Shade(float top, float foot) => Tint(Theme.Night.Fade(top), Theme.Night.Fade(foot));

        public Sheet Tint(Color top, Color foot)
        {
            Art.Fill(Box(0, 0, Art.Width / Art.Scale, Art.Height / Art.Scale), top, foot);
            return this;
        }

        public Sheet Flash(float x, float y)
        {
            Art.Halo(Disc(x, y, 4), 46, Color.Hex(0xFFB030, .8f)).Fill(Rays(x, y, 7, 24, 8, 12), Theme.Signal).Fill(Rays(x, y, 7, 14, 5, 12), Color.White);
            return this;
        }
    }
}
