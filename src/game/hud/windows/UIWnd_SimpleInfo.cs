/*
 * Shows the player's rank, set once in Init, and the latency of his character, which Tick reads
 * every five seconds.
 */
namespace Game;

// My rank, and how good my line is.
public sealed class UIWnd_SimpleInfo : UIWndBase
{
    public const float PING_UPDATE_TIME = 5;

    [Stored] public Sprite pingIcon, rank, subRank;
    [Stored] public Label ping;

    float updateTime;

    public override void Init()
    {
        int place = PopPvPUserInfo.PvP_MyInfo.EloRankingPVP;
        UIUtil.GetCurrRankTierAuto(
            Util.IsRankMatchPlay(), Me.Level, Me.UserEXP, Me.EloPointPVP, place, rank, subRank, null, null, null, false);
    }

    protected override void Tick()
    {
        // The first reading comes after five seconds, and without a character the next try is five
        // seconds later.
        if ((updateTime += Clock.Delta) < PING_UPDATE_TIME) return;
        updateTime = 0;
        if (Registry.MyCharacter is CharacterHuman me) ShowLatency(me.InGameNetworkLatency);
    }

    public void ShowLatency(int milliseconds)
    {
        ping.Text = milliseconds + " ms";
        // Tested from the top: 201 gives the first icon, 200 still the second, 50 the last.
        pingIcon.SpriteName = milliseconds switch { > 200 => "Pvp_fps_2", > 50 => "Pvp_fps_1", _ => "Pvp_fps_0" };
    }
}
