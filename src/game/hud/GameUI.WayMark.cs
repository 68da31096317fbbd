using System.Numerics;

namespace Game;

// What the mark over the place where to run first says; for fingers it also stands beside the weapon's buttons.
public sealed partial class GameUI
{
    const int RunningText = 28776, FirstRunText = 28833, RunningToBoxText = 28772, GoRoundText = 28777, BehindYouText = 28778, FarBoxText = 28836, NamedSiteText = 28941;
    const string ShieldRead = "ShieldRead";
    const int BombText = 28864, BombRoundText = 29117, UnsafeText = 28920, OpenText = 28921, HurtText = 28922, OtherSideText = 28924;
    static readonly int[] goalTexts = [28779, 28779, 28780, 28781, 28782];       // by Lead.Aims
    const int LoadedWeapon = 0, Danger = 5;      // among the signs of what the mark leads to; the others are Lead.Aims

    [Stored] public SceneObject objWayMark;

    readonly SeenWay seenWay = new();
    WayMark wayMark;
    bool isShieldNew;
    float shieldReadFor, runMarkedAt;
    int? wayWords;          // that stand at the mark

    WayPoint? RunEnd(CharacterHuman me) => lead.RunsTo != null ? lead.RunsTo : me.IsMoving() ? me.waypointTo : null;

    // Where he is running, without a key: he need not press any. The ring on the ground there would be a second goal.
    void MarkRun(WayPoint goal)
    {
        const float ToRead = 1.5f;      // his run goes on, but he has read where to
        ((CharacterHuman)MySoldier!).HideTargetWaypoint();
        if (MySoldier is CharacterHuman { WorksBomb: true })
        {
            objWayMark.Active = false;
            return;
        }
        bool isSeen = seenWay.Find(goal, lead.BoxOnWay, out var place);
        if (!wayMark.PutOnRun(place, isSeen, out bool isNew)) return;
        bool takesAid = lead is { Aim: Lead.Aims.Box, LeadsToAid: true } && !IsBoxFar;
        var sign = takesAid || lead.Aim is Lead.Aims.Site ? lead.Aim : Lead.Aims.Cover;
        wayMark.ShowGoal(HeldRunEnd((CharacterHuman)MySoldier) != null ? Danger : (int)sign, isAlone: true, site: sign == Lead.Aims.Site ? lead.SiteLetter : null);
        if (isNew) runMarkedAt = Clock.Now;
        bool hasRead = Clock.Now > runMarkedAt + ToRead;
        if (!hasRead) NoteShield(sign == Lead.Aims.Cover);
        SayAtMark(UnlessTooSoon(MySoldier is CharacterHuman { bFirstMoveArrived: false } ? FirstRunText
            : hasRead || KnowsTheGame && IsBombBurning ? null
            : isShieldNew ? RunningText
            : lead.Aim == Lead.Aims.Site ? SiteText : IsBoxFar ? FarBoxText : KnowsWays ? null
            : !lead.LeadsToAid ? NeedsNoWords ? null : RunningText : RunningToBoxText));
    }

    // What the shield means is said beside it, whatever else he reads, until he has had the time to.
    void NoteShield(bool isShield)
    {
        const float ToRead = 1.5f;
        isShieldNew = !KnowsTheGame && isShield && Preferences.Get(ShieldRead) < TimesToMaster;
        if (!isShieldNew || MySoldier is CharacterHuman { bFirstMoveArrived: false } || (shieldReadFor += Clock.Delta) < ToRead) return;
        shieldReadFor = 0;
        CountSaying(ShieldRead);
    }

