/*
 * Whether an InputValue is a button, its default, or an axis.
 */
namespace Game;

public enum EInputType { Button = 0, Axis = 1 }
