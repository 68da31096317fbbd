/*
 * Reports private static fields, readonly ones included, whose name begins with a capital or an
 * underscore; Check judges each field alone and keeps nothing between calls.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Rules;

/// Private statics have one spelling. Files with agreed names are listed in .editorconfig.
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class Spelling : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule = new("OWN006", "A private static that begins with a capital",
        "Private statics are written likeThis: {0}", "Naming", DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSymbolAction(Check, SymbolKind.Field);
    }

    static void Check(SymbolAnalysisContext c)
    {
        var field = (IFieldSymbol)c.Symbol;
        // A field without an access modifier in a class counts as private too. Constants may keep
        // their capital, and fields that the compiler makes, such as those behind automatic
        // properties, have no name in the source to change.
        if (field is not { IsStatic: true, IsConst: false, DeclaredAccessibility: Accessibility.Private, IsImplicitlyDeclared: false }) return;
        char first = field.Name[0];
        if (first == '_' || char.IsUpper(first)) c.ReportDiagnostic(Diagnostic.Create(rule, field.Locations[0], field.Name));
    }
}
