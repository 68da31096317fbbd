namespace Game;

// The console asks the resources for the developers' switches; what they do is the business of DeveloperSwitches.
public sealed partial class ResourceManager
{
    public enum EToggleEnable { Level, Monsters, Skill, PostEffect, GameUI, Sound, Vibration }

    readonly bool[] ToggleEnableFlags = new bool[7];
    readonly DeveloperSwitches switches = new();

    public bool IsToggleEnableStart { get; private set; }

    public void InitToggleEnable()
    {
        Array.Fill(ToggleEnableFlags, true);
        IsToggleEnableStart = true;
    }

    public bool IsToggleEnable(EToggleEnable type) => ToggleEnableFlags[(int)type];
    public void ToggleEnableObject(EToggleEnable type) => switches.Turn(type, ToggleEnableFlags[(int)type] ^= true);
}
