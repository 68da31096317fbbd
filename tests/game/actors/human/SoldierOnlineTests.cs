/*
 * Plays the yard over a scripted connection and checks what the client relays to the server, and
 * what the match's mode forbids. GoOnline has to come first: it enters the yard, makes the script
 * that Relayed later reads, sets the mode and connects. The tests then work keys and compare the
 * relays sent so far, or look at the state of player, gun and bot. Relays pile up in the script
 * for a whole test, so each count covers everything since the start.
 */
using System.Linq;

namespace Game.Tests;

/// The yard as a demolition match, on a game server that is a script.
public sealed class SoldierOnlineTests : Yard
{
    ScriptedLine line;

    void GoOnline(string weapon = Rifle)
    {
        Enter(weapon);
        line = new();
        Match.Registry.SetGameMode((int)eGameMode.Normal_Team_Demolition_Mode);
        var connection = Core.Singleton.Get<GameNet>()!.TCP!;
        connection.CreateSession();
        connection.Connect("game", 1, NetContent.eServerType.GameServer);
    }

    /// The data of the relays of one kind that were sent so far, in hexadecimal.
    string[] Relayed(PTP_ID relay)
    {
        // Message number, sender and kind of relay form a prefix common to all relays of that
        // kind; what follows it is the data.
        string envelope = ScriptedLine.Message((ushort)WYUSER_GAMESERVER_PROTOCOL.WY_BROADCAST_REQ, Me.uNetId, (ushort)relay);
        return [.. line.Sent.Where(sent => sent.StartsWith(envelope)).Select(sent => sent[envelope.Length..])];
    }

    [Theory, InlineData(Rifle, 0), InlineData(Sniper, 1)]
    public void ASecondOfFireRelaysTheActionsTheAimAndEachSingleShot(string weapon, int singleShots)
    {
        GoOnline(weapon);
        Match.Hold(Key.MouseLeft, 1);
        IsIn(EActionState.Idle);
        // Two hexadecimal digits are one byte, so just the first byte of each action counts, and
        // there must be exactly two actions in this order.
        Assert.Equal(["01", "00"], Relayed(PTP_ID.ACTOR_ACTION).Select(data => data[..2]));
        Assert.InRange(Relayed(PTP_ID.PLAYER_FIREINFO).Count(data => data.EndsWith("00")), 4, 6);
        Assert.Equal(singleShots, Relayed(PTP_ID.PLAYER_FIREINFO).Count(data => data.EndsWith("01")));
    }

    [Theory, InlineData(eGameMode.Normal_Team_DeathMatch_Mode, true), InlineData(eGameMode.Normal_Team_Sniper_Mode, false)]
    public void InASniperMatchNobodyChangesHisRifleAndNoBotWaitsForThat(eGameMode mode, bool changes)
    {
        GoOnline(Sniper);
        // Replaces the demolition mode that GoOnline has set.
        Match.Registry.SetGameMode((int)mode);
        var mind = (MercenaryAIController)Bot.Controller!;
        mind.commandStateInfo[(int)COMMAND_STATE.ChangeWeaponState].bEnable = true;
        mind.ChangeWeaponExcute();
        Assert.Equal(changes, mind.CheckCurrentState());

        var before = Gun;
        // Both ways to a weapon change are tried, the key and the command itself; in a sniper
        // match neither may get through.
        Tap(Key.F);
        Me.OnInput(EInputCommand.ChangeWeapon, new() { strFsmCommand = ActionCommand.ChangeWeapon });
        Match.Play(1.5f);
        Assert.Equal(changes, Gun != before);
    }

    void PutBombAhead()
    {
        var site = SceneObject.NewTemplate("Bomb");
        site.Layer = Layers.Number("DemolitionBomb");
        site.Add<BoxCollider>();
        var looks = site.Add<DemolitionBomb>();
        (looks.on, looks.off, looks.explosion) = (new("On", site), new("Off", site), new("Explosion", site));
        var bomb = Scene.Create(site, new(0, .5f, 2.4f), System.Numerics.Quaternion.Identity).Get<DemolitionBomb>()!;
        bomb.Init(2);
        GameActor.GetLevelInfo()!.demolitionBombList = [bomb];
        AimAt(bomb.Object.Position);
        Match.Frames(2);
        // Makes sure that he has the bomb before him, or holding E would prove nothing.
        Assert.Same(bomb, Me.InteractionObject);
    }

    [Fact]
    public void ABombTakesFourSecondsOfWorkOnEndAndNoneOfThemFiring()
    {
        GoOnline();
        PutBombAhead();
        Match.Hold(Key.E, 3);
        Assert.Equal((EActionState.Idle, false), (Me.eActionState, Gun.bHide));
        Input.FeedKey(Key.MouseLeft, true);
        Match.Frames(2);
        Input.FeedKey(Key.E, true);
        Match.Hold(Key.MouseLeft, 1);
        // E stays down from before the firing. Had the first three seconds counted, about one
        // would be left, and had the firing second counted, about three; only a full four fits.
        // The pattern wants exactly one relay.
        Assert.InRange(Match.Until(() => Relayed(PTP_ID.DEMMODE_BOMB_INTERACTION_REQ) is ["02"]), 3.9f, 4.2f);
    }
}
