namespace Game;

public partial class DynamicHelper : Component;
