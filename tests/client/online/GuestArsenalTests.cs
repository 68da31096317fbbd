/*
 * Has a guest use a launcher, grenades and a drone in a match, and checks from the host's side
 * that each thing appears once and does its harm once. Begin equips the guest, starts the match
 * and hooks the host's line, so that Overhear gathers the damage notices about the host's soldier
 * in hits. Press and Count both let the match run on, so hits must be read after them.
 */
using System.Linq;
using System.Numerics;
using Game;

namespace WholeClient.Tests;

/// What a guest throws, fires or calls exists on both clients, and only his own may hurt.
public sealed class GuestArsenalTests : IDisposable
{
    const string Launcher = "AK02301", Frag = "KZ200001", Practice = "KZ200002", Drone = "KZ200007";

    readonly OnlineMatch match = new(withGuest: true);
    readonly List<DamageRecord> hits = [];      // on the host's soldier, as the server has told them

    OnlinePlayer Host => match.Host;
    Guest Guest => match.Guest;

    public void Dispose() => match.Dispose();

    void Begin(string item)
    {
        long usn = Guest.Ask(player => player.User.USN);
        // Practice grenades are not handed out, so the stock read before Begin stays comparable
        // with that after the match.
        if (item != Practice) Host.Servers.Players.Give(usn, item, 3);
        OnlinePlayer.Change($"update weapons set itemcode = '{Launcher}' where usn = {usn} and itemcode = 'AR00501'");
        Guest.Do(player => player.TakeAlong(item));
        Guest.Do(player => player.Line.Delay = 5);
        match.Play(2);
        match.BeginQuietly(eGameMode.Normal_Team_DeathMatch_Mode);
        match.All(player => player.Bots.ToList().ForEach(bot => bot.WarpPosition(player.Soldiers[0].position)));
        // The item code is KZ followed by the factory index: 200001 gives KZ200001. The host must
        // see the guest carry it.
        Assert.Equal(item, $"KZ{Host.Other.skillManager.skills[0].iFactoryIndex}");
        Host.Line.Meddle = frame => [Overhear(frame)];
        FaceEachOther();
    }

    // The host stands in the open behind the guest, who turns to him.
    void FaceEachOther()
    {
        var guest = Host.Other.position;
        // Tries 36 directions, ten degrees apart, for the first with no ground in the way for 9;
        // at 7 the host keeps 2 to spare. If none is free, First throws.
        var open = Enumerable.Range(0, 36).Select(step => Vector3.Transform(Vector3.UnitZ, Rotations.FromEuler(new(0, step * 10, 0))))
            .First(way => !Physics.Ray(guest + Vector3.UnitY / 2, way, out _, 9, GameRayCheckLayer.GroundLayerMask));
        var (x, z) = (guest.X + open.X * 7, guest.Z + open.Z * 7);
        match.All(player => player.Soldiers[0].WarpPosition(new(x, 0, z)));
        for (int i = 0; i < 5; i++, match.Play(.2f))
            Guest.Do(player => player.Soldier.RotateViewLookAt(player.Other.position + Vector3.UnitY * 1.3f, true, false));
    }

    /// <summary>
    /// The uint and the float before the record must be read to reach it. The frame goes on
    /// unchanged, so listening does not disturb the match.
    /// </summary>
    byte[] Overhear(byte[] frame)
    {
        new TnkTCPProtocol().Decode(out var packet, frame);
        if (packet.CommandID != (ushort)WYUSER_GAMESERVER_PROTOCOL.WY_PLAY_DAMAGE_NOTICE) return frame;
        packet.Read(out uint _);
        packet.Read(out float _);
        if (DamageRecord.Read(packet) is var hit && hit.TargetNetId == Host.Soldier.uNetId) hits.Add(hit);
        return frame;
    }

    void Press(Key key, float seconds = .1f)
    {
        Guest.Do(_ => Input.FeedKey(key, true));
        match.Play(seconds);
        Guest.Do(_ => Input.FeedKey(key, false));
    }

    // How many the host sees in so many seconds.
    int Count<T>(float seconds) where T : Component
    {
        // A set counts an object once however long it lives, and also one that is gone before the
        // end; a second copy would make 2.
        var seen = new HashSet<T>();
        for (float time = 0; time < seconds; time += SteppedLine.Step, match.Play(SteppedLine.Step)) seen.UnionWith(Scene.All<T>());
        return seen.Count;
    }

    [Fact]
    public void His_rocket_and_his_grenade_are_seen_once_and_hurt_once()
    {
        Begin(Frag);
        Press(Key.MouseLeft, seconds: 1);
        // Count is evaluated first and plays two seconds, so the hits are read after the rocket
        // has had time to land.
        Assert.Equal((1, 1), (Count<Projectile>(2), hits.Count));

        match.UntilAll(player => player.IsReady && !player.Soldier.Invincible && player.Soldier.bThrowEnable, 20);
        match.Play(4);
        FaceEachOther();
        Press(Key.Digit1);
        Assert.Equal(1, Count<Grenade>(8));
        // The list goes back to Begin, so a late second hit by the rocket would show here too.
        Assert.Equal([EDamageType.Rocket, EDamageType.Grenade], hits.Select(hit => hit.Type));
        match.All(player => Assert.Empty(player.Problems));
    }

    [Fact]
    public void His_drone_comes_once_and_its_kill_is_his()
    {
        Begin(Drone);
        long usn = Guest.Ask(player => player.User.USN);
        Assert.Equal(2, OnlinePlayer.Stored($"select sum(use_cnt) from items where usn = {usn} and itemcode = '{Drone}'"));     // of three
        // Deals all his health but 1, as 99 of 100, so that the kill is left to the drone.
        Guest.Do(player => player.Soldier.DeliverHit(player.Other, new() { fDamageAmount = player.Other.fHealth_s - 1 }));
        Press(Key.Digit1);
        Assert.Equal(1, Count<SummonDroneAIController>(2));
        match.UntilAll(player => player.Soldiers[0].IsDead(), 20);
        match.Play(.5f);
        match.All(player => Assert.Equal((1, 1), (player.Soldiers[0].death, player.Soldiers[1].kill)));
        match.All(player => Assert.Empty(player.Problems));
    }

    [Fact]
    public void A_match_costs_him_no_practice_grenade()
    {
        string stock = $"select sum(use_cnt) from items where usn = {Guest.Ask(player => player.User.USN)}";
        var before = OnlinePlayer.Stored(stock);
        Begin(Practice);
        Press(Key.Digit1);
        Assert.Equal(1, Count<Grenade>(8));
        Assert.Equal(EDamageType.Grenade, Assert.Single(hits).Type);
        Assert.Equal(before, OnlinePlayer.Stored(stock));
        match.All(player => Assert.Empty(player.Problems));
    }
}
