namespace Game;

// Something that a screen asks of the server while the player waits behind an overlay, one at a time. The work belongs to the
// lobby's shell: it comes to its end also when the screen is hidden meanwhile.
//
//     readonly Errand errand = new();
//     [Handler] public void Click_Claim() => errand.Start(Data.Free_Get_Item, ok => Say(ok, 7059, 7040));
public sealed partial class Errand(EPopUpMenu overlay = EPopUpMenu.POP_AlphaStop)
{
    static readonly List<Errand> running = [];
    static readonly bool reset = Statics.OnReset(running.Clear);

    readonly EPopUpMenu overlay = overlay;

    public bool Busy => running.Contains(this);

    public static Component Host => Shell() is var shell && shell != null ? shell : PopUps;

    private static partial Component? Shell();          // while it is there and active

    // `then` hears how it went, when the overlay has gone. Nothing happens while the errand before is under way.
    public void Start(Func<QZManager.OnWebNetworkComplete, Steps> request, Action<bool>? then = null)
    {
        if (!Busy) Host.Run(Work(request, then));
    }

    // For work of several steps that tells the player itself.
    public void Start(Steps work) => Start(_ => work);

    // The same as a step of a longer task, which the Host is to run.
    public Steps Work(Func<QZManager.OnWebNetworkComplete, Steps> request, Action<bool>? then)
    {
        bool ok = false;
        running.Add(this);
        DoubleClick.Spend();
        PopUps.PopUpClick(overlay);
        try
        {
            yield return Wait.For(request(done => ok = done));
        }
        finally
        {
            running.Remove(this);
            if (GlobalUI.instance != null && !running.Exists(other => other.overlay == overlay)) PopUps.PopUpClose(overlay);
        }
        then?.Invoke(ok);
    }

    // The answer is there, and the screen shows it: the overlay still takes all presses, but its ring goes.
    public void HideRing()
    {
        if (PopUps.FindPopup(overlay) is PopStop stop) stop.ShowRing(false);
    }
}
