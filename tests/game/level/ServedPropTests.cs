/*
 * Plays a match in which the test stands in for the game server: it reads from the line what the
 * client has sent and answers by hand with Tell. Both tests call Begin first, then check that a
 * shot or a touch is merely reported, and that the world changes when the notice comes.
 */
using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Game.Tests;

/// Props and boxes among several players: nothing happens before the game server has told everybody.
public sealed class ServedPropTests() : ServedMatch(eGameMode.Normal_Team_DeathMatch_Mode, """
    <Object name="Plan">
      <LevelPlan />
      <Object name="Drum" use="Props/Drum" at="30 0 39" />
      <Object name="GameItemBox" use="Script/BoxDrops" after="1" to="@Here">
        <Object name="Here" use="Script/Box" />
      </Object>
    </Object>
    """)
{
    static InteractiveObject Drum => Scene.First<InteractiveObject>()!;

    [Fact]
    public void Only_the_shooters_client_breaks_a_drum_and_reports_whom_it_catches()
    {
        Begin();
        PropTests.Shoot(Drum, Mate);
        Assert.True(Drum.IsAlive);

        PropTests.Shoot(Drum, Me);
        var sent = line.Take();
        Assert.Equal(["43", "34"], sent.ConvertAll(message => message.Split(' ')[0]));
        Assert.Equal(1, Convert.FromHexString(sent[1].Split(' ')[1])[4]);

        // The same notice with 7 leaves the first piece's collider on and with 0 turns it off, so
        // the drum goes by the notice and not by the shot before it.
        Tell(WY_PLAY_DESTROY_OBJECT_NOTICE, Drum.uniqueID, 7, Me.uNetId);
        Assert.True(Drum.pieces[0].colliderObject.Active);
        Tell(WY_PLAY_DESTROY_OBJECT_NOTICE, Drum.uniqueID, 0, Me.uNetId);
        Assert.False(Drum.pieces[0].colliderObject.Active);
        Assert.Empty(Sent(WY_PLAY_MULTIDAMAGE_REQ));
        Assert.Empty(match.Problems);
    }

    [Theory, InlineData(2004, true), InlineData(1004, false)]
    public void A_box_comes_and_goes_by_notices_and_gives_only_its_own_helps(int skill, bool given)
    {
        Begin();
        match.Play(1.1f);
        var asked = Assert.Single(Sent(WY_PLAY_SPAWN_ITEM_REQ));
        Assert.Null(Scene.First<GameItemBox>());

        // The notice hands back the first two numbers of the client's own request.
        Tell(WY_PLAY_SPAWN_ITEM_NOTICE, BitConverter.ToUInt32(asked), BitConverter.ToInt32(asked, 4));
        match.Frames(4);
        var box = Scene.First<GameItemBox>()!;
        Assert.Equal(box.iActorID, BitConverter.ToInt32(Assert.Single(Sent(WY_PLAY_GET_ITEM_REQ)), 4));

        Tell(WY_PLAY_GET_ITEM_NOTICE, Me.uNetId, box.iActorID, skill);
        match.Frames(4);
        // The variable still holds the box it was given, so this asks the type's own ==, which
        // answers for a destroyed object.
        Assert.True(box == null);
        Assert.Equal(given, Me.skillManager.RunningBuff(skill) != null);
        Assert.Empty(Sent(WY_PLAY_SKILL_REQ));
        Assert.Empty(match.Problems);
    }
}
