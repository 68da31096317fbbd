/*
 * Listens in running matches by asking which sound objects are playing, and where. One test fires
 * at the ground and waits for a hit sound away from the shooter; the other starts a script and
 * waits for the operator's voice.
 */
using System.Linq;
using System.Threading;

namespace Game.Tests;

/// What is heard in a match with all its bundles.
public sealed class MatchSoundTests
{
    [Fact]
    public void A_bullet_is_heard_where_it_strikes()
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        var hits = Scene.First<HitSound>()!.Object;
        // Only a sound more than 5 metres along z counts, so that one played at the origin would
        // not do for the strike.
        bool IsHeard() => hits.AllInChildren<Sound>().Any(sound => sound.Playing && sound.Object.Position.Z > 5);
        Assert.False(IsHeard());
        match.Me.rViewRotation = new() { Pitch = 10 };      // at the ground ahead
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(IsHeard, 3);
    }

    [Fact]
    public void The_operator_speaks_while_her_words_are_shown()
    {
        using var stage = new ScriptStage("""<Object name="Talk" use="Script/Then" to="@/Operator" number="4" />""");
        var voices = Core.Presenter.Get<SoundManager>()!.Node(eSoundCategory.SND_Voice)!;
        bool Speaks() => voices.AllInChildren<Sound>().Any(voice => voice.Playing);
        // Simulated time alone would not wait for the reading, so frames are played until voices
        // exist or a real minute has passed.
        Assert.True(SpinWait.SpinUntil(() =>        // their bundle is read beside the game, in real time
        {
            stage.Match.Frames();
            return voices.AllInChildren<Sound>().Count > 0;
        }, TimeSpan.FromMinutes(1)));
        // Silence before the script is sent shows that it is the script that makes her speak.
        Assert.False(Speaks());
        stage.Send("Talk");
        stage.Match.Until(Speaks, 2);
        Assert.True(TutorialUI.instance!.objOperator.Active);
    }
}
