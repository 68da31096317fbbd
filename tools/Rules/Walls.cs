/*
 * Holds the Game assembly to the order of the floors, with errors at compile time. For each
 * compilation one Names is built from the text of the declarations; Check then walks a file, lets
 * Names sort out the identifiers that cannot lie above, and asks the compiler only about the rest.
 * Names is filled in its constructor and only read afterwards, so files can be checked
 * concurrently.
 */
using System.Collections.Generic;
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Rules;

/// A room of the client uses no room above it: see Rooms. Attributes may name what they like.
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class Walls : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor upward = new("OWN004", "A use of a room above",
        "'{0}' lies in {1}, a floor above {2}. Leave it to a partial method or an event that {1} fills in, or move what both need down.",
        "Design", DiagnosticSeverity.Error, true);
    static readonly DiagnosticDescriptor unknown = new("OWN005", "A room without a floor",
        "Say in tools/Rules/Rooms.cs on which floor the folder '{0}' stands", "Design", DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(upward, unknown);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(start =>
        {
            if (start.Compilation.AssemblyName != "Game") return;
            var names = new Names(start.Compilation);
            start.RegisterSemanticModelAction(c => Check(c, names));
        });
    }

    static void Check(SemanticModelAnalysisContext c, Names names)
    {
        var tree = c.SemanticModel.SyntaxTree;
        string here = Rooms.Of(tree.FilePath);
        int floor = Rooms.FloorOf(here);
        if (floor == Rooms.Nowhere) c.ReportDiagnostic(Diagnostic.Create(unknown, Location.Create(tree, new(0, 0)), here));
        // Below zero are the root, which may use everything, and folders without a floor, which
        // have no height to compare. Above the last floor there is nothing to find.
        if (floor < 0 || floor == Rooms.Floors.Length - 1) return;
        foreach (var node in tree.GetRoot(c.CancellationToken).DescendantNodes(static node => node is not AttributeListSyntax))
            if (node is SimpleNameSyntax name && Above(name) is { } there && !IsNamedBefore(name))
                c.ReportDiagnostic(Diagnostic.Create(upward, name.GetLocation(), name.Identifier.ValueText, there, here));

        // The cheap look into the dictionaries must come before the question to the compiler. In a
        // file of data (floor 1), a name bound to a class in shop (floor 4) gives "shop"; one from
        // core (floor 0) or from a library gives null.
        string? Above(SimpleNameSyntax name) =>
            names.MayBeAbove(name.Identifier.ValueText, floor)
                && c.SemanticModel.GetSymbolInfo(name, c.CancellationToken).Symbol is { } symbol
                && Rooms.Of(symbol) is { } room && Rooms.FloorOf(room) > floor ? room : null;

        // Of `Lobby.UpdatePage()` the first word is enough.
        bool IsNamedBefore(SimpleNameSyntax name) => name.Parent is MemberAccessExpressionSyntax chain && chain.Name == name
            && (chain.Expression as SimpleNameSyntax ?? (chain.Expression as MemberAccessExpressionSyntax)?.Name) is { } before
            && Above(before) != null;
    }

    /// On which floors names are declared, by their text alone: to ask the compiler about each would cost a third of the build.
    /// Whoever gets at something above has to name its type somewhere, or a member that is declared above only.
    sealed class Names
    {
        /// <summary>
        /// Kept apart, so that a member on a low floor does not hide a type of the same name on a
        /// high one.
        /// </summary>
        readonly Dictionary<string, int> types = [], members = [];

        public Names(Compilation compilation)
        {
            var words = new List<PropertyDeclarationSyntax>();
            foreach (var tree in compilation.SyntaxTrees)
            {
                int floor = Rooms.FloorOf(Rooms.Of(tree.FilePath));
                foreach (var node in tree.GetRoot().DescendantNodes(HoldsNames))
                    switch (node)
                    {
                        case BaseTypeDeclarationSyntax n: Add(types, n.Identifier, floor); break;
                        case DelegateDeclarationSyntax n: Add(types, n.Identifier, floor); break;
                        case PropertyDeclarationSyntax { Parent: ClassDeclarationSyntax { Identifier.ValueText: Rooms.Words } } n: words.Add(n); break;
                        case PropertyDeclarationSyntax n: Add(members, n.Identifier, floor); break;
                        case MethodDeclarationSyntax n: Add(members, n.Identifier, floor); break;
                        case EventDeclarationSyntax n: Add(members, n.Identifier, floor); break;
                        case EnumMemberDeclarationSyntax n: Add(members, n.Identifier, floor); break;
                        case VariableDeclaratorSyntax n: Add(members, n.Identifier, floor); break;
                    }
            }
            // This waits until all trees are read, since a word's type may be declared in a later
            // one. The word then counts as a type on that floor, just as Rooms.Of goes by what a
            // word returns.
            foreach (var word in words)
                if (types.TryGetValue(word.Type.ToString(), out int floor)) types[word.Identifier.ValueText] = floor;
        }

        /// <summary>
        /// The walk stays out of method bodies and initializers, so locals are not recorded and
        /// cannot pull a name down to their floor.
        /// </summary>
        static bool HoldsNames(SyntaxNode node) => node is CompilationUnitSyntax or BaseNamespaceDeclarationSyntax
            or BaseTypeDeclarationSyntax or BaseFieldDeclarationSyntax or VariableDeclarationSyntax;

        /// <summary>
        /// The lowest floor wins: a name declared on floors 1 and 4 is kept as 1, so asked from
        /// floor 2 it does not count as above. A declaration in the root brings it down to -1.
        /// </summary>
        static void Add(Dictionary<string, int> known, SyntaxToken name, int floor)
        {
            if (!known.TryGetValue(name.ValueText, out int lowest) || floor < lowest) known[name.ValueText] = floor;
        }

        public bool MayBeAbove(string name, int floor) =>
            types.TryGetValue(name, out int type) && type > floor || members.TryGetValue(name, out int member) && member > floor;
    }
}
