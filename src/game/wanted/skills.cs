namespace Game;

// What the monsters' controllers and the props of a level will bring.
public partial class GeneralBotAIController : AIController
{
    public int moveIncCount;
}

public partial class InteractiveObject
{
    public void ExecuteAttack(GameActor attacker, SceneObject attacked, System.Numerics.Vector3 attackpoint, DamageInfoStruct damageInfo) { }
}

public partial class UIJoystickre : Component
{
    public static bool isPressed_Normal { get; set; }
    public static bool ForceThrowCheck { get; set; }
}

public partial class GameUI
{
    public void InitAimUIPosition() { }
    public void UpdateAimUIPosition(System.Numerics.Vector3 targetPos) { }
    public void SetShowGameItemBoxEffectText(string text) { }
    public void StartSkillCooltime(long skillISN, float cooltime) { }
}
