namespace Engine;

/// Is told when its object is pressed and when it is let go; the latter comes for certain, even if the object was hidden meanwhile.
public interface IPressed { void OnPress(bool pressed); }
