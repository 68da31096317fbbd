namespace Engine;

/// Is told when the mouse comes over its object and when it leaves.
public interface IHovered { void OnHover(bool over); }
