namespace Game;

// The lines of a scene with an operator; the key is the number that a level's event passes.
[Stored]
public sealed class ovDialogList : ovFactoryItemBase
{
    public DialogInfo[] dialogInfo = [];

    [Stored]
    public sealed class DialogInfo
    {
        public bool showOperator = true;
        public EOperatorChar operatorChar;
        public EOperatorLook lookDirection;
        public float charPosition = .2f;
        public string operatorName = "";
        public string dialogTxt = "";                       // "NN" breaks the line
        public bool controlUI_Off = true;
        public EDialogExitInput exitStyle;
        public float autoExitTime = 1;
        public string voiceSoundPrefabName = "";
    }
}
