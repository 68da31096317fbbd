using System;

namespace Engine;

/// The place of a component type among the per-frame hooks, and among the late ones.
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int tick, int late = Order.Default) : Attribute
{
    public int Tick => tick;
    public int Late => late;
}

/// Who comes first within a frame. A command so reaches its character in the same frame.
public static class Order
{
    public const int Services = 0, Interface = 100, Input = 200, Controllers = 300, Actors = 400, Agents = 450, Default = 500;

    /// For late hooks: poses are corrected before anything starts from them, then comes the camera, then what faces it.
    public const int PoseFix = 100, Posed = 200, Camera = 300, Markers = 400;
}
