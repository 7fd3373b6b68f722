/*
 * Warns at compile time about null tests on scene objects that bypass the type's own ==.
 * Initialize finds the symbol of Enginekit.SceneObject once for each compilation and registers two
 * callbacks: Check for the operators and patterns, CheckGeneric for == and != on type parameters.
 * Both strip implicit conversions with Unwrap before they look at the type of the tested value.
 * The callbacks share no mutable state; Check gets the symbol as an argument.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Enginekit.Analyzers;

/// <summary>
/// A destroyed scene object equals null through its own == only. Reports the null tests that don't ask it:
/// "?.", "??", "??=", "is null", "is { }", and "==" in generic code, which compares references.
/// What an engine call has just handed out lives, so it may be tested in any way: <c>item.Get&lt;Panel&gt;()?.Refresh()</c>.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class SceneObjectNullAnalyzer : DiagnosticAnalyzer
{
    /// <summary>
    /// The message takes the sign that Check chose, then the name of the tested type.
    /// </summary>
    private static readonly DiagnosticDescriptor OnObject = new(
        "EK0001",
        "Null test that misses destroyed scene objects",
        "'{0}' doesn't see that this {1} may be destroyed: compare with == null, or ask its Live() first; where the reference itself is meant, use ReferenceEquals",
        "Enginekit",
        DiagnosticSeverity.Warning,
        isEnabledByDefault: true);

    private static readonly DiagnosticDescriptor InGeneric = new(
        "EK0002",
        "Generic null test that misses destroyed scene objects",
        "'==' compares references here, and {0} may be a destroyed scene object: ask SceneObject.Gone, constrain it to SceneObject, "
            + "or write 'is null' where no scene object can come",
        "Enginekit",
        DiagnosticSeverity.Warning,
        isEnabledByDefault: true);

    /// <summary>
    /// Roslyn rejects a report whose descriptor is missing from this list, so a new rule must be
    /// added here too.
    /// </summary>
    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = ImmutableArray.Create(OnObject, InGeneric);

    public override void Initialize(AnalysisContext context)
    {
        // Callbacks may now run on several threads at once, so they must keep nothing between
        // calls.
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(static start =>
        {
            // Without the engine's type in reach, neither callback is registered and the
            // compilation gets no warnings.
            if (start.Compilation.GetTypeByMetadataName("Enginekit.SceneObject") is not { } sceneObject)
                return;
            start.RegisterOperationAction(
                c => Check(c, sceneObject),
                OperationKind.ConditionalAccess, OperationKind.Coalesce, OperationKind.CoalesceAssignment, OperationKind.IsPattern);
            start.RegisterOperationAction(CheckGeneric, OperationKind.Binary);
        });
    }

    private static void Check(OperationAnalysisContext context, INamedTypeSymbol sceneObject)
    {
        // Each arm picks the operand that is compared with null and the sign for the message.
        // Negated patterns arrive here too, so "is not null" is reported under "is null". A
        // pattern such as "x is Panel p" falls to the default, whose null operand ends the check
        // below.
        var (tested, sign) = context.Operation switch
        {
            IConditionalAccessOperation access => (access.Operation, "?."),
            ICoalesceOperation coalesce => (coalesce.Value, "??"),
            ICoalesceAssignmentOperation assignment => (assignment.Target, "??="),
            IIsPatternOperation test when IsNull(test.Pattern) => (test.Value, "is null"),
            IIsPatternOperation test when IsAnything(test.Pattern) => (test.Value, "is { }"),
            _ => default,
        };
        tested = Unwrap(tested);
        // An operand may have no type, as the literal null has none. Fresh values are left out
        // last, since only scene objects need that question.
        if (tested?.Type == null || !IsSceneObject(tested.Type, sceneObject) || IsFresh(tested, sceneObject))
            return;
        context.ReportDiagnostic(Diagnostic.Create(OnObject, context.Operation.Syntax.GetLocation(), sign, tested.Type.Name));
    }

    private static void CheckGeneric(OperationAnalysisContext context)
    {
        var operation = (IBinaryOperation)context.Operation;
        // An operator with a method is a user-defined ==, which a parameter constrained to a class
        // with its own == gets; only the built-in comparison goes on.
        if (operation.OperatorMethod != null || operation.OperatorKind is not (BinaryOperatorKind.Equals or BinaryOperatorKind.NotEquals))
            return;
        // Null may stand on either side. A comparison of two variables has it on neither, which
        // gives null here and no report.
        var tested = IsNull(operation.RightOperand) ? operation.LeftOperand : IsNull(operation.LeftOperand) ? operation.RightOperand : null;
        // True only for a parameter with the "class" constraint; "where T : SceneObject" doesn't
        // set it.
        if (Unwrap(tested)?.Type is ITypeParameterSymbol { HasReferenceTypeConstraint: true } parameter)
            context.ReportDiagnostic(Diagnostic.Create(InGeneric, operation.Syntax.GetLocation(), parameter.Name));
    }

    /// <summary>
    /// Judges only the expression itself, not where a variable got its value: after "var p =
    /// item.Get&lt;Panel&gt;()", the test "p?.Refresh()" is reported, as a local falls to the last
    /// arm. For "a?.Get&lt;Panel&gt;() ?? b", the part after "?." decides, because it yields the
    /// value that "??" tests.
    /// </summary>
    private static bool IsFresh(IOperation? operation, INamedTypeSymbol sceneObject) => Unwrap(operation) switch
    {
        IInvocationOperation call =>
            SymbolEqualityComparer.Default.Equals(call.TargetMethod.ContainingAssembly, sceneObject.ContainingAssembly),
        // What only the engine sets, it keeps alive; and a parent lives as long as its children.
        IPropertyReferenceOperation { Property: var property } =>
            SymbolEqualityComparer.Default.Equals(property.ContainingAssembly, sceneObject.ContainingAssembly)
            && (property.SetMethod == null || property is { Name: "Parent", ContainingType.Name: "Transform" }),
        IConditionalAccessOperation access => IsFresh(access.WhenNotNull, sceneObject),
        _ => false,
    };

    /// <summary>
    /// Looks through "not", as "is not null" misses a destroyed object just as "is null" does.
    /// Combined patterns, such as those with "or", give false.
    /// </summary>
    private static bool IsNull(IPatternOperation pattern) => pattern switch
    {
        INegatedPatternOperation not => IsNull(not.Pattern),
        IConstantPatternOperation constant => IsNull(constant.Value),
        _ => false,
    };

    /// <summary>
    /// An empty "{ }" tests for null alone only if it matches the type that the value already has.
    /// "x is Panel { }" on a variable of a base class also asks for the type, so it doesn't count.
    /// </summary>
    private static bool IsAnything(IPatternOperation pattern) => pattern switch
    {
        INegatedPatternOperation not => IsAnything(not.Pattern),
        IRecursivePatternOperation { DeconstructionSubpatterns.IsEmpty: true, PropertySubpatterns.IsEmpty: true } any =>
            SymbolEqualityComparer.Default.Equals(any.MatchedType, any.InputType),
        _ => false,
    };

    /// <summary>
    /// Conversions can be nested, hence the recursion. An explicit cast stays and its type counts:
    /// "(object)x ?? y" tests an object and isn't reported.
    /// </summary>
    private static IOperation? Unwrap(IOperation? operation) =>
        operation is IConversionOperation { IsImplicit: true } conversion ? Unwrap(conversion.Operand) : operation;

    /// <summary>
    /// HasValue must be asked as well, because an operand that is no constant also has null as its
    /// Value.
    /// </summary>
    private static bool IsNull(IOperation operation) => operation.ConstantValue is { HasValue: true, Value: null };

    /// <summary>
    /// A type parameter counts if one of its constraints does, even through another parameter:
    /// "where T : U where U : SceneObject" takes two steps. Other types are followed up their base
    /// classes, beginning with the type itself.
    /// </summary>
    private static bool IsSceneObject(ITypeSymbol type, INamedTypeSymbol sceneObject)
    {
        if (type is ITypeParameterSymbol parameter)
        {
            foreach (var constraint in parameter.ConstraintTypes)
            {
                if (IsSceneObject(constraint, sceneObject))
                    return true;
            }
            return false;
        }
        for (var t = type; t != null; t = t.BaseType)
        {
            if (SymbolEqualityComparer.Default.Equals(t, sceneObject))
                return true;
        }
        return false;
    }
}
