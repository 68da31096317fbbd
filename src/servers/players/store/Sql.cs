using System.Collections.Generic;
using System.Runtime.CompilerServices;
using System.Text;

namespace Servers;

/// A column that the program chooses.
public readonly record struct Column(string Name);

/// A statement whose holes are parameters: $"select nick from accounts where usn = {usn}". There is no other way to write one, so no text
/// from outside becomes part of it.
[InterpolatedStringHandler]
public readonly struct Sql(int length, int holes)
{
    readonly StringBuilder text = new(length + holes * 4);

    internal readonly List<object?> Values = new(holes);
    internal string Text => text.ToString();

    public void AppendLiteral(string part) => text.Append(part);

    public void AppendFormatted(Column column) => text.Append(column.Name);

    public void AppendFormatted<T>(T value)
    {
        text.Append("@p").Append(Values.Count);
        Values.Add(value);
    }
}
