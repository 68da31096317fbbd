namespace Game;

public partial class HitBox : Component;
public partial class AttackBox : Component;
public partial class DamageInstance;
public partial class DeBuffSpecial;
public partial class Grenade : Projectile;
public partial class EventSound : Component;
public partial class DynamicHelper : Component;
public partial class ovSkillManager;
public partial class SkillSound : Component;
public enum SkillStartInformation;
