/*
 * Runs the patch step as a small state machine. ProcessPatch steps through _eState, waiting on
 * WebProtocols for each request, until PatchComplete or Error is reached and reported through the
 * callback. Init must come before a second run, because isProcComplete stays true after the first
 * and the loop would end without calling back.
 */
namespace Game;

// The first step of every start: asks the version server where everything is, and brings the shop's list up to date.
public sealed class WebProc_Patch : Component
{
    public delegate void OnPatchProcCallback(ePatchState state, bool isSuccess);

    WebProtocols _protocol;
    ePatchState _eState;
    bool isProcComplete, isPauseWebProtocol;

    protected override void Created() => _protocol = Protocols;

    public void Init() => (_eState, isProcComplete) = (ePatchState.Start, false);
    public void PauseProtocol() => isPauseWebProtocol = true;
    public void ResumeProtocol() => isPauseWebProtocol = false;
    public void Destroy() => Object.Destroy();

    public Steps ProcessPatch(OnPatchProcCallback onPatchComplete) => _ProcessPatch(onPatchComplete);

    Steps _ProcessPatch(OnPatchProcCallback onComplete)
    {
        bool ok = false;
        while (!isProcComplete)
        {
            // A pause takes hold only between states: a request already under way is waited for,
            // and its result sets the next state first.
            if (isPauseWebProtocol)
            {
                yield return Wait.Frame;
                continue;
            }
            switch (_eState)
            {
                case ePatchState.Start:
                    _eState = ePatchState.CheckVersion;
                    break;
                case ePatchState.CheckVersion:
                    yield return Wait.For(_protocol.CheckVersion(done => ok = done));
                    // Logged before _eState changes, so the message names the request that failed.
                    if (!ok) Log.Warn($"Patch Failed \nProtocol: {_eState}\nError code: {WebLine.RecvInfo.logicErrorCode}\n");
                    // The item list is asked only after a successful check. A newer item version
                    // leads to ResearchItem, otherwise that download is skipped.
                    _eState = !ok ? ePatchState.Error
                        : Core.Singleton.Get<SellItemList>()!.CheckNewVersion(_protocol.ItemVersion)
                            ? ePatchState.ResearchItem : ePatchState.PatchComplete;
                    break;
                case ePatchState.ResearchItem:
                    yield return Wait.For(_protocol.ResearchItem(_protocol.ItemVersion, true, done => ok = done));
                    _eState = ok ? ePatchState.PatchComplete : ePatchState.Error;
                    break;
                default:
                    // Set before the callback, so a callback that calls Init restarts the loop
                    // instead of having its reset overwritten.
                    isProcComplete = true;
                    onComplete(_eState, _eState == ePatchState.PatchComplete);
                    break;
            }
        }
    }
}

public enum ePatchState
{
    Error = -1,
    Start = 0,
    CheckVersion = 1,
    ResearchItem = 2,
    PatchComplete = 3,
}
