/*
 * Warns where a stored engine object is tested for null by a sign that looks only at the
 * reference. For each compilation it looks up the engine's base class once, then checks every node
 * of the four registered kinds. Check works out which expression is asked, which symbol its value
 * comes from and whether that symbol stores an engine object; only then does it report, with a
 * replacement made from the source text.
 */
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Brisvale.Analyzers;

/// <summary>
/// A field can outlive the engine object that it holds. Only == and != know that it was destroyed, so a field isn't asked by
/// the signs that look at the reference alone.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class StoredObjectAnalyzer : DiagnosticAnalyzer
{
    /// <summary>
    /// The places take the expression, the sign and the replacement, in the order in which Check
    /// passes them.
    /// </summary>
    static readonly DiagnosticDescriptor Rule = new(
        "BRIS001", "A destroyed engine object isn't seen", "\"{0}\" may hold a destroyed object, and {1} takes it for a living one: write \"{2}\"",
        "Correctness", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = [Rule];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        // Check may run on several threads at once, so it must keep no state between calls.
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(start =>
        {
            // A compilation that doesn't know the engine has nothing to check, so no node action
            // is registered.
            if (start.Compilation.GetTypeByMetadataName("Brisvale.Engine.EngineObject") is not { } engineObject) return;
            start.RegisterSyntaxNodeAction(
                node => Check(node, engineObject),
                SyntaxKind.ConditionalAccessExpression, SyntaxKind.CoalesceExpression, SyntaxKind.CoalesceAssignmentExpression, SyntaxKind.IsPatternExpression);
        });
    }

    static void Check(SyntaxNodeAnalysisContext context, INamedTypeSymbol engineObject)
    {
        // Only the registered kinds arrive, so a binary expression here is "??" and an assignment
        // is "??=". The two constant patterns stand before the general one, since AsksForNull
        // accepts them as well and they have a simpler replacement. "door is { } x" falls to the
        // general case and gives "door.OrNull() is …".
        var (asked, sign, better) = context.Node switch
        {
            ConditionalAccessExpressionSyntax x => (x.Expression, "\"?.\"", "{0}.OrNull()?"),
            BinaryExpressionSyntax x => (x.Left, "\"??\"", "{0}.OrNull() ??"),
            AssignmentExpressionSyntax x => (x.Left, "\"??=\"", "if ({0} == null) {0} ="),
            IsPatternExpressionSyntax { Pattern: ConstantPatternSyntax } x when AsksForNull(x.Pattern) => (x.Expression, "\"is null\"", "{0} == null"),
            IsPatternExpressionSyntax { Pattern: UnaryPatternSyntax { Pattern: ConstantPatternSyntax } } x when AsksForNull(x.Pattern) =>
                (x.Expression, "\"is not null\"", "{0} != null"),
            IsPatternExpressionSyntax x when AsksForNull(x.Pattern) => (x.Expression, $"\"is {x.Pattern}\"", $"{{0}}.OrNull() is …"),
            _ => default,
        };
        // Nothing is asked when the pattern doesn't test for null, as in "x is Door d". Otherwise
        // the symbol is that of the last link: for "(a?.b)?.c" the outer node asks about b.
        if (asked is null || context.SemanticModel.GetSymbolInfo(Last(asked), context.CancellationToken).Symbol is not { } symbol) return;
        // Locals, parameters, method results and computed properties have no stored type and pass
        // without a warning.
        if (StoredType(symbol) is not { } type || !IsOrExtends(type, engineObject)) return;
        context.ReportDiagnostic(Diagnostic.Create(Rule, asked.GetLocation(), asked, sign, string.Format(better, asked)));
    }

    /// <summary>What the value of "a?.b" and "(a.b)" comes from.</summary>
    static ExpressionSyntax Last(ExpressionSyntax x) => x switch
    {
        ConditionalAccessExpressionSyntax { WhenNotNull: var last } => Last(last),
        ParenthesizedExpressionSyntax { Expression: var inner } => Last(inner),
        PostfixUnaryExpressionSyntax { Operand: var inner } => Last(inner),
        _ => x,
    };

    /// <summary>"null" and "{ … }", also behind "not".</summary>
    static bool AsksForNull(PatternSyntax pattern) => pattern switch
    {
        UnaryPatternSyntax { Pattern: var inner } => AsksForNull(inner),
        ConstantPatternSyntax { Expression.RawKind: (int)SyntaxKind.NullLiteralExpression } or RecursivePatternSyntax { Type: null } => true,
        _ => false,
    };

    /// <summary>Of a field, or of a property that only keeps a value.</summary>
    static ITypeSymbol? StoredType(ISymbol symbol) => symbol switch
    {
        IFieldSymbol field => field.Type,
        IPropertySymbol property when property.ContainingType.GetMembers().Any(x => x is IFieldSymbol field
            && SymbolEqualityComparer.Default.Equals(field.AssociatedSymbol, property)) => property.Type,
        _ => null,
    };

    /// <summary>
    /// Walks up the base classes, starting with the type itself. A type parameter has no base class
    /// of its own, so its first constraint is taken, where C# wants a class constraint to stand;
    /// without constraints the answer is false. The default comparer ignores nullable annotations,
    /// so a field of type "Door?" is treated like one of type "Door".
    /// </summary>
    static bool IsOrExtends(ITypeSymbol type, INamedTypeSymbol wanted)
    {
        for (var x = type is ITypeParameterSymbol generic ? generic.ConstraintTypes.FirstOrDefault() : type; x is not null; x = x.BaseType)
            if (SymbolEqualityComparer.Default.Equals(x, wanted))
                return true;
        return false;
    }
}
