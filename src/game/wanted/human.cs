namespace Game;

public partial class GunSkillManager;
