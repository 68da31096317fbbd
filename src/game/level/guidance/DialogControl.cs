namespace Game;

// Shows the dialog whose key is the number of the event that activates it, line by line. Then it arms the trigger that the event names.
public sealed class DialogControl : GameActor
{
    const float LineGap = .5f, ClosingGap = 1;

    // Advice names only what is there. A line is said in other words once these drums have burst, that trigger has fired, or while no green box lies about.
    [Stored]
    public sealed class Otherwise
    {
        public int dialog, line;
        [Refer(typeof(TextId))] public int textId;
        public InteractiveObject[] drums = [];
        public GameTrigger? after;
        public bool withoutAid;
        [RunTime] public bool isOver;

        public bool IsDue => isOver || withoutAid && !GameItemBox.IsAidThere || drums.Length > 0 && !Array.Exists(drums, static drum => drum != null && drum.IsAlive);
    }

    [Stored] public Otherwise[] otherwise = [];

    Otherwise? said;                    // instead of the line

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
        foreach (var words in otherwise)
            if (words.after != null) words.after.notificationCondtion += _ => words.isOver = true;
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
        SayWords(line);
        Box.ShowOperatorCharacter(false);
        if (line.showOperator) Box.SetOperatorCharacter(line.operatorChar, line.lookDirection, line.charPosition);
        voiceSound._Stop();
        voiceSound.LoadPlay(dialogList.iFactoryIndex.ToString());
        if (line.controlUI_Off) SetUIButton(false);
        showOffUIButton |= line.controlUI_Off;
        return bCheckStep = true;
    }

    void SayWords(ovDialogList.DialogInfo line)
    {
        said = InsteadOfLine();
        string words = WithHisSkill(InHisControls(said != null ? Text(said.textId) : line.dialogTxt)).Replace("NN", "\n");
        Box!.SetOperatorUI(true, words, line.operatorName, exitStyle == EDialogExitInput.ButtonStyle);
    }

    Otherwise? InsteadOfLine()
    {
        foreach (var words in otherwise)
            if (words.dialog == dialogList!.iFactoryIndex && words.line == currentIndex && words.IsDue) return words;
        return null;
    }

    // A line may say it in keys and, after a bar, in touches.
    static string InHisControls(string text) => text.Split('|') is [var keys, var touches] ? Device.Current.Handheld ? touches : keys : text;

    // "{0}" stands for what the skill of the weapon in hand does.
    static string WithHisSkill(string text) =>
        Registry.MyCharacter is CharacterHuman me && GameUI.GunSkillOf(me) is var skill && skill != null
            ? text.Replace("{0}", skill.strDescription) : text;

    public override void ActorTick(float timeDelta, float timeCurrent)
    {
        if (!bCheckStep || timeDelta == 0) return;
        if (said == null && Box != null && InsteadOfLine() != null) SayWords(dialogList!.dialogInfo[currentIndex]);
        if (!CheckStep()) return;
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
