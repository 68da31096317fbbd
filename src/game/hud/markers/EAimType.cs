namespace Game;

// The cross-hairs.
public enum EAimType { Default, Rifle, Sniper, Rocket, Reload, Interaction, Count }
