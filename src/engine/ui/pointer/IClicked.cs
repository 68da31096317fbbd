namespace Engine;

/// Is told when its object was pressed and let go without moving away.
public interface IClicked { void OnClick(); }
