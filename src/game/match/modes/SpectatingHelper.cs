/*
 * Hands a fallen player's view over to others and gives it back when he returns. StartSpectating
 * and StopSpectating both go through Switch, which turns lens, camera profile and HUD together,
 * and then set a target through OnChangeTarget. Who is watched is not stored here: the camera is
 * asked each time, and FindCharacter steps on from him. Init has to run before the first Switch,
 * since it saves the lens setting that Switch puts back.
 */
namespace Game;

// Lets a dead player watch the living, in the order of their network ids. Who is watched is whom the game camera follows.
public static class SpectatingHelper
{
    static bool hadPostEffect;
    /// <summary>
    /// Only the initialiser matters: it registers the action that clears the three flags.
    /// </summary>
    static readonly bool reset = Statics.OnReset(() => IsSpectating = IsEnableWatchingAllPlayer = hadPostEffect = false);

    public static bool IsSpectating { get; set; }
    public static bool IsEnableWatchingAllPlayer { get; set; }      // else only his own team

    static GameCamera? Camera => GameCamera.Current;
    static LensEffect? Lens => Camera != null ? Camera.Object.Get<LensEffect>() : null;
    static GameUI? Hud => GameUI.instance;

    public static void Init()
    {
        IsSpectating = false;
        if (Lens != null) hadPostEffect = Lens.Enabled;
    }

    public static void StartSpectating(bool bEnableWatchingAllPlayer)
    {
        // Set before WatchNextPlayer, whose search reads it.
        IsEnableWatchingAllPlayer = bEnableWatchingAllPlayer;
        Util.SetGrayScale(false);
        Switch(true);
        WatchNextPlayer();
    }

    public static void StopSpectating()
    {
        Switch(false);
        WatchMyPlayer();
    }

    static void Switch(bool watching)
    {
        IsSpectating = watching;
        if (Lens != null) Lens.Enabled = !watching && hadPostEffect;
        if (Camera != null) Camera.ChangeCameraProfile(watching ? eCamProfileType.Spectating : eCamProfileType.ThirdFloatingAim);
        if (Hud == null) return;
        Hud.SetGameUI_ActiveControl(!watching, [EUIActiveType.Control, EUIActiveType.ChangeWeaponSlot, EUIActiveType.Aim]);
        Show(Hud.GetUIWnd(eUIWndType.Skill), !watching);
        Show(Hud.GetUIWnd(eUIWndType.SimpleInfo), !watching);
        Show(Hud.GetUIWnd(eUIWndType.DemModeSpectating), watching);
    }

    static void Show(UIWndBase? window, bool shown)
    {
        if (window != null) window.SetVisible(shown);
    }

    public static void WatchNextPlayer() => OnChangeTarget(FindCharacter(true));
    public static void WatchPrevPlayer() => OnChangeTarget(FindCharacter(false));
    public static void WatchMyPlayer() => OnChangeTarget(Registry.MyCharacter);

    public static void CheckNextSpectating()
    {
        var watched = GetCameraTarget();
        if (IsSpectating && watched != null && watched.IsDead()) WatchNextPlayer();
    }

    // Who leaves the match sinks below the map.
    public static void OnLeft(GameCharacter gone)
    {
        if (!IsSpectating || GetCameraTarget() != gone) return;
        // OnChangeTarget ignores null, so without the player's own character to fall back on the
        // camera would stay with the one who left.
        var next = FindCharacter(true);
        OnChangeTarget(next != null ? next : Registry.MyCharacter);
    }

    public static GameCharacter? GetCameraTarget() => Camera != null ? Camera.characterTarget : null;

    // The living one who comes next in that direction, round and round.
    public static GameCharacter? FindCharacter(bool bNext)
    {
        var watched = GetCameraTarget();
        uint from = watched != null ? watched.uNetId : 0, least = uint.MaxValue;
        GameCharacter? found = null;
        foreach (var player in Registry.BattleRoom.Players)
        {
            var character = player.GameCharacter;
            if (character == null || character.IsDead() || !IsEnableWatchingAllPlayer && !character.IsMyPlayerTeam()) continue;
            // Counts in wrapping uint. Among ids 3, 5 and 9 with 5 watched, going forward 9 is 3
            // steps away, 3 wraps to 4294967293, and 5 itself gets uint.MaxValue.
            uint steps = unchecked((bNext ? character.uNetId - from : from - character.uNetId) - 1);    // the watched one comes last
            // Equality has to count: the watched one's steps equal the starting value, and he must
            // still be found when he is the only one left.
            if (steps <= least) (found, least) = (character, steps);
        }
        return found;
    }

    public static void OnChangeTarget(GameCharacter? target)
    {
        // With nobody to watch the camera stays where it is.
        if (target == null) return;
        SetCameraTarget(target);
        if (Hud == null) return;
        if (Hud.GetUIWnd(eUIWndType.DemModeSpectating) is UIWnd_DemModeSpectating window) window.SetTargetName(target.Nickname);
        Hud.ChangeWeaponSlot_TargetPlayer(target);
    }

    public static void SetCameraTarget(GameCharacter target)
    {
        if (Camera != null) Camera.SetViewTarget(target.Object);
    }
}
