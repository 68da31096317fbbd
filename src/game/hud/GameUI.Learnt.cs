using System.Numerics;

namespace Game;

// The keys at the side fade once a newcomer has run often enough without a wrong one, and come back when he is stuck.
public sealed partial class GameUI
{
    const string KeysMastered = "KeysMastered";
    const int RunsToMasterKeys = 8;                         // without a wrong one
    const float TimeToSeeMenuKeys = 25;

    int fallsInVain, killsBefore;
    float foughtFor;
    int runsWithKeys;
    bool wasRunning;

    // He stands about and sees nobody, or falls again and again and fells nobody.
    public bool IsStuck => fallsInVain >= 3 || lead.HasBegun && Clock.Now > MathF.Max(Foes.FacedAt, lead.ArrivedAt) + TimeToSearch;

    // From then on they are shown only while a wrong one is refused. On his first run none of them does anything yet.
    public bool TeachesKeys => !KnowsTheGame && (!Knows(KeysMastered) || IsStuck) && MySoldier is CharacterHuman { bFirstMoveArrived: true };

    // Beside a line that says to wait or to shoot they would say the contrary.
    public bool InvitesToRun => TeachesKeys && !MySoldier!.IsMoving() && (Advice == Advice.Run || Advice == Advice.None && Next != Todo.FoeDown && !IsAlmostOver);

    // A shell is about to come down where he is: he sees which keys lead off.
    public bool IsShelled => Clock.Now < shelledUntil;
    float shelledUntil;

    public void NoteMark(Vector3 place, float reach)
    {
        const float TimeToLeave = 3;        // seconds
        if (MySoldier != null && Vector3.Distance(place, MySoldier.position) < reach) shelledUntil = Clock.Now + TimeToLeave;
    }

    // Those that open the scores and the pause. He may have forgotten them when he is stuck.
    public bool ShowsMenuKeys => !KnowsTheGame && foughtFor < TimeToSeeMenuKeys || IsStuck;

    const int TimesToLearnDeed = 5;
    Advice deed;

    // What he has done several times before he could read it needs no words any more: after his first match.
    static bool IsLearnt(Step step) => PopPvPUserInfo.PvP_MyInfo.Played > 0 && step.What is Todo.Shoot or Todo.AimAndShoot or Todo.Reload or Todo.RunOn
        && Preferences.Get(NameOf(step.Advice)) >= TimesToLearnDeed;

    static string NameOf(Advice advice) => advice switch { Advice.Shoot => "ShootsByHimself", Advice.Reload => "LoadsByHimself", _ => "RunsByHimself" };

    void NoteDeed(CharacterHuman me)
    {
        const float TimeToReact = .5f;      // seconds
        var before = deed;
        deed = me.IsMoving() ? Advice.Run : me.eActionState switch { EActionState.Fire => Advice.Shoot, EActionState.Reload => Advice.Reload, _ => Advice.None };
        bool wasTold = Advice == deed && Clock.Now > advisedAt + TimeToReact;
        if (deed != before && deed != Advice.None && !wasTold && me.bFirstMoveArrived && Preferences.Get(NameOf(deed)) < TimesToLearnDeed) CountSaying(NameOf(deed));
    }

    void NoteWhatHeDoes(CharacterHuman me)
    {
        NoteDeed(me);
        if (controller.IsRefusing) runsWithKeys = 0;
        else if (me.IsMoving() && !wasRunning && me.bFirstMoveArrived) runsWithKeys++;
        wasRunning = me.IsMoving();
        if (MayWarn) foughtFor += Clock.Delta;
        if (runsWithKeys >= RunsToMasterKeys) Learn(KeysMastered);
    }

    void NoteEndOfLife()
    {
        int kills = ((CharacterHuman)MySoldier!).kill;
        fallsInVain = kills > killsBefore ? 0 : fallsInVain + 1;
        killsBefore = kills;
        ReadAnew();
    }
}
