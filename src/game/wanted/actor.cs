namespace Game;

public partial class DynamicHelper : Component;
public partial class ovSkillManager;
public partial class SkillSound : Component;
public enum SkillStartInformation;
