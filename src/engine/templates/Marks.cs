using System;

namespace Engine;

/// On a field: templates set it, and copies carry it. On a class: the same for all public fields that it declares.
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class StoredAttribute(string? name = null) : Attribute { public string? Name => name; }

/// Takes one field of a [Stored] class out: it belongs to the run, and copies begin with its default.
[AttributeUsage(AttributeTargets.Field)]
public sealed class RunTimeAttribute : Attribute { }

/// A method that templates may bind events to, and that can be called by name.
[AttributeUsage(AttributeTargets.Method)]
public sealed class HandlerAttribute : Attribute { }

/// Components that are added first when they are missing.
[AttributeUsage(AttributeTargets.Class)]
public sealed class NeedsAttribute(params Type[] types) : Attribute { public Type[] Types => types; }
