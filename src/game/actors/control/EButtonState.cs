/*
 * The phases of a button, as InputValue holds and compares them.
 */
namespace Game;

public enum EButtonState { Off = 0, Down = 1, Press = 2, Release = 3 }
