using System;

namespace Engine;

/// Sides of a widget.
[Flags]
public enum Sides { None = 0, Left = 1, Right = 2, Top = 4, Bottom = 8, Across = Left | Right, Upright = Top | Bottom, All = Across | Upright }
