using System;
using System.Collections.Generic;

namespace Engine;

/// Something that happens to a control: code adds actions, templates add bindings (<On click="Page.Buy(3)" />).
[Stored]
public sealed class Signal
{
    public List<Binding> Bindings = [];

    /// Called after the template's bindings.
    [RunTime] public Action? Did;

    public static Signal operator +(Signal signal, Action action) { signal.Did += action; return signal; }
    public static Signal operator -(Signal signal, Action action) { signal.Did -= action; return signal; }

    /// Calls everybody in order. `source` is the control, `value` what it stands at.
    public void Fire(Component? source = null, object? value = null)
    {
        for (int i = 0; i < Bindings.Count; i++) Bindings[i].Invoke(source, value);
        foreach (var did in Delegate.EnumerateInvocationList(Did))
            try { did(); } catch (Exception e) { Log.Error(e); }
    }
}

/// One call that a template has tied to a signal.
[Stored]
public sealed class Binding
{
    /// Stand for the control's own value, and for the control itself.
    internal static readonly object OwnValue = new(), OwnSelf = new();

    public Component Target;
    public string Method = "";
    public object?[] Arguments = [];
    /// No arguments were written: the control's value goes to a method that takes one.
    public bool Free;

    internal void Invoke(Component? source, object? value)
    {
        if (Target == null) return;
        try
        {
            if (Free) { if (!Target.Call(Method, value)) Target.Call(Method); return; }
            var given = Arguments.Length == 0 ? Arguments : (object?[])Arguments.Clone();
            for (int i = 0; i < given.Length; i++)
                if (given[i] == OwnValue) given[i] = value; else if (given[i] == OwnSelf) given[i] = source;
            foreach (var handler in Target.data.Handlers(Method))
                if (handler.Count == given.Length && (given.Length != 1 || handler.Takes(given[0], out given[0])))
                {
                    handler.Invoke(Target, given);
                    return;
                }
        }
        catch (Exception e) { Log.Error(e); }
    }
}