    // `place`: in the world, if the mark does not mean the way.
    void UpdateWayMark(int? key, Vector3 place)
    {
        if (Advice == Advice.LookAside && !Lead.IsHurt((CharacterHuman)MySoldier!)) key = null;       // the enemy at his side comes first, and has his own sign
        bool isWay = key < ControlType.TurnRound, isForHands = key > ControlType.TurnRound;
        bool isSeen = !isWay || seenWay.Find(lead.Next!, lead.BoxOnWay, out place);
        if (isWay && !isSeen && key == (int)EWayPointLinkDir.Forward) (place, isSeen) = (SeenWay.GroundAhead(lead.Next!), true);
        if (!wayMark.PutForKey(key, place, isSeen)) return;
        int? words = isForHands ? null : !isWay ? MaySayBehind ? UnlessTooSoon(BehindYouText) : null : KnowsTheGame ? null : UnlessTooSoon(WayText);
        // Without words he still has to see which key takes a box that heals, or leads to the bomb.
        bool hasSign = isWay && words == null && (lead is { Aim: Lead.Aims.Box, LeadsToAid: true } && !IsBoxFar || lead.Aim == Lead.Aims.Site);
        wayMark.ShowGoal(isForHands ? LoadedWeapon : hasSign ? (int)lead.Aim : null,
            site: hasSign && lead.Aim == Lead.Aims.Site ? lead.SiteLetter : null);
        SayAtMark(words);
    }

    // He may do as it says all the same: then he has understood the sign.
    int? UnlessTooSoon(int? text)
    {
        if (text is OpenText or UnsafeText or HurtText or OtherSideText) reasonTold = text;
        return text is int line && !KnowsTheGame && !MayRead(Text(line)) ? null : text;
    }

    void SayAtMark(int? text)
    {
        wayWords = text;
        if (text == BehindYouText) behindSaidAt = Clock.Now;
        char? site = text == goalTexts[(int)Lead.Aims.Site] ? lead.SiteLetter : null;
        wayMark.ShowWords(site != null ? NamedSiteText : text, text == FarBoxText ? lead.RunsToBox : null, site);
    }

    public static bool IsBombBurning => Util.GetGameMode<DemolitionMode>() is var mode && mode != null && mode.BurningBomb != null;

    static int SiteText => IsBombBurning ? BombText : goalTexts[(int)Lead.Aims.Site];

    // What he is to reach is seen elsewhere: the first run leads round what is between.
    bool LeadsAside()
    {
        const float Aside = .75f;       // the cosine
        if (lead.Aim != Lead.Aims.Site || lead.Next == null || !IsBombBurning) return false;
        var bomb = Util.GetGameMode<DemolitionMode>()!.BurningBomb!.Object;
        Vector3 here = MySoldier!.position, run = lead.Next.position - here, way = bomb.Position - here;
        return Vector3.Dot(Vectors.Normalise(run with { Y = 0 }), Vectors.Normalise(way with { Y = 0 })) < Aside;
    }

    // The next run does not take it yet: how many it takes is always said.
    bool IsBoxFar => lead is { Aim: Lead.Aims.Box, LeadsToAid: true, RunsToBox: > 1 };

    // While he reads a line, its sign is enough.
    bool NeedsNoWords => KnowsWays || HasNotice;

    // The line about the key that runs there comes first.
    bool HasToReadOfKeys => !Device.Current.Handheld && !Knows("CoverRunHelp") && !IsStuck;

    // Why he is to leave his place is said until he has often done so; where to, until he knows it.
    int? WayText => Advice != Advice.Run && objShootHelp.Active ? null       // one thing to read
        : LeadsAside() ? BombRoundText
        : lead.LeadsToOtherSide ? UnlessKnown(OtherSideText)
        : lead.Aim == Lead.Aims.Box ? IsBoxFar ? FarBoxText : KnowsWays || !lead.LeadsToAid ? null : goalTexts[(int)Lead.Aims.Box]
        : lead.Aim == Lead.Aims.Site ? SiteText
        : lead.IsExposed && !lead.HasCoverBeforeHim ? UnlessKnown(OpenText)
        : lead.Aim == Lead.Aims.Cover && lead.IsUnsafe ? UnlessKnown(UnsafeText)
        : lead.Aim == Lead.Aims.Cover && Plight.IsBadlyHurt ? UnlessKnown(HurtText)
        : lead.Aim == Lead.Aims.Cover || Plight.IsReloading ? KnowsWays ? null : goalTexts[(int)Lead.Aims.Cover]
        : NeedsNoWords || Plight.IsBadlyHurt || HasToReadOfKeys ? null         // the key leads on, but nobody is called to a fight that he would lose
        : lead.LeadsRound ? GoRoundText : goalTexts[(int)Lead.Aims.Enemy];
}
