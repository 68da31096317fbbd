namespace Game;

// What a newcomer has done right often enough is told by its sign alone, and the keys at the side fade. All of it comes back when he is stuck, and
// a lesson also when he has fallen because he did not heed it.
public sealed partial class GameUI
{
    const string RunsAsTold = "RunsAsTold", KeysMastered = "KeysMastered";
    const int TimesToMaster = 3;
    const float TimeToMasterKeys = 45;                      // seconds without a wrong one
    const int RunsToMasterKeys = 3;                         // the same
    const float TimeToSeeMenuKeys = 25;

    int fallsInVain, killsBefore;
    float keysUsedFor, foughtFor;
    int runsWithKeys;
    bool ranAsTold, wasRunning;
    int? reasonTold;                                        // a frame ago

    // He stands about and sees nobody, or falls again and again and fells nobody.
    public bool IsStuck => fallsInVain >= 3 || lead.HasBegun && Clock.Now > MathF.Max(Foes.FacedAt, lead.ArrivedAt) + TimeToSearch;

    // From then on they are shown only while a wrong one is refused.
    public bool TeachesKeys => !KnowsTheGame && (!Knows(KeysMastered) || IsStuck);

    bool HasMasteredKeys => keysUsedFor > TimeToMasterKeys || runsWithKeys >= RunsToMasterKeys;

    // Those that open the scores and the pause. He may have forgotten them when he is stuck.
    public bool ShowsMenuKeys => foughtFor < TimeToSeeMenuKeys || IsStuck;

    bool KnowsWays => Preferences.Get(RunsAsTold) >= TimesToMaster && !IsStuck;

    readonly Unheeded unheededWay = new();

    // A lesson that he no longer reads, though it would help him now.
    sealed class Unheeded
    {
        string? lesson;
        float since, last;

        public void Note(string name)
        {
            if (name != lesson || Clock.Now > last + Pause) (lesson, since) = (name, Clock.Now);
            last = Clock.Now;
        }

        // He has had the time to do it. The next times he reads it until he has.
        public void TeachAnew()
        {
            const float TimeToHeed = 1.5f;
            if (lesson != null && Clock.Now < last + Pause && last > since + TimeToHeed) Preferences.Set(lesson, TimesToMaster - 1);
            lesson = null;
        }

        const float Pause = 1;      // seconds
    }

    static bool IsMastered(Help help) => Preferences.Get(help.Name) >= TimesToMaster;

    // Why he is to leave his place.
    int? UnlessKnown(int reason)
    {
        if (Preferences.Get(LeftFor(reason)) < TimesToMaster || IsStuck) return reason;
        unheededWay.Note(LeftFor(reason));
        return null;
    }

    static string LeftFor(int reason) => reason switch
    {
        OpenText => "LeftTheOpen",
        UnsafeText => "LeftUnsafeCover",
        OtherSideText => "WentRoundCover",
        _ => "HidWhenHurt",
    };

    void NoteWhatHeDoes(CharacterHuman me)
    {
        keysUsedFor = controller.IsRefusing ? 0 : keysUsedFor + Clock.Delta;
        if (controller.IsRefusing) runsWithKeys = 0;
        else if (me.IsMoving() && !wasRunning && me.bFirstMoveArrived) runsWithKeys++;
        wasRunning = me.IsMoving();
        if (MayWarn) foughtFor += Clock.Delta;
        if (HasMasteredKeys) Learn(KeysMastered);
        bool runsAsTold = (lead.RunsTo != null || me.GoesRound && reasonTold != null) && me.bFirstMoveArrived;
        if (runsAsTold && !ranAsTold)
        {
            if (Preferences.Get(RunsAsTold) < TimesToMaster) CountSaying(RunsAsTold);
            if (reasonTold is int reason && Preferences.Get(LeftFor(reason)) < TimesToMaster) CountSaying(LeftFor(reason));
        }
        (ranAsTold, reasonTold) = (runsAsTold, null);
    }

    void NoteEndOfLife()
    {
        int kills = ((CharacterHuman)MySoldier!).kill;
        fallsInVain = kills > killsBefore ? 0 : fallsInVain + 1;
        killsBefore = kills;
        unheededWay.TeachAnew();
        ReadAnew();
    }
}
