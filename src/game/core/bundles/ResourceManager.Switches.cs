namespace Game;

// The developers' switches. What they do is the business of whoever listens: see DeveloperSwitches.
public sealed partial class ResourceManager
{
    public enum EToggleEnable { Level, Monsters, Skill, PostEffect, GameUI, Sound, Vibration }

    readonly bool[] ToggleEnableFlags = new bool[7];

    public event Action<EToggleEnable, bool>? Toggled;

    public bool IsToggleEnableStart { get; private set; }

    public void InitToggleEnable()
    {
        Array.Fill(ToggleEnableFlags, true);
        IsToggleEnableStart = true;
    }

    public bool IsToggleEnable(EToggleEnable type) => ToggleEnableFlags[(int)type];
    public void ToggleEnableObject(EToggleEnable type) => Toggled?.Invoke(type, ToggleEnableFlags[(int)type] ^= true);
}
