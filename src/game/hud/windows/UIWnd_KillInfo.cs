using System.Numerics;

namespace Game;

// Who has killed whom, the newest on top. While I am praised for a kill, that line stands alone above the praise.
public sealed class UIWnd_KillInfo : UIWndBase
{
    public const int MAX_KILLINFO = 3;
    public const float KILLINFO_SHOWTIME = 4;
    const string WEAPON_SPRITENAME = "GunType0";
    const int SkillWeapon = 5, All = -1;

    [Stored]
    public sealed class UI_KillInfo : ControlHelper
    {
        const float Gap = 10, BetweenLines = 4, ScaleOfMine = 1.35f;

        public Sprite bg, weaponType, headshot;
        public Label killerName, victimName;
        public Sprite mine;             // a line below my name
        [RunTime] public float showTime;
        [RunTime] float letters, groundHeight, underlineHeight, underlineY;         // in others' lines
        [RunTime] Vector2 weaponSize, headshotSize;

        public bool IsMine => mainGO.Active && mine.Object.Active;

        public override void Init()
        {
            (bg, weaponType, headshot) = (Part<Sprite>("_Bg"), Part<Sprite>("Gun_Type"), Part<Sprite>("Headshot"));
            (killerName, victimName, mine) = (Part<Label>("Killer_Name_Txt"), Part<Label>("Victim_Name_Txt"), Part<Sprite>("Mine"));
            (letters, weaponSize, headshotSize) = (killerName.FontSize, weaponType.Size, headshot.Size);
            (groundHeight, underlineHeight, underlineY) = (bg.Height, mine.Height, mine.Object.LocalPosition.Y);
            Reset();
        }

        // True when its time runs out.
        public bool Update()
        {
            if (showTime <= 0) return false;
            showTime = Math.Max(showTime - Clock.Delta, 0);
            return showTime == 0;
        }

        public void Reset() => (showTime, mainGO.Active) = (0, false);

        public void Copy(UI_KillInfo lhs)
        {
            (killerName.Text, killerName.Color) = (lhs.killerName.Text, lhs.killerName.Color);
            (victimName.Text, victimName.Color) = (lhs.victimName.Text, lhs.victimName.Color);
            (weaponType.Atlas, weaponType.SpriteName) = (lhs.weaponType.Atlas, lhs.weaponType.SpriteName);
            headshot.Object.Active = lhs.headshot.Object.Active;
            Show(lhs.showTime, !lhs.mine.Object.Active ? null : lhs.IsVictimMine ? victimName : killerName);
        }

        float Scale => mine.Object.Active ? ScaleOfMine : 1;
        bool IsVictimMine => mine.Object.LocalPosition.X == victimName.Object.LocalPosition.X;

        // Below the line above it, which may be larger. Answers where the next one begins.
        public float PlaceBelow(float top, bool isSeen)
        {
            mainGO.Get<Panel>()!.Alpha = isSeen ? 1 : 0;
            if (!mainGO.Active || !isSeen) return top;
            float height = (groundHeight + BetweenLines) * Scale;
            mainGO.LocalPosition = mainGO.LocalPosition with { Y = top - height / 2 };
            return top - height;
        }

        // The parts follow each other from the left, and the line ends at the window's place.
        public void Show(float seconds, Label? myName)
        {
            mine.Object.Active = myName != null;
            SetSize(Scale);
            float gap = Gap * Scale, x = gap;
            foreach (var part in (ReadOnlySpan<Widget>)[killerName, weaponType, victimName, headshot])
            {
                part.Object.LocalPosition = part.Object.LocalPosition with { X = x };
                if (part.Object.Active) x += part.Width + gap;
            }
            bg.Width = x;
            if (myName != null)
                (mine.Width, mine.Object.LocalPosition) = (myName.Width, mine.Object.LocalPosition with { X = myName.Object.LocalPosition.X });
            mainGO.LocalPosition = mainGO.LocalPosition with { X = -x };
            (showTime, mainGO.Active) = (seconds, true);
        }

        // Each part is painted for its size: enlarged as a whole, the line would be blurred.
        void SetSize(float scale)
        {
            killerName.FontSize = victimName.FontSize = MathF.Round(letters * scale);
            var weapon = SizeOf(SpriteAtlas.Find(weaponType.Atlas, weaponType.SpriteName));
            (weaponType.Size, headshot.Size, bg.Height, mine.Height) = (weapon * scale, headshotSize * scale, groundHeight * scale, underlineHeight * scale);
            mine.Object.LocalPosition = mine.Object.LocalPosition with { Y = underlineY * scale };
        }

        // A blast is not as long as a gun.
        Vector2 SizeOf(SpriteArt? weapon) =>
            weapon == null ? weaponSize : weaponSize with { X = MathF.Min(weaponSize.X, weaponSize.Y * weapon.Size.X / weapon.Size.Y) };

