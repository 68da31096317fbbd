namespace Game;

// The member's name is also that of the bundle which the sounds lie in, and of the object below which they are made.
public enum eSoundCategory
{
    SND_None = -1,
    SND_BGM = 0,
    SND_Character = 1,
    SND_Enemy = 2,
    SND_Weapon = 3,
    SND_Effect = 4,
    SND_Object = 5,
    SND_Ambience = 6,
    SND_UI = 7,
    SND_Skill = 8,
    SND_Cutscene = 9,
    SND_Voice = 10,
    SND_COUNT = 11,
}
