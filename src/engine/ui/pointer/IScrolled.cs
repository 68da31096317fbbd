namespace Engine;

/// Is told how far the mouse wheel was turned over its object, or over one below it that does not want to know.
public interface IScrolled { void OnScroll(float notches); }
