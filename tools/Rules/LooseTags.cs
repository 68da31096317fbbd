/*
 * Reports string constants passed to a parameter marked Listed, unless they come through a field
 * marked ListedIn. Check narrows the arguments down by their parameter, then has IsLoose judge
 * each operation within the value. Both marks are known by the name of the attribute's class
 * alone.
 */
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Rules;

/// The game names its sounds by the constants of Cue and SoundTag, which the content check looks up. Tests may write any text.
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class LooseTags : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule = new("OWN003", "A sound that nobody looks up",
        "Name {0} in Cue or SoundTag, so that the build tells when it has no sound", "Correctness", DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterOperationAction(Check, OperationKind.Argument);
    }

    static void Check(OperationAnalysisContext c)
    {
        if (c.Operation is not IArgumentOperation { Parameter: { Type.SpecialType: SpecialType.System_String } parameter } argument) return;
        // Only parameters declared in the assembly being compiled count, so a separate test
        // project that calls the game may pass plain text.
        if (!SymbolEqualityComparer.Default.Equals(parameter.ContainingAssembly, c.Compilation.Assembly)) return;
        if (!Has(parameter, "Listed")) return;
        // The whole value is searched: in ready ? "bell" : Cue.Bell the choice itself is no
        // constant, "bell" is reported, and Cue.Bell passes if its field bears ListedIn.
        foreach (var loose in argument.Value.DescendantsAndSelf().Where(IsLoose))
            c.ReportDiagnostic(Diagnostic.Create(rule, loose.Syntax.GetLocation(), loose.Syntax));
    }

    static bool IsLoose(IOperation text) =>
        text.ConstantValue.Value is string && !(text is IFieldReferenceOperation named && Has(named.Field, "ListedIn"));

    static bool Has(ISymbol symbol, string attribute) => symbol.GetAttributes().Any(one => one.AttributeClass?.Name == attribute);
}
