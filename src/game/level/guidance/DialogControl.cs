namespace Game;

// Shows the dialog whose key is the number of the event that activates it, line by line. Then it arms the trigger that the event names.
public sealed class DialogControl : GameActor
{
    const float LineGap = .5f, ClosingGap = 1;

    public ovDialogList? dialogList;
    public int currentIndex;
    public bool bCheckStep;             // the line waits to be dismissed
    EDialogExitInput exitStyle;
    float autoExitStartTime;
    bool showOffUIButton;               // one of the lines has hidden the controls
    GameTrigger? excuteTrigger;
    VoiceSound voiceSound;

    static TutorialUI? Box => TutorialUI.instance;

    public override void AwakeActor()
    {
        base.AwakeActor();
        voiceSound = Object.Add<VoiceSound>();
    }

    public override void OnActorEvent(ActorEvent actorEvent)
    {
        base.OnActorEvent(actorEvent);
        if (actorEvent.eEventID != EActorEvent.Activate) return;
        if (GameFactory.Find<ovDialogList>(actorEvent.intVar1) is not ovDialogList lines) return;
        Stop(nameof(GoOn));
        (dialogList, currentIndex, excuteTrigger) = (lines, 0, actorEvent.actorVar1 as GameTrigger);
        DialogSet();
    }

    public bool DialogSet()
    {
        if (Box == null || dialogList == null || currentIndex >= dialogList.dialogInfo.Length) return false;
        var line = dialogList.dialogInfo[currentIndex];
        (exitStyle, autoExitStartTime) = (line.exitStyle, 0);
        Box.SetConfirmBtnActive(exitStyle == EDialogExitInput.TouchStyle);
        string words = WithHisSkill(InHisControls(line.dialogTxt)).Replace("NN", "\n");
        Box.SetOperatorUI(true, words, line.operatorName, exitStyle == EDialogExitInput.ButtonStyle);
        Box.ShowOperatorCharacter(false);
        if (line.showOperator) Box.SetOperatorCharacter(line.operatorChar, line.lookDirection, line.charPosition);
        voiceSound._Stop();
        voiceSound.LoadPlay(dialogList.iFactoryIndex.ToString());
        if (line.controlUI_Off) SetUIButton(false);
        showOffUIButton |= line.controlUI_Off;
        return bCheckStep = true;
    }

    // A line may say it in keys and, after a bar, in touches.
    static string InHisControls(string text) => text.Split('|') is [var keys, var touches] ? Device.Current.Handheld ? touches : keys : text;

    // "{0}" stands for what the skill of the weapon in hand does.
    static string WithHisSkill(string text) =>
        Registry.MyCharacter is CharacterHuman me && GameUI.GunSkillOf(me) is var skill && skill != null
            ? text.Replace("{0}", skill.strDescription) : text;

    public override void ActorTick(float timeDelta, float timeCurrent)
    {
        if (!bCheckStep || timeDelta == 0 || !CheckStep()) return;
        bCheckStep = false;
        Run(GoOn(++currentIndex < dialogList!.dialogInfo.Length));
    }

    public bool CheckStep() => exitStyle switch
    {
        EDialogExitInput.TouchStyle => CheckTab(),
        EDialogExitInput.ButtonStyle => Box != null && Box.GetExitButtonState(),
        EDialogExitInput.AutoExitStyle => (autoExitStartTime += Clock.Delta) >= dialogList!.dialogInfo[currentIndex].autoExitTime,
        _ => false,
    };

    // A captured mouse makes no touch.
    public static bool CheckTab() => Input.Down(Key.Escape) || Input.Down(Key.MouseLeft) || Input.Touches.Length > 0;

    Steps GoOn(bool linesRemain)
    {
        yield return Wait.Seconds(linesRemain ? LineGap : ClosingGap);
        if (linesRemain) DialogSet();
        else ExitDialogOperator();
    }

    public void ExitDialogOperator()
    {
        if (Box != null)
        {
            Box.SetConfirmBtnActive(true);
            Box.ExitDialogOperator();
        }
        if (showOffUIButton) SetUIButton(true);
        showOffUIButton = false;
        if (excuteTrigger != null) excuteTrigger.StartTrigger();
    }

    public static void SetUIButton(bool flag)
    {
        if (GameUI.instance != null) GameUI.instance.SetGameControlVisible(flag);
    }
}