        // For others' lines and for mine.
        public void PaintAhead(SpriteArt weapon)
        {
            foreach (float scale in (ReadOnlySpan<float>)[1, ScaleOfMine]) Interface.PaintAhead(weapon, SizeOf(weapon) * scale);
        }
    }

    [Stored] public UI_KillInfo[] uiKillInfo = [];
    [Stored] Color killerAlone, victimAlone;        // where all are enemies, nobody has the colour of a friend

    readonly Color[] teamColor = new Color[2];      // my side and the other; without teams, killer and victim
    readonly HashSet<int> knownWeapons = [];        // whose pictures are painted, or soon will be
    int alone = All;                                // the line that is seen
    int looksAt;                                    // the player whose weapon is looked at next

    public override void Init()
    {
        foreach (var row in uiKillInfo) row.Init();
        (teamColor[0], teamColor[1]) =
            Util.IsTeamPlay() ? (uiKillInfo[0].killerName.Color, uiKillInfo[0].victimName.Color) : (killerAlone, victimAlone);
    }

    // `notByGun`: the picture of the barrel's blast or the drone that has killed him.
    public void SetKillInfo(uint killerNetID, uint victimNetID, bool bHeadshot, string? notByGun = null)
    {
        if (Util.GetPlayer(killerNetID) is not { } killer || Util.GetPlayer(victimNetID) is not { } victim) return;
        ScrollKillInfo();
        var row = uiKillInfo[0];
        (row.killerName.Text, row.killerName.Color) = (killer.ShownName, ColorOf(killer, 0));
        (row.victimName.Text, row.victimName.Color) = (victim.ShownName, ColorOf(victim, 1));
        string weapon = WEAPON_SPRITENAME + WeaponOf(killer.GameCharacter);
        (row.weaponType.Atlas, row.weaponType.SpriteName) =
            (notByGun != null && Sprites.Find(notByGun) is { } sign ? SpriteAtlas.Of(weapon, sign) : PictureOf(killer, weapon), weapon);
        row.headshot.Object.Active = bHeadshot;
        row.Show(KILLINFO_SHOWTIME, killer == Registry.MyPlayer ? row.killerName : victim == Registry.MyPlayer ? row.victimName : null);
        StackRows();
    }

    // Older lines than the one that stands alone are done with: coming back, they would be read anew.
    void StackRows()
    {
        alone = LineAlone;
        float top = 0;
        for (int i = 0; i < uiKillInfo.Length; i++)
        {
            if (alone != All && i > alone) uiKillInfo[i].Reset();
            top = uiKillInfo[i].PlaceBelow(top, alone == All || i == alone);
        }
    }

    int LineAlone
    {
        get
        {
            var hud = GameUI.instance!;
            if (hud.HasPraiseInWords) return Math.Max(Array.FindIndex(uiKillInfo, static row => row.IsMine), 0);
            return hud.HasPraise ? 0 : All;
        }
    }

    Color ColorOf(Player player, int role) => teamColor[!Util.IsTeamPlay() ? role : TeamTint.IsMySide(player.TeamID) ? 0 : 1];

    // A class holds pistols and rifles alike: the sign of the class is drawn as the very weapon in its colours, if that is known.
    static SpriteAtlas? PictureOf(Player killer, string sign) =>
        killer.GameCharacter != null && !killer.GameCharacter.bSkillshot
        && Sprites.Find(UIUtil.GetGunIcon(killer, "")) is { } own ? SpriteAtlas.Of(sign, own) : null;

    static int WeaponOf(GameCharacter? killer)
    {
        if (killer == null) return 0;
        if (killer.bSkillshot) return SkillWeapon;
        return killer.currentWeapon != null && killer.currentWeapon.CurrentStatus is WeaponStatus gun ? (int)gun.eType : 0;
    }

    public void ScrollKillInfo()
    {
        for (int i = MAX_KILLINFO - 2; i >= 0; i--)
            if (uiKillInfo[i].mainGO.Active) uiKillInfo[i + 1].Copy(uiKillInfo[i]);
    }

    public void Reset()
    {
        foreach (var row in uiKillInfo) row.Reset();
    }

    protected override void Tick()
    {
        foreach (var row in uiKillInfo)
            if (row.Update()) row.Reset();
        if (alone != LineAlone) StackRows();
        PaintAhead();
    }

    // Looks at one player a frame, so that the picture of what he holds is there before he kills with it.
    void PaintAhead()
    {
        var players = Registry.BattleRoom.Players;
        if (players.Count == 0) return;
        var he = players[looksAt++ % players.Count].GameCharacter;
        if (he == null || he.currentWeapon == null || !knownWeapons.Add(he.currentWeapon.iFactoryIndex)) return;
        if (Sprites.Find(UIUtil.GetGunIcon(he.currentWeapon.iFactoryIndex, "")) is { } weapon) uiKillInfo[0].PaintAhead(weapon);
    }
}
