namespace Game;

public partial class ovSkillRange
{
    public partial class FireEvent;
}
