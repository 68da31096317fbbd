namespace Game;

// Names the three kinds of upgrade of a lay-out; it does nothing with them.
public sealed class PopUpgrade : Component
{
    [Stored] public SceneObject? objGunUp, objPartsArmorUp, objSkillUp;
}
