/*
 * Plays one team death match with a host and a guest over delayed lines and checks that boxes,
 * drums and triggers end alike for both. The constructor begins the match, then each test acts in
 * one player's world, lets time pass with Play or UntilAll, and compares both worlds. The static
 * helpers read Scene anew on each use: inside Do, Ask or All they answer for the player concerned,
 * elsewhere for the host.
 */
using System.Linq;
using System.Numerics;
using Game;
using static Game.eGameMode;

namespace WholeClient.Tests;

/// The boxes and props of the warehouse, as two people see them.
public sealed class SharedLevelTests : IDisposable
{
    readonly OnlineMatch match = new(withGuest: true);

    public SharedLevelTests()
    {
        match.Host.Line.Delay = 2;
        match.Guest.Do(player => player.Line.Delay = 3);
        match.BeginQuietly(Normal_Team_DeathMatch_Mode);
    }

    public void Dispose() => match.Dispose();

    /// <summary>
    /// The lowest id makes the choice independent of the order in Scene; with no box there it is
    /// null.
    /// </summary>
    static GameItemBox? Box => Scene.All<GameItemBox>().MinBy(box => box.iActorID);
    static GameTrigger Drops => Scene.All<GameTrigger>().Single(one => one.Object.Name == GameTrigger.ItemBoxMark);
    static InteractiveObject Drum => Scene.All<InteractiveObject>().First(prop => prop.radius > 0 && prop.firstSpwanTime == 0);
    static InteractiveObject LateDrum => Scene.All<InteractiveObject>().First(prop => prop.firstSpwanTime > 0);

    static bool Stands(InteractiveObject prop) => prop.IsAlive && prop.pieces[0].colliderObject.Active;
    static string Helped(OnlinePlayer player) =>
        string.Join(" ", player.Soldiers.Where(one => one.skillManager.GetSkillByFactoryIndex(2004) != null).Select(one => one.Nickname));

    [Fact]
    public void Both_see_the_same_box_and_only_the_first_gets_its_help()
    {
        match.UntilAll(_ => Box != null, 30);
        // The id is kept because Box may name another box once this one is taken.
        int id = Box!.iActorID;
        Assert.Equal($"{id} {Box.position}", match.Guest.Ask(_ => $"{Box!.iActorID} {Box.position}"));
        match.All(player =>
        {
            // The whole chance goes to one entry, so the help that both wait for, skill 2004, does
            // not hang on luck.
            Box!.reactChance.SetChance(0, 0, 0, 100, 0);
            player.Soldier.WarpPosition(Box.position);
        });
        match.UntilAll(_ => !Scene.All<GameItemBox>().Exists(box => box.iActorID == id), 1);
        match.Play(1);
        Assert.Equal(("Host", "Host"), (Helped(match.Host), match.Guest.Ask(player => Helped(player))));
        Assert.NotNull(match.Host.Soldier.skillManager.RunningBuff(2004));
        match.All(player => Assert.Empty(player.Problems));
    }

    [Fact]
    public void A_drum_that_the_guest_shoots_sets_off_the_next_which_kills_the_host_for_both()
    {
        match.All(_ => Drum.respawnTime = 3);
        // The host is moved by hand in both worlds, so that the blast finds him beside the drum in
        // the guest's too.
        match.Host.Soldier.WarpPosition(Drum.Object.Position + Vector3.UnitX);
        match.Guest.Do(player => player.Other.WarpPosition(Drum.Object.Position + Vector3.UnitX));
        match.Play(.1f);
        match.Guest.Do(player =>
            Drum.ExecuteAttack(player.Soldier, Drum.pieces[0].colliderObject, default, new() { fAbsoluteDamage = 5000 }));
        match.UntilAll(_ => !Drum.IsAlive && !Drum.pieces[0].colliderObject.Active, 1);
        match.Play(.5f);
        Assert.True(match.Host.Soldier.IsDead());
        Assert.Equal((true, 1), match.Guest.Ask(player => (player.Other.IsDead(), (int)player.Soldier.kill)));
        match.UntilAll(_ => Stands(Drum), 3);
        match.All(player => Assert.Empty(player.Problems));
    }

    [Fact]
    public void Only_the_hosts_word_shows_a_late_prop_or_fires_a_trigger()
    {
        match.Guest.Do(player =>
        {
            Drops.notificationCondtion += _ => player.Problems.Add("fired");
            // With its own checking stopped, the guest's trigger can report "fired" only through a
            // message.
            Drops.conditionComp!.StopChecking();
            NetUtil.OnSendP2P_Broadcast(GameRegistry.Current!.MyPlayer, (ushort)PTP_ID.INTERACTIVEOBJECT_FIRSTSPAWN, LateDrum.uniqueID);
            NetUtil.OnSendP2P_Broadcast(GameRegistry.Current.MyPlayer, (ushort)PTP_ID.TRIGGERCONDITION, Drops.iActorID, 0);
        });
        match.Play(.5f);
        match.All(player => Assert.True(!Stands(LateDrum) && player.Problems.Count == 0));

        // The same trigger sent by the host does fire, which shows that the silence before was a
        // refusal.
        ActorMessages.SendTriggerCondition(Drops.iActorID, 0);
        match.Play(.5f);
        Assert.Equal("fired", match.Guest.Ask(player => string.Join(" ", player.Problems)));

        match.Until(() => Stands(LateDrum), LateDrum.firstSpwanTime);
        // The host's prop has just appeared and the news is still under way, so the guest must not
        // have it yet.
        Assert.False(match.Guest.Ask(_ => Stands(LateDrum)));
        match.UntilAll(_ => Stands(LateDrum), .5f);
    }
}
