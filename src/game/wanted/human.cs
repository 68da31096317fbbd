namespace Game;

public partial class InteractionBase;
public partial class GunSkillManager;
