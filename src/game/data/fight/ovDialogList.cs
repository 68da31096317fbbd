namespace Game;

// The lines of a scene with an operator; the key is the number that a level's event passes.
[Stored]
public sealed class ovDialogList : ovFactoryItemBase
{
    public DialogInfo[] dialogInfo = [];

    protected override void Created()
    {
        base.Created();
        foreach (var line in dialogInfo) (line.operatorName, line.dialogTxt) = (Translate(line.operatorName), Translate(line.dialogTxt));
    }

    [Stored]
    public sealed class DialogInfo
    {
        public bool showOperator = true;
        public EOperatorChar operatorChar;
        public EOperatorLook lookDirection;
        public float charPosition = .2f;
        [Refer(typeof(TextId))] public string operatorName = "";
        [Refer(typeof(TextId))] public string dialogTxt = "";                       // "NN" breaks the line
        public bool controlUI_Off = true;
        public EDialogExitInput exitStyle;
        public float autoExitTime = 1;
        [Refer(typeof(VoiceSound))] public string voiceSoundPrefabName = "";
    }
}

// How a line of a dialog ends.
public enum EDialogExitInput
{
    TouchStyle = 0,
    ButtonStyle = 1,
    AutoExitStyle = 2,
}

[FactoryMenu("Dialog", 380000)]
public sealed class ovDialogFactory() : ovFactory<ovDialogList>("DialogFactory");
