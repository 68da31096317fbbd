namespace Game;

// Reveals what a draw in the shop has brought, one thing after another. A new weapon, once it has been seen, is presented in a window of its own.
public sealed class FxControl : Component
{
    const float TimeToSee = 1.6f;       // seconds that a weapon shines before its window covers it

    [Stored] SceneObject[] objItem = [], objFx = [];
    [Stored] float fDelayTime;      // seconds from one to the next
    [Stored] int maxCount;
    bool[] bStepInterrupt = [];
    string[] strItemCode = [];
    int[] iGunStar = [];
    int count;
    bool bPlayFx;                   // waits for the window to be closed

    public bool bEndFx { get; private set; } = true;

    public void Init()
    {
        bStepInterrupt = new bool[maxCount];
        strItemCode = new string[maxCount];
        iGunStar = new int[maxCount];
        Array.Fill(strItemCode, "");
        Array.Fill(iGunStar, 1);
        bEndFx = false;
    }

    public void SetInterrupt(int index, string itemcode, bool interrupt, int gunstar) =>
        (strItemCode[index], bStepInterrupt[index], iGunStar[index]) = (itemcode, interrupt, gunstar);

    public void Play() => After(fDelayTime, FxStart);

    public void Reset()
    {
        foreach (var item in objItem)
        {
            item.Get<Widget>()!.Alpha = 0;
            var tween = item.Get<Tween>()!;
            tween.Rewind();
            tween.Enabled = false;
        }
        foreach (var effect in objFx) effect.Active = false;
        StopAll();      // also the step that was to come
        bPlayFx = false;
        count = 0;
    }

    void FxStart()
    {
        if (count >= maxCount)
        {
            bEndFx = true;
            return;
        }
        int step = count++;
        if (objFx[step].Active) objFx[step].Get<Particles>()!.Restart();
        else objFx[step].Active = true;
        objItem[step].Get<Tween>()!.PlayForward();
        if (bStepInterrupt[step]) Run(Present(step));
        else
        {
            Util.PlaySound(Cue.ItemDrawn, UISound.Trigger.Custom);
            if (count >= maxCount) bEndFx = true;
            else After(fDelayTime, FxStart);
        }
    }

    // The next step follows when the window is closed.
    Steps Present(int step)
    {
        yield return Wait.Seconds(TimeToSee);
        var lobby = LobbyUI.instance!;
        (lobby.strNewItemcCode, lobby.iNewWeaponGunStar, lobby.bIsFxInterrupt) = (strItemCode[step], iGunStar[step], true);
        bPlayFx = true;
        PopUps.PopUpClick(EPopUpMenu.POP_GetWeapon);
        if (!PopUps.IsShow(EPopUpMenu.POP_GetWeapon)) lobby.bIsFxInterrupt = false;       // there is no such window
        bEndFx = count >= maxCount;
    }

    protected override void Tick()
    {
        if (!bPlayFx || LobbyUI.instance != null && LobbyUI.instance.bIsFxInterrupt) return;
        bPlayFx = false;
        FxStart();
    }
}
