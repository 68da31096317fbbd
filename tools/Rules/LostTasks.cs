/*
 * Reports calls that return an IEnumerator of Wait which is then dropped. An iterator runs none of
 * its body until somebody moves it on, so such a call would do nothing. Check first finds the
 * expression whose value is lost, then asks the compiler what the called method is declared to
 * return.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Rules;

/// A method that returns Steps does nothing by being called: somebody must run what it returns, or wait for it.
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class LostTasks : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule = new("OWN002", "Steps that nobody takes",
        "This call only makes the steps: write Run({0}), or wait for them", "Correctness", DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSyntaxNodeAction(Check, SyntaxKind.ExpressionStatement, SyntaxKind.ArrowExpressionClause,
            SyntaxKind.SimpleLambdaExpression, SyntaxKind.ParenthesizedLambdaExpression);
    }

    static void Check(SyntaxNodeAnalysisContext c)
    {
        // An arrow loses its value only where the method or lambda returns void: () => Open() is
        // reported as an Action, but not as a Func that hands the steps on. A lambda with a block
        // gives null here, as the statements in it come to Check by themselves.
        var dropped = c.Node switch
        {
            ExpressionStatementSyntax n => n.Expression,
            ArrowExpressionClauseSyntax n when c.ContainingSymbol is IMethodSymbol { ReturnsVoid: true } => n.Expression,
            LambdaExpressionSyntax n when c.SemanticModel.GetSymbolInfo(n,
                c.CancellationToken).Symbol is IMethodSymbol { ReturnsVoid: true } => n.ExpressionBody,
            _ => null
        };
        while (dropped is ConditionalAccessExpressionSyntax n) dropped = n.WhenNotNull;
        // Of door?.Open() only .Open() is left by now. An assignment or an await is no bare call,
        // so it ends here.
        if (dropped is not InvocationExpressionSyntax) return;
        if (c.SemanticModel.GetSymbolInfo(dropped, c.CancellationToken).Symbol is IMethodSymbol called
            && called.OriginalDefinition.ReturnType is INamedTypeSymbol { Name: "IEnumerator", TypeArguments: { Length: 1 } arguments }
            && arguments[0].Name == "Wait")
            c.ReportDiagnostic(Diagnostic.Create(rule, dropped.GetLocation(), dropped));
    }
}
