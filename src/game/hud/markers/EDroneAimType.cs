/*
 * Lists the drone's aim types; an unset value is Type01, not NONE.
 */
namespace Game;

public enum EDroneAimType { Type01, NONE }
