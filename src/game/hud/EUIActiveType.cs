namespace Game;

// Groups of the match display that are shown, hidden or faded together.
public enum EUIActiveType
{
    All_Control = 0,
    TopInfo = 1,
    WeaponTab = 2,
    Control = 3,
    Skill = 4,
    Aim = 5,
    Root_All = 6,
    Root_Main = 7,
    Root_CutScene = 8,
    Root_Tutorial = 9,
    ChangeWeaponSlot = 10,
    None = 11,
}
